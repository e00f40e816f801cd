/*
 * Puts the starters' tokens where the formation's layout wants them. settle() supplies the layout
 * for fill() and changeFormation(), and without one both leave the tokens alone. Token i belongs
 * to slot i, so a new formation changes the places but not the order.
 */
#include "lineup/Pitch.h"

#include "display/Tweens.h"
#include "lineup/lines.h"

namespace {
constexpr double runSeconds = 0.5;
}

Pitch::Pitch(Container& sprite, Field field, EditedLineup& lineup)
    : place_(sprite.add(make<Container>())), field_(field), lineup_(lineup) {
  place_->name = "formationV";
  place_->place(field.origin.x, field.origin.y);
}

Point Pitch::placeOf(const Layout& layout, size_t slot) const {
  const Position& point = layout.points[slot];
  // A point at 510, 1000 with units of 1.5 and 2.5 lies at 340, 400.
  return {point.x / field_.unit.x, point.y / field_.unit.y};
}

void Pitch::fill(const std::vector<Ref<MatchPlayerVO>>& starters, const std::function<void(PlayerToken&)>& made) {
  auto layout = lineup_.settle();
  if (!layout) return;
  for (const auto& old : std::exchange(tokens_, {})) old->dispose();
  for (size_t i = 0; i < starters.size() && i < layout->positionDetails().size(); i++) {
    auto token = place_->add(make<PlayerToken>(PlayerToken::pitch));
    token->setMember(starters[i]);
    token->setSlot(layout->positionDetails()[i]);
    token->home = placeOf(layout->position, i);
    token->place(token->home.x, token->home.y);
    tokens_.push_back(token);
    made(*token);
  }
}

void Pitch::changeFormation(int id) {
  lineup_.formationId = id;
  auto layout = lineup_.settle();
  if (!layout) return;
  for (size_t i = 0; i < tokens_.size() && i < layout->positionDetails().size(); i++) {
    PlayerToken& token = *tokens_[i];
    token.setSlot(layout->positionDetails()[i]);
    token.home = placeOf(layout->position, i);
    // Needs the drag that PlayerExchange::add() makes by way of `made`.
    token.drag->restoreInitPt();
    // A token being dragged lies in the drag layer and isn't moved under the finger; its home is
    // already the new one.
    if (token.parent() == place_.get()) tween(token.scope(), token, runSeconds).move(token.home.x, token.home.y);
  }
}

void Pitch::startTweens(std::function<void()> done) {
  dropInRows(linesFromFront(tokens_, lineup_.formationId), place_->scope(), std::move(done));
}
