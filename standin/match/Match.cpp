/*
 * Turns a played match into the zipped packages that the client reads: XML for the teams and
 * settings, then a text record per frame. `next` has the match played on, then writes the frames
 * after `written_`, so packages follow each other without gaps and morale runs on from one to the
 * next. `change` alters the teams in between, and `recording` plays the skills in before it writes
 * everything at once. `findSeed` stands apart and plays whole matches until one suits.
 */
#include "standin/match/Match.h"

#include <fmt/format.h>

#include <set>
#include <stdexcept>

#include "codec/Xml.h"
#include "codec/ZipFile.h"

namespace sim {
namespace {
constexpr int framesPerMorale = 12, moraleOfGoal = 10;

std::string playerList(const Setup& setup) {
  std::string list = "<Players>";
  for (const Team& team : setup.teams)
    for (const Player& p : team.players)
      list += fmt::format(R"(<P XmlPlayerId="{}" No="{}" SkinColor="{}" HairStyle="{}" HairColor="{}" Height="{}" )"
                          R"(Weight="{}" Quality="{}" Face="{}" PlayerLevel="{}">{}</P>)",
                          p.id, p.number, p.skinColor, p.hairStyle, p.hairColor, p.height, p.weight, p.quality,
                          xml::escape(p.face), p.level, xml::escape(p.name));
  return list + "</Players>";
}

std::string tactics(const Setup& setup) {
  std::string attributes;
  for (int side : {0, 1}) {
    const Team& team = setup.teams[side];
    attributes += fmt::format(R"( {0}XmlFormationId="{1}" {0}XmlStanceId="{2}" {0}HighDefensive="{3}" {0}Power="{4}")",
                              side ? "Away" : "Home", team.formation, team.stance, team.highLine, team.power);
  }
  return attributes;
}

// In tenths, rounded before the difference is taken, so that the steps add up exactly.
std::string position(Vec at, const Vec* before) {
  auto tenths = [](double value) { return std::lround(value * 10); };
  // The first frame of a package has nothing before it and is counted from this corner: (0, 0)
  // comes out as 1000 and 680.
  Vec origin = before ? *before : Vec{-1000, -680};
  return fmt::format("{},{}", (tenths(at.x) - tenths(origin.x)) / 10.0, (tenths(at.y) - tenths(origin.y)) / 10.0);
}

// 1 towards -y, then clockwise; 0 for who stands.
int compass(Vec step) {
  if (step.length() < 0.05) return 0;
  // `atan(1)` is an eighth of a turn. A step of (-1, 0) lies at -2 eighths; adding 8 keeps the
  // remainder positive, 6, so the result is 7.
  return static_cast<int>(std::lround(std::atan2(step.x, -step.y) / std::atan(1)) + 8) % 8 + 1;
}

// A kit's thousands are its colour; on the pitch the whites, the reds and the blues each look alike.
int hueOf(int kit) {
  constexpr int hues[] = {0, 1, 2, 3, 4, 5, 6, 2, 1, 5, 1, 11, 5};
  // Kit 7000 gives index 7 and so hue 2, the same as kit 2000; from 13000 on the table starts
  // over.
  return hues[kit / 1000 % std::size(hues)];
}

// Where the clothes look like some that are worn already, the same cut in the next colour that doesn't.
void dress(int& clothes, int& trousers, std::set<int>& wornHues) {
  while (!wornHues.insert(hueOf(clothes)).second) clothes = trousers = clothes % 12000 + 1000;
}
}  // namespace

// The home kit stays as it is. A clashing away side first takes its away kit, and `dress` steps on
// from there if that clashes too, turning 12005 into 1005. Keepers come last, so they give way to
// both outfield kits, and the away keeper to the home one as well.
Match::Match(Setup setup) : play(std::move(setup)) {
  auto& [home, away] = play.setup.teams;
  // Kept because `change` overwrites the power, while the start header goes on giving the first
  // one.
  firstPower_ = {home.power, away.power};
  std::set worn{hueOf(home.clothes)};
  if (worn.contains(hueOf(away.clothes))) away.clothes = away.trousers = away.awayClothes;
  dress(away.clothes, away.trousers, worn);
  for (Team& team : play.setup.teams) dress(team.keeperClothes, team.keeperTrousers, worn);
}

int Match::lastFrame() const { return play.over() ? static_cast<int>(play.frames().size()) : play.setup.frames; }

std::vector<Match::Row> Match::statistics() const {
  const auto& [home, away] = play.statistics;
  auto row = [&](const char* name, int Statistics::*count) {
    return Row{name, std::to_string(play.statistics[0].*count), std::to_string(play.statistics[1].*count)};
  };
  // Possession of 200 to 100 gives 66, and the away side gets the remaining 34, so the two add up
  // to 100. The maximum prevents a division by zero.
  int share = 100 * home.possession / std::max(1, home.possession + away.possession);
  return {row("射门", &Statistics::shots),
          row("射正", &Statistics::onTarget),
          {"控球率", fmt::format("{}%", share), fmt::format("{}%", 100 - share)},
          row("传球", &Statistics::passes),
          row("抢断", &Statistics::tackles),
          row("角球", &Statistics::corners),
          row("犯规", &Statistics::fouls),
          row("越位", &Statistics::offsides)};
}

// Overlapping gains add up, each from `from` up to but not including `until`. The base is the
// team's present power, whichever frame is asked for.
int Match::powerAt(int side, int frame) const {
  int power = play.setup.teams[side].playedPower();
  for (const Gain& gain : gains)
    if (gain.side == side && gain.from <= frame && frame < gain.until) power += gain.power;
  return power;
}

// Name, kits and skills stay as they were. Each team needs its eleven players, since `head` finds
// them by number. Tips of several changes before one package are joined with semicolons.
void Match::change(const std::array<Team, 2>& teams, const std::string& tip) {
  for (int side : {0, 1}) {
    Team& playing = play.setup.teams[side];
    playing.players = teams[side].players;
    playing.formation = teams[side].formation;
    playing.stance = teams[side].stance;
    playing.highLine = teams[side].highLine;
    playing.power = teams[side].power;
    playing.routineGain = teams[side].routineGain;
  }
  tips_ += (tips_.empty() ? "" : ";") + tip;
}

// Plays first, because `lastFrame` can change once the play is over. After 300 written frames,
// asking for 150 gives 301 to 450 if the match lasts that long. Each archive repeats the start
// header; the statistics go into the one that completes the match.
Package Match::next(int frames) {
  play.playUntil(written_ + frames);
  int first = written_ + 1, last = std::min(written_ + frames, lastFrame());
  std::string base = fmt::format("{}_{}_{}_{}", play.setup.id, ++packages_, first, last);
  std::map<std::string, std::string> files{{base + "_Start.xml", startHeader()}};
  files[base + ".txt"] = head(first, last) + "<Frames>" + records(first, last) + "</Frames></GAME>";
  written_ = last;
  tips_.clear();
  if (allWritten()) {
    std::string rows;
    for (const auto& [name, home, away] : statistics())
      rows += fmt::format(R"(<T Name="{}" Home="{}" Away="{}"/>)", name, home, away);
    files[base + "_End.xml"] = "<GAME><Type>" + rows + "</Type></GAME>";
  }
  Bytes archive = zipFile(files);
  return {base + ".txt", first, last, {archive.begin(), archive.end()}};
}

// The home side uses its skill after a third of the match and the away side after two thirds: at
// 900 and 1800 of 2700 frames. Call it before any `next`, as frames already written are not
// written again. The events must be in place before the closing `next`, whose start header carries
// them.
Package Match::recording() {
  for (int side : {0, 1}) {
    const Team& team = play.setup.teams[side];
    int frame = play.setup.frames * (side + 1) / 3;
    if (team.skills.empty()) continue;
    play.playUntil(frame);
    play.boost(side, 1.05, 1.05, 300);
    int cost = team.skills[0].morale;
    // Frame numbers are doubled here. The second figure in the text is when the cost has grown
    // back at one point per 12 frames: 30 spent at 900 gives 2 * (900 + 360) = 2520.
    events_ += fmt::format(
        R"(<extraData frameIndex="{0}" isSuccess="true" roleId="{1}" id="{2}" msg="使用成功" type="1">{0},{3},{4},{5}</extraData>)",
        2 * frame, team.roleId, team.skills[0].id, 2 * (frame + cost * framesPerMorale), side ? 0 : cost,
        side ? cost : 0);
  }
  return next(all);
}

std::string Match::startHeader() const {
  const Setup& setup = play.setup;
  std::string attributes, skills;
  for (int side : {0, 1}) {
    const Team& team = setup.teams[side];
    const char* name = side ? "away" : "home";
    attributes += fmt::format(R"( {0}RoleId="{1}" {0}TeamXmlId="{2}" {0}TeamName="{3}" {0}TeamEmblem="{4}")"
                              R"( {0}OriginalTeamPower="{5}" {0}CoachId="{6}" {0}RewardPercent="100")",
                              name, team.roleId, team.id, xml::escape(team.name), xml::escape(team.emblem),
                              firstPower_[side], team.skills.empty() ? 0 : team.skills[0].id);
    skills += fmt::format("<{}MatchSkills>", name);
    for (const Team::Skill& skill : team.skills)
      skills += fmt::format(R"(<matchSkill skillId="{}" skillLevel="{}"/>)", skill.id, skill.level);
    skills += fmt::format("</{}MatchSkills>", name);
  }
  return fmt::format(R"(<GAME matchId="{}" matchType="{}" weatherType="{}" m101="310" m102="311" m103="312"{}>)"
                     "{}<extraDatas>{}</extraDatas></GAME>",
                     setup.id, setup.kind, setup.weather, attributes, skills, events_);
}

std::string Match::head(int first, int last) const {
  const Setup& setup = play.setup;
  // The clock shows 90 minutes however short the match is. Every package says where a shoot-out would begin: a client
  // that leaves early shows the end before it has read the last one.
  std::string text = fmt::format(R"(<GAME MatchType="{}" WeatherType="{}" TimeRate="{}" FullFrames="{}" )"
                                 R"(HalfEndFrames="{}" HalfAddFrames="0" FullAddFrames="0" PenaltyFrame="{}")",
                                 setup.kind, setup.weather, setup.frames / 2700.0, lastFrame(), setup.frames / 2,
                                 setup.knockout ? setup.frames + 1 : 0);
  for (int side : {0, 1}) {
    const Team& team = setup.teams[side];
    text += fmt::format(R"( {0}TeamManager="{1}" {0}Team="{2}" {0}Clothes="{3}" {0}Trousers="{4}" {0}GKClothes="{5}")"
                        R"( {0}GKTrousers="{6}" {0}MaxMorale="{7}")",
                        side ? "Away" : "Home", team.roleId, xml::escape(team.name), team.clothes, team.trousers,
                        team.keeperClothes, team.keeperTrousers, maxMorale);
  }
  text += tactics(setup) + ">" + playerList(setup) + "<Caption>";
  for (const Caption& caption : play.captions) {
    const Player& player = setup.teams[sideOf(caption.player)].players[caption.player % 11];
    if (caption.frame >= first && caption.frame <= last)
      text +=
          fmt::format("{}${}${}_{}_{}_{}#", caption.frame, sideOf(caption.player) ? 'F' : 'T',
                      static_cast<int>(caption.call), caption.isGoal ? "*1" : "0", xml::escape(player.name), player.id);
  }
  text += "</Caption><Score>";
  // Goals from earlier packages are repeated, so the score is complete in each one; those after
  // `last` are held back.
  for (const Goal& goal : play.goals)
    if (goal.frame <= last) text += fmt::format(R"(<S I="{}">{},{}</S>)", goal.frame, goal.score[0], goal.score[1]);
  text += "</Score>";
  if (tips_.empty()) return text;
  return text + fmt::format(R"(<Substitution Status="2" I="{}"{}>{}<Tips>{}</Tips></Substitution>)", first,
                            tactics(setup), playerList(setup), xml::escape(tips_));
}

// Must run once per frame and in order, since it moves `morale` on. The first record holds full
// positions and direction 0, the others steps from the frame before, so a package can be read
// without its predecessor.
std::string Match::records(int first, int last) {
  std::string text;
  auto out = std::back_inserter(text);
  for (int number = first; number <= last; number++) {
    const Frame &frame = play.frames()[number - 1], *before = number > first ? &frame - 1 : nullptr;
    fmt::format_to(out, "{}${:.1f};", position(frame.ball, before ? &before->ball : nullptr), frame.height);
    for (int i = 0; i < 22; i++) {
      const Frame::Figure& figure = frame.players[i];
      const Vec* from = before ? &before->players[i].at : nullptr;
      fmt::format_to(out, "{}${}${}${}${};", position(figure.at, from), figure.named ? 'T' : 'F', figure.skill,
                     from ? compass(figure.at - *from) : 0, figure.action);
    }
    for (int side : {0, 1}) {
      bool scores = frame.special == Special::goal && sideOf(frame.specialPlayer) == side;
      // One point every 12 frames for both sides and 10 for a goal, so 95 at frame 24 with a goal
      // is cut from 106 to 100.
      morale[side] = std::min(maxMorale, morale[side] + (number % framesPerMorale == 0) + scores * moraleOfGoal);
    }
    fmt::format_to(out, "{}", static_cast<int>(frame.special));
    // Players are written from 1, so a goal by player 9 reads 12_10; a negative number leaves the
    // player out.
    if (frame.special != Special::none && frame.specialPlayer >= 0) fmt::format_to(out, "_{}", frame.specialPlayer + 1);
    fmt::format_to(out, "${},{}${},{}#", morale[0], morale[1], powerAt(0, number), powerAt(1, number));
  }
  return text;
}

// Plays each candidate to its end from a copy of the setup, whose seed goes up by one each time,
// and gives up after 5000.
unsigned findSeed(Setup setup, const std::function<bool(const Play&)>& fits) {
  for (int tries = 0; tries < 5000; tries++, setup.seed++) {
    Play play(setup);
    play.playUntil(Match::all);
    if (fits(play)) return setup.seed;
  }
  throw std::runtime_error("no seed gives such a match");
}
}  // namespace sim
