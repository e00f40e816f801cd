#pragma once
#include <string>

struct PlayerVO;
namespace match {
struct MatchHead;
struct MatchPlayerInfo;
}  // namespace match

// What a footballer looks like, as tables and servers say it. Whatever is missing or unknown has a default.
struct Look {
  static Look of(const PlayerVO& player);  // in the home kit of the manager's team
  static Look of(const match::MatchPlayerInfo& player, const match::MatchHead& match, int object);

  bool goalkeeper = false;
  bool home = true;  // whose default he wears when there is no such kit
  int kit = 0, skinColor = 0;
  int hairStyle = 0, hairColor = 0;  // style 0 is bald
  std::string face;

  // His textures, as `path3D` takes them.
  std::string faceFile() const;
  std::string skinFile() const;
  std::string kitFile() const;
};
