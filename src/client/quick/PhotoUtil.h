#pragma once
#include "layout/LayoutPack.h"
#include "model/PlayerVO.h"
#include "model/table/TrainerInfo.h"
#include "model/wire/MatchSkillVO.h"

// People, emblems and titles for layouts. Each call answers at once, and pictures come when they have been loaded; an
// image that shows somebody else by then keeps him. What a layout calls its parts stands in the code.
namespace PhotoUtil {

// The large card of a player. A template is emptied and filled again; it becomes visible with the photo. `myTeam` is as
// in `PlayerVO::getCur`.
Ref<Container> getPlayerHalfBodyPhoto(const Ref<PlayerVO>& player, Ref<Container> card = nullptr,
                                      bool frontCover = true, bool myTeam = true);
// The back of a card that the screen has of its own, in the button's skin.
void getPlayerHalfBodyBackPhoto(const PlayerVO& player, Button& card, const LayoutPack& pack);

// The small card; null for a player whom nobody knows.
Ref<Container> GetPlayerSmallPhoto(const Ref<PlayerVO>& player);
Ref<Container> GetPlayerSmallPhoto(int playerId);

// The head alone.
void SetPlayerSmallImage(const PlayerVO& player, const Ref<Image>& image);
// The head, his nation's flag, line and quality in the holder's "head", "flag", "postion" and "quality", where it has
// them.
void setPlayerSmallHead(const Ref<PlayerVO>& player, Container& holder);

// A title's bar, in the place of the container's "card2". With [role id, role name, title id] as data a tap shows all
// titles of that role.
Ref<Button> getRoleTitleSpr(const std::string& title, int quality, const Value& titleData, Container& container,
                            Point place = {});
void setTitle(Button& bar, const std::string& title, int quality);

// The emblem of a team. The world's ("WWD_cflag") changes nothing.
void setEmblem(const Container& container, const std::string& emblem, const std::string& childName = "flagImg");
void getClothBar(int color, Container& container, double scaleX = 1, double scaleY = 1);

// Null when the pack has no such bar.
Ref<Container> getCoachSkillBar(const TrainerInfo& trainer, Container& container);
Ref<Container> getMatchSkillBar(const MatchSkillVO& skill, Container& container);

// Coaches and managers, by the number of their head.
Ref<Texture> GetCoachHeadTexture(const std::string& coachId);  // null when there is none
void SetCoachHeadImage(const std::string& coachId, const Ref<Image>& image);
void SetCoachBodyImage(const std::string& coachId, const Ref<Image>& image, bool small = false);
Ref<Container> getCoachHead(const Ref<TrainerInfo>& coach, Ref<Container> holder = nullptr);
Ref<Container> getCoachHalfBodyPhoto(const Ref<TrainerInfo>& coach, Ref<Container> card = nullptr);

// Frames, bars and icons that come as single files.
void LoadDynamicTexture(const Ref<Image>& image, const std::string& name);

}  // namespace PhotoUtil
