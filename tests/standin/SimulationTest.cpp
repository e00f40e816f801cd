/*
 * Runs the match simulation without a client's commands and checks its results over many seeds.
 * Some tests use the bare play for scores, others let a whole match be written into packages and
 * read them back with the client's parser. The parsed frames are then compared with the action
 * table, the list of scores, the captions and the final statistics, which must all tell the same
 * story. Seeds are fixed, so a failure can be repeated from the seed and frame in its message.
 */
#include "match/models/package.h"
#include "model/table/ActionConfig.h"
#include "socket/ConnectionTest.h"
#include "standin/arena/Side.h"
#include "standin/match/Match.h"

namespace {
struct Simulation : ConnectionTest {
  // Nations, and so formations, change with the seed.
  static sim::Setup setup(unsigned seed) {
    // Home is one of 901001 to 901004 and the guest one of 901004 to 901006. Seed 5 gives 901002
    // against 901006; seed 3 gives 901004 on both sides. Both start with power 1000, so any
    // advantage has to be added by the test.
    return {.id = 7,
            .teams = {arena::fielded(arena::sideOfNation(901001 + seed % 4, 1000)),
                      arena::fielded(arena::sideOfNation(901004 + seed % 3, 1000))},
            .seed = seed};
  }

  // As the client reads it, package by package.
  static match::ParsedMatch parse(sim::Match& played) {
    // Uses up the match: the packages are taken out one after the other until none is left to
    // write.
    match::ParsedMatch parsed;
    while (!played.allWritten()) {
      sim::Package package = played.next(150);
      match::addPackage(parsed, package.name, Bytes(package.archive.begin(), package.archive.end()), false);
    }
    return parsed;
  }

  // Distance on the ground; the height of the ball is compared separately.
  static double apart(const match::MatchPfInfo& a, const match::MatchPfInfo& b) {
    return std::hypot(a.X - b.X, a.Y - b.Y);
  }
};

TEST_F(Simulation, ScoresAreThoseOfFootballAndTheStrongerSideWinsMost) {
  constexpr int matches = 120;
  // Equal teams leave room for draws, so home wins between a quarter and half of the matches. With
  // 300 more it must win clearly, but not without exception.
  for (auto [lead, leastWins, mostWins] : {std::tuple{0, 0.25, 0.5}, {300, 0.7, 0.97}}) {
    double goals = 0, wins = 0;
    for (int seed = 1; seed <= matches; seed++) {
      // Odd seeds add the lead to the power and even ones to the gain from the routine, so the
      // bounds hold only if both count in the play.
      sim::Setup wanted = setup(seed);
      (seed % 2 ? wanted.teams[0].power : wanted.teams[0].routineGain) += lead;
      sim::Play play(wanted);
      play.playUntil(sim::Match::all);
      goals += play.score[0] + play.score[1];
      wins += play.score[0] > play.score[1];
    }
    EXPECT_THAT(goals / matches, testing::AllOf(testing::Ge(2), testing::Le(3.5))) << lead;
    EXPECT_THAT(wins / matches, testing::AllOf(testing::Ge(leastWins), testing::Le(mostWins))) << lead;
  }
}

TEST_F(Simulation, AllFourKitsCanBeToldApart) {
  constexpr int china = 901017, brazil = 901001, argentina = 901002, germany = 901003, france = 901004, italy = 901005,
                holland = 901018, portugal = 901019, uruguay = 901022, mexico = 901026;
  // Within each case the four numbers begin with four different digits, for example 5, 3, 6 and 4
  // for germany against argentina.
  const std::tuple<int, int, std::array<int, 4>> cases[] = {
      // the home side, its goalkeeper, the guests, theirs
      {germany, argentina, {5001, 3002, 6003, 4002}}, {china, holland, {1001, 3002, 5003, 4002}},
      {china, portugal, {1001, 3002, 5003, 4002}},    {france, italy, {2001, 3002, 5003, 4002}},
      {germany, uruguay, {5001, 3002, 6003, 4002}},   {mexico, brazil, {3001, 5002, 4001, 6002}}};
  for (auto [host, guest, kits] : cases) {
    sim::Match match(
        {.teams = {arena::fielded(arena::sideOfNation(host, 1)), arena::fielded(arena::sideOfNation(guest, 1))}});
    // The kits are chosen while the match is built, so they are read from its own setup and not
    // from the one passed in.
    const auto& [home, away] = match.play.setup.teams;
    EXPECT_EQ((std::array{home.clothes, home.keeperClothes, away.clothes, away.keeperClothes}), kits) << guest;
  }
}

TEST_F(Simulation, PlayedBackItKeepsToTheRulesOfBodiesAndOfTheGame) {
  // How high the ball is when an action meets it; all others are on the grass.
  const std::map<int, double> heights{{133, 35}, {135, 14}, {137, 12}, {145, 23}, {151, 30},
                                      {155, 18}, {156, 18}, {157, 4},  {158, 4},  {161, 18},
                                      {162, 18}, {163, 19}, {164, 8},  {166, 28}, {167, 39}};
  std::set<int> specials;
  for (unsigned seed = 1; seed <= 16; seed++) {
    sim::Setup wanted = setup(seed);
    // A knockout match goes on until there is a winner, which gives frames beyond the regular 2 *
    // wanted.frames and is checked after the loop.
    wanted.knockout = true;
    sim::Match played(wanted);
    auto [data, header, ending] = parse(played);
    ASSERT_EQ(std::ssize(data.Frames), data.FullFrames);
    EXPECT_EQ(data.Frames.back().SpecialFrame, 10);

    size_t goals = 0;
    // Parsed frames are taken in steps of two and compared with the step before, so the first pair
    // is 2 and 4.
    for (int number = 4; number <= data.FullFrames; number += 2) {
      const auto &frame = *data.getFrameInfoByFrame(number), &before = *data.getFrameInfoByFrame(number - 2);
      std::string where = "seed " + std::to_string(seed) + ", frame " + std::to_string(number);
      specials.insert(frame.SpecialFrame);
      for (int object = 1; object <= 22; object++) {
        const auto& player = frame.FrameDataArray[object];
        // A player moves at most 10 units in a step, unless the picture cuts to another scene.
        if (frame.ShowType != match::showCut) {
          ASSERT_LE(apart(player, before.FrameDataArray[object]), 10) << where;
        }
        if (!player.Action) continue;
        auto action = rowBy<&ActionConfig::id>(std::abs(player.Action));
        ASSERT_TRUE(action) << player.Action;
        // The ball is met after the lead-in of the action, and for touch type 4 after its middle
        // part as well. With a lead-in of 6, an action at frame 100 meets the ball at 106.
        int contact = number + action->beforeFrame + (action->touchType == 4 ? action->middleFrame : 0);
        // A contact that would fall after half-time or the regular end does not take place, so
        // there is nothing to compare. Negative actions must exist in the table but are not
        // checked for contact either.
        bool whistled = (number <= data.HalfEndFrames && contact > data.HalfEndFrames) ||
                        (number <= 2 * wanted.frames && contact > 2 * wanted.frames);
        if (player.Action < 0 || whistled) continue;
        const auto& touch = *data.getFrameInfoByFrame(contact);
        EXPECT_LE(apart(touch.ball(), touch.FrameDataArray[object]), 24) << where << ", action " << player.Action;
        // The tolerance is 9: action 133 may meet the ball at heights from 26 to 44.
        EXPECT_NEAR(touch.ball().High, heights.contains(player.Action) ? heights.at(player.Action) : 0, 9)
            << where << ", action " << player.Action;
      }

      // The score changes when, and only when, the ball has gone over the line between the posts and under the bar.
      double depth = std::abs(frame.ball().X - 1000) - 787.5, depthBefore = std::abs(before.ball().X - 1000) - 787.5;
      bool entered =
          depth > 0.1 && depthBefore <= 0.1 && std::abs(before.ball().Y - 680) < 60 && before.ball().High < 40;
      if (!entered) continue;
      ASSERT_LT(goals, data.Scores.size()) << where;
      // The list is in order of time and its scores are running totals, so the nth goal has a sum
      // of n.
      const auto& score = data.Scores[goals++];
      // The index counts pairs of frames; doubled, it may lie up to 20 frames after the ball went
      // in.
      EXPECT_NEAR(2 * score.FrameIndex, number + 10, 10) << where;
      EXPECT_EQ(score.HomeTeamGoals + score.AwayTeamGoals, static_cast<int>(goals));
      if (number > 2 * wanted.frames) continue;
      const auto& goal = *data.getFrameInfoByFrame(2 * score.FrameIndex);
      // The index in the frame starts at 1, and so does the player's number below.
      const auto& caption = data.Captions.at(goal.CommentsIndex - 1);
      // Home attacks towards larger x up to half-time and towards smaller x afterwards. A goal at
      // x 200 in the second half is therefore home's.
      bool byHome = (frame.ball().X > 1000) == (number <= data.HalfEndFrames);
      EXPECT_EQ(goal.SpecialFrame, 12) << where;
      EXPECT_EQ(match::isHome(goal.specialFramePlayerId), byHome) << where;
      // The counter has already moved on, so the score before this one is at goals - 2. Home's
      // share must have grown by one if home scored and by none otherwise.
      EXPECT_EQ(score.HomeTeamGoals - (goals > 1 ? data.Scores[goals - 2].HomeTeamGoals : 0), byHome) << where;
      EXPECT_EQ(caption.IsMain, byHome ? "T" : "F") << where;
      EXPECT_EQ(caption.pId, data.getPlayersByFrame(number)->players.at(goal.specialFramePlayerId - 1).XmlPlayerId);
    }
    ASSERT_EQ(goals, data.Scores.size());
    EXPECT_NE(data.Scores.back().HomeTeamGoals, data.Scores.back().AwayTeamGoals);

    // Structured bindings are passed into the lambdas by name through explicit captures.
    auto total = [&, &ending = ending](int row) {
      return std::stoi(ending.at(row).home) + std::stoi(ending.at(row).away);
    };
    auto count = [&, &data = data](int special) {
      return std::ranges::count(data.Frames, special, &match::MatchFrameInfo::SpecialFrame);
    };
    EXPECT_GE(total(0), total(1));   // shots, and those on target
    EXPECT_GE(total(1), count(12));  // goals
    EXPECT_EQ(total(2), 100);        // possession
    EXPECT_EQ(total(5), count(21));  // corners
    EXPECT_EQ(total(6), count(16) + count(17));
    EXPECT_EQ(total(7), count(25));  // offsides
  }
  // Collected over all the seeds; a single match need not show each of these.
  EXPECT_THAT(specials, testing::IsSupersetOf({2, 3, 4, 9, 12, 13, 14, 16, 17, 19, 20, 21, 23, 24, 25, 26}));
}
}  // namespace
