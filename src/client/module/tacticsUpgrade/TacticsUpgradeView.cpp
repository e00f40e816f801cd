/*
 * Shows the book the proxy holds, with its level, what the next level adds to each attribute and
 * the slots of books to be used up. Proxy events drive the redraws: updateDatas rewrites
 * everything, renderBtnJia the slots alone. Taps go the other way, through onTriggered to the
 * proxy's requests. An upgrade leaves the level it started from in oldLevel_, which the next
 * updateDatas with a book uses up to run the bar from there.
 */
#include "module/tacticsUpgrade/TacticsUpgradeView.h"

#include "display/Engine.h"
#include "model/table/DescriptionInfo.h"
#include "module/tacticsUpgrade/BookChoice.h"
#include "quick/ShowAlertMessage.h"
#include "quick/icons.h"
#include "runtime/BaseMediator.h"

TacticsUpgradeView::TacticsUpgradeView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      proxy_(mediator.proxy<TacticsUpgradeProxy>()) {
  // A book's record has neither experience nor a price, so there is no preview of what the chosen books bring.
  for (const char* preview : {"imgUp", "tfNewLevel", "imgBarNew"}) ui()->child<Node>(preview)->visible = false;
  ui()->child<TextField>("tfGold")->text = "0";
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  hear(TacticsUpgradeProxy::UPDATE, &TacticsUpgradeView::updateDatas);
  hear(TacticsUpgradeProxy::UPGRADE, &TacticsUpgradeView::updateDatas);
  hear(TacticsUpgradeProxy::CHOOSE, &TacticsUpgradeView::showChooseUI);
  hear(TacticsUpgradeProxy::AUTOADD, &TacticsUpgradeView::renderBtnJia);
  updateDatas();
}

void TacticsUpgradeView::updateDatas() {
  // The book is the table's record and the item carries the level. Without a book the level counts
  // as 0, the texts are emptied and the rows are hidden.
  auto book = proxy_.book();
  int level = book ? proxy_.item->bookLevel : 0;
  for (const char* field : {"tfLevel", "tfNowLevel"})
    ui()->child<TextField>(field)->text = book ? std::to_string(level) + "级" : "";
  ui()->child<TextField>("tfName")->text = book ? book->name : "";
  auto icon = ui()->child<Container>("sprIcon");
  icon->visible = book != nullptr;
  if (book) Quick::replaceIcon(*icon, book->itemId);
  for (size_t i = 0; i < 4; i++) {
    auto row = ui()->child<Container>("sprAttribute" + std::to_string(i + 1));
    // The book must be tested first, since isTop dereferences it. At the top level the rows go
    // too, as there is no next level to compare with.
    row->visible = book && !isTop(level) && i < book->addition.items.size();
    if (!row->visible) continue;
    const auto& addition = book->addition.items[i];
    row->child<TextField>("tfName")->text = DescriptionInfoCache::getDescriptionStringById(addition[0]);
    row->child<TextField>("tfNow")->text = additionText(addition, level);
    row->child<TextField>("tfNew")->text = additionText(addition, level + 1);
  }
  renderBtnJia();
  if (!book) return setBar(0);
  // The exchange resets oldLevel_ to 0, so one upgrade runs the bar once. Without an upgrade
  // runBar gets the present level, and the bar just stands empty, or full at the top.
  runBar(oldLevel_ ? std::exchange(oldLevel_, 0) : level);
}

// Needs a book in the proxy. With ten entries for the book's quality, level 10 is the top and
// level 9 is not.
bool TacticsUpgradeView::isTop(int level) const {
  return level >= std::ssize(TacticsStatic::getTacticsBookLevelsByQuality(proxy_.book()->quality));
}

// Calls itself from the end of each tween with the next level. From level 3 to a book at level 5
// it fills twice, in four seconds, then stops at 5 with an empty bar, or a full one if 5 is the
// top.
void TacticsUpgradeView::runBar(int level) {
  constexpr double secondsPerLevel = 2;
  auto bar = ui()->child<Node>("imgBarNow");
  // A run that is still going has to end first, or two tweens would set the width by turns.
  Engine::current().tweens.stop(*bar);
  setBar(isTop(level) ? 1 : 0);
  if (isTop(level) || level >= proxy_.item->bookLevel) return;
  tween(scope(), *bar, secondsPerLevel)
      .ease(ease::linear)
      .value(0, 1, [this](double share) { setBar(share); })
      .onEnd([this, level] { runBar(level + 1); });
}

void TacticsUpgradeView::setBar(double share) {
  constexpr double fullWidth = 370;
  auto bar = ui()->child<Node>("imgBarNow");
  // At 0 the bar is hidden and its width left alone. A share of 0.5 gives 185.
  bar->visible = share > 0;
  if (bar->visible) bar->setWidth(fullWidth * share);
}

void TacticsUpgradeView::renderBtnJia() {
  const LayoutPack& pack = *mediator()->layoutPack();
  const auto& chosen = proxy_.selectedBooks;
  for (size_t i = 0; i < TacticsUpgradeProxy::mostBooks; i++) {
    auto slot = ui()->child<Button>("btnJia" + std::to_string(i + 1))->skinSprite();
    // The slot's skin keeps its own picture at 0; what an earlier call added sits at 1 and would
    // pile up if it were not disposed of.
    if (auto old = slot->at(1)) old->dispose();
    // A slot past the chosen books shows the plus, and so does an id that the table doesn't know.
    if (auto book = i < chosen.size() ? TacticsStatic::getTacticsBookById(chosen[i]) : nullptr) {
      auto box = slot->add(pack.createSprite("spr_tactics_book_icon_box"));
      // The name still starts with "btnJia", which is the prefix that onTriggered looks for.
      box->name = "btnJia_" + std::to_string(book->id);
      Quick::replaceIcon(*box, book->itemId);
    } else {
      slot->add(pack.createImage("img_libao_jia"))->place(20, 20);
    }
  }
}

void TacticsUpgradeView::showChooseUI() {
  if (choice_) choice_->dispose();
  choice_ = add(make<BookChoice>(mediator()->layoutPack(), proxy_, [this] { renderBtnJia(); }));
  // Takes back this view's own offset, so the chooser starts at the parent's origin: a view at 30,
  // 0 puts it at -30, 0.
  choice_->place(-x, -y);
}

void TacticsUpgradeView::onTriggered(const std::string& name) {
  if (name == "closeBtn") return mediator()->back();
  if (name == "btnAutoAdd") return proxy_.askForAutoAdd();
  if (name == "btnUpgrade") return upgrade();
  // With no books to choose from yet it only asks for them; the CHOOSE event then opens the
  // chooser.
  if (name.starts_with("btnJia")) proxy_.chooseBooks.empty() ? proxy_.askForBooks() : showChooseUI();
}

void TacticsUpgradeView::upgrade() {
  if (!proxy_.item || proxy_.selectedBooks.empty())
    return ShowAlertMessage::onShow("请选择要消耗的战术书", {.style = Dialog::YES});
  // Runs at once, or after the player has agreed, so the level is read at that moment. It has to
  // be noted before the request, because the redraw after the answer starts the bar from it.
  auto ask = [this] {
    oldLevel_ = proxy_.item->bookLevel;
    proxy_.askForUpgrade();
  };
  if (!proxy_.hasBiggerQuality()) return ask();
  ShowAlertMessage::onShow("消耗的战术品质大于本战术，是否继续？", {.ok = {scope(), ask}});
}
