#pragma once
#include <span>

#include "match/models/MatchDataInfo.h"
#include "model/table/ActionConfig.h"

// The main entry of a package: an XML head, then one record a server frame.
//
//   <GAME FullFrames="2700" …><Players>22 players</Players><Caption>frame$T$sound_kind_name_id#…</Caption>
//   <Score><S I="frame">1,0</S></Score><Substitution Status="1" I="frame" …><Players>…</Players></Substitution>
//   <Frames>ball;player 1;…;player 22;information#…</Frames></GAME>
//
//   ball          X,Y$height
//   player        X,Y$T$skill$direction$action_orientation      "T" or "Y" shows the name
//   information   special_object$homeMorale,awayMorale$homePower,awayPower      what is empty stays as it was
//
// Positions are absolute in a package's first record, and steps from the record before in all others.
namespace match {
constexpr int lastServerFrame = 20000;  // five times a match with extra time

// "52_3_301_450.txt"
struct PackageName {
  int64_t matchId = 0;
  int index = 0;                     // counted from 1
  int startFrame = 0, endFrame = 0;  // server frames
};

struct FramesParts {
  std::string_view head, records;  // what stands before "<Frames>", and inside
};
FramesParts splitFramesText(std::string_view text);  // throws a FormatError when there is no such element

// Adds two frames for each record. Throws a FormatError, and changes nothing, when the text is malformed or doesn't go
// on where `data` ends.
void appendFramesText(MatchDataInfo& data, const PackageName& name, std::string_view text,
                      std::span<const Ref<SpecialFrame>> specialFrames);
}  // namespace match
