/*
 * Checks playback against SDL's dummy audio driver, so no loudspeaker is needed. The fixture
 * writes one playable and one broken file into the package folder; the tests start sounds by path,
 * keep the returned ids and turn the loop until playing(id) is false.
 */
#include "device/DeviceTest.h"
#include "device/Sound.h"

using testing::ElementsAre;

// A tenth of a second of silence: four frames of a header and nothing.
static std::string silentMp3() {
  // The length is given explicitly, and resize fills the other 413 bytes of the frame with zeros.
  std::string frame("\xFF\xFB\x90\xC4", 4);
  frame.resize(417);
  return frame + frame + frame + frame;
}

struct SoundTest : DeviceTest {
  SoundTest() {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    files::write(root + "/package/click.mp3", silentMp3());
    files::write(root + "/package/broken.mp3", "no sound at all");
  }
};

TEST_F(SoundTest, ManyPlayAtOnceAndEnd) {
  Sound sound;
  std::vector<PlaybackId> started;
  for (int i = 0; i < 20; i++) started.push_back(sound.play("click.mp3", 1, 0.5));
  // Ten thousand rounds of a tenth of a second last over a quarter of an hour, so this one
  // outlives the waits below.
  PlaybackId endless = sound.play("click.mp3", 10000);
  PlaybackId music = sound.playMusic("click.mp3", 2);
  for (PlaybackId id : started) EXPECT_TRUE(sound.playing(id));
  sound.stop(started[3]);
  EXPECT_FALSE(sound.playing(started[3]));
  EXPECT_TRUE(sound.playing(started[4]));
  sound.setVolume(endless, 0.1);
  for (PlaybackId id : started) turnUntil([&] { return !sound.playing(id); });
  turnUntil([&] { return !sound.playing(music); });
  EXPECT_TRUE(sound.playing(endless));

  PlaybackId later = sound.play("click.mp3", 100);
  // These ids have ended by now. Were an id tied to a reused slot, stopping it would silence the
  // later playback.
  for (PlaybackId id : started) sound.stop(id);
  EXPECT_TRUE(sound.playing(later)) << "an ended playback stops nobody else";
  sound.forget("click.mp3");
  EXPECT_FALSE(sound.playing(endless));
}

TEST_F(SoundTest, AnUnreadableSoundIsToldOnce) {
  Sound sound;
  std::vector<std::string> failed;
  sound.onError = [&](const std::string& path, auto&) { failed.push_back(path); };
  for (int i = 0; i < 2; i++) {
    EXPECT_EQ(sound.play("none.mp3"), 0u);
    EXPECT_EQ(sound.play("broken.mp3"), 0u);
    EXPECT_EQ(sound.playMusic("none.mp3"), 0u);
  }
  // The second round adds nothing, but playMusic reports a path that play has already reported.
  EXPECT_THAT(failed, ElementsAre("none.mp3", "broken.mp3", "none.mp3"));
}

TEST_F(SoundTest, WithoutADeviceEverythingGoesOnInSilence) {
  setenv("SDL_AUDIODRIVER", "disk", 1);  // a driver that starts, and then can't open its device
  setenv("SDL_DISKAUDIOFILE", (root + "/no/such/folder").c_str(), 1);
  Sound sound;
  std::string mp3 = silentMp3();
  sound.add("carried", {reinterpret_cast<const uint8_t*>(mp3.data()), mp3.size()});
  PlaybackId id = sound.play("carried");
  EXPECT_TRUE(sound.playing(id));
  turnUntil([&] { return !sound.playing(id); });
}
