#pragma once
#include "base/EventLoop.h"
#include "device/Sound.h"

namespace SoundType {
enum Id {
  SOUND_GAMEBG = 100,  // music
  SOUND_LOGINBG,
  SOUND_ACTIVITYBG,
  SOUND_CLICK1,
  SOUND_CLICK2,
  SOUND_CLICK,
  SOUND_TRANSITIONS,
  SOUND_GET_CARD,
  SOUND_UPGRADE,
  SOUND_TIP,
  SOUND_GOAL = 200,  // a match
  SOUND_KICKING,
  SOUND_PASSING,
  SOUND_CROWD1,
  SOUND_CROWD2,
  SOUND_REF_END,
  SOUND_REF_HALFTIME,
  SOUND_REF_START,
  SOUND_LITTLECHEER,
  SOUND_MATCH_OVER,
  SOUND_GOAL_WHISTLE
};
}

// One music, begun anew every five minutes, and any number of effects, by the ids of the sound table. Ids from 300 on
// are the clips of the match commentary. The user's choice outlives the run.
class SoundUtil {
 public:
  SoundUtil();

  void changeGameMusic(int id);  // does nothing when that is the music already

  void playEffect(int id);
  void playEffectAfterTime(int id, double ms);  // unless another effect comes first
  void stopEffect(int id);                      // its latest playback
  void removeDubMusic();                        // frees the commentary

  bool isOn() const { return isOn_; }
  void initMusicState();    // as the user left it
  void updateMusicState();  // on to off, off to on
  void setVolume(double volume);

  void deactivate();  // the program goes to the background, and is silent there
  void activate();

 private:
  bool audible() const { return isOn_ && !inBackground_; }
  void setOn(bool on);
  void play(int id);
  void stop(int id);
  void restartMusic();

  std::unique_ptr<Sound> device_;  // null when the settings want no sound
  std::map<int, PlaybackId> latest_;
  int songNo_ = 0;
  double volume_ = 1;
  bool isOn_ = true, inBackground_ = false;
  Timer repeat_{300000};
  TimerId delayed_ = 0;
  Scope scope_;
};
