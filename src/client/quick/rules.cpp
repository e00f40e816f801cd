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
  view.ui()->visible = false;
  panel->child<Button>("closeBtn")->on(Event::triggered, panel->scope(), [&view, &panel = *panel](Event&) {
    view.ui()->visible = true;
    panel.dispose();
  });
}
