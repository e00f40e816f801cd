/*
 * Resolves ids and emblem names to pictures and puts them into images and containers that the
 * caller owns. Item icons and replaceNationFlag go through showPicture, so the real picture may
 * arrive after the call has returned; readNationalFlag and bitmapNumber take theirs from a pack
 * and are done on return. An item icon has two tries, each with its own resource manager. Clips
 * are built from an effect pack once its load has come in.
 */
#include "quick/icons.h"

#include "layout/LayoutPack.h"
#include "load/ResourceManager.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "quick/pictures.h"
#include "utils/Defined.h"
#include "utils/Log.h"

namespace {
// Shown while an item's icon loads, and kept if both tries fail.
const std::string noIcon = "img_item_icon";

// For an unknown id the image keeps what it showed before.
void setPlayerIcon(const Ref<Image>& image, int id) {
  if (auto player = PlayerStatic::getPlayerById(id)) return PhotoUtil::SetPlayerSmallImage(*player, image);
  Quick::logs("》》》》》》》》》》》》》》》》》》》球员不存在。。。球员ID： " + std::to_string(id));
}
}  // namespace

void Quick::SetItemIcon(const Ref<Image>& image, int id, int type) {
  if (type == playerIcon) return setPlayerIcon(image, id);
  if (type != itemIcon) return;
  auto item = ItemInfoCache::getItemVOById(id);
  if (!item) {
    Quick::logs("》》》》》》》》》》》》》》》》》》》道具不存在。。。道具ID： " + std::to_string(id));
    return showPicture(image, {.otherwise = noIcon});
  }
  auto missing = [id](bool found) {
    if (!found) Quick::logs("》》》》》》》》》》》道具资源缺失。。。道具ID： " + std::to_string(id));
  };
  // The second try, under the icon name from the item's table row: item 1203 with icon "77" asks
  // for "img_item_1203", then for "img_item_77". The weak pointer keeps a pending load from
  // holding the image; if that has gone, lock() gives null and showPicture returns at once.
  auto second = [=, held = std::weak_ptr(image)](bool found) {
    if (!found)
      showPicture(held.lock(), {"ItemIcon", "img_item_" + item->icon, noIcon}, missing, the<ResourceManager2>());
  };
  showPicture(image, {"ItemIcon", "img_item_" + std::to_string(id), noIcon}, second);
}

void Quick::replaceIcon(const Container& frame, int id, int type) {
  if (auto rim = frame.findChild<Image>("qualityFrame")) {
    auto item = type == itemIcon ? ItemInfoCache::getItemVOById(id) : nullptr;
    // Set on each call, so a frame that is used again for a plain item or a player loses its old
    // rim. The test for the item comes first because players and unknown ids have none.
    rim->visible = item && item->propertyLevel >= ItemVO::MIN_QUALITY && item->propertyLevel <= ItemVO::MAX_QUALITY;
    if (rim->visible)
      rim->texture = the<SharedPacks>().texture("img_daoju_pinzhi_0" + std::to_string(item->propertyLevel));
  }
  SetItemIcon(frame.child<Image>("imgIcon"), id, type);
}

// Takes the image itself or a sprite around it, where "imgIcon" goes before "flagImg". If none is
// found, image stays null and showPicture does nothing.
void Quick::replaceNationFlag(const Ref<Node>& source, const std::string& emblem) {
  auto image = std::dynamic_pointer_cast<Image>(source);
  auto sprite = std::dynamic_pointer_cast<Container>(source);
  if (!image && sprite) image = sprite->findChild<Image>("imgIcon");
  if (!image && sprite) image = sprite->findChild<Image>("flagImg");
  showPicture(image, {"nationFlag", "img_" + emblem});
}

void Quick::readNationalFlag(Container& container, const std::string& emblem) {
  // Without a picture for this emblem the old flag stays.
  if (!domainPack().hasImage("img_" + emblem)) return;
  auto place = container.findChild("flag");
  if (!place) place = container.findChild("img_circleflag_arg");
  auto flag = domainPack().createImage("img_" + emblem);
  // A sprite keeps its place and gets the flag as its sole child. Any other node is itself
  // replaced, and the new one is named "flag" so that the next call finds it, whichever name the
  // old one had.
  if (auto sprite = std::dynamic_pointer_cast<Container>(place)) {
    sprite->removeAll(true);
    sprite->add(flag);
  } else if (place) {
    flag->name = "flag";
    flag->place(place->x, place->y);
    container.replace(*place, flag, true);
  }
}

Ref<Container> Quick::bitmapNumber(const LayoutPack& pack, int number, bool threeDiff) {
  constexpr double overlap = 8;
  auto sprite = make<Container>();
  std::string digits = std::to_string(number);
  if (threeDiff && number >= 1 && number <= 3) {
    sprite->add(pack.createImage("img_paiming_tesu_0" + digits));
    return sprite;
  }
  double x = 0;
  for (char digit : digits) {
    auto image = pack.createImage(std::string("img_paiming_suzi_") + digit);
    image->x = x;
    // Neighbours overlap by 8: with digits 30 wide, the second starts at 22 and the third at 44.
    x += image->width() - overlap;
    sprite->add(image);
  }
  return sprite;
}

void Quick::playMcByName(const std::string& mcName, Scope& scope, std::function<void(const Ref<Clip>&)> done,
                         const std::string& pack) {
  auto build = [=, done = std::move(done)](const Ref<AssetLoad>& load) {
    done(make<LayoutPack>(pack, load->assets, false)->createClip(mcName));
  };
  the<ResourceManager>().loadMcBase(the<Defined>().EFFECT + pack + ".bxa", scope, build);
}
