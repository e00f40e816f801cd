/*
 * Appends a package to the match in three stages: the XML head is read into a separate structure,
 * the records become frames, and only then is the head merged into the data. This order lets
 * malformed text fail before anything but the frames has changed, and those are cut off again.
 * Each record gives two frames, a half step and its own. The merge comes last because captions,
 * scores, line-ups and highlights all refer to the new frames.
 */
#include "match/models/framesText.h"

#include <algorithm>

#include "base/FormatError.h"
#include "match/models/RecordReader.h"
#include "match/models/attributes.h"
#include "match/models/clock.h"
#include "model/Const.h"

namespace match {
namespace {
// Numbers are checked before they are doubled or decide how much memory is reserved, so a
// malformed text can't ask for a huge match.
int checkedServerFrame(int frame) {
  if (frame < 0 || frame > lastServerFrame) throw FormatError("a frame number of the match is out of range");
  return frame;
}

MatchHead readHead(const XmlElement& game) {
  auto frames = [&](std::string_view name) { return getRealFrames(checkedServerFrame(intOf(game, name))); };
  // The clock divides by the rate, so one that isn't positive becomes 1.
  double rate = realOf(game, "TimeRate");
  return {
      .WeatherType = intOf(game, "WeatherType"),
      .MatchType = intOf(game, "MatchType"),
      .HomeTeamManager = idOf(game, "HomeTeamManager"),
      .AwayTeamManager = idOf(game, "AwayTeamManager"),
      .HomeTeam = textOf(game, "HomeTeam"),
      .AwayTeam = textOf(game, "AwayTeam"),
      .HomeClothes = intOf(game, "HomeClothes"),
      .HomeTrousers = intOf(game, "HomeTrousers"),
      .HomeGKClothes = intOf(game, "HomeGKClothes"),
      .HomeGKTrousers = intOf(game, "HomeGKTrousers"),
      .AwayClothes = intOf(game, "AwayClothes"),
      .AwayTrousers = intOf(game, "AwayTrousers"),
      .AwayGKClothes = intOf(game, "AwayGKClothes"),
      .AwayGKTrousers = intOf(game, "AwayGKTrousers"),
      .HomeMaxMorale = intOf(game, "HomeMaxMorale"),
      .AwayMaxMorale = intOf(game, "AwayMaxMorale"),
      .HomePower = intOf(game, "HomePower"),
      .AwayPower = intOf(game, "AwayPower"),
      .FullFrames = frames("FullFrames"),
      .HalfEndFrames = frames("HalfEndFrames"),
      .HalfAddFrames = frames("HalfAddFrames"),
      .FullAddFrames = frames("FullAddFrames"),
      .PenaltyFrame = frames("PenaltyFrame"),
      .TimeRate = rate > 0 ? rate : 1,
  };
}

MatchPlayerInfo readPlayer(const XmlElement& player) {
  return {.XmlPlayerId = intOf(player, "XmlPlayerId"),
          .No = intOf(player, "No"),
          .Name = std::string(text::trim(player.text)),
          .Face = textOf(player, "Face"),
          .SkinColor = intOf(player, "SkinColor"),
          .HairStyle = intOf(player, "HairStyle"),
          .HairColor = intOf(player, "HairColor"),
          .Height = intOf(player, "Height"),
          .Weight = intOf(player, "Weight"),
          .PlayerQuality = intOf(player, "Quality"),
          .PlayerLevel = intOf(player, "PlayerLevel")};
}

// The players below `parent`, in force from a server frame on.
MatchPlayersInfo readPlayers(const XmlElement& parent, int from) {
  // A game may name its first line-up separately; that one is preferred to the plain list.
  const XmlElement* players = parent.child("FirstHalfPlayers");
  if (!players) players = parent.child("Players");
  // The loop below reads 22 children by position, so fewer must fail here. Further ones are
  // ignored.
  if (!players || players->children.size() < playerCount) throw FormatError("the match hasn't 22 players");
  // A list begins with the half step that leads to its first record: from server frame 301, whose
  // own frame is 602, it starts at 601. The end isn't known yet and is set by takeHead.
  MatchPlayersInfo list{.startFrame = getRealFrames(from) - 1,
                        .homeFormationId = intOf(parent, "HomeXmlFormationId"),
                        .awayFormationId = intOf(parent, "AwayXmlFormationId"),
                        .homeXmlStanceId = intOf(parent, "HomeXmlStanceId"),
                        .awayXmlStanceId = intOf(parent, "AwayXmlStanceId"),
                        .homeHighDefensive = intOf(parent, "HomeHighDefensive"),
                        .awayHighDefensive = intOf(parent, "AwayHighDefensive"),
                        .HomePower = intOf(parent, "HomePower"),
                        .AwayPower = intOf(parent, "AwayPower")};
  for (int i = 0; i < playerCount; i++) list.players[i] = readPlayer(players->children[i]);
  return list;
}

std::vector<MatchCommentInfo> readCaptions(const XmlElement* element) {
  std::vector<MatchCommentInfo> captions;
  if (!element) return captions;
  auto records = text::split(element->text, "#");
  // Each caption ends with "#", so the piece after the last one is no caption.
  records.pop_back();
  for (const auto& record : records) {
    auto parts = text::split(record, "$");
    // Resizing fills up missing fields with empty texts, so the fixed positions below can be read
    // from a short record.
    parts.resize(3);
    auto content = text::split(parts[2], "_");
    content.resize(4);
    captions.push_back({checkedServerFrame(number::toInt(parts[0])), parts[1], number::toInt(content[0]), content[1],
                        content[2], number::toInt(content[3])});
  }
  return captions;
}

std::vector<MatchScoreInfo> readScores(const XmlElement* element) {
  std::vector<MatchScoreInfo> scores;
  if (!element) return scores;
  for (const auto& score : element->children) {
    if (score.name != "S") continue;
    auto goals = text::split(score.text, ",");
    // A text such as "1,0" gives home and away goals; the resize makes sure that there are two
    // parts to read.
    goals.resize(2);
    scores.push_back({checkedServerFrame(intOf(score, "I")), number::toInt(goals[0]), number::toInt(goals[1])});
  }
  return scores;
}

// The frame of a record. A package's first record has absolute positions, the others have steps.
void fillDataFrame(MatchFrameInfo& frame, const FrameRecord& record, const MatchFrameInfo* before, bool absolute) {
  frame.SpecialFrame = record.specialFrame;
  frame.specialFramePlayerId = record.specialFrame ? record.specialObject : 0;
  // A level left out keeps its value from the frame before, or 0 at the start of the match.
  frame.HomeMorale = record.levels[0].value_or(before ? before->HomeMorale : 0);
  frame.AwayMorale = record.levels[1].value_or(before ? before->AwayMorale : 0);
  frame.HomePower = record.levels[2].value_or(before ? before->HomePower : 0);
  frame.AwayPower = record.levels[3].value_or(before ? before->AwayPower : 0);
  for (int i = 0; i < objectCount; i++) {
    auto& object = frame.FrameDataArray[i] = record.objects[i];
    // The half step takes the skill from the record, so it isn't given a second time in the
    // record's own frame.
    object.Skill = 0;
    // Only a package's first record is absolute. For all later ones `before` can't be null, since
    // that first record has already added its frames.
    if (absolute) continue;
    object.X += before->FrameDataArray[i].X;
    object.Y += before->FrameDataArray[i].Y;
  }
}

// The frame that is played between `before` and the record's own.
void fillHalfStep(MatchFrameInfo& half, const FrameRecord& record, const MatchFrameInfo* before,
                  const MatchFrameInfo& frame, bool absolute) {
  // Needs the record's own frame complete, as it takes its number, levels, show type and positions
  // from there.
  half.FrameIndex = frame.FrameIndex - 1;
  half.HomeMorale = frame.HomeMorale;
  half.AwayMorale = frame.AwayMorale;
  half.HomePower = frame.HomePower;
  half.AwayPower = frame.AwayPower;
  bool cut = frame.ShowType == showCut;
  for (int i = 0; i < objectCount; i++) {
    const MatchPfInfo &written = record.objects[i], &to = frame.FrameDataArray[i];
    auto& object = half.FrameDataArray[i] = before || cut ? written : MatchPfInfo{.High = written.High};
    // With nothing before it, or at a cut, the half step already stands where the frame does, so
    // that no object glides across the pitch.
    if (!before || cut) {
      object.X = to.X;
      object.Y = to.Y;
      continue;
    }
    const MatchPfInfo& from = before->FrameDataArray[i];
    // An absolute position is first turned into a step. From 400, both a step of 6 and an absolute
    // 406 put the half step at 403.
    object.X = from.X + (absolute ? to.X - from.X : written.X) / 2;
    object.Y = from.Y + (absolute ? to.Y - from.Y : written.Y) / 2;
    object.High = from.High + (to.High - from.High) / 2;
  }
}

void appendRecords(std::vector<MatchFrameInfo>& frames, int firstFrame, std::string_view records,
                   std::span<const Ref<SpecialFrame>> specialFrames) {
  // Each record ends with "#", so counting them tells the number of frames before any is read.
  int count = std::ranges::count(records, '#');
  if (count == 0) throw FormatError("the match package has no frames");
  checkedServerFrame(firstFrame + count - 1);
  size_t needed = frames.size() + 2 * count;
  // `before` and `half` refer into the vector while it grows, so no element may move during the
  // loop. Taking at least twice the size keeps the copying small over many packages.
  if (needed > frames.capacity()) frames.reserve(std::max(needed, 2 * frames.size()));  // `before` stays valid

  RecordReader reader(records);
  FrameRecord record;
  for (int n = firstFrame; reader.next(record); n++) {
    const MatchFrameInfo* before = frames.empty() ? nullptr : &frames.back();
    auto& half = frames.emplace_back();
    auto& frame = frames.emplace_back();
    frame.FrameIndex = getRealFrames(n);
    // Special frames are numbered from 1, and 0 means none. A number beyond the table leaves the
    // show type at its default.
    if (record.specialFrame > 0 && record.specialFrame <= std::ssize(specialFrames))
      frame.ShowType = specialFrames[record.specialFrame - 1]->repair1;
    fillDataFrame(frame, record, before, n == firstFrame);
    fillHalfStep(half, record, before, frame, n == firstFrame);
  }
}

// Gives each frame the position of the last entry whose server frame has been reached.
template <class Entry>
void markInForce(std::span<MatchFrameInfo> frames, const std::vector<Entry>& entries, int MatchFrameInfo::*index) {
  // One pass over both lists, so the entries must be in frame order. The count reached is also the
  // position from 1 of the last entry, or 0 for none: with entries at server frames 10 and 50,
  // client frame 60 gets 1 and frame 100 gets 2.
  size_t reached = 0;
  for (auto& frame : frames) {
    while (reached < entries.size() && getRealFrames(entries[reached].FrameIndex) <= frame.FrameIndex) reached++;
    frame.*index = reached;
  }
}

// The captions must be marked and the new head taken before this, since it reads the goal's
// caption and the clock.
MatchGreatShotsVo highlightOf(const MatchFrameInfo& goal, const MatchDataInfo& data, const std::string& name) {
  int frame = goal.FrameIndex;
  // Starts 120 frames before the goal, or at the goal itself when there aren't more than that. The
  // time is rounded to the nearest 15 frames, so 1000 becomes 1005.
  MatchGreatShotsVo shot{.startFrame = frame > 120 ? frame - 120 : frame,
                         .endFrame = frame + 48,
                         .time = outPutTime((frame + 7) / 15 * 15, data, false),
                         .name = name,
                         .cameraRange = goal.ball().X < Const::MATCH_WIDTH / 2 ? Const::CAMERA_L : Const::CAMERA_R};
  if (goal.CommentsIndex > 0) {
    const auto& caption = data.Captions[goal.CommentsIndex - 1];
    shot.people = caption.people;
    shot.pId = caption.pId;
    shot.isMain = caption.IsMain;
  }
  return shot;
}

// All that a package says before its records.
struct PackageHead {
  MatchHead head;
  std::vector<MatchPlayersInfo> lists;  // those that begin in it
  std::vector<MatchCommentInfo> captions;
  std::vector<MatchScoreInfo> scores;
  int changeFrame = 0, changeType = 0;
};

PackageHead readPackageHead(const XmlElement& game, int firstFrame, bool isFirst) {
  PackageHead read{.head = readHead(game),
                   .captions = readCaptions(game.child("Caption")),
                   .scores = readScores(game.child("Score"))};
  const XmlElement* change = game.child("Substitution");
  int status = change ? intOf(*change, "Status") : 0;
  bool changes = status == 1 || status == 2;
  // A change dated before the package takes effect with its first frame: 250 becomes 301 in a
  // package from 301. Without a change this is 0, which is never a first frame.
  int from = changes ? std::max(firstFrame, checkedServerFrame(intOf(*change, "I"))) : 0;
  // The game's own list counts only in the first package, and is left out when a change replaces
  // it from the very first frame.
  if (isFirst && from != firstFrame) read.lists.push_back(readPlayers(game, firstFrame));
  if (!changes) return read;
  read.lists.push_back(readPlayers(*change, from));
  if (auto tips = change->child("Tips"); tips && status == 2) read.lists.back().tips = text::trim(tips->text);
  read.changeFrame = getRealFrames(from);
  // A change of status 1 in the first package still brings its list, but its frame isn't marked.
  read.changeType = status == 1 && isFirst ? 0 : status;
  return read;
}

// Completes `data`, whose frames from `firstNew` on are the package's.
void takeHead(MatchDataInfo& data, PackageHead read, size_t firstNew, std::span<const Ref<SpecialFrame>> specials) {
  // Assigns only the head's part of the data; frames and lists stay.
  static_cast<MatchHead&>(data) = std::move(read.head);
  auto added = std::span(data.Frames).subspan(firstNew);
  for (auto& list : read.lists) {
    // Lists follow each other without a gap: one that starts at 639 ends the former at 638.
    if (!data.allMatchPlayers.empty()) data.allMatchPlayers.back().endFrame = list.startFrame - 1;
    data.allMatchPlayers.push_back(std::move(list));
  }
  // The last list reaches to the newest frame, also when the package brought none. There is always
  // one, as the first package adds its own or the change's.
  data.allMatchPlayers.back().endFrame = added.back().FrameIndex;

  data.Captions.insert(data.Captions.end(), read.captions.begin(), read.captions.end());
  if (!read.captions.empty()) markInForce(added, data.Captions, &MatchFrameInfo::CommentsIndex);
  // Captions are appended, but scores overwrite from the start, so a package that repeats earlier
  // ones doesn't double them.
  data.Scores.resize(std::max(data.Scores.size(), read.scores.size()));
  std::ranges::copy(read.scores, data.Scores.begin());
  if (!read.scores.empty()) markInForce(added, data.Scores, &MatchFrameInfo::ScoresIndex);

  std::string goal = specials.size() >= Const::SPECIAL_goal ? specials[Const::SPECIAL_goal - 1]->name : "";
  for (auto& frame : added) {
    if (frame.FrameIndex == read.changeFrame) frame.changeType = read.changeType;
    // Half steps aren't given a special frame, so a goal's record yields one highlight.
    if (frame.SpecialFrame == Const::SPECIAL_goal) data.GreatShots.push_back(highlightOf(frame, data, goal));
  }
}
}  // namespace

FramesParts splitFramesText(std::string_view text) {
  constexpr std::string_view opening = "<Frames>";
  // When the opening is missing, this second search starts past the end and fails too, so one test
  // covers both tags.
  size_t from = text.find(opening), to = text.find("</Frames>", from);
  if (to == text.npos) throw FormatError("the match package has no frames");
  // Both views point into the caller's text, which must outlive them.
  return {text.substr(0, from), text.substr(from + opening.size(), to - from - opening.size())};
}

void appendFramesText(MatchDataInfo& data, const PackageName& name, std::string_view text,
                      std::span<const Ref<SpecialFrame>> specialFrames) {
  size_t held = data.Frames.size();
  if (checkedServerFrame(name.startFrame) == 0) throw FormatError("the match package has no first frame");
  // After a match held up to client frame 600, only the same match's package from server frame 301
  // is taken.
  if (held && (name.matchId != data.matchId || getRealFrames(name.startFrame - 1) != data.Frames.back().FrameIndex))
    throw FormatError("the package doesn't go on where the match ends");
  FramesParts parts = splitFramesText(text);
  // The split left the GAME element open, so it is closed here for the parser. Nothing in `data`
  // has changed up to this point.
  auto head = readPackageHead(xml::parse(std::string(parts.head) + "</GAME>"), name.startFrame, !held);
  try {
    appendRecords(data.Frames, name.startFrame, parts.records, specialFrames);
  } catch (const FormatError&) {
    // Removes the frames of the records read before the malformed one.
    data.Frames.resize(held);
    throw;
  }
  data.matchId = name.matchId;
  data.packageIndex = name.index;
  takeHead(data, std::move(head), held, specialFrames);
}
}  // namespace match
