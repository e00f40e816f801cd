/*
 * Draws one manager's record on the panel: his line-up on a small pitch, his card, total force and
 * title. The constructor prepares the pitch and the close button; show then fills everything from
 * a single OtherRoleVO.
 */
#include "module/roleDetail/RoleDetailView.h"

#include "layout/LayoutPack.h"
#include "model/Dynamic.h"
#include "model/FormationStatic.h"
#include "model/table/TitleVO.h"
#include "quick/PhotoUtil.h"
#include "runtime/BaseMediator.h"

namespace {
// The pitch is shown smaller to fit the panel; the names on it must stay readable.
void enlargePhotos(const Container& board) {
  constexpr double photoScale = 1.2, photoMiddle = 50;
  for (const auto& photo : std::static_pointer_cast<Container>(board.at(0))->children()) {
    photo->scale(photoScale);
    // A point at x is drawn at (x - pivotX) * scale. The pivot is 50 - 50 / 1.2 = 8.33, and (50 -
    // 8.33) * 1.2 gives 50 again.
    photo->pivotX = photoMiddle - photoMiddle / photoScale;  // its middle stays where it was
  }
}
}  // namespace

RoleDetailView::RoleDetailView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_role_detail_ui")),
      formation_(*ui()->child<Container>("formationSpr"), {-100, -220}, {1.4, 1.8}) {
  ui()->child<Button>("closeBtn")->on(Event::triggered, scope(), [this](Event&) { this->mediator()->back(); });
}

void RoleDetailView::show(const OtherRoleVO& role) {
  std::vector<MatchFormationItem::Member> members;
  // A place without a player still gets an empty Member, so that those after it keep their index
  // in the line-up.
  for (const auto& player : role.playerVOs)
    members.push_back(player ? MatchFormationItem::Member{player->xmlPlayerId, player->playerLevel, player}
                             : MatchFormationItem::Member{});
  auto layout =
      FormationStatic::getFormationCoordinateDetail(role.formationXmlId, role.stanceXmlId, role.highDefensive);
  formation_.updateData(members, layout, role.roleId == the<Dynamic>().managerId);  // leaderboards list the user, too
  enlargePhotos(*ui()->child<Container>("formationSpr"));
  formation_.startTweens();
  showCard(role);
  ui()->child<TextField>("combatTF")->text = std::to_string(role.totalForce);
  PhotoUtil::getRoleTitleSpr(TitleInfoCache::getTitleNameById(role.titleXmlId),
                             TitleInfoCache::getTitleQualityById(role.titleXmlId),
                             Value::list({role.roleId, role.roleName, role.titleXmlId}), *ui());
}

void RoleDetailView::showCard(const OtherRoleVO& role) {
  auto card = ui()->child<Container>("avatarSpr");
  auto name = card->child<TextField>("nameTf");
  name->text = role.roleName;
  name->shrink = true;
  card->child<TextField>("levelTf")->text = "LV" + std::to_string(role.roleLevel);
  auto vip = card->child<Container>("sprVip");
  // At level 0 the whole badge is hidden, so the "VIP0" written below is not seen.
  vip->visible = role.vipLevel > 0;
  vip->child<TextField>("vipLevelTf")->text = "VIP" + std::to_string(role.vipLevel);
  PhotoUtil::SetCoachBodyImage(role.headImg, card->child<Image>("playerPhoto"));
}
