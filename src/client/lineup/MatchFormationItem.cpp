/*
 * Builds small photos of a line-up on a board and brings them in row by row. updateData() replaces
 * the photos and leaves them hidden, sorted into rows_; startTweens() then uses the rows up, so a
 * second call without new data moves nothing and returns 0.
 */
#include "lineup/MatchFormationItem.h"

#include "display/Tweens.h"
#include "lineup/lines.h"
#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"

namespace {
constexpr double riseSeconds = 0.3, rowSeconds = 0.2, riseHeight = 20;
}  // namespace

MatchFormationItem::MatchFormationItem(Container& board, Point origin, Point unit)
    : place_(board.add(make<Container>())), unit_(unit) {
  place_->place(origin.x, origin.y);
  place_->touchable = false;
}

void MatchFormationItem::updateData(const std::vector<Member>& members, const Ref<FormationCoordinateVO>& layout,
                                    bool myTeam) {
  if (!layout) return;
  place_->removeAll(true);
  std::vector<Ref<Node>> photos;
  for (size_t i = 0; i < members.size() && i < layout->position.slots.size(); i++) {
    const auto& [id, level, record] = members[i];
    auto known = PlayerStatic::getPlayerById(id);
    if (!known) known = PlayerStatic::getPlayerById(PlayerStatic::stranger);
    if (!known) continue;
    // The level is written to this object below, so one of my own players is cloned first to keep
    // the table's entry as it is.
    auto player = myTeam ? known->clone() : PlayerStatic::asOthersHaveHim(*known, record.get());
    if (level)
      player->playerLevel = level;
    else if (!myTeam)
      player->combo = {};  // a league's sides have no combinations
    int slot = layout->position.slots[i];
    auto photo = PhotoUtil::GetPlayerSmallPhoto(player);
    photo->child<TextField>("tfPosition")->text = player->GetFitPositionStrByFormatioinCoord(slot);
    photo->child<TextField>("strengthTf")->text = std::to_string(player->getFightingStrength(myTeam, true, slot));
    // A point at 510 with a unit of 2 lies at 255.
    photo->place(layout->position.points[i].x / unit_.x, layout->position.points[i].y / unit_.y);
    photo->visible = false;
    photos.push_back(place_->add(photo));
  }
  rows_ = linesFromFront(photos, layout->formationId);
}

double MatchFormationItem::startTweens() {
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
  // Three rows start at 0, 0.2 and 0.4 s and the answer is 0.6, though the last one rises until
  // 0.7.
  return wait;
}
