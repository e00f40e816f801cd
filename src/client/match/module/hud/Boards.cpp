/*
 * Places the six boards of the match screen and slides them in. The constructor notes each board's
 * layout position as its home, anchor moves the homes outwards, and show starts the boards off
 * their homes and brings them back.
 */
#include "match/module/hud/Boards.h"

#include "display/Tweens.h"

namespace match {

Boards::Boards(Container& ui) {
  auto add = [&](const char* name, Point edge, bool shown) {
    auto node = ui.child<Container>(name);
    node->visible = shown;
    boards_.push_back({node, edge, {node->x, node->y}});
  };
  add("infoBoardSpr", {0, -1}, false);
  add("bottomBoardSpr", {0, 1}, false);
  add("leftTopSpr", {-1, -1}, true);
  add("rightTopSpr", {1, -1}, true);
  add("leftBottomSpr", {-1, 1}, false);
  add("rightBottomSpr", {1, 1}, false);
}

void Boards::anchor(Point margin) {
  for (auto& [node, edge, home] : boards_) {
    // Adds to the old home, so each call shifts further. With a margin of 10, a right corner at
    // 900 goes to 910.
    home = {home.x + edge.x * margin.x, home.y + edge.y * margin.y};
    node->place(home.x, home.y);
  }
}

void Boards::show() const {
  constexpr double distance = 30, seconds = 0.8;
  for (const auto& [node, edge, home] : boards_) {
    // Corners come in sideways only: a left one with its home at 20 starts at -10.
    node->place(home.x + edge.x * distance, home.y + (edge.x ? 0 : edge.y * distance));
    node->alpha = 0;
    node->visible = true;
    tween(node->scope(), *node, seconds).move(home.x, home.y).to(&Node::alpha, 1);
  }
}

void Boards::hide() const {
  for (const Board& board : boards_) board.node->visible = false;
}

}  // namespace match
