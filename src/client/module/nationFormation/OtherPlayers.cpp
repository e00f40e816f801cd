/*
 * Shows the remaining players as draggable tokens in a horizontal list whose width is a whole
 * number of tokens. fill() replaces the players, update() follows an exchange on one token, and
 * turn() moves by pages. After fill() and after a removal, updateScrolling() works out anew
 * whether there is anything to scroll, which decides about the arrows and the direction of a drag.
 */
#include "module/nationFormation/OtherPlayers.h"

#include "runtime/Screen.h"

namespace {
constexpr double tokenWidth = 100, gap = 12, step = tokenWidth + gap, turnSeconds = 0.5;

struct OtherPlayer : ListRow {
  OtherPlayer() : token(*add(make<PlayerToken>(PlayerToken::others))) { setWidth(tokenWidth); }
  void setData(const Value& player) override {
    ListRow::setData(player);
    token.setMember(player.record<MatchPlayerVO>());
  }
  PlayerToken& token;
};
}  // namespace

// On a wide screen the row goes from edge to edge.
OtherPlayers::OtherPlayers(Ref<Container> sprite, std::function<void(PlayerToken&)> made) : sprite_(std::move(sprite)) {
  auto ground = sprite_->child<Node>("sprWaiting");
  auto up = sprite_->child<Button>("mUpPageBtn"), down = sprite_->child<Button>("mDownPageBtn");
  ground->x -= screen().fitOffsetX;
  ground->setWidth(screen().mCurrentWidth);
  for (const Ref<Node>& left : std::initializer_list<Ref<Node>>{sprite_->child<Node>("tfName"), up})
    left->x -= screen().fitOffsetX;
  down->x += screen().fitOffsetX;

  // With a room of 700, floor(712 / 112) = 6 tokens fit, so the list is 6 * 112 - 12 = 660 wide
  // and the 40 left over are split, 20 before it.
  double start = up->boundsInParent().right() + gap, room = down->x - start;
  double width = std::floor((room + gap) / step) * step - gap;
  list_ = sprite_->add(make<WidgetList>(width, sprite_->height(), gap, WidgetList::HORIZONTAL));
  list_->place(std::round(start + (room - width) / 2), 0);
  list_->layout.top = 10;
  list_->layout.recycled = false;  // who is chosen stays so out of view
  list_->isSelectable = false;
  list_->setItemRendererFactory([made = std::move(made)] {
    auto row = make<OtherPlayer>();
    made(row->token);
    return row;
  });
}

void OtherPlayers::fill(std::vector<Ref<MatchPlayerVO>> players) {
  players_ = make<std::vector<Ref<MatchPlayerVO>>>(std::move(players));
  list_->setDataProvider(collect(players_));
  list_->scrollToPosition(0, 0);
  updateScrolling();
}

// While there is something to scroll, only a finger that goes up takes a player along.
void OtherPlayers::updateScrolling() {
  auto rows = list_->itemRenders();  // arranges them, so that their width is known
  bool scrolls = list_->maxHorizontalScrollPosition() > 0;
  for (const char* arrow : {"mUpPageBtn", "mDownPageBtn"}) sprite_->child<Button>(arrow)->setEnabled(scrolls);
  auto direction = scrolls ? Drag::vertical : Drag::any;
  for (const auto& row : rows) static_cast<OtherPlayer&>(*row).token.drag->mDragDirection = direction;
}

void OtherPlayers::update(const PlayerToken& token) {
  // Works for tokens of this row alone: the parent is taken for an OtherPlayer without a check,
  // and its index is the place in the list.
  int index = static_cast<const OtherPlayer&>(*token.parent()).index;
  if (token.member()) {
    (*players_)[index] = token.member();
  } else {
    // With one player fewer the row may fit, so scrolling is judged again; a replacement leaves
    // the length as it was.
    list_->dataProvider()->removeItemAt(index);
    updateScrolling();
  }
}

void OtherPlayers::turn(int pages) {
  // A turn during a turn counts from the goal of the first, so two quick presses go two pages. At
  // rest the position is rounded to a token's start: 250 becomes 2 * 112 = 224.
  double from = list_->isScrolling() ? goal_ : std::round(list_->horizontalScrollPosition() / step) * step;
  goal_ = std::clamp(from + pages * (list_->width() + gap), 0.0, list_->maxHorizontalScrollPosition());
  list_->scrollToPosition(goal_, 0, turnSeconds);
}
