/*
 * Boils a player's record down to a few ids and turns those ids into the paths of his textures.
 * Both `of` functions only copy values. The existence of a file is asked later, when a path is
 * wanted, and an id without a file then falls back to a default. Callers therefore get a path for
 * whatever ids the record held.
 */
#include "stage3d/Look.h"

#include "device/Files.h"
#include "match/models/MatchDataInfo.h"
#include "model/Dynamic.h"
#include "model/Manager.h"
#include "model/PlayerVO.h"
#include "model/TeamStatic.h"
#include "stage3d/files3D.h"

namespace {
bool isShipped(const std::string& file) { return files::exists(path3D(file)); }

// The name becomes part of a path, so dots and slashes are kept out. Testing `c < 128` first makes
// the answer the same in any locale. An empty name passes and is left to the check for its file.
bool isPlainName(const std::string& name) {
  return name.size() <= 64 && std::ranges::all_of(name, [](unsigned char c) {
           return (c < 128 && std::isalnum(c)) || c == '_' || c == '-';
         });
}
}  // namespace

Look Look::of(const PlayerVO& player) {
  bool goalkeeper = player.position == PlayerVO::POSITION_GUARD;
  // Before there is a role the team is looked up by id 0.
  Ref<TeamVO> team = TeamStatic::getTeamById(Quick::roleVO() ? Quick::roleVO()->warTeamId : 0);
  return {.goalkeeper = goalkeeper,
          .home = !the<Dynamic>().isLargeMemory,
          .kit = goalkeeper ? team->gkHomeClothes : team->homeClothes,
          .skinColor = player.skinColor,
          .hairStyle = player.hairStyle,
          .hairColor = player.hairColor,
          .face = player.threeDFace};
}

Look Look::of(const match::MatchPlayerInfo& player, const match::MatchHead& match, int object) {
  return {.goalkeeper = match::isGoalkeeper(object),
          .home = match::isHome(object),
          .kit = match.kitOf(object).clothes,
          .skinColor = player.SkinColor,
          .hairStyle = player.HairStyle,
          .hairColor = player.HairColor,
          .face = player.Face};
}

std::string Look::faceFile() const {
  auto file = [](const std::string& id) { return "test7/face/" + id + ".m"; };
  return file(isPlainName(face) && isShipped(file(face)) ? face : Const::faces[0]);
}

// Colour 0 means none and goes straight to 1, without a look at the files. A goalkeeper of colour
// 3 gets "test7/skin/2_3.n" if that is shipped, else "test7/skin/2_1.n".
std::string Look::skinFile() const {
  auto file = [this](int color) {
    return (goalkeeper ? "test7/skin/2_" : "test7/skin/1_") + std::to_string(color) + ".n";
  };
  return file(skinColor && isShipped(file(skinColor)) ? skinColor : 1);
}

// A shipped kit below 100 is still replaced by the neutral one: 42 gives "test7/cloth/5011.n",
// while 100 keeps its own file. A kit that isn't shipped gives one of four defaults, chosen by
// side and by role.
std::string Look::kitFile() const {
  constexpr int firstTeamKit = 100, neutralKit = 5011;
  auto file = [](int id) { return "test7/cloth/" + std::to_string(id) + ".n"; };
  if (isShipped(file(kit))) return file(kit < firstTeamKit ? neutralKit : kit);
  if (home) return file(goalkeeper ? Const::PLAYER_DEFAULT_HOMEGKCLOTHES : Const::PLAYER_DEFAULT_HOMECLOTHES);
  return file(goalkeeper ? Const::PLAYER_DEFAULT_AWAYGKCLOTHES : Const::PLAYER_DEFAULT_AWAYCLOTHES);
}
