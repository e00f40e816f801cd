#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

// A match as its packages tell it. Frames are client frames, 30 a second, unless they are called server frames: server
// frame n is played as 2n - 1, which lies half-way from the one before, and 2n. Positions are pitch units, X from 0 to
// 2000 and Y from 0 to 1360.
namespace match {
// Objects: 0 is the ball, 1 to 11 play at home and 12 to 22 away, the goalkeeper first.
constexpr int ballObject = 0, playerCount = 22, objectCount = 23;
constexpr bool isHome(int object) { return object < 12; }
constexpr bool isGoalkeeper(int object) { return object == 1 || object == 12; }

constexpr int getRealFrames(int serverFrames) { return serverFrames * 2; }

// One object in one frame.
struct MatchPfInfo {
  double X = 0, Y = 0;
  double High = 0;       // the ball's, in scene units
  int Skill = 0;         // a player's skill that begins (above 0) or ends (below 0); on odd frames only
  int Action = 0;        // a row of "actionConfigs"; negative when it doesn't touch the ball
  int Orientation = 0;   // the compass direction in which the action begins; 0 leaves that to its row
  char ShowState = 0;    // its letter; 0 for none, '?' for a longer text
  int8_t Direction = 0;  // only exported: playback takes it from the steps

  bool showsName() const { return ShowState == 'T' || ShowState == 'Y'; }
};

// How the players get to a frame.
enum ShowTypes { showMoving, showCut, showSliding };

struct MatchFrameInfo {
  int FrameIndex = 0;
  int CommentsIndex = 0, ScoresIndex = 0;  // of the caption and the score in force, counted from 1; 0 none
  int SpecialFrame = 0;                    // a Const::SpecialFrameId; on even frames only
  int specialFramePlayerId = 0;            // the object that it concerns; 0 none
  int ShowType = showMoving;
  int HomeMorale = 0, AwayMorale = 0, HomePower = 0, AwayPower = 0;
  int changeType = 0;  // 1 a new player list takes effect, 2 one with tips
  std::array<MatchPfInfo, objectCount> FrameDataArray;

  const MatchPfInfo& ball() const { return FrameDataArray[ballObject]; }
};

// How a player looks.
struct MatchPlayerInfo {
  int XmlPlayerId = 0, No = 0;
  std::string Name, Face;
  int SkinColor = 0, HairStyle = 0, HairColor = 0;
  int Height = 0, Weight = 0;  // cm and kg; a height of 0 leaves the body as it is
  int PlayerQuality = 0, PlayerLevel = 0;
};

// Who plays from one frame to another, both included.
struct MatchPlayersInfo {
  int startFrame = 0, endFrame = 0;
  int homeFormationId = 0, awayFormationId = 0, homeXmlStanceId = 0, awayXmlStanceId = 0;
  int homeHighDefensive = 0, awayHighDefensive = 0, HomePower = 0, AwayPower = 0;
  std::array<MatchPlayerInfo, playerCount> players;  // objects 1 to 22
  std::string tips;                                  // remarks on the change, joined by ";"
};

struct MatchCommentInfo {
  int FrameIndex = 0;  // a server frame
  std::string IsMain;  // "T" concerns the home side, "F" the away side
  int sound = 0;
  std::string kind;  // "*1" is worth a vibration
  std::string people;
  int pId = 0;
};

struct MatchScoreInfo {
  int FrameIndex = 0;  // a server frame
  int HomeTeamGoals = 0, AwayTeamGoals = 0;
};

// A goal's highlight.
struct MatchGreatShotsVo {
  int startFrame = 0, endFrame = 0;
  std::string time, name;  // the clock's text, and the special frame's name
  std::string people;      // the scorer, his table id and his side, as the caption in force has them
  int pId = 0;
  std::string isMain;
  int cameraRange = 0;  // Const::CAMERA_L or CAMERA_R
};

struct Kit {
  int clothes = 0, trousers = 0;
};

// What every package says anew about the whole match.
struct MatchHead {
  int WeatherType = 0, MatchType = 0;
  int64_t HomeTeamManager = 0, AwayTeamManager = 0;
  std::string HomeTeam, AwayTeam;
  int HomeClothes = 0, HomeTrousers = 0, HomeGKClothes = 0, HomeGKTrousers = 0;
  int AwayClothes = 0, AwayTrousers = 0, AwayGKClothes = 0, AwayGKTrousers = 0;
  int HomeMaxMorale = 0, AwayMaxMorale = 0, HomePower = 0, AwayPower = 0;
  int FullFrames = 0, HalfEndFrames = 0;     // the last frames of the match and of its first half
  int HalfAddFrames = 0, FullAddFrames = 0;  // added time
  int PenaltyFrame = 0;                      // where the shoot-out begins; 0 none
  double TimeRate = 1;                       // frames to a second of the clock

  Kit kitOf(int object) const;
};

struct MatchDataInfo : MatchHead {
  int64_t matchId = 0;
  int packageIndex = 0;  // of the last package that was added
  std::vector<MatchPlayersInfo> allMatchPlayers;
  std::vector<MatchCommentInfo> Captions;
  std::vector<MatchScoreInfo> Scores;
  std::vector<MatchGreatShotsVo> GreatShots;
  std::vector<MatchFrameInfo> Frames;  // without gaps; they move when a package is added

  // Null for a frame that isn't there.
  const MatchFrameInfo* getFrameInfoByFrame(int frame) const;
  const MatchPlayersInfo* getPlayersByFrame(int frame) const;
};
}  // namespace match
