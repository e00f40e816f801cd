/*
 * Plays one piece of music and any effects on a device that may be absent, in which case `play`
 * and `stop` do nothing. A new song, the user's switch, a move to or from the background and the
 * timer all end in `restartMusic`, which silences the music and begins it again if it may be
 * heard. `latest_` keeps the last playback of an id, through which it is stopped or changed in
 * volume.
 */
#include "load/SoundUtil.h"

#include "base/Errors.h"
#include "base/Slots.h"
#include "device/LocalStore.h"
#include "utils/Settings.h"

namespace {
struct SoundConfig {
  int id;
  const char* res;
  int loop = 1;
};
// The ids have to agree with SoundType: SOUND_GOAL is 200 and plays "1goal". Those from 211 on
// have no name there.
constexpr SoundConfig soundConfigs[] = {{100, "16main", 3},
                                        {101, "17login", 3},
                                        {102, "18activity", 3},
                                        {103, "20clickEffect"},
                                        {104, "21clickEffect"},
                                        {105, "22clickEffect"},
                                        {106, "23transitionEffect"},
                                        {107, "25getCard"},
                                        {108, "26upgrade"},
                                        {109, "27tip"},
                                        {200, "1goal"},
                                        {201, "4kicking"},
                                        {202, "5passing"},
                                        {203, "6crowd1", 100},
                                        {204, "6crowd2", 100},
                                        {205, "8ref_end"},
                                        {206, "9ref_halftime"},
                                        {207, "10ref_start"},
                                        {208, "15littlecheer"},
                                        {209, "24matchOver"},
                                        {210, "28goalWhistle"},
                                        {211, "chuanqiu"},
                                        {212, "daiqiu"},
                                        {213, "shemen"},
                                        {214, "touqiu"}};
// The id also picks the folder: 103 is "assets/mp3/background/20clickEffect.mp3", 203 lies in
// "matchEffect/", and 300 is "comment/Sound_300.mp3".
constexpr int firstMatchSound = 200, firstComment = 300;
const std::string folder = "assets/mp3/";

std::string commentPath(int id) { return folder + "comment/Sound_" + std::to_string(id) + ".mp3"; }
}  // namespace

SoundUtil::SoundUtil() {
  if (the<Settings>().sound) device_ = std::make_unique<Sound>();
  if (device_)
    device_->onError = [](const std::string& path, const std::string&) { debugLine(path + ":载入过程发生异常！"); };
  repeat_.onTick([this] { restartMusic(); });
}

void SoundUtil::play(int id) {
  // Whether sound may be heard isn't asked here; both callers, `playEffect` and `restartMusic`,
  // check `audible` first.
  if (!device_) return;
  if (id >= firstComment) {
    latest_[id] = device_->play(commentPath(id), 1, volume_);
    return;
  }
  auto row = std::find_if(std::begin(soundConfigs), std::end(soundConfigs), [id](auto& row) { return row.id == id; });
  if (row == std::end(soundConfigs)) return debugLine("播放音乐" + std::to_string(id) + "失败");
  std::string path = folder + (id < firstMatchSound ? "background/" : "matchEffect/") + row->res + ".mp3";
  // The current song goes out as music, any other id as an effect, so `songNo_` has to be set
  // before this call.
  latest_[id] = id == songNo_ ? device_->playMusic(path, row->loop, volume_) : device_->play(path, row->loop, volume_);
}

void SoundUtil::stop(int id) {
  if (device_) device_->stop(latest_[id]);
}

// From its beginning, or silence when there is nothing to hear.
void SoundUtil::restartMusic() {
  // Stopping comes before the test, so that switching off or going to the background silences the
  // music. The timer is begun anew as well, and its 300000 ms count from the new start.
  stop(songNo_);
  repeat_.stop();
  if (!audible() || !songNo_) return;
  play(songNo_);
  repeat_.start();
}

void SoundUtil::changeGameMusic(int id) {
  if (id == songNo_) return;
  // The old song is stopped while `songNo_` still names it; `restartMusic` would stop the new one.
  // An id of 0 leaves silence.
  stop(songNo_);
  songNo_ = id;
  restartMusic();
}

void SoundUtil::playEffect(int id) {
  // A waiting effect is dropped even when this one can't be heard.
  timers().cancel(delayed_);
  if (audible()) play(id);
}

void SoundUtil::playEffectAfterTime(int id, double ms) {
  timers().cancel(delayed_);
  // Whether it may be heard is decided when the time is up, not now.
  delayed_ = timers().after(ms, scope_, [this, id] { playEffect(id); });
}

void SoundUtil::stopEffect(int id) {
  if (audible()) stop(id);
}

void SoundUtil::removeDubMusic() {
  // The map is sorted, so the comments are its tail. `erase` returns the next entry, and runs
  // after the clip's id has been used.
  for (auto comment = latest_.lower_bound(firstComment); comment != latest_.end(); comment = latest_.erase(comment))
    if (device_) device_->forget(commentPath(comment->first));
}

void SoundUtil::setOn(bool on) {
  // `audible` reads this, so it has to change before the restart.
  isOn_ = on;
  restartMusic();
  if (the<Settings>().test >= 2) debugLine(on ? "背景音乐已打开！" : "背景音乐已关闭！");
}

void SoundUtil::initMusicState() {
  Value chosen = LocalStore("myApp").get("musicOn");
  // Without a stored choice the present state stays, which is on at first.
  setOn(chosen.isNull() ? isOn_ : chosen.toBool());
}

void SoundUtil::updateMusicState() {
  setOn(!isOn_);
  LocalStore store("myApp");
  store.set("musicOn", isOn_);
  store.flush();
}

void SoundUtil::setVolume(double volume) {
  // Kept for later sounds too, since `play` passes it on.
  volume_ = volume;
  if (!device_) return;
  for (auto& [id, playback] : latest_) device_->setVolume(playback, volume);
}

void SoundUtil::deactivate() {
  inBackground_ = true;
  restartMusic();
}

void SoundUtil::activate() {
  // Without a `deactivate` before it nothing happens, so the music isn't begun again needlessly.
  if (std::exchange(inBackground_, false)) restartMusic();
}
