/*
 * Joins pitch, bench, exchange, formation picker, tip and strength display into one editor, and
 * slides its columns. fill() replaces the tokens and registers them with the exchange and the tip;
 * afterwards drops, swaps, landed formation choices and changed players lead to updateStrength().
 * That reads the players off the pitch into lineup_, so the tokens are what counts while editing,
 * and reports the total through `changed`.
 */
#include "lineup/LineupEditor.h"

#include "display/Tweens.h"
#include "model/notifications.h"
#include "runtime/Module.h"
#include "runtime/Screen.h"
#include "utils/Log.h"

namespace {
// From the middle of the pitch, around which it opens.
constexpr Pitch::Field standingField{{-380, -430}, {1.5, 2.5}}, matchField{{-390, -533}, {1.5, 1.8}};
constexpr FormationPicker::Look standingList{330, 0, 0.5, false}, matchList{370, 10, 1, true};

std::vector<Ref<PlayerVO>> playersOf(const Tokens& tokens) {
  std::vector<Ref<PlayerVO>> players;
  for (const auto& token : tokens) players.push_back(token->player());
  return players;
}
}  // namespace

LineupEditor::LineupEditor(const Container& ui, const Ref<LayoutPack>& pack, EditedLineup& lineup)
    : lineup_(lineup),
      forMatch_(lineup.occasion != EditedLineup::standing),
      left(ui.child<Container>("leftSpr")),
      right(ui.child<Container>("rightSpr")),
      field(ui.child<Container>("formationSpr")),
      pitch(*field, forMatch_ ? matchField : standingField, lineup),
      bench(right->child<Container>("tibuSpr"), pack, forMatch_),
      exchange(pitch, bench, *right, forMatch_),
      picker(left->child<Container>("formationSettingContianer"), pack, forMatch_ ? matchList : standingList),
      tip_(left, pack, forMatch_),
      strength_(left, pack),
      leftX_(left->x),
      rightX_(right->x) {
  exchange.done = [this] { updateStrength(); };
  picker.picked = [this](int id) { pitch.changeFormation(id); };
  picker.changed = [this](int) { updateStrength(); };
  picker.toggled = [this](bool open) { strength_.setCovered(open); };
  strength_.switched = [this] { picker.close(); };
  // Tokens whose player isn't in the list lose their shine, so an empty list clears it everywhere.
  strength_.highlight = [this](const std::vector<int>& ids) {
    for (const auto& token : tokens())
      token->setShining(token->player() && std::count(ids.begin(), ids.end(), token->player()->id));
  };
}

void LineupEditor::add(PlayerToken& token) {
  exchange.add(token);
  tip_.add(token);
}

void LineupEditor::fill(const Members& starters, const Bench::Seats& seats, const std::vector<int>& formationIds) {
  // cancelDrag() sends a player in the air home and runs `done`, which reads the old tokens, so it
  // has to come before they are disposed of.
  exchange.cancelDrag();
  exchange.deselect();
  tip_.hide();
  starters_ = starters.size();
  auto made = [this](PlayerToken& token) { add(token); };
  pitch.fill(starters, made);
  bench.fill(seats, made);
  picker.fill(formationIds);
  updateStrength();
  changes_ = std::make_unique<Scope>();  // heard after the tokens, which take the player anew
  Module::Listen(*changes_, {NativeEvent::PLAYER_CHANGED, [this] {
                               if (!left->disposed()) updateStrength();
                             }});
}

void LineupEditor::updateStrength() {
  // Pitch tokens stand in slot order, and so do the players written here.
  lineup_.mainPlayers = playersOf(pitch.tokens());
  int total = strength_.update(lineup_, playersOf(bench.tokens()));
  if (changed) changed(total);
}

Tokens LineupEditor::tokens() const {
  Tokens all = pitch.tokens();
  all.insert(all.end(), bench.tokens().begin(), bench.tokens().end());
  return all;
}

bool LineupEditor::checkComplete() const {
  // The count alone isn't enough: without a layout Pitch::fill() returns before it drops the
  // former tokens, and these may be just as many.
  if (starters_ > 0 && pitch.tokens().size() == starters_ && lineup_.layout()) return true;
  Quick::logs("阵容不完整，未保存: 阵型 " + std::to_string(lineup_.formationId), Log::error);
  return false;
}

LineupEditor::Members LineupEditor::membersOf(const Tokens& tokens) {
  Members members;
  for (const auto& token : tokens) members.push_back(token->member());
  return members;
}

void LineupEditor::slide(bool in, double seconds) {
  double edge = screen().fitOffsetX;
  // With an offset of 50, a left column that rests at 0 comes to -50, and one 300 wide leaves to
  // -350. The right one is moved outwards by the same 50.
  glide(*left, &Node::x, (in ? leftX_ : -left->width()) - edge, seconds);
  glide(*right, &Node::x, (in ? rightX_ : screen().cStageWidth) + edge, seconds);
  // `in` counts as 1 or 0, so the pitch grows to full size or shrinks to nothing.
  glide(*field, &Node::scaleX, in, seconds);
  glide(*field, &Node::scaleY, in, seconds);
}

void glide(Node& node, double Node::*member, double end, double seconds) {
  if (seconds <= 0) node.*member = end;
  tween(node.scope(), node, seconds).to(member, end);  // also takes over from a tween that still runs
}
