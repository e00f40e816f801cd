/*
 * Builds two XML views of a match. The server form goes straight from the text: it reads record
 * after record, sums the steps into positions and writes a line for each. The client form starts
 * from the finished data and gathers captions, scores, line-ups and frames below one head element.
 * Both write the ball and the players through the same object writer, so their positions can be
 * compared by element name.
 */
#include "match/models/exports.h"

#include "base/Value.h"
#include "codec/Xml.h"
#include "match/models/RecordReader.h"
#include "match/models/framesText.h"

namespace match {
namespace {
// The attributes keep the order given here, which recordTag relies on when it drops the last one.
XmlElement tag(std::string name, std::initializer_list<std::pair<const char*, Value>> attributes = {}) {
  XmlElement element{.name = std::move(name)};
  for (const auto& [key, value] : attributes) element.attributes.emplace_back(key, value.toText());
  return element;
}

XmlElement objectTag(int object, const MatchPfInfo& state) {
  // The count is 1 or 0, so a state of zero gives an empty text instead of a zero character.
  std::string shown(state.ShowState ? 1 : 0, state.ShowState);
  // The ball has only its height, while a player has his states; the position follows as "X,Y"
  // text for both.
  XmlElement element = object == ballObject ? tag("H0", {{"h", state.High}})
                                            : tag("H" + std::to_string(object), {{"S", shown},
                                                                                 {"K", state.Skill},
                                                                                 {"D", int{state.Direction}},
                                                                                 {"A", state.Action},
                                                                                 {"O", state.Orientation}});
  element.text = Value(state.X).toText() + "," + Value(state.Y).toText();
  return element;
}

// Writes what the record itself says. The caller must have made the positions absolute before.
XmlElement recordTag(int serverFrame, const FrameRecord& record) {
  // A level that the record leaves out is written empty, which keeps "as before" apart from a real
  // 0.
  auto level = [&](int which) { return record.levels[which] ? std::to_string(*record.levels[which]) : ""; };
  XmlElement element = tag("F", {{"SI", serverFrame},
                                 {"I", getRealFrames(serverFrame)},
                                 {"SpecialFrame", record.specialFrame},
                                 {"specialFramePlayerId", record.specialObject},
                                 {"homeMorale", level(0)},
                                 {"awayMorale", level(1)},
                                 {"homePower", level(2)},
                                 {"awayPower", level(3)}});
  for (int object = 0; object < objectCount; object++) {
    XmlElement& written = element.children.emplace_back(objectTag(object, record.objects[object]));
    // The orientation is the last attribute of a player's element, so dropping the last removes
    // just that one when it is 0. A new attribute in objectTag has to go before it.
    if (object != ballObject && !record.objects[object].Orientation) written.attributes.pop_back();
  }
  return element;
}

// SI is half the client's index, so a frame between two records shows a fraction: index 601 gives
// 300.5, and 602 gives 301.
XmlElement frameTag(const MatchFrameInfo& frame) {
  XmlElement element = tag("F", {{"I", frame.FrameIndex},
                                 {"SI", frame.FrameIndex / 2.0},
                                 {"CommentsIndex", frame.CommentsIndex},
                                 {"ScoresIndex", frame.ScoresIndex},
                                 {"SpecialFrame", frame.SpecialFrame},
                                 {"specialFramePlayerId", frame.specialFramePlayerId},
                                 {"HomeMorale", frame.HomeMorale},
                                 {"AwayMorale", frame.AwayMorale},
                                 {"HomePower", frame.HomePower},
                                 {"AwayPower", frame.AwayPower},
                                 {"changeType", frame.changeType}});
  for (int object = 0; object < objectCount; object++)
    element.children.push_back(objectTag(object, frame.FrameDataArray[object]));
  return element;
}

XmlElement playersTag(const MatchPlayersInfo& list) {
  XmlElement element = tag("Players", {{"startFrame", list.startFrame},
                                       {"endFrame", list.endFrame},
                                       {"homeFormationId", list.homeFormationId},
                                       {"awayFormationId", list.awayFormationId},
                                       {"homeXmlStanceId", list.homeXmlStanceId},
                                       {"awayXmlStanceId", list.awayXmlStanceId},
                                       {"homeHighDefensive", list.homeHighDefensive},
                                       {"awayHighDefensive", list.awayHighDefensive},
                                       {"HomePower", list.HomePower},
                                       {"AwayPower", list.AwayPower},
                                       {"tips", list.tips}});
  // Counting from 1 gives each player the element name he has in the frames, where H0 is the ball.
  for (int object = 1; const MatchPlayerInfo& player : list.players)
    element.children.push_back(tag("H" + std::to_string(object++), {{"XmlPlayerId", player.XmlPlayerId},
                                                                    {"No", player.No},
                                                                    {"Name", player.Name},
                                                                    {"SkinColor", player.SkinColor},
                                                                    {"HairStyle", player.HairStyle},
                                                                    {"HairColor", player.HairColor},
                                                                    {"Quality", player.PlayerQuality},
                                                                    {"Height", player.Height},
                                                                    {"Weight", player.Weight},
                                                                    {"Face", player.Face},
                                                                    {"playerLevel", player.PlayerLevel}}));
  return element;
}

// The frame counts here are the client's doubled ones, unlike those in the head that the server
// form copies.
XmlElement headTag(const MatchHead& head) {
  return tag("Games", {{"HomeTeam", head.HomeTeam},
                       {"AwayTeam", head.AwayTeam},
                       {"HomeTeamManager", head.HomeTeamManager},
                       {"AwayTeamManager", head.AwayTeamManager},
                       {"FullFrames", head.FullFrames},
                       {"HalfAddFrames", head.HalfAddFrames},
                       {"FullAddFrames", head.FullAddFrames},
                       {"HalfEndFrames", head.HalfEndFrames},
                       {"TimeRate", head.TimeRate},
                       {"PenaltyFrame", head.PenaltyFrame},
                       {"MatchType", head.MatchType},
                       {"HomeClothes", head.HomeClothes},
                       {"HomeTrousers", head.HomeTrousers},
                       {"HomeGKClothes", head.HomeGKClothes},
                       {"HomeGKTrousers", head.HomeGKTrousers},
                       {"AwayClothes", head.AwayClothes},
                       {"AwayTrousers", head.AwayTrousers},
                       {"AwayGKClothes", head.AwayGKClothes},
                       {"AwayGKTrousers", head.AwayGKTrousers},
                       {"HomeMaxMorale", head.HomeMaxMorale},
                       {"AwayMaxMorale", head.AwayMaxMorale},
                       {"HomePower", head.HomePower},
                       {"AwayPower", head.AwayPower}});
}
}  // namespace

std::string serverForm(std::string_view framesText, int firstServerFrame) {
  auto [head, records] = splitFramesText(framesText);
  // The head is copied with its GAME element still open; the records go directly into it, and the
  // end tag is added last.
  std::string written(head);
  RecordReader reader(records);
  // `before` starts with zero positions, so adding it leaves the first record's absolute ones as
  // they are.
  FrameRecord record, before;
  for (int frame = firstServerFrame; reader.next(record); frame++, before = record) {
    for (int object = 0; object < objectCount; object++) {
      // The sums stay in the record, which then becomes `before`. An X of 400 followed by steps of
      // 5 and -2 is written as 400, 405 and 403. Heights aren't steps and aren't summed.
      record.objects[object].X += before.objects[object].X;
      record.objects[object].Y += before.objects[object].Y;
    }
    written += xml::write(recordTag(frame, record)) + "\n";
  }
  return written + "</GAME>";
}

// Collects the four parts on their own and hangs them below the head at the end.
std::string clientForm(const MatchDataInfo& data) {
  XmlElement comments = tag("Comments"), scores = tag("Scores"), players = tag("AllPlayers"), frames = tag("Fs");
  // Captions and scores are numbered from 1, as the frames' CommentsIndex and ScoresIndex count
  // them; 0 there means that none has been reached.
  for (int index = 1; const MatchCommentInfo& caption : data.Captions) {
    // Joins the fields again in the order in which a package's caption has them: sound, kind,
    // people and id.
    std::string content =
        std::to_string(caption.sound) + "_" + caption.kind + "_" + caption.people + "_" + std::to_string(caption.pId);
    comments.children.push_back(tag("Comment", {{"I", getRealFrames(caption.FrameIndex)},
                                                {"SI", caption.FrameIndex},
                                                {"CommentsIndex", index++},
                                                {"IsMain", caption.IsMain},
                                                {"CommentContent", content}}));
  }
  for (int index = 1; const MatchScoreInfo& score : data.Scores)
    scores.children.push_back(
        tag("Score", {{"I", getRealFrames(score.FrameIndex)},
                      {"SI", score.FrameIndex},
                      {"ScoresIndex", index++},
                      {"Score", std::to_string(score.HomeTeamGoals) + " : " + std::to_string(score.AwayTeamGoals)}}));
  for (const MatchPlayersInfo& list : data.allMatchPlayers) players.children.push_back(playersTag(list));
  for (const MatchFrameInfo& frame : data.Frames) frames.children.push_back(frameTag(frame));
  XmlElement games = headTag(data);
  // The order of this list is the order in the text. The parts are moved because the frames can be
  // thousands of elements.
  for (XmlElement* part : {&comments, &scores, &players, &frames}) games.children.push_back(std::move(*part));
  return xml::write(games);
}
}  // namespace match
