/*
 * Shows dialogs in two ways. popUp() builds one from a layout on the tip layer, over a mask, and
 * leads a tapped button's name to its callback; AlertUI() and ShowAlertTip() choose the mask's
 * layer, and the shortage dialogs build on the latter. AlertNative() uses the launcher's single
 * alert, or ShowAlertMessage where there is none. Once DiamondDialogs is confirmed, AlertUI() and
 * the launcher's path skip a dialog that costs diamonds and run its consent at once.
 */
#include "quick/Alert.h"

#include "display/Engine.h"
#include "layout/SliderBlock.h"
#include "model/CurrentMatch.h"
#include "model/Manager.h"
#include "model/table/ItemVO.h"
#include "quick/DiamondDialogs.h"
#include "quick/LauncherParts.h"
#include "quick/SharedPacks.h"
#include "quick/ShowAlertMessage.h"
#include "quick/place.h"
#include "runtime/Module.h"
#include "runtime/ModuleManager.h"
#include "utils/daily.h"

namespace {
// Layouts name their buttons in two ways, and both lead to the same callbacks. Null means that the
// tap hit something else and the dialog stays; a known button closes it even if its callback is
// empty.
const Callback<>* choice(const DialogButtons& buttons, std::string_view name) {
  if (name == "closeBtn") return &buttons.closeBtn;
  if (name == "btn1" || name == "btnCancel") return &buttons.btn1;
  if (name == "btn2" || name == "btnOk") return &buttons.btn2;
  return nullptr;
}

// The pop-ups of a layer share a mask: several don't make the screen darker, and the first that closes takes it along.
const char* const maskName = "popUpMask";

void removeMask(const Container& layer) {
  if (auto mask = layer.findChild(maskName)) mask->dispose();
}

Ref<Container> popUp(const std::string& uiName, const DialogButtons& buttons, const LayoutPack* pack,
                     Container& maskLayer) {
  bool asks = buttons.btn1 || buttons.btn2;
  // The second tap of a double tap that opened the dialog could otherwise answer it unread.
  if (asks) Engine::current().stage->ignoreSecondTap();
  removeMask(maskLayer);
  auto mask = maskLayer.add(Quick::fullScreenQuad(0.8));
  mask->name = maskName;
  auto sprite = layers().layerTip->add((pack ? *pack : Quick::domainPack()).createSprite(uiName));
  // The layer is held by reference, so it must outlive the dialog.
  sprite->onDispose = [&maskLayer] { removeMask(maskLayer); };
  Quick::updateStageSizeHalf(*sprite);
  auto track = sprite->findChild<Container>("sprSlider");
  // The slider is optional in a layout. It starts from what is recorded under the dialog's name,
  // and any answer writes its state back.
  auto silenced = track ? make<SliderBlock>(*track, Quick::isRecordDate(uiName)) : nullptr;
  // The callback comes by value and runs last: dispose() may destroy the listener that owns the
  // buttons, and the callback may open the next dialog. The sprite is captured as a raw pointer so
  // that its own listener doesn't keep it alive.
  auto answer = [=, sprite = sprite.get()](Callback<> chosen) {
    if (silenced) Quick::recordDate(uiName, silenced->state());
    sprite->dispose();
    chosen();
  };
  sprite->on(Event::triggered, sprite->scope(), [=](Event& event) {
    auto chosen = choice(buttons, event.target->name);
    if (!chosen) return;
    Engine::current().stage->ignoreSecondTap();  // it isn't meant for what lay below, either
    answer(*chosen);
  });
  if (!buttons.closeBeside) return sprite;
  Triggered::on(*mask);
  // Bound to the dialog's scope, so the mask stops answering once the dialog has gone.
  mask->on(Event::triggered, sprite->scope(), [=](Event&) {
    if (asks) Engine::current().stage->ignoreSecondTap();  // who closes a menu goes on at once
    answer(buttons.closeBtn);
  });
  return sprite;
}

// The launcher's alert. It lies on a stage of its own, which takes touches while that of the game doesn't.
class LauncherAlert {
 public:
  void show(const std::string& msg, Dialog dialog);
  void close();

 private:
  std::unique_ptr<Scope> open_;
  Callback<> notice_;  // what it leads to
};

void LauncherAlert::close() {
  if (!open_) return;
  // Dropping the scope ends the alert's touch listener; the test above makes a second close() do
  // nothing.
  open_ = nullptr;
  the<LauncherParts>().alertUI->visible = false;
  Module::EnabledStage();
  // notice_ is emptied before it is called, since the callback may show another alert, whose
  // close() would run it again.
  std::exchange(notice_, {})();
}

void LauncherAlert::show(const std::string& msg, Dialog dialog) {
  // Replacing an open alert runs its notice first. This must come before notice_ is set below, or
  // close() would run the new one at once.
  close();
  // With alwaysOk the callback runs at whatever closes the alert: a button, or the next alert.
  // Moving it out leaves dialog.ok empty, so the OK button doesn't run it twice.
  if (dialog.alwaysOk) notice_ = std::exchange(dialog.ok, {});
  open_ = std::make_unique<Scope>();
  auto& alert = the<LauncherParts>().alertUI;
  Engine::current().overlay->add(alert);
  alert->visible = true;
  alert->child<TextField>("tfTitle")->text = dialog.title;
  auto text = alert->child<TextField>("alert_msg");
  text->text = msg;
  text->shrink = true;
  text->touchable = false;
  auto ok = alert->child<Button>("btnOk"), cancel = alert->child<Button>("btnCancel");
  ok->setText(dialog.btnOk);
  cancel->setText(dialog.btnCancel);
  cancel->visible = dialog.style == Dialog::YES_NO;
  // The OK button has another place when it stands alone.
  ok->x = cancel->visible ? 24.3 : -74;
  cancel->x = -178.6;
  if (dialog.costsDiamonds) the<DiamondDialogs>().watch(*ok, *open_, DiamondDialogs::firstPress);
  Module::EnabledStage(false, *open_);
  alert->on(Event::touch, *open_, [this, &alert = *alert, dialog](Event& event) {
    const Touch* touch = event.touchOn(alert);
    if (!touch || touch->phase != TouchPhase::ended || touch->cancelled) return;
    for (const char* name : {"btnOk", "btnCancel", "closeBtn"}) {
      auto button = alert.findChild(name);
      // The touch must both belong to the button and end within it, so a finger that slid off
      // gives no answer.
      if (!button || !touch->target->inside(*button) || !button->boundsOnStage().contains(touch->stage)) continue;
      // Copied out first, because close() destroys this listener together with the dialog it
      // holds. The close button counts as cancel.
      auto answer = name == std::string_view("btnOk") ? dialog.ok : dialog.cancel;
      close();
      return answer();
    }
  });
}

// What a shortage dialog's button opens.
Callback<> opens(ModuleName moduleName) {
  // Bound to the module manager's scope and not to a screen's, so it doesn't hang on the screen
  // that ran short.
  return {the<ModuleManager>().scope, [=] { Module::OpenModule(moduleName); }};
}
Callback<> goesToMatch() { return {the<ModuleManager>().scope, Alert::GoToMatch}; }
}  // namespace

void Alert::AlertNative(const std::string& msg, const Dialog& dialog) {
  if (!the<LauncherParts>().alertUI) return ShowAlertMessage::onShow(msg, dialog);
  auto& alert = the<LauncherAlert>();
  if (!dialog.costsDiamonds || !the<DiamondDialogs>().confirmed) return alert.show(msg, dialog);
  // No new alert appears here, but one still open is closed, and its notice runs before ok.
  alert.close();
  dialog.ok();
}

Ref<Container> Alert::AlertUI(const std::string& uiName, const DialogButtons& buttons, const LayoutPack* pack) {
  auto& maskLayer = *layers().layerUIOver;
  // On this path nothing is built and null is returned, so a caller that fills in texts has to
  // check the result.
  if (buttons.costsDiamonds && the<DiamondDialogs>().confirmed) {
    removeMask(maskLayer);
    buttons.btn2();
    return nullptr;
  }
  auto sprite = popUp(uiName, buttons, pack, maskLayer);
  sprite->data = "Alert";  // the tutorial goes on behind a dialog of this kind
  if (buttons.costsDiamonds) {
    // The button that spends is btnOk in some layouts and btn2 in others; one of them has to
    // exist.
    auto ok = sprite->findChild("btnOk");
    the<DiamondDialogs>().watch(ok ? *ok : *sprite->child<Node>("btn2"), sprite->scope());
  }
  return sprite;
}

Ref<Container> Quick::ShowAlertTip(const std::string& uiName, const DialogButtons& buttons, const LayoutPack* pack) {
  // Mask and dialog share the tip layer here, so the mask also covers the tips opened earlier.
  return popUp(uiName, buttons, pack, *layers().layerTip);
}

void Alert::buyCurrency(int item) {
  Module::OpenModule("BuyEconomyModule", {{"type", item}, {"hideAnimation", false}});
}

void Alert::lackOfGold() {
  Callback<> buysGold(the<ModuleManager>().scope, [] { buyCurrency(ItemVO::GOLD); });
  Quick::ShowAlertTip("spr_jinbi_buzu", {.btn1 = buysGold, .btn2 = goesToMatch()});
}

void Alert::lackOfUpgradeStarCard(const std::string& message) {
  auto dialog = Quick::ShowAlertTip("spr_shengxingka_buzu", {.btn1 = opens("TradeModule"), .btn2 = goesToMatch()});
  // Without a message the layout's own text stays.
  if (!message.empty()) dialog->child<TextField>("texMessage")->text = message;
}

void Alert::lackOfSkillUpgradeCard() {
  Quick::ShowAlertTip("spr_jinengka_buzu", {.btn1 = opens("TradeModule"), .btn2 = goesToMatch()});
}

void Alert::lackOfRecruitCard() {
  Quick::ShowAlertTip("spr_zhaomukai_buzu", {.btn1 = opens("TradeModule"), .btn2 = goesToMatch()});
}

void Alert::competeFailed() {
  Quick::ShowAlertTip("spr_bisai_shibai", {.btn1 = opens("PlayerUpgradeModule"), .btn2 = goesToMatch()});
}

void Alert::mainCoachUpgrade() {
  // Nothing is shown before the role is known, or from level 3 on.
  if (!Quick::roleVO() || Quick::roleVO()->roleLevel >= 3) return;
  Quick::ShowAlertTip("spr_zhujiaolian_shengji", {.btn1 = opens("RoleInfoModule")});
}

void Alert::GoToMatch() {
  if (!Quick::roleVO() || !Quick::roleVO()->isInBigServer()) return Module::OpenModule("CoachMatchModule");
  // The match type is stored in CurrentMatch as well as passed on, so both hold the same one.
  auto match = the<CurrentMatch>().matchType = MatchTypeStatic::getMatchType(MatchTypeVO::allStars);
  Module::OpenModule("CompeteJoinModule", {{"matchInfo", match}});
}
