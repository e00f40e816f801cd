/*
 * Lets the user tick books on a copy of the proxy's choice. A tap on a row goes to toggle(), which
 * changes `chosen_`, and the row then reads its mark back from there. The sure button writes the
 * copy into the proxy and calls `confirmed`; cancelling just drops it.
 */
#include "module/tacticsUpgrade/BookChoice.h"

#include "model/table/DescriptionInfo.h"
#include "quick/ShowAlertMessage.h"
#include "quick/icons.h"
#include "quick/place.h"

// Keeps a reference to the panel, which holds the list and so has to outlive its rows.
class BookChoice::Row : public ListRow {
 public:
  Row(const LayoutPack& pack, BookChoice& choice)
      : choice_(choice), sprite_(add(pack.createSprite("spr_tacticsChooseRender"))) {
    sprite_->touchGroup = true;
    Triggered::on(*sprite_);
    sprite_->on(Event::triggered, scope(), [this](Event&) {
      choice_.toggle(id_);
      // Runs after a refused toggle as well: the mark shows what `chosen_` holds, not that a tap
      // came.
      showMark();
    });
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto own = item.record<RoleTacticsBookVO>();
    id_ = own->tacticsXmlId;
    // The table has a row for each offered book, as onBooks() has removed the others.
    auto book = TacticsStatic::getTacticsBookById(id_);
    std::string content;
    // Additions are joined by "、", with none before the first, and their values are worked out for
    // the level of the user's own book.
    for (const auto& addition : book->addition.items)
      content += (content.empty() ? "" : "、") + DescriptionInfoCache::getDescriptionStringById(addition[0]) +
                 additionText(addition, own->bookLevel);
    sprite_->name = "bookItemId_" + std::to_string(id_);
    sprite_->child<TextField>("tfName")->text = book->name;
    sprite_->child<TextField>("tfLevel")->text = std::to_string(own->bookLevel) + "级";
    sprite_->child<TextField>("tfContent")->text = content;
    Quick::replaceIcon(*sprite_->child<Container>("sprIcon"), book->itemId);
    showMark();
  }

 private:
  void showMark() { sprite_->child<Node>("imgSelected")->visible = std::ranges::count(choice_.chosen_, id_); }

  BookChoice& choice_;
  const Ref<Container> sprite_;
  int id_ = 0;
};

BookChoice::BookChoice(Ref<LayoutPack> pack, TacticsUpgradeProxy& proxy, std::function<void()> confirmed)
    : chosen_(proxy.selectedBooks) {
  add(Quick::fullScreenQuad(0.8));
  auto panel = add(pack->createSprite("spr_choose_ui"));
  Quick::updateStageSize(*panel);
  auto list = panel->add(make<WidgetList>(1000, 362, 4));
  list->place(9, 70);
  list->layout.top = 10;
  // The ticks replace the list's own selection, which would not hold several books.
  list->isSelectable = false;
  list->setItemRendererFactory([this, pack] { return make<Row>(*pack, *this); });
  list->setDataProvider(collect(proxy.chooseBooks));
  on(Event::triggered, scope(), [this, &proxy, confirmed](Event& event) {
    const std::string& name = event.target->name;
    if (name == "btnSure") {
      // Stored before `confirmed` runs, as that may read the new choice.
      proxy.selectedBooks = chosen_;
      confirmed();
    }
    if (name == "btnSure" || name == "cancelBtn" || name == "btnCancel") dispose();
  });
}

void BookChoice::toggle(int bookId) {
  // A book that was already chosen is removed, and that ends the tap; this works at the limit too.
  if (std::erase(chosen_, bookId)) return;
  if (chosen_.size() >= TacticsUpgradeProxy::mostBooks)
    return ShowAlertMessage::onShow("最多选择5本战术书", {.style = Dialog::YES});
  chosen_.push_back(bookId);
}
