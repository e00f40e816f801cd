/*
 * Checks the rules that turn parsed frames into what is shown: how players move and act, where the
 * ball goes, where the camera stands, which script, celebration and caption follow. The fixture
 * lays out frames with the players and the ball at rest, a test changes a few fields, and the step
 * functions are then called frame by frame. What they must remember between calls lives in a
 * PlayerInfo, BallInfo, CameraState or Announcer that the test passes along or keeps, so frames
 * have to be stepped in order. Results are mostly written as short strings, one sign per frame.
 */
#include "match/models/Announcer.h"
#include "match/models/ballRules.h"
#include "match/models/cameraRules.h"
#include "match/models/playerRules.h"
#include "match/models/script.h"
#include "model/TestTables.h"

using namespace match;

namespace {
// Compares by distance, so the tolerance of 0.01 holds for the whole vector, not for each
// coordinate.
MATCHER_P3(IsAt, x, y, z, "") {
  *result_listener << arg.x << " " << arg.y << " " << arg.z;
  return glm::distance(arg, vec3(x, y, z)) < 0.01;
}

// Forty frames in which player 1 and the ball stand on the centre spot.
class Rules : public testing::Test {
 protected:
  Rules() {
    const std::string runs = " total='3' setOrientationType='1' orientationType='1'";
    const std::string touches =
        " total='4' animationMode='2' blendFrames='5' sound='9' beforeFrame='5' afterAddFrame='5'";
    tables.add("actionConfigs", "actionConfig",
               {"id='111'", "id='125' total='3'", "id='127'" + runs, "id='128'" + runs, "id='129'" + runs,
                "id='1' type='1' touchType='1' hasSwerve='1'" + touches, "id='2' type='2' touchType='2'" + touches,
                "id='3' type='2' touchType='3'" + touches, "id='4' type='2' touchType='4' middleFrame='2'" + touches,
                "id='5' type='1' total='2' sound='9'"});
    data.Frames.resize(40);
    // FrameIndex counts from 1, while the vector counts from 0; at() hides the difference.
    for (int i = 0; auto& frame : data.Frames) {
      frame.FrameIndex = ++i;
      frame.FrameDataArray.fill({.X = 1000, .Y = 680});
    }
  }
  // Takes the frame number from 1 up. Object 0 is the ball and object 1 is player 1, so at(2, 0)
  // is the ball in Frames[1].
  MatchPfInfo& at(int frame, int object) { return data.Frames[frame - 1].FrameDataArray[object]; }

  // What begins in each frame, given the data's action for each: an id, "." for nothing, "k" keeps, "s" sounds.
  std::string play(const std::vector<int>& actions) {
    // One PlayerInfo goes through the whole run, because an action begun in an earlier frame can
    // hold off a later one.
    PlayerInfo player;
    std::string begun;
    for (int frame = 1; int action : actions) {
      at(frame, 1).Action = action;
      auto step = stepPlayer(player, data, frame++, 1);
      begun += step.play ? std::to_string(step.play->id) : step.keepsBall ? "k" : step.sounds ? "s" : ".";
      begun += step.play && step.touch ? "! " : " ";
    }
    return begun;
  }

  TestTables tables;
  MatchDataInfo data;
};
}  // namespace

TEST_F(Rules, TheStepChoosesHowAPlayerMoves) {
  struct Case {
    double step, degreesToBall;
    int row;
  };
  // The step is the way from frame 2 to frame 3, and the ball lies 100 away at the given angle to
  // it. Below 1.5 row 127 is due, up to 4 row 128, beyond that 129. Only in the middle range does
  // a ball behind him matter: 209 degrees is 151 off his way and gives 125, while 211 is 149 off
  // and gives 128.
  for (Case c : {Case{0, 0, 111},
                 {1.49, 180, 127},
                 {1.5, 0, 128},
                 {4, 149, 128},
                 {4, 151, 125},
                 {2, 209, 125},
                 {2, 211, 128},
                 {4.01, 180, 129}}) {
    at(3, 1).X = 1000 + c.step;
    at(2, 0).X = 1000 + 100 * std::cos(glm::radians(c.degreesToBall));
    at(2, 0).Y = 680 + 100 * std::sin(glm::radians(c.degreesToBall));
    PlayerInfo player;
    auto step = stepPlayer(player, data, 2, 1);
    EXPECT_EQ(step.play->id, c.row) << c.step << " " << c.degreesToBall;
    bool facesBall = c.row == 111 || c.row == 125;
    EXPECT_EQ(step.looks, toScene(facesBall ? at(2, 0) : at(3, 1)));
  }
}

TEST_F(Rules, AnActionHoldsOffThoseOfALowerLevel) {
  // Action 2 has a total of 4, so it covers frames 3 to 6 and the standing row 111 returns in
  // frame 7.
  EXPECT_EQ(play({0, 0, 2, 0, 0, 0, 0, 0}), "111 . 2! . . . 111 . ");
  // A negative action plays its row without a touch. Row 1 has the lower type, so it waits until
  // the four frames of 2 are over.
  EXPECT_EQ(play({2, -1, -1, -1, -1}), "2! . . . 1 ");
  EXPECT_EQ(play({1, 2, -3, 99, 0}), "1! 2! 3 . . ");
  // When the four frames of 3 have run out and the data still says 3, he keeps the ball; -3 does
  // not keep it.
  EXPECT_EQ(play({3, 3, 3, 3, 3, 3, -3}), "3! . . . k k . ");
  // Row 5 has a total of 2, so its sound returns every second frame while the action lasts,
  // without a new beginning.
  EXPECT_EQ(play({5, 5, 5, 5, 5}), "5 . s . s ");
  // A sliding frame begins nothing and also ends the hold of 2: action 1 starts in frame 3 instead
  // of waiting for frame 5.
  data.Frames[1].ShowType = showSliding;
  EXPECT_EQ(play({2, 3, 1}), "2! . 1! ");
}

TEST_F(Rules, AnActionTurnsHimAsTheDataSaysAndFollowsASwerveAtOnce) {
  PlayerInfo player;
  at(1, 1).Action = 1, at(1, 1).Orientation = 4, at(2, 1).Action = 2;
  EXPECT_THAT(stepPlayer(player, data, 1, 1).looks, IsAt(1, 0, -1));
  // Row 2 asks for 5 blend frames, but after row 1 with its swerve just 1 is used.
  EXPECT_EQ(stepPlayer(player, data, 2, 1).blendFrames, 1);
}

TEST_F(Rules, WhoChangesHisPaceForAMomentStaysTurned) {
  struct Case {
    double before, meanwhile;  // the steps with which he moves away from the ball
    int frames;
    std::string begun;
    bool facesBall;
  };
  // He moves away from the ball at one pace, changes it from frame 4 on, and takes the old one up
  // again after the given frames. Slowing from 5 to 2 for 3 frames gives 128 with his back still
  // to the ball; for 30 frames it gives 125, and he turns to it.
  for (const Case& c : {Case{5, 2, 3, "129 . . 128 . . 129 . . ", false},
                        {5, 2, 30, "129 . . 125 . . . . . ", true},
                        {5, 0, 3, "129 . . 111 . . 129 . . ", false},
                        {5, 0, 30, "129 . . 111 . . . . . ", true},
                        {0, 1, 3, "111 . . 125 . . 111 . . ", true},
                        {0, 1, 30, "111 . . 127 . . . . . ", false}}) {
    for (int frame = 1; frame < 40; frame++) {
      at(frame, 0).X = 900;
      at(frame + 1, 1).X = at(frame, 1).X + (frame < 4 || frame >= 4 + c.frames ? c.before : c.meanwhile);
    }
    EXPECT_EQ(play(std::vector<int>(9)), c.begun);
    PlayerInfo player;
    PlayerStep step;
    for (int frame = 1; frame < 5; frame++) step = stepPlayer(player, data, frame, 1);
    // The ball is at x 900, left of the centre at 1000, so a negative x means that he looks at the
    // ball.
    EXPECT_EQ(step.looks.x < 0, c.facesBall) << c.begun;
  }
}

TEST_F(Rules, NobodySprintsTowardWhereACutPutsHim) {
  // The jump of 800 from frame 2 to frame 3 would by its length call for row 129; with the cut
  // marked in frame 4, row 111 has to stay.
  for (int frame = 3; frame < 9; frame++) at(frame, 1).X = 200;
  data.Frames[3].ShowType = showCut;
  EXPECT_EQ(play({0, 0, 2, 0}), "111 . 2! . ");
}

TEST_F(Rules, TheBallMeetsThePlayerAndGoesBackToTheData) {
  at(6, 1).X = 1020;
  at(10, 0).X = at(11, 0).X = at(13, 0).X = 1050;
  // Its x in each frame; "c" while it is carried, "!" with the sound.
  auto path = [&](int action, vec3 reach, int first = 1) {
    BallInfo ball = touchPath(*getActionConfigById(action), 1, reach);
    vec3 position{0};
    std::string seen;
    for (int frame = first; frame < first + 12 && frame <= 40; frame++) {
      auto step = stepBall(ball, data, frame, position);
      position = step.position;
      seen += (step.carrier ? "c" : std::to_string(std::lround(position.x))) + (step.sound ? "! " : " ");
    }
    return seen;
  };
  // The ball meets him at 25, his 20 of frame 6 plus the reach of 5, after beforeFrame steps of 5.
  // It then takes afterAddFrame steps to 50, and from there follows the data.
  EXPECT_EQ(path(1, {5, 0, 0}), "5 10 15 20 25! 30 35 40 45 50 50 0 ");
  EXPECT_EQ(path(2, {5, 0, 0}), "c c c c c! 10 20 30 40 50 50 0 ");
  EXPECT_EQ(path(3, {5, 0, 0}), "5 10 15 20 25! c c c c c 50 0 ");
  // With a middleFrame of 2 he carries the ball for two frames between both ways. The path ends in
  // frame 12 at 50, the place of frame 13, although frame 12 itself says 0.
  EXPECT_EQ(path(4, {5, 0, 0}), "5 10 15 20 25 c c! 30 35 40 45 50 ");
  EXPECT_EQ(path(1, {130, 0, 0}), "0 0 0 0 0 0 0 0 0 50 50 0 ") << "too far";
  EXPECT_EQ(path(1, {5, 0, 0}, 37), "0 0 0 0 ") << "not parsed yet";
}

TEST_F(Rules, ALowBallIsRaisedByItsRadius) {
  // Heights 0 and 1 are raised by 1.71, a height of 2 stays as it is, and -9 counts as 0.
  for (auto [high, shown] : {std::pair{0., 1.71}, {1., 2.71}, {2., 2.}, {-9., 1.71}}) {
    at(1, 0).High = high;
    BallInfo ball;
    EXPECT_THAT(stepBall(ball, data, 1, {}).position, IsAt(0, shown, 0));
  }
}

TEST(MatchCamera, EachModeHasItsPlace) {
  struct Case {
    int mode, updatesBefore;
    vec3 target, camera, place;
    float share;
  };
  for (Case c : {Case{1, 0, {900, 0, -600}, {}, {720, 150, -790}, 1},
                 {1, 1, {10, 0, 20}, {}, {10, 150, -230}, 0.15f},
                 {2, 0, {800, 0, 0}, {600, 0, 0}, {600, 90, -150}, 0.1f},
                 {2, 0, {800, 0, 550}, {400, 0, 350}, {800, 90, 350}, 0.1f},
                 {3, 5, {100, 0, 50}, {}, {100, 268, -510}, 1},
                 {4, 0, {}, {}, {10, 16, -100}, 1},
                 {4, 1, {}, {}, {10, 16, -99.5}, 0.2f},
                 {4, 90, {}, {}, {10, 16, -70}, 0.2f},
                 {6, 0, {-600, 0, 40}, {}, {-300, 280, 40}, 1},
                 {6, 0, {0, 0, 40}, {}, {0, 190, -260}, 1},
                 {8, 0, {}, {}, {}, 0},
                 {5, 0, {}, {}, {}, 0}}) {
    // The state comes from another mode with a count of 30, so the first call is a change of mode;
    // mode 4 must still begin at -100.
    CameraState state{.mode = 7, .countNum = 30};
    for (int i = 0; i < c.updatesBefore; i++) stepCamera(state, c.mode, c.target, c.camera);
    auto step = stepCamera(state, c.mode, c.target, c.camera);
    EXPECT_THAT(step.position, IsAt(c.place.x, c.place.y, c.place.z)) << c.mode;
    EXPECT_EQ(step.placeShare, c.share) << c.mode;
    EXPECT_EQ(step.yaw.value_or(0), c.target.x == -600 ? -90 : 0);
  }
}

TEST_F(Rules, AScriptEndsAtAStepThatNobodyKnows) {
  tables.add("specialFrames", "specialFrame", {"data='1_5;8_3_-1;9_0_0;1_6_0'", "data='1_201_0;;2_1_3'"});
  using testing::FieldsAre;
  // A missing third number is read as 0. The unknown step 9 ends the script, so the valid 1_6_0
  // behind it is dropped as well; in the second script the empty step does the same.
  EXPECT_THAT(scriptOf(1), testing::ElementsAre(FieldsAre(1, 5, 0), FieldsAre(8, 3, -1)));
  EXPECT_EQ(scriptOf(2).size(), 1);
  EXPECT_EQ(scriptOf(3).size(), 0);

  data.Frames[0].specialFramePlayerId = 1;
  // A known action adds 5/30 of a second to the 0.8, even with a minus sign; 0 and the unknown 99
  // add nothing.
  for (auto [action, seconds] : {std::pair{-1, 0.8 + 5 / 30.}, {0, 0.8}, {99, 0.8}}) {
    at(1, 1).Action = action;
    EXPECT_DOUBLE_EQ(focusSeconds(data.Frames[0]), seconds);
  }
}

TEST(Celebration, IsOfTheSideWhoseScoreRises) {
  MatchDataInfo data;
  data.Scores = {{.FrameIndex = 50, .HomeTeamGoals = 1}, {.FrameIndex = 90, .HomeTeamGoals = 1, .AwayTeamGoals = 1}};
  // Players up to 11 are the home side. A named player of the scoring side celebrates himself;
  // otherwise 10 or 21 does it. Score frames count double here: the entry at 90 belongs to frame
  // 180 and is found there even while the index is still 1.
  for (auto [frame, index, named, celebrates] : {std::tuple{100, 1, 9, 9},
                                                 {100, 1, 15, 10},
                                                 {180, 2, 9, 21},
                                                 {180, 2, 15, 15},
                                                 {180, 1, 15, 15},  // the score comes later
                                                 {60, 0, 0, 10}})
    EXPECT_EQ(celebrant({.FrameIndex = frame, .ScoresIndex = index, .specialFramePlayerId = named}, data), celebrates);
}

TEST(Announcer, TellsACaptionAtItsOwnFrameOrToWhoJoins) {
  MatchDataInfo data;
  data.Captions = {{.FrameIndex = 5}, {.FrameIndex = 50}, {.FrameIndex = 90}};
  Announcer announcer;
  // The first caption is told at frame 31, though its own frame is 10, twice 5. Later ones are
  // told at their own frame alone: the second is due at 100 and stays untold at 120, the third is
  // told once at 180.
  for (auto [frame, index, told] :
       {std::tuple{1, 0, false}, {31, 1, true}, {32, 1, false}, {120, 2, false}, {180, 3, true}, {180, 3, false}})
    EXPECT_EQ(announcer.newCaption({.FrameIndex = frame, .CommentsIndex = index}, data) != nullptr, told) << frame;
}
