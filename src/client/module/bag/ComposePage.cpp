/*
 * Lets the manager choose how many of an item to put in, and shows what comes out, at what chance
 * and for how many diamonds. show() finds the rule of the chosen cell, showCount() follows the
 * stepper, and compose() sends the request. Nearly everything hangs on `rule_`: while it is set,
 * `cell` and `item` are set too.
 */
#include "module/bag/ComposePage.h"

#include "layout/Triggered.h"
#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "module/bag/BagProxy.h"
#include "quick/ItemCell.h"
#include "quick/icons.h"
#include "quick/prompts.h"

ComposePage::ComposePage(BaseMediator& mediator, const Ref<Container>& page)
    : BagPage(mediator, page),
      count_(*body->child<Button>("compoundRemoveBtn"), *body->child<Button>("compoundAddBtn"),
             [this] { showCount(); }) {
  // The box is a plain node and needs this to report taps. The tick and the text are untouchable,
  // so they don't take them.
  Triggered::on(*body->child<Node>("gougoubg"));
  for (const char* name : {"gougou", "useDiamondTf"}) body->child<Node>(name)->touchable = false;
  for (const char* name : {"nameTf1", "nameTf2"}) body->child<TextField>(name)->shrink = true;
  body->child<TextField>("compoundNumTf")->fitOneLine();
}

// Only whole applications count: 7 put in at 3 each make 2. The divisor is at least 1, so a rule
// with number 0 can't divide by zero.
int ComposePage::times() const { return rule_ ? count_.value() / std::max(1, rule_->number) : 0; }

void ComposePage::show() {
  rule_ = cell ? ItemInfoCache::getCompositionInfoByItemId(item->id) : nullptr;
  auto target = rule_ ? ItemInfoCache::getItemVOById(rule_->targetItemID) : nullptr;
  // A rule whose product is unknown is treated as no rule, which leaves the page empty.
  if (!target) rule_ = nullptr;
  body->child<Node>("emptyTipTf")->visible = !rule_;
  for (const char* name : {"arrow", "gougoubg", "iconBox1", "iconBox2"}) body->child<Node>(name)->visible = bool(rule_);
  body->child<TextField>("nameTf1")->text = rule_ ? item->name : "";
  body->child<TextField>("nameTf2")->text = rule_ ? target->name : "";
  body->child<TextField>("compoundConditionTf")->text =
      rule_ ? std::to_string(rule_->number) + "/" + std::to_string(rule_->targetNumber) : "";
  int owned = rule_ ? the<Bag>().count(item->id) : 0;
  // Starts with what one application needs; the second value is how many the bag has.
  count_.set(rule_ ? rule_->number : 0, owned);
  showCount();
  if (rule_) {
    Quick::replaceIcon(*body->child<Container>("iconBox1"), item->id);
    Quick::showItem(*body->child<Container>("iconBox2"), target->id, std::to_string(rule_->targetNumber));
  }
}

void ComposePage::showCount() {
  std::string count = std::to_string(count_.value());
  body->child<TextField>("compoundNumTf")->text = count;
  body->child<Container>("iconBox1")->child<TextField>("numTf")->text = count;
  int made = rule_ ? rule_->targetNumber * times() : 0;
  body->child<Container>("iconBox2")->child<TextField>("numTf")->text = std::to_string(made);
  // The price is per piece made, and at least one piece is priced. If 3 make 2 at 5 diamonds each,
  // 7 put in make 4 for 20 diamonds; 2 put in make none, and 5 is shown.
  int diamonds = rule_ ? rule_->diamondsNumber * std::max(1, made) : 0;
  body->child<TextField>("useDiamondTf")->text = rule_ ? "消耗" + std::to_string(diamonds) + "钻石，成功率100%" : "";
  showChance();
}

void ComposePage::showChance() {
  // The tick is kept when another cell is chosen; only a tap on the box changes it.
  body->child<Node>("gougou")->visible = certain_;
  int percent = certain_ ? 100 : rule_ ? rule_->probability : 0;
  body->child<TextField>("successRateTf")->text = rule_ ? "成功率" + std::to_string(percent) + "%" : "";
}

void ComposePage::onTriggered(const std::string& button) {
  if (button == "gougoubg") {
    certain_ = !certain_;
    showChance();
  } else if (button == "maxCompBtn" && rule_) {
    int owned = the<Bag>().count(item->id);
    // All that is owned goes in, even if it doesn't divide evenly: 8 at 3 each still make 2
    // applications.
    count_.set(owned, owned);
    showCount();
  } else if (button == "compoundBtn") {
    compose();
  }
}

void ComposePage::compose() {
  // Without a rule times() is 0, so this return also keeps the next line from reading a null rule
  // or cell.
  if (times() < 1) return Quick::openPrompt("不足以合成一个");
  proxy().compositionWare(cell->id, rule_->id, certain_, times());
}
