/*
 * Fills sprites with the texts and pictures of players, coaches, teams, titles and skills. Some
 * functions build a sprite from a pack, others work on one the caller brings. Texts are set at
 * once, while most pictures go through Quick::showPicture() under names put together from ids and
 * qualities. No state is kept here: what a later call has to replace or reuse is found by its
 * child name, such as "levelSpr", "card2", "clothColor" or "skillIcon", so these names must stay
 * the same on both sides.
 */
#include "quick/PhotoUtil.h"

#include "base/Text.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/TeamStatic.h"
#include "quick/SharedPacks.h"
#include "quick/pictures.h"
#include "runtime/Module.h"
#include "utils/Log.h"

namespace {
const std::string noPhoto = "img_player_GGG_10000", noHead = "img_player_head_GGG_10000";
const std::string noTitle = "无", worldEmblem = "WWD_cflag";
constexpr size_t cardNameLength = 6, smallNameLength = 4;

LayoutPack& templates() { return the<SharedPacks>().pack("halfBodyTemplate"); }

void setText(const Container& sprite, const char* name, const std::string& text) {
  sprite.child<TextField>(name)->text = text;
}

void setDynamic(const Container& sprite, const char* name, const std::string& texture) {
  PhotoUtil::LoadDynamicTexture(sprite.child<Image>(name), texture);
}

// Layouts needn't have the child; then nothing happens.
void drop(const Container& sprite, const char* name) {
  if (auto child = sprite.findChild(name)) child->dispose();
}

void setHead(const Ref<Image>& image, const std::string& photoId) {
  Quick::showPicture(image, {"playerHead", "img_player_head_" + photoId, noHead});
}

void fillFront(const PlayerVO& player, const Container& front) {
  setText(front, "playerTypeTf", player.getPlayerTypeStr());
  front.child<Image>("buffIcon")->visible = the<Squad>().buffs.contains(player.id);
  auto bar = front.child<Container>("skillBar");
  setDynamic(*bar, "skillBg", "img_qiuyuan_jinengdi0" + std::to_string(player.quality));
  // For an unknown skill the icon stays as the layout has it.
  if (auto skill = PlayerStatic::getPlayerSkillById(player.skillID)) setDynamic(*bar, "skillIcon", skill->icon);
  for (int n = 1; n <= 5; n++) {
    auto star = front.child<Container>("star" + std::to_string(n));
    star->visible = true;
    // The stars themselves stay visible and only their "bright" part tells the level: with level 3
    // it shows on star1 to star3 and is hidden on star4 and star5.
    if (auto bright = star->findChild("bright")) bright->visible = n <= player.starLevel;
  }
}

// The picture of a skill on a bar, above its background; the bar may bring a place for it.
void setSkillIcon(Container& bar, const std::string& icon, Point place) {
  // An image made here gets the name that is looked for, so the next call reuses it. `place`
  // counts only for such a new one.
  auto image = bar.findChild<Image>("skillIcon");
  if (!image) {
    image = make<Image>();
    image->name = "skillIcon";
    image->place(place.x, place.y);
    bar.add(image, 1);
  }
  Quick::showPicture(image, {"skillAndWare/small", "img_match_btn_cSkill_" + icon});
}
}  // namespace

void PhotoUtil::LoadDynamicTexture(const Ref<Image>& image, const std::string& name) {
  Quick::showPicture(image, {"halfBodyDynamic", name});
}

// Empties and refills `card`, or a new one when none is given. Without a player the result is an
// empty card, not null.
Ref<Container> PhotoUtil::getPlayerHalfBodyPhoto(const Ref<PlayerVO>& player, Ref<Container> card, bool frontCover,
                                                 bool myTeam) {
  if (!card) card = make<Container>();
  card->removeAll(true);
  if (!player) return card;
  auto half = templates().createSprite("spr_halfBody_card");
  card->add(half);
  if (frontCover) {
    // The layout brings both sides of the card; the one that isn't wanted is removed.
    drop(*half, "playerBehindSpr");
    // The callback holds the card weakly, as the card may be gone when the picture is done. It
    // shows the card whether or not the picture was found, so a caller can hide it until then.
    Quick::showPicture(half->child<Image>("playerPhoto"), {"playerHalf", "img_player_" + player->photoID, noPhoto},
                       [card = std::weak_ptr(card)](bool) {
                         if (auto shown = card.lock()) shown->visible = true;
                       });
    fillFront(*player, *half->child<Container>("playerFrontSpr"));
  } else {
    drop(*half, "playerPhoto");
    drop(*half, "playerFrontSpr");
    setText(*half->child<Container>("playerBehindSpr"), "description", player->descriptionStr());
  }
  setDynamic(*half, "playerFrame", "img_halfBody_frame_" + std::to_string(player->quality));
  setDynamic(*half, "flagImg", "img_gj_" + std::to_string(player->countryId));
  setText(*half, "fightingStrengthTf", std::to_string(player->getFightingStrength(myTeam)));
  auto common = half->child<Container>("comSpr");
  setText(*common, "nameTf", text::cut(player->name, 0, cardNameLength));
  setText(*common, "positionTf", player->positionStr());
  // Level 12 of 40 reads "LV12/40"; a level of 0 leaves the text empty.
  std::string level = "LV" + std::to_string(player->playerLevel) + "/" + std::to_string(player->maxLevel);
  setText(*common, "levelTf", player->playerLevel > 0 ? level : "");
  return card;
}

// Writes the back of a card onto the skin of a button; a button without a skin sprite is left as
// it is.
void PhotoUtil::getPlayerHalfBodyBackPhoto(const PlayerVO& player, Button& button, const LayoutPack& pack) {
  auto card = button.skinSprite();
  if (!card) return;
  auto level = pack.createSprite("spr_qiuyuanjinengdi_" + std::to_string(player.quality));
  level->name = "levelSpr";
  // The old background is looked up before the new one is added, since both bear the same name.
  // Its place has to be read before it is disposed of.
  if (auto old = card->findChild("levelSpr")) {
    level->place(old->x, old->y);
    old->dispose();
  }
  card->add(level);
  setText(*card, "playerNameTf", text::cut(player.name, 0, cardNameLength));
  setText(*card, "positionTf", player.getPlayerTypeStr());
  setText(*card, "description", player.descriptionStr());
  card->child<TextField>("description")->verticalAlign = Align::start;
}

// An id that yields no player gives null, as the overload below passes that on.
Ref<Container> PhotoUtil::GetPlayerSmallPhoto(int playerId) {
  return GetPlayerSmallPhoto(PlayerStatic::getPlayerById(playerId));
}

Ref<Container> PhotoUtil::GetPlayerSmallPhoto(const Ref<PlayerVO>& player) {
  if (!player) return nullptr;
  auto photo = templates().createSprite("spr_smallPhotoTemplate");
  // Level 12 gives "LV12." and then the name, cut to four.
  setText(*photo, "playerName",
          "LV" + std::to_string(player->playerLevel) + "." + text::cut(player->name, 0, smallNameLength));
  setText(*photo, "strengthTf", std::to_string(player->getFightingStrength()));
  setText(*photo, "tfPosition", player->GetFitPositionStr());
  setDynamic(*photo, "imgBg", "img_player_name_bar_" + std::to_string(player->quality));
  SetPlayerSmallImage(*player, photo->child<Image>("imgHead"));
  photo->child<Node>("imgFrame")->visible = false;
  return photo;
}

void PhotoUtil::SetPlayerSmallImage(const PlayerVO& player, const Ref<Image>& image) { setHead(image, player.photoID); }

// Without a player the head and the flag turn black and the quality falls back to 1.
void PhotoUtil::setPlayerSmallHead(const Ref<PlayerVO>& player, Container& holder) {
  setHead(holder.findChild<Image>("head"), player ? player->photoID : "black");
  std::string flag =
      player ? "img_" + TeamStatic::getTeamById(player->nationMatchID)->emblem + "_A" : "img_black_flag_A";
  LoadDynamicTexture(holder.findChild<Image>("flag"), flag);
  // "postion" is how the layouts' child is looked up here, so the spelling has to match theirs.
  if (auto line = player ? holder.findChild<TextField>("postion") : nullptr) line->text = player->positionStr();
  if (auto quality = holder.findChild<Image>("quality"))
    quality->texture = the<SharedPacks>().texture("img_libao_" + std::to_string(player ? player->quality : 1));
}

// The background is expected as the first child of the skin; if something other than an Image lies
// there, only the text changes.
void PhotoUtil::setTitle(Button& bar, const std::string& title, int quality) {
  bar.setText(title);
  auto skin = bar.skinSprite();
  auto background = skin ? std::dynamic_pointer_cast<Image>(skin->at(0)) : nullptr;
  // Backgrounds are asked for with 1 to 7 only; a quality of 0 or 9 becomes 1.
  if (quality < 1 || quality > 7) quality = 1;
  if (background) background->texture = the<SharedPacks>().texture("img_chenghaodi_" + std::to_string(quality));
}

// Puts a new title bar into `container` in place of an earlier "card2", and opens "TitleModule" on
// a tap if there is a title.
Ref<Button> PhotoUtil::getRoleTitleSpr(const std::string& title, int quality, const Value& titleData,
                                       Container& container, Point place) {
  auto bar = Quick::domainPack().createButton("btn_title_item_render2");
  setTitle(*bar, title, quality);
  bar->name = "card2";
  bar->data = titleData;
  bar->place(place.x, place.y);
  if (auto old = container.findChild("card2")) {
    // A coordinate of 0 means that of the old bar: with {0, 40} the bar keeps the old x and goes
    // to y 40. The scale is taken over in either case.
    if (!place.x) bar->x = old->x;
    if (!place.y) bar->y = old->y;
    bar->scaleX = old->scaleX, bar->scaleY = old->scaleY;
    old->dispose();
  }
  container.add(bar);
  // A bar without a title is returned before the handler is attached, so a tap opens nothing.
  if (title.empty() || title == noTitle) {
    bar->canScale = false;
    return bar;
  }
  // The handler belongs to the bar's own scope and holds a plain pointer; a Ref in it would let
  // the bar keep itself alive. `data` is read at the tap, so a later change to it counts.
  bar->on(Event::triggered, bar->scope(), [bar = bar.get()](Event&) {
    if (bar->data.is<Ref<List>>()) Module::OpenModule("TitleModule", {{"hideAnimation", false}, {"mData", bar->data}});
  });
  return bar;
}

void PhotoUtil::setEmblem(const Container& container, const std::string& emblem, const std::string& childName) {
  // For the world emblem the picture stays as it was.
  if (emblem != worldEmblem) Quick::showPicture(container.findChild<Image>(childName), {"nationFlag", "img_" + emblem});
}

void PhotoUtil::getClothBar(int color, Container& container, double scaleX, double scaleY) {
  auto cloth = container.findChild<Image>("clothColor");
  if (!cloth) {
    cloth = container.add(make<Image>());
    cloth->name = "clothColor";
  }
  // A scale of 1 means "leave it": an image scaled to 2 earlier keeps that when 1 is passed.
  if (scaleX != 1) cloth->scaleX = scaleX;
  if (scaleY != 1) cloth->scaleY = scaleY;
  Quick::showPicture(cloth, {"nationFlag", "img_cloth_color_" + std::to_string(color)});
}

// Null, with nothing added, when the domain pack lacks the sprite.
Ref<Container> PhotoUtil::getCoachSkillBar(const TrainerInfo& trainer, Container& container) {
  if (!Quick::domainPack().hasSprite("spr_coachSkill_bar")) return nullptr;
  auto bar = Quick::domainPack().createSprite("spr_coachSkill_bar");
  container.add(bar);
  setSkillIcon(*bar, std::to_string(trainer.icon), {});
  return bar;
}

Ref<Container> PhotoUtil::getMatchSkillBar(const MatchSkillVO& skill, Container& container) {
  auto pack = the<SharedPacks>().find("match_com");
  if (!pack || !pack->hasSprite("spr_matchcom_skill_bar")) return nullptr;
  auto bar = pack->createSprite("spr_matchcom_skill_bar");
  // Index 0 puts the bar behind what the container already holds.
  container.add(bar, 0);
  setSkillIcon(*bar, skill.icon, {2, 4});
  return bar;
}

Ref<Texture> PhotoUtil::GetCoachHeadTexture(const std::string& coachId) {
  return the<SharedPacks>().texture("img_coach_head_" + coachId);
}

void PhotoUtil::SetCoachHeadImage(const std::string& coachId, const Ref<Image>& image) {
  // An empty id and "0" both stand for no coach, and the image is left alone.
  if (!image || coachId.empty() || coachId == "0") return;
  auto head = GetCoachHeadTexture(coachId);
  // The texture may be missing for a coach; then the substitute for players' heads is used.
  image->texture = head ? head : the<SharedPacks>().texture(noHead);
}

// Id 7 gives "img_coach_7", or "img_coach_7_bs" when `small`.
void PhotoUtil::SetCoachBodyImage(const std::string& coachId, const Ref<Image>& image, bool small) {
  std::string name = "img_coach_" + coachId + (small ? "_bs" : "");
  Quick::showPicture(image, {"coachBody", name}, [name, held = std::weak_ptr(image)](bool found) {
    // Only a picture that was found makes the image visible, so one hidden beforehand stays hidden
    // on failure. The weak pointer allows for an image that is gone by then; a failure is logged
    // even so.
    if (auto image = held.lock(); image && found) image->visible = true;
    if (!found) Quick::logs("教练头像加载失败！！！:" + name);
  });
}

// Fills the given holder, or a new sprite of the templates. Without a coach it returns null and
// doesn't touch the holder.
Ref<Container> PhotoUtil::getCoachHead(const Ref<TrainerInfo>& coach, Ref<Container> holder) {
  if (!coach) return nullptr;
  if (!holder) holder = templates().createSprite("spr_coach_head_temp");
  setText(*holder, "levelTf", std::to_string(coach->level));
  setText(*holder, "nameTf", coach->name);
  setDynamic(*holder, "coachQualityImg", "img_coach_bar_" + std::to_string(coach->quality));
  SetCoachHeadImage(std::to_string(coach->id), holder->child<Image>("headImg"));
  return holder;
}

// Unlike the card of a player, this returns null without a coach and leaves a given card with its
// old content.
Ref<Container> PhotoUtil::getCoachHalfBodyPhoto(const Ref<TrainerInfo>& coach, Ref<Container> card) {
  if (!coach) return nullptr;
  if (!card) card = make<Container>();
  card->removeAll(true);
  auto half = templates().createSprite("spr_coach_half_temp");
  card->add(half);
  auto photo = half->child<Image>("playerPhoto");
  // Hidden before the picture is asked for, because the callback of SetCoachBodyImage() is what
  // shows it; hiding it afterwards could undo that.
  photo->visible = false;
  SetCoachBodyImage(std::to_string(coach->id), photo);
  setDynamic(*half, "playerFrame", "img_coach_half_" + std::to_string(coach->quality));
  setDynamic(*half, "flagImg", "img_gj_" + std::to_string(coach->nationality));
  setText(*half, "nameTf", coach->name);
  setText(*half, "levelTf", "LV." + std::to_string(coach->level));
  return card;
}
