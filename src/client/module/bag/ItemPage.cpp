/*
 * Describes the chosen item and lets the manager use or sell it. show() fills the page and enables
 * only the buttons that the item's table row permits. A use is confirmed first and then goes to
 * the server by stack, or opens another module; a sale goes through an AmountDialog and is sent by
 * item.
 */
#include "module/bag/ItemPage.h"

#include "model/Bag.h"
#include "module/bag/BagProxy.h"
#include "quick/ItemCell.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
constexpr int recruitOrder = 50150, goldenBall = 100000;  // items
constexpr int futureItem = 2001;                          // a type
constexpr int itemSale = 51097;                           // a text
}  // namespace

ItemPage::ItemPage(BaseMediator& mediator, const Ref<Container>& page)
    : BagPage(mediator, page),
      count_(*body->child<Button>("removeBtn"), *body->child<Button>("addBtn"), [this] { showCount(); }) {
  body->child<TextField>("description")->verticalAlign = Align::start;
  body->child<TextField>("nameTf")->shrink = true;
}

void ItemPage::show() {
  body->child<Node>("emptyTipTf")->visible = !cell;
  body->child<TextField>("nameTf")->text = cell ? item->name : "";
  body->child<TextField>("description")->text = cell ? item->description : "";
  body->child<TextField>("ownNum")->text = cell ? "持有量：" + std::to_string(cell->amount) : "";
  // `item` is read only where there is a cell, as it is null otherwise.
  body->child<Button>("sellBtn")->setEnabled(cell && item->sellCoin > 0);
  body->child<Button>("useBtn")->setEnabled(cell && item->directUseOrNot == 1);
  auto icon = body->child<Container>("iconBox");
  icon->visible = bool(cell);
  if (cell) Quick::showItem(*icon, item->id, std::to_string(cell->amount));
  // The count for a use starts at 1 and is bounded by this cell's amount, or 0 without one.
  count_.set(1, cell ? cell->amount : 0);
  showCount();
}

void ItemPage::showCount() { body->child<TextField>("useNumTf")->text = std::to_string(count_.value()); }

void ItemPage::onTriggered(const std::string& button) {
  // Without a cell there is no item either, and both actions read it.
  if (!cell) return;
  if (button == "useBtn")
    use();
  else if (button == "sellBtn")
    sell();
}

// Begins with all of the cell.
void ItemPage::sell() {
  // The limit is what the bag counts of the item, not this cell's amount: a cell of 30 in a bag of
  // 80 starts at 30 with 80 as the most.
  AmountDialog::Trade sale{.itemId = item->id,
                           .title = Quick::getLanguage(itemSale),
                           .first = cell->amount,
                           .most = the<Bag>().count(item->id),
                           .price = item->sellCoin,
                           .currency = "金币",
                           .owned = std::to_string(cell->amount)};
  sale_ = std::make_unique<AmountDialog>(*mediator.layoutPack(), sale,
                                         [this, id = item->id](int count) { proxy().sellWare(id, count); });
}

void ItemPage::use() {
  if (item->id == goldenBall || item->type == futureItem) return Quick::openPrompt("还在建设中");
  // The cell and count are those at the time of asking. A bag update may refill the page while the
  // question is open, and the answer must still mean what was confirmed.
  Quick::AlertYESNO("确定要使用吗？", {body->scope(), [this, used = cell, count = count_.value()] {
                                         // This item is not used up here; it leads to the
                                         // recruiting screen.
                                         if (used->itemXmlId == recruitOrder)
                                           Module::OpenModule("PlayerRecruitModule", {{"moduleName", "BagModule"}});
                                         else
                                           proxy().useWareInBag(used->id, count);
                                       }});
}
