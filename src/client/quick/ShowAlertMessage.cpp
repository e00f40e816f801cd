/*
 * Shows messages as panels stacked in one view, each panel made of a mask and a ui. onShow and
 * onShowDialogue go through open, which reuses the current view or makes one, adds a panel and
 * plays the opening. A tap leads to answer, which closes the whole view and then runs the chosen
 * callback, while withdraw takes away one panel and closes the view if it was the last.
 * CurrentDialog holds the view weakly; close clears it at once, so a message that comes during the
 * closing animation gets a new view.
 */
#include "quick/ShowAlertMessage.h"

#include "display/Engine.h"
#include "load/SoundUtil.h"
#include "quick/DiamondDialogs.h"
#include "quick/SharedPacks.h"
#include "quick/place.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
constexpr double animationSeconds = 0.3, openScale = 0.9;
constexpr int secondsText = 3001;

struct CurrentDialog {
  std::weak_ptr<ShowAlertMessage> view;
};

// Something must be said when the shared layouts can't be loaded, too.
Ref<Container> plainPanel() {
  constexpr int panelColor = 0x14284A, textColor = 0xF2F6FF;
  auto panel = make<Container>();
  panel->add(make<Quad>(560, 300, panelColor))->place(-280, -150);
  auto text = panel->add(make<TextField>(500, 160, "", TextFormat{.size = 24, .color = textColor}));
  text->name = "alert_msg";
  text->place(-250, -130);
  auto addButton = [&](const char* name, double x, int color) {
    auto button = panel->add(make<Button>(make<Quad>(190, 60, color)));
    button->name = name;
    button->textSize = 24;
    button->textColor = textColor;
    button->place(x, 65);
  };
  addButton("btnCancel", -210, 0x2B4A7A);
  addButton("btnOk", 20, 0x1E9E5A);
  return panel;
}

Ref<Container> makePanel() {
  auto pack = the<SharedPacks>().find("domainLib");
  return pack && pack->hasSprite("spr_alert_ui") ? pack->createSprite("spr_alert_ui") : plainPanel();
}
}  // namespace

Ref<ShowAlertMessage> ShowAlertMessage::current() { return the<CurrentDialog>().view.lock(); }

void ShowAlertMessage::onShow(const std::string& msg, Dialog dialog) {
  // Once confirmed is set, ok runs right away and no dialog opens.
  if (dialog.costsDiamonds && the<DiamondDialogs>().confirmed) return dialog.ok();
  // ok is moved out of the dialog, so a button finds it empty and close runs it from notices_,
  // once, whichever button was tapped.
  Callback<> next = dialog.alwaysOk ? std::exchange(dialog.ok, {}) : Callback<>();
  ShowAlertMessage& view = open(msg, dialog);
  view.notices_.push_back(next);
  // This closes the whole view, with any panels that were added since.
  if (dialog.style == Dialog::NONE) timers().after(3000, view.scope(), [&view] { view.close(); });
}

void ShowAlertMessage::onShowDialogue(const std::string& msg, int seconds, const Dialog& dialog) {
  auto textOf = [msg](int left) { return msg + "\n" + std::to_string(left) + Quick::getLanguage(secondsText); };
  ShowAlertMessage& view = open(textOf(seconds), dialog);
  auto panel = std::static_pointer_cast<Container>(view.at(view.count() - 1));
  view.countdown_ = panel;
  // With 3 seconds the text reads 3, 2, 1, and the third tick withdraws the panel instead of
  // showing 0. The timer is bound to the panel and ends with it.
  timers().every(1000, panel->scope(),
                 [&view, &own = *panel, textOf, text = view.ui_->child<TextField>("alert_msg"), seconds]() mutable {
                   if (--seconds <= 0) return view.withdraw(own);
                   text->text = textOf(seconds);
                 });
}

void ShowAlertMessage::hideDialogue() {
  auto view = current();
  // A panel that somebody still holds can outlive its removal, so it must have a parent, too.
  if (auto panel = view ? view->countdown_.lock() : nullptr; panel && panel->parent()) view->withdraw(*panel);
}

void ShowAlertMessage::hide(const Ref<Container>& ui) {
  // addPanel puts the ui directly into its panel, so the parent is what has to go.
  if (auto view = current(); view && ui && ui->inside(*view)) view->withdraw(*ui->parent());
}

void ShowAlertMessage::withdraw(Container& panel) {
  if (closing_ || count() == 1) return close();
  // Stopping the tween means that its onEnd won't run, so the stage is unlocked here instead.
  if (ui_->inside(panel) && std::exchange(animation, false)) {
    Engine::current().tweens.stop(*ui_);
    Module::EnabledStage();
  }
  panel.dispose();
  // The panel now on top becomes the current one; its child 0 is the mask, child 1 the ui.
  ui_ = std::static_pointer_cast<Container>(std::static_pointer_cast<Container>(at(count() - 1))->at(1));
}

ShowAlertMessage& ShowAlertMessage::open(const std::string& msg, const Dialog& dialog) {
  auto view = current();
  if (!view) the<CurrentDialog>().view = view = make<ShowAlertMessage>();

  // The tutorial explains its steps in dialogs that a tap closes; those must lie above its own mask.
  Layers& all = layers();
  bool ofTutorial = dialog.style == Dialog::YES && all.layerSystem->findChild("mBottom");
  auto& layer = dialog.outside ? all.layerOutSideTip : ofTutorial ? all.layerSystem : all.layerTip;
  layer->touchable = all.layerSystem->touchable = true;
  // A view that is already open is added again, so layer, scale and place follow the newest
  // message for all its panels.
  layer->add(view);
  double unit = dialog.outside ? screen().minScale : 1;  // that layer is in pixels
  view->scale(unit);
  view->place(screen().mCurrentWidth / 2 * unit, screen().mCurrentHeight / 2 * unit);

  view->addPanel(msg, dialog);
  view->showAnimationScale();
  return *view;
}

void ShowAlertMessage::addPanel(const std::string& msg, const Dialog& dialog) {
  auto mask = Quick::fullScreenQuad(0.8);
  mask->name = "maskbg";
  // The view's origin is the middle of the screen, hence the shift by half the mask's size.
  mask->place(-mask->width() / 2, -mask->height() / 2);
  auto panel = add(make<Container>());
  panel->add(mask);
  ui_ = panel->add(makePanel());

  auto text = ui_->child<TextField>("alert_msg");
  text->markup = text->shrink = true;
  text->text = msg;
  auto ok = ui_->child<Button>("btnOk"), cancel = ui_->child<Button>("btnCancel");
  ok->setText(dialog.btnOk);
  cancel->setText(dialog.btnCancel);
  ok->visible = dialog.style == Dialog::YES_NO;
  cancel->visible = ok->visible || dialog.style == Dialog::NO;
  // A single button goes midway between the two places: in the plain panel (-210 + 20) / 2 = -95,
  // so its width of 190 spans -95 to 95.
  if (!ok->visible) cancel->x = (cancel->x + ok->x) / 2;
  // The text takes the room of the hidden buttons: in the plain panel 65 + 60 + 130 = 255 high
  // instead of 160.
  if (!cancel->visible) text->setHeight(cancel->y + cancel->height() - text->y);
  if (auto close = ui_->findChild("closeBtn")) close->visible = dialog.style != Dialog::NONE;
  if (auto hint = ui_->findChild("tapTf")) {
    hint->visible = dialog.style == Dialog::YES;
    if (hint->visible) text->setHeight(hint->y - text->y);
  }
  if (dialog.costsDiamonds) the<DiamondDialogs>().watch(*ok, scope());
  listen(*panel, dialog);
}

void ShowAlertMessage::listen(Container& panel, const Dialog& dialog) {
  if (dialog.style == Dialog::NONE) return;
  if (dialog.style == Dialog::YES)
    return panel.on(Event::touch, scope(), [this, &panel, ok = dialog.ok](Event& event) {
      // The mask belongs to the panel, so a tap beside the text counts as well.
      const Touch* touch = event.touchOn(panel);
      if (touch && touch->phase == TouchPhase::ended && !touch->cancelled) answer(ok);
    });
  Engine::current().stage->ignoreSecondTap();  // it asks something
  ui_->on(Event::triggered, scope(), [this, dialog](Event& event) {
    Engine::current().stage->ignoreSecondTap();  // it isn't meant for what lay below, either
    const std::string& name = event.target->name;
    if (name == "btnOk") answer(dialog.ok);
    if (name == "btnCancel" || name == "closeBtn") answer(dialog.cancel);
  });
}

void ShowAlertMessage::showAnimationScale() {
  animation = true;
  Module::EnabledStage(false, scope());
  ui_->scale(0);
  ui_->alpha = 0;
  tween(scope(), *ui_, animationSeconds).scale(openScale).to(&Node::alpha, 1).ease(ease::backOut).onEnd([this] {
    animation = false;
    the<SoundUtil>().playEffect(SoundType::SOUND_TIP);
    Module::EnabledStage();
  });
}

// It is closed first, so that a dialog which the answer opens is a new one.
void ShowAlertMessage::answer(const Callback<>& call) {
  if (closing_) return;
  // `call` refers to what the listener has captured, so a copy is kept in case closing takes that
  // listener away.
  auto answered = call;
  close();
  answered();
}

void ShowAlertMessage::close() {
  if (closing_) return;
  closing_ = true;
  the<CurrentDialog>().view.reset();
  Engine::current().tweens.stop(*ui_);
  tween(scope(), *ui_, animationSeconds).scale(0).to(&Node::alpha, 0).onEnd([this] { dispose(); });
  // The current view is reset by now, so a dialog that one of these opens is a new one. The
  // exchange keeps the list from being run twice.
  for (const Callback<>& next : std::exchange(notices_, {})) next();
}
