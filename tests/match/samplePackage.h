/*
 * Builds the text of a match for tests: framesText wraps 22 listed players, optional further
 * elements and a run of frame records into one GAME element.
 */
#pragma once
#include <string>

// Pieces of a frames text.
namespace sample {
inline std::string players(const std::string& name) {
  std::string list = "<Players>";
  for (int i = 1; i <= 22; i++)
    list += "<P XmlPlayerId='" + std::to_string(100 + i) + "' Height='183' Quality='4'>" + name + "</P>";
  return list + "</Players>";
}

// All players have the same field.
inline std::string record(const std::string& ball = "0,0$0", const std::string& player = "0,0$F$0$0$0",
                          const std::string& information = "0$,") {
  // The ball comes first, then 22 player fields, then the information; ';' parts them and '#'
  // closes the record, so stillRecords can simply join them.
  std::string text = ball + ";";
  for (int i = 0; i < 22; i++) text += player + ";";
  return text + information + "#";
}

inline std::string stillRecords(int count) {
  std::string text;
  while (count-- > 0) text += record();
  return text;
}

inline std::string framesText(const std::string& records, const std::string& children = "") {
  return "<GAME FullFrames='2700' HalfEndFrames='1350' HomeTeamManager='5000000001'>" + players("甲") + children +
         "<Frames>" + records + "</Frames></GAME>";
}
}  // namespace sample
