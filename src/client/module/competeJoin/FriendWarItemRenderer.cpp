/*
 * Fills one row of the all-star ladder from a FriendWatchingWarVO: the manager's figures, portrait
 * and title, and whether he is playing. The row can be watched just while isMatch is set, which
 * the lobby checks again on a tap.
 */
#include "module/competeJoin/FriendWarItemRenderer.h"

#include "layout/Button.h"
#include "model/Manager.h"
#include "model/table/TitleVO.h"
#include "module/competeJoin/CompeteJoinProxy.h"
#include "quick/PhotoUtil.h"

void FriendWarItemRenderer::setData(const Value& item) {
  ListRow::setData(item);
  auto row = item.record<FriendWatchingWarVO>();
  if (!row) return;
  const StarWarRankVO& rank = *row->rank;
  ui_->child<TextField>("roleNum")->text = std::to_string(rank.rankNum);
  ui_->child<TextField>("roleName")->text = rank.roleName;
  ui_->child<TextField>("jifenTf")->text = std::to_string(rank.eloPoint);
  ui_->child<TextField>("winRateTf")->text = std::to_string(rank.winRate) + "%";
  ui_->child<TextField>("tipTf")->text = std::to_string(rank.currWinCount);
  PhotoUtil::SetCoachHeadImage(rank.headImg, ui_->child<Container>("playerHead")->child<Image>("head"));

  auto title = TitleInfoCache::getById(rank.titleXmlId);
  Value owner = Value::list({rank.roleId, rank.roleName, rank.titleXmlId});
  // A manager without a known title still gets a bar, made with an empty name and quality 1, and
  // it is then hidden.
  auto bar = PhotoUtil::getRoleTitleSpr(title ? title->name : "", title ? title->quality : 1, owner, *ui_, {312, 16});
  bar->visible = title != nullptr;

  auto state = ui_->child<Container>("sprTime");
  state->child<Node>("playing")->visible = row->isMatch;
  state->child<Node>("resting")->visible = !row->isMatch;
  auto look = ui_->child<Button>("btnLook");
  look->setEnabled(row->isMatch);
  // The manager's own row is labelled as his ranking instead of an invitation to watch.
  look->setText(rank.roleId == Quick::roleVO()->id ? "我的排名" : "观  战");
}
