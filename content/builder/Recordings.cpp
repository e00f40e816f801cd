/*
 * Simulates the listed matches and gives the output an archive of each. Teams are put together
 * from the tables, then seeds are tried upwards from the recording's own until a match ends with
 * the wanted score, and that match is set up once more for its archive. turnTables must be applied
 * alike in the search and in the final match, or the seed found would lead to another result.
 */
#include "builder/Recordings.h"

#include <set>
#include <sstream>

#include "builder/Source.h"
#include "standin/match/Match.h"

namespace {
struct Recording {
  int id, frames;
  int home, away;  // rows of "teamInfo"
  std::array<int, 2> score;
  bool isComeback = false;  // all goals against fall in the first half, all of the home team in the second
  unsigned seed = 1;        // where the search for such a match begins
};
constexpr Recording recordings[] = {
    {1, 2700, 901017, 901001, {3, 1}},                 // what the developer's match tool offers
    {1010, 900, 901017, 901002, {2, 0}},               // a short one
    {1010, 1800, 901017, 901002, {4, 3}, true, 4142},  // the tutorial's
};

// The best of those who play in the line that a formation's slot belongs to.
pugi::xml_node bestPlayer(const Source& players, int team, int slot, const std::set<pugi::xml_node>& taken) {
  int line = slot == 1 ? 1 : slot <= 6 ? 2 : slot <= 21 ? 3 : 4;
  // While this is empty its quality reads as 0, so only players above 0 can be chosen. Among
  // equals the earlier row wins.
  pugi::xml_node best;
  for (pugi::xml_node row : players.root().children("player"))
    if (row.attribute("nationMatchID").as_int() == team && row.attribute("position").as_int() == line &&
        !taken.contains(row) && row.attribute("quality").as_int() > best.attribute("quality").as_int())
      best = row;
  return best ? best : throw std::runtime_error("team " + std::to_string(team) + " has too few players");
}

sim::Team recordedTeam(const std::filesystem::path& tables, int id, bool home) {
  const Source teams(tables / "teamInfo.xml"), players(tables / "playerInfo.xml");
  const Source layouts(tables / "formationCoordinateInfo.xml"), trainers(tables / "trainerInfo.xml");
  pugi::xml_node row = teams.root().find_child_by_attribute("id", std::to_string(id).c_str());
  // Both readers hold row by reference, so each new assignment to row points them at another
  // table: first the team, then its layout, each player and each trainer.
  auto number = [&row](const char* column) { return row.attribute(column).as_int(); };
  auto text = [&row](const char* column) { return row.attribute(column).value(); };
  sim::Team team{.roleId = home ? 1 : 2,
                 .id = id,
                 .name = text("name"),
                 .emblem = text("emblem"),
                 .clothes = number("homeClothes"),
                 .trousers = number("homeTrousers"),
                 .keeperClothes = number(home ? "gkHomeClothes" : "gkAwayClothes"),
                 .keeperTrousers = number(home ? "gkHomeTrousers" : "gkAwayTrousers"),
                 .formation = number("defaultFormationXmlId"),
                 .stance = number("defaultStanceXmlId"),
                 .power = home ? 3600 : 3200,
                 .awayClothes = number("awayClothes")};

  // The stance is still read from the team's row, since the argument is evaluated before row
  // changes.
  row = layouts.root().find_child_by_attribute("stanceId", text("defaultStanceXmlId"));
  std::istringstream spots(text("position"));  // "1:510,1480;2:130,1190;…"
  std::set<pugi::xml_node> taken;
  for (sim::Player& player : team.players) {
    int slot = 0;
    char mark;
    sim::Vec spot;
    // For "1:510,1480;" the slot is 1 and the spot 510, 1480; mark swallows the separators.
    spots >> slot >> mark >> spot.x >> mark >> spot.y >> mark;
    // row must move to the player before the fields below are read, and taken keeps anyone from
    // filling two slots.
    taken.insert(row = bestPlayer(players, id, slot, taken));
    player = {number("id"),
              number("number"),
              text("name"),
              text("threeDFace"),
              number("skinColor"),
              number("hairStyle"),
              number("hairColor"),
              number("height"),
              number("weight"),
              number("quality"),
              1,
              number("skillID"),
              spot};
  }
  for (row = trainers.root().child("trainer"); row && team.skills.size() < 3; row = row.next_sibling())
    team.skills.push_back({number("id"), 1, number("useMoralePerAction")});
  return team;
}

// Each side is far the better one for a half.
void turnTables(sim::Play& play) {
  play.boost(1, 4, 4, play.setup.frames / 2);
  play.boost(0, 2, 2, play.setup.frames);
}

bool fits(const Recording& recording, const sim::Setup& setup) {
  sim::Play play(setup);
  if (recording.isComeback) {
    turnTables(play);
    // A comeback of 4:3 must stand at 0:3 here. Together with the final score this puts all home
    // goals in the second half, and a miss saves playing that half.
    play.playUntil(setup.frames / 2);
    if (play.score != std::array{0, recording.score[1]}) return false;
  }
  play.playUntil(sim::Match::all);
  return play.score == recording.score;
}
}  // namespace

void addRecordings(Output& output, const std::filesystem::path& content) {
  const auto tables = content / "tables";
  // The sources take in what shapes a match: the simulation's files, this file and the tables. The
  // set sorts the paths, so the joined text doesn't depend on the order in which the directory
  // lists them.
  std::set<std::filesystem::path> files(std::filesystem::directory_iterator(content / "../standin/match"), {});
  files.insert({content / "builder/Recordings.cpp", tables / "teamInfo.xml", tables / "playerInfo.xml",
                tables / "formationCoordinateInfo.xml", tables / "trainerInfo.xml"});
  std::string sources;
  for (const auto& file : files) sources += disk::readText(file);

  for (const Recording& recording : recordings) {
    std::string name = std::to_string(recording.id) + "_1_1_" + std::to_string(recording.frames) + ".txt";
    // Captured by value, so the callback doesn't lean on the locals of this loop.
    output.add("match/dll/data/" + name, sources, [tables, recording] {
      sim::Setup setup{
          .id = recording.id,
          .teams = {recordedTeam(tables, recording.home, true), recordedTeam(tables, recording.away, false)},
          .seed = recording.seed,
          .frames = recording.frames};
      constexpr unsigned mostTries = 50'000;
      // From a first seed of 1, the seeds 1 to 50,000 are tried before this gives up.
      while (!fits(recording, setup))
        if (++setup.seed == recording.seed + mostTries) throw std::runtime_error("no seed gives such a match");
      sim::Match match(setup);
      if (recording.isComeback) {
        turnTables(match.play);
        // The routine that the tutorial has him save, just after the restart, earns the full bonus of a fifth.
        match.gains.push_back({0, setup.teams[0].power / 5, setup.frames / 2 + 30, sim::Match::all});
        // So does the skill that he is told to use at his first goal, as long as its icon shows.
        constexpr int iconFrames = 480;
        match.play.playUntil(sim::Match::all);
        // The goals are known only after playing to the end. The first with a home score of 1 is
        // the home team's first, and fits has made sure of one as long as the wanted home score
        // isn't 0.
        int goal = std::ranges::find(match.play.goals, 1, [](const sim::Goal& goal) { return goal.score[0]; })->frame;
        // With the home power of 3600 this gain is 225.
        match.gains.push_back({0, setup.teams[0].power / 16, goal + 10, goal + iconFrames});
      }
      std::string archive = match.next(sim::Match::all).archive;
      return Bytes(archive.begin(), archive.end());
    });
  }
}
