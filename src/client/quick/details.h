#pragma once

namespace Quick {

// What an item is, until a tap.
enum DetailType { itemDetail = 1, titleDetail = 4 };  // as rewards name their kinds
void showItemDetailUI(int id, int type = itemDetail);

// The manager has won a title: an animation, then what it brings. Nothing happens for a title that nobody knows.
void showGetNewTitleUi(int titleXmlId);

}  // namespace Quick
