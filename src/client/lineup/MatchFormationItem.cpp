#include "lineup/MatchFormationItem.h"

#include "base/Number.h"
#include "base/Text.h"
#include "display/Tweens.h"
#include "model/FormationStatic.h"
#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"

namespace {
constexpr int stranger = 10001;  // stands for a player whom nobody knows
constexpr double riseSeconds = 0.3, rowSeconds = 0.2, riseHeight = 20;
}  // namespace

MatchFormationItem::MatchFormationItem(LayoutSprite& board, Point origin, Point unit)
    : place_(board.add(make<Container>())), unit_(unit) {
  place_->place(origin.x, origin.y);
  place_->touchable = false;
}

void MatchFormationItem::updateData(const std::vector<Member>& members, const Ref<FormationCoordinateVO>& layout,
                                    bool myTeam) {
  if (!layout) return;
  place_->removeAll(true);
  rows_.clear();
  std::vector<Ref<Node>> photos;
  for (size_t i = 0; i < members.size() && i < layout->position.slots.size(); i++) {
    auto known = PlayerStatic::getPlayerById(members[i].playerId);
    if (!known) known = PlayerStatic::getPlayerById(stranger);
    if (!known) continue;
    auto player = known->clone();
    if (members[i].level) player->playerLevel = members[i].level;
    int slot = layout->position.slots[i];
    auto photo = PhotoUtil::GetPlayerSmallPhoto(player);
    photo->child<TextField>("tfPosition")->text = player->GetFitPositionStrByFormatioinCoord(slot);
    photo->child<TextField>("strengthTf")->text = std::to_string(player->getFightingStrength(myTeam, true, slot));
    photo->place(layout->position.points[i].x / unit_.x, layout->position.points[i].y / unit_.y);
    photo->visible = false;
    photos.push_back(place_->add(photo));
  }
  addRows(photos, layout->formationId);
}

// The goalkeeper, and in front of him the lines that the formation's name counts.
void MatchFormationItem::addRows(const std::vector<Ref<Node>>& photos, int formationId) {
  std::vector<std::string> lines{"1"};
  if (auto formation = FormationStatic::getFormationById(formationId))
    for (const std::string& line : text::split(formation->name, "-")) lines.push_back(line);
  auto next = photos.begin();
  for (const std::string& line : lines) {
    auto end = next + std::clamp<ptrdiff_t>(number::toInt(line), 0, photos.end() - next);
    rows_.insert(rows_.begin(), std::vector<Ref<Node>>(next, end));
    next = end;
  }
}

void MatchFormationItem::startTweens() {
  double wait = 0;
  for (const auto& row : std::exchange(rows_, {})) {
    for (const auto& photo : row) {
      double home = photo->y;
      photo->visible = true;
      photo->alpha = 0;
      photo->y += riseHeight;
      tween(photo->scope(), *photo, riseSeconds).delay(wait).to(&Node::y, home).to(&Node::alpha, 1);
    }
    wait += rowSeconds;
  }
}
