#pragma once
#include "layout/LayoutPack.h"

namespace Quick {

enum IconType { itemIcon = 1, playerIcon = 2 };

// The icon of an item, or a player's head. It may come later; an image that shows something else by then keeps that.
void SetItemIcon(const Ref<Image>& image, int id, int type = itemIcon);
// The same in a template's "imgIcon", with the frame "qualityFrame" around precious items.
void replaceIcon(const Container& frame, int id, int type = itemIcon);

// A team's emblem in an image, or in a sprite's "imgIcon" or "flagImg".
void replaceNationFlag(const Ref<Node>& source, const std::string& emblem);
// The same from the shared pack, at once, in the place of the container's "flag" or "img_circleflag_arg".
void readNationalFlag(Container& container, const std::string& emblem);

// A whole number in the pack's digits; with `threeDiff` the places 1 to 3 have pictures of their own.
Ref<Container> bitmapNumber(const LayoutPack& pack, int number, bool threeDiff = false);

// A clip of an effect pack, once that has been loaded.
void playMcByName(const std::string& mcName, Scope& scope, std::function<void(const Ref<Clip>&)> done,
                  const std::string& pack = "effectList");

}  // namespace Quick
