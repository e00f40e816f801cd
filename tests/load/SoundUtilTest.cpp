/*
 * Checks which sounds are started, by reading the file names reported on standard error. The tests
 * move the sound through its states, switched on or off and in front or in the background, and
 * played returns what one step tried to play. An empty result therefore means silence.
 */
#include "load/LoadTest.h"
#include "load/SoundUtil.h"

using testing::ElementsAre;
using testing::IsEmpty;

// No sound file exists here, so each that is to be played is named on standard error, once.
struct SoundUtilTest : LoadTest {
  SoundUtilTest() {
    // The last argument 0 keeps a driver that the environment already names.
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    the<Settings>().sound = true;
  }
  SoundUtil& sound() { return the<SoundUtil>(); }

  std::vector<std::string> played(const std::function<void()>& call) {
    testing::internal::CaptureStderr();
    call();
    std::vector<std::string> names;
    for (const std::string& line : text::split(testing::internal::GetCapturedStderr(), "\n"))
      if (size_t end = line.find(".mp3"); end != std::string::npos)
        names.push_back(line.substr(line.rfind('/') + 1, end - line.rfind('/') - 1));
      else if (line.find("失败") != std::string::npos)
        names.push_back(line);
    return names;
  }
};

TEST_F(SoundUtilTest, MusicFollowsTheSwitchAndStaysSilentInTheBackground) {
  EXPECT_THAT(played([&] { sound().changeGameMusic(SoundType::SOUND_LOGINBG); }), ElementsAre("17login"));
  sound().updateMusicState();
  EXPECT_THAT(played([&] {
                sound().changeGameMusic(SoundType::SOUND_GAMEBG);
                sound().playEffect(SoundType::SOUND_TIP);
              }),
              IsEmpty());
  // The music chosen while the switch was off is remembered and starts now.
  EXPECT_THAT(played([&] { sound().updateMusicState(); }), ElementsAre("16main"));

  // Two deactivations are undone by one activation, so they are not counted.
  sound().deactivate();
  sound().deactivate();
  EXPECT_THAT(played([&] {
                sound().changeGameMusic(SoundType::SOUND_ACTIVITYBG);
                sound().playEffect(SoundType::SOUND_TIP);
                sound().initMusicState();
              }),
              IsEmpty());
  EXPECT_THAT(played([&] { sound().activate(); }), ElementsAre("18activity"));
}

TEST_F(SoundUtilTest, OneEffectAtMostWaits) {
  auto pass = [&](double ms) { return played([&] { frame(ms); }); };
  sound().playEffectAfterTime(211, 500);
  sound().playEffectAfterTime(212, 500);
  EXPECT_THAT(pass(499), IsEmpty());
  EXPECT_THAT(pass(1), ElementsAre("daiqiu"));
  sound().playEffectAfterTime(213, 500);
  EXPECT_THAT(played([&] { sound().playEffect(SoundType::SOUND_CLICK); }), ElementsAre("22clickEffect"));
  // The click dropped the waiting 213, so nothing comes when its 500 ms are over.
  EXPECT_THAT(pass(500), IsEmpty());
  EXPECT_THAT(played([&] { sound().playEffect(99); }), ElementsAre("播放音乐99失败"));
}

TEST_F(SoundUtilTest, TheChoiceOutlivesTheRun) {
  sound().updateMusicState();
  // This object shares no member with the first, so the choice must come from what is kept outside
  // both.
  SoundUtil next;
  next.initMusicState();
  EXPECT_FALSE(next.isOn());
}
