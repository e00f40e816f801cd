/*
 * Fills the manager's page and the nation's page from his own RoleVO at each opening, and keeps
 * the points and the team strength current through notifications. CoachPoints runs the point
 * buttons, while the other buttons are told apart by name in one handler. The answer to the
 * opening's request counts the points up from 0; the answer to spent points shows them straight
 * away. Both bring the team strength up to date.
 */
#include "module/roleInfo/RoleInfoView.h"

#include "base/Number.h"
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "model/Lineup.h"
#include "model/Manager.h"
#include "model/notifications.h"
#include "model/refusal.h"
#include "model/table/LevelInfoItemCfg.h"
#include "model/table/TitleVO.h"
#include "module/roleInfo/RoleInfoProxy.h"
#include "quick/PhotoUtil.h"
#include "quick/ShowAlertMessage.h"
#include "quick/burst.h"
#include "quick/nation.h"
#include "quick/powerDetail.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/Log.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
constexpr int white = 0xFFFFFF, vipColor = 0xFFCC00;
constexpr double burstDelay = 400;
}  // namespace

RoleInfoView::RoleInfoView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_role_ui")),
      manager_(ui()->child<Container>("body_tab1")),
      nation_(ui()->child<Container>("body_tab2")),
      points_(*manager_, mediator.proxy<RoleInfoProxy>()) {
  for (const char* name : {"tab1", "tab2"}) setBtnSkin(*tabButtons.emplace_back(ui()->child<Button>(name)));
  // One listener on the view serves its buttons by name. The point buttons have listeners of their
  // own, and their names match no branch of onTriggered.
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  setTab("tab1");
  hear(RoleInfoProxy::MAIN_COACH, &RoleInfoView::countPoints);
  hear(RoleInfoProxy::POINTS_USED, &RoleInfoView::showPoints);
  // Manager holds the last record that the server has sent, so the points go back to that one.
  // This happens at any refusal, whatever request it answers.
  hear(NativeEvent::SERVER_REFUSED, [this] { points_.takeBack(); });
  hear(NativeEvent::LINEUP_READ, &RoleInfoView::updateTeamStrength);
  guide("Guide1064", [this] { return search(manager_, "addForwardBtn"); });
  // The step counts as done when no free points are left, and not before a first record has been
  // shown.
  guide("GuideFinish1064", [this] { return points_.areSpent(); });
}

void RoleInfoView::openView() {
  BaseView::openView();
  showCard();
  showExperience();
  showNation();
}

void RoleInfoView::release() {
  Quick::releaseBurst();
  BaseView::release();
}

void RoleInfoView::setTab(const std::string& name) {
  // The tab of the open page is disabled and the other one enabled, so that only a change of page
  // can be chosen.
  for (const auto& tab : tabButtons) tab->setEnabled(tab->name != name);
  manager_->visible = name == "tab1";
  nation_->visible = !manager_->visible;
}

void RoleInfoView::onTriggered(const std::string& button) {
  if (button == "close")
    Module::OpenModule("MainScreenModule");
  else if (button == "tab1" || button == "tab2")
    setTab(button);
  else if (button == "chenghaoDetailBtn" || button == "card2")
    Module::OpenModule("TitleModule");
  else if (button == "vipDetailBtn")
    ShowAlertMessage::onShow("暂不开放", {.style = Dialog::NO});
  else if (button == "changeAvatarBtn" || button == "changeClothBtn")
    Quick::openPrompt("建设中");
}

void RoleInfoView::showCard() {
  const RoleVO& role = *Quick::roleVO();
  auto card = manager_->child<Container>("avatarSpr");
  auto name = card->child<TextField>("nameTf");
  name->text = role.roleName;
  name->format.color = role.isVip() ? vipColor : white;
  name->shrink = true;
  card->child<TextField>("levelTf")->text = "LV" + std::to_string(role.roleLevel);
  card->child<Container>("sprVip")->child<TextField>("vipLevelTf")->text = "VIP " + std::to_string(role.vipLevel);
  PhotoUtil::SetCoachBodyImage(role.headImg, card->child<Image>("playerPhoto"));
  auto title = manager_->child<Container>("titleSpr");
  // The card is filled at each opening, and without this a new title would lie on top of the last
  // one.
  title->removeAll(true);
  PhotoUtil::getRoleTitleSpr(TitleInfoCache::getTitleNameById(role.titleXmlId),
                             TitleInfoCache::getTitleQualityById(role.titleXmlId), {}, *title);
}

void RoleInfoView::showExperience() {
  const RoleVO& role = *Quick::roleVO();
  auto own = LevelInfoXml::getCfgByLevel(role.roleLevel), next = LevelInfoXml::getCfgByLevel(role.roleLevel + 1);
  // This is the limit that CoachPoints::add checks. Without an entry for the level it is 0, and
  // add then refuses every point.
  points_.most = own ? own->max : 0;
  int start = own ? own->exp : 0, end = next ? next->exp : 0;
  Quick::logs("当前经验" + number::toText(role.creditPoint) + " - 当前级需要的经验" + std::to_string(start) +
              " - 下一级需要的经验" + std::to_string(end));
  double share = Quick::getLevelRatio(role.creditPoint, start, end);
  manager_->child<Container>("avatarSpr")->child<ProgressBar>("bar")->value = share;

  auto progress = manager_->child<Container>("sprProgressBar");
  progress->child<TextField>("levelTf")->text = "LV" + std::to_string(role.roleLevel) + ":";
  auto bar = progress->child<Container>("bar0");
  bar->child<Node>("curLevel_1")->setWidth(bar->width() * share);
  // With 150 points, a level that starts at 100 and a next one at 300, the text is "50/200".
  // Without an entry for the next level, a fixed text takes the place of the numbers.
  bar->child<TextField>("valuetf")->text =
      next ? std::to_string(number::wrapToInt(role.creditPoint) - start) + "/" + std::to_string(end - start) : "已满级";
}

void RoleInfoView::showNation() {
  const RoleVO& role = *Quick::roleVO();
  Quick::showNation(role.warTeamId, *nation_->child<Container>("teamDetail"), *mediator()->layoutPack());
}

void RoleInfoView::showPoints(const MainCoachVO& coach) {
  points_.show(coach, false);
  updateTeamStrength();
}

void RoleInfoView::countPoints(const MainCoachVO& coach) {
  points_.show(coach, true);
  updateTeamStrength();
}

void RoleInfoView::updateTeamStrength() {
  auto strength = manager_->child<TextField>("fightStrengthTf");
  Quick::tfNumberValueTween(*strength, 0, the<Lineup>().getFightStrength());
  // Each update puts the burst off, so that several in quick succession end in a single one, 400
  // ms after the last.
  timers().cancel(burst_);
  // The page is checked when the time is up, as he may have turned to the nation in the meantime.
  burst_ = timers().after(burstDelay, scope(), [this, strength] {
    if (manager_->visible) Quick::playBurst(*strength);
  });
}
