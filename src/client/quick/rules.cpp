/*
 * The panel slides up and fades in over the view's layout, and closing plays the same tweens
 * backwards. Touch on the layout goes off before the first tween and comes back only when the
 * closing one has ended.
 */
#include "quick/rules.h"

#include "layout/LayoutPack.h"
#include "model/table/DescriptionInfo.h"
#include "runtime/BaseView.h"

void Quick::showRules(BaseView& view, const LayoutPack& pack, int descriptionId) {
  auto panel = view.add(pack.createSprite("spr_rule_ui"));
  auto label = panel->child<TextField>("label");
  label->text = DescriptionInfoCache::getDescriptionStringById(descriptionId);
  label->verticalAlign = Align::start;
  label->wrap = label->shrink = true;
  static constexpr double seconds = 0.5, drop = 100;
  panel->y = drop;
  panel->alpha = 0;
  view.ui()->touchable = false;
  tween(view.scope(), *panel, seconds).ease(ease::backOut).to(&Node::y, 0).to(&Node::alpha, 1);
  tween(view.scope(), *view.ui(), seconds).to(&Node::alpha, 0);
  panel->child<Button>("closeBtn")->on(Event::triggered, panel->scope(), [&view, &panel = *panel](Event&) {
    // The panel stays for another half second, and a second tap would start the closing again.
    panel.touchable = false;
    tween(view.scope(), *view.ui(), seconds).to(&Node::alpha, 1);
    tween(view.scope(), panel, seconds).to(&Node::y, drop).to(&Node::alpha, 0).onEnd([&view, &panel] {
      view.ui()->touchable = true;
      panel.dispose();
    });
  });
}
