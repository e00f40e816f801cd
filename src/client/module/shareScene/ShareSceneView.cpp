/*
 * Draws the frame around the game's screens: the top bar, the menu, the shade and the town behind
 * them. Each opened module brings flags that say which parts are visible or touchable, and
 * `moduleOpened` applies them. The manager's figures are refreshed by notifications and whenever a
 * module shows his part of the bar. Taps on the bar and the menu meet in `onTriggered`, which
 * opens a screen or starts a purchase.
 */
#include "module/shareScene/ShareSceneView.h"

#include "model/Cmd.h"
#include "model/Lineup.h"
#include "model/Manager.h"
#include "model/TeamStatic.h"
#include "model/notifications.h"
#include "model/table/CityInfo.h"
#include "model/table/ItemVO.h"
#include "quick/Alert.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "quick/padlock.h"
#include "quick/place.h"
#include "quick/rewardTips.h"
#include "runtime/Module.h"
#include "utils/daily.h"
#include "utils/format.h"

namespace {
constexpr double slideSeconds = 0.5, countSeconds = 0.8;
constexpr int white = 0xF2F6FF, vipColor = 0xFFCC00;
}  // namespace

ShareSceneView::ShareSceneView(BaseMediator& mediator)
    : BaseView(&mediator, the<SharedPacks>().pack("ShareScene").createSprite("spr_ui")),
      top_(ui()->child<Container>("moduleTop")),
      role_(top_->child<Container>("roleInfoSpr")),
      back_(top_->child<Container>("moduleInfoSpr")),
      resources_(top_->child<Container>("resourceSpr")),
      notices_(top_->child<Container>("sprNotice")),
      topY_(top_->y - screen().fitOffsetY),
      map_(ui()->child<Container>("mainui")),
      menu_(ui()->child<Container>("menuSpr")),
      marquee_(notices_),
      shade_(Quick::fullScreenQuad(0.8)) {
  ui()->add(shade_, 1);
  shade_->place(-screen().fitOffsetX, -screen().fitOffsetY);
  shade_->visible = back_->visible = false;
  touchable = false;  // behind the login, until a screen of the game opens
  // `topY_` is the bar's resting place, from which both slides reckon.
  top_->y = topY_;
  // Moves the parts on the left and the resources on the right outwards by the same distance, to
  // the edges of a screen wider than the stage.
  for (const auto& part : {role_, back_, notices_}) part->x -= screen().fitOffsetX;
  resources_->x += screen().fitOffsetX;
  for (auto [item, label] : {std::pair{ItemVO::GOLD, "gold_label"},
                             {ItemVO::DIAMOND, "diamond_label"},
                             {ItemVO::BOUND_DIAMOND, "bandDiamond_label"}})
    amounts_.push_back({item, resources_->child<TextField>(label)});
  // Relies on the three entries made just above.
  for (const auto& text : {amounts_[0].label, amounts_[1].label, amounts_[2].label, role_->child<TextField>("nameTf"),
                           role_->child<TextField>("tfServer"), resources_->child<TextField>("blood_label")})
    text->fitOneLine();
  for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{top_, menu_.sprite()})
    part->on(Event::triggered, scope(), [this](Event& event) {
      auto button = std::dynamic_pointer_cast<Button>(event.target);
      // A button with a padlock does nothing here; targets that aren't buttons go on by name.
      if (!button || !Quick::hasPadlock(*button)) onTriggered(event.target->name);
    });
  hear(NativeEvent::UPDATE_MANAGER_BLOOD, &ShareSceneView::updateBlood);
  // 0 asks `updateZhanli` to count the strength itself; the notification below brings a value
  // along.
  hear(NativeEvent::LINEUP_READ, [this] { updateZhanli(0); });
  hear(NativeEvent::UPDATE_FIGHTVALUE, &ShareSceneView::updateZhanli);
  hear(NativeEvent::PLAYER_CHANGED, [this] {
    if (role_->visible) updateZhanli(0);  // elsewhere it is counted once, on the way back
  });
  hear(NativeEvent::UPDATE_MAINSTATE, &ShareSceneView::updateState);
  // The guide gets a target only while the main screen is visible, and null otherwise.
  guide("Guide1114", [this] {
    auto home = Module::GetView("MainScreenModule");
    return home && home->visible ? menu_.sprite()->findChild("btnMenu") : nullptr;
  });
  guide("Guide1115", [this] { return menu_.sprite()->findChild("achievementBtn"); });
}

void ShareSceneView::ResourceEnabled(bool enabled) {
  for (const char* name : {"buyGoldBtn", "buyDiamondBtn", "buyBandDiamondBtn", "buyBloodBtn"})
    resources_->child<Node>(name)->touchable = enabled;
}

void ShareSceneView::moduleOpened(const BaseMediator& module) {
  Quick::nextTipPop();
  // Dialogs and modules titled "normal" leave the frame as the screen below them set it.
  if (module.kind == BaseMediator::dialog || module.title == "normal") return;
  using Frame = Declaration::Frame;
  auto show = [](const Ref<Node>& part) {
    return [part](bool on) {
      // The chat may not be open, and then its view is null.
      if (part) part->visible = on;
    };
  };
  const std::pair<bool Frame::*, std::function<void(bool)>> effects[] = {
      {&Frame::isShowScene, [this](bool on) { setShown(on); }},
      {&Frame::isTouched, [this](bool on) { touchable = on; }},
      {&Frame::isPlayScene, [this](bool on) { on ? play() : stop(); }},
      {&Frame::isTopShow, show(top_)},
      {&Frame::isTopRoleInfoShow, show(role_)},
      {&Frame::isTopBackBtnShow, show(back_)},
      {&Frame::isTopResourceShow, show(resources_)},
      {&Frame::isTopNoticeShow, show(notices_)},
      {&Frame::isMenuSprShow, show(menu_.sprite())},
      {&Frame::isMainUIShow, show(map_.place())},
      {&Frame::isMainUITouched, [this](bool on) { map_.place()->touchable = on; }},
      {&Frame::isMaskShow, show(shade_)},
      {&Frame::isChatShow, show(Module::GetView("ChatModule"))},
  };
  // Every flag is applied, whether on or off, so the result doesn't depend on the screen before.
  for (const auto& [flag, apply] : effects) apply(module.frame.*flag);
  // Figures nobody sees aren't refreshed; this is also where changes of players made on other
  // screens are finally counted.
  if (!module.frame.isTopRoleInfoShow) return;
  updateRoleInfo();
  updateZhanli(0);
}

// The background layer goes with the view, or it would stay behind alone.
void ShareSceneView::setShown(bool shown) { visible = layers().layerBG->visible = shown; }

void ShareSceneView::updateRoleInfo() {
  if (!Quick::roleVO()) return;
  const RoleVO& role = *Quick::roleVO();
  role_->child<TextField>("tfServer")->text = CityInfoStatic::getServerCityName(role.thisServer);
  auto name = role_->child<TextField>("nameTf");
  name->text = role.roleName;
  name->format.color = role.isVip() ? vipColor : white;
  role_->child<TextField>("lvTf")->text = std::to_string(role.roleLevel);
  auto vip = role_->child<Container>("sprVip");
  vip->child<TextField>("vipLevelTf")->text = std::to_string(role.vipLevel);
  vip->filter = role.isVip() ? nullptr : Filter::gray();
  auto head = role_->child<Button>("btnHead")->skinSprite()->child<Container>("playerHead");
  PhotoUtil::SetCoachHeadImage(role.headImg, head->child<Image>("head"));
  for (Amount& amount : amounts_) update(amount);

  auto team = TeamStatic::getTeamById(role.warTeamId);
  // The picture is set only when the emblem differs from the last one.
  if (std::exchange(emblem_, team->emblem) != team->emblem) PhotoUtil::setEmblem(*role_, team->emblem);
  // Team 0 shows no flag.
  role_->child<Image>("flagImg")->visible = team->id != 0;
}

// What has been gained is told, and counted up before the user's eyes.
void ShareSceneView::update(Amount& amount) {
  double now = Quick::roleVO()->get("item" + std::to_string(amount.item)).toDouble();
  // Rounded down, because the tween passes through fractions.
  auto show = [&label = *amount.label](double value) { label.text = StringUtil::billionText(std::floor(value)); };
  // The first value is only shown, as there is nothing to compare it with. After that, 100 to 150
  // brings a tip of 50 and counts up, while 150 to 120 counts down without a tip.
  auto before = std::exchange(amount.shown, now);
  if (!before) return show(now);
  if (*before == now) return;
  // Capped so that a huge gain still fits an `int`.
  if (now > *before) Quick::AddRewardTip(amount.item, static_cast<int>(std::min(now - *before, 2e9)));
  // Replacing the scope ends a count still under way, so two tweens never write to one label. The
  // new count starts from the old one's target, not from the number on display.
  amount.counting = std::make_unique<Scope>();
  tween(*amount.counting, *amount.label, countSeconds).value(*before, now, show);
}

void ShareSceneView::updateBlood() {
  if (const auto& blood = the<Manager>().blood)
    resources_->child<TextField>("blood_label")->text =
        std::to_string(blood->value) + "/" + std::to_string(blood->maxValue);
}

void ShareSceneView::updateZhanli(int value) {
  if (!Quick::roleVO()) return;
  // A reference into the manager's record, so the assignment below changes the record itself.
  int& known = Quick::roleVO()->totalForce;
  if (value == 0) value = the<Lineup>().getFightStrength();
  // Sent to the server only when it is positive and new: from 500 to 520 once, and not again while
  // it stays at 520. A strength still unknown is shown as question marks.
  if (value > 0 && value != known) {
    known = value;
    mediator()->sendData(Cmd::UPDATE_TEAM_TOTALFORCE, value);
  }
  role_->child<Container>("fightValueSpr")->child<TextField>("tfValue")->text = known ? std::to_string(known) : "???";
}

void ShareSceneView::updateState() {
  map_.updateState();
  menu_.updateDots();
  // Locked while he is a guest on another server, and unlocked by the same call once he isn't.
  menu_.lock(Quick::roleVO() && Quick::roleVO()->isLookAround());
}

void ShareSceneView::onTriggered(const std::string& name) {
  auto open = [](ModuleName module, OpenBody body = {}) {
    // A second tap while the module is open doesn't open it again.
    if (!Module::IsOpenModule(module)) Module::OpenModule(module, std::move(body));
  };
  if (name == "closeBtn")
    Module::BackTopModule();
  else if (name == "btnMenu")
    menu_.toggle();
  else if (name == "system_settingBtn")
    open("SystemOptionModule");
  else if (name == "activityBtn")
    open("ActivityTempletModule");
  else if (name == "achievementBtn")
    open("AchievementModule", {{"tab", 1}});
  else if (name == "btnHead")
    open("RoleInfoModule");
  else if (name == "buyGoldBtn")
    buy(ItemVO::GOLD, Cmd::DIAMOND_BUY_GOLD);
  else if (name == "buyBloodBtn")
    buy(ItemVO::STAMINA, Cmd::DIAMOND_BUY_BLOOD);
  else if (name == "buyJiFenBtn")
    Alert::buyCurrency(ItemVO::POINTS);
  else if (name == "buyDiamondBtn")
    open("VipDetailModule");
  else if (name == "buyBandDiamondBtn")
    Quick::ShowAlertTip("spr_bangzuan_tishi");
}

// Who has silenced the question for today buys at once.
void ShareSceneView::buy(int item, int command) {
  if (!Quick::isRecordDate(std::to_string(item))) return Alert::buyCurrency(item);
  mediator()->request(command);
}

void ShareSceneView::slideIn() {
  // Undoes what `slideOut` did to the whole view; the bar alone stays deaf to touches until it has
  // arrived.
  touchable = true;
  top_->y = topY_ - top_->height();
  top_->touchable = false;
  tween(scope(), *top_, slideSeconds).to(&Node::y, topY_).onEnd([this] { top_->touchable = true; });
  menu_.slideIn();
}

void ShareSceneView::slideOut() {
  // Switched off at once, so nothing can be tapped on the way out. It stays off until `slideIn` or
  // the flags of an opened module turn it on.
  touchable = false;
  tween(scope(), *top_, slideSeconds).to(&Node::y, topY_ - top_->height());
  menu_.slideOut();
}
