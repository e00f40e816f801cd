/*
 * Builds a list of phrases inside a board and reports the id of the one that is tapped. Each row
 * shows a phrase's text; the list's change event leads from the selection to the caller's
 * callback.
 */
#include "quick/phrases.h"

#include "components/Components.h"
#include "layout/Triggered.h"
#include "model/Phrases.h"
#include "widget/ListRow.h"

namespace {
class MatchChatRender : public ListRow {
 public:
  explicit MatchChatRender(const LayoutPack& pack) : row_(add(pack.createSprite("spr_match_chat_render"))) {
    Triggered::on(*this);
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto phrase = item.record<RoleMatchTalkVO>();
    // A value that holds no phrase empties the row, so no older text is left in it.
    row_->child<TextField>("chatTf")->text = phrase ? phrase->talkStr : "";
  }

 private:
  const Ref<Container> row_;
};
}  // namespace

void Quick::listPhrases(Container& board, const Ref<LayoutPack>& pack, std::function<void(int phraseId)> chosen) {
  auto place = board.child<Container>("chatContainer");
  // The list's name marks a board that has been filled already.
  if (place->findChild<WidgetList>("phraseList")) return;
  // The place is measured before it is emptied below.
  auto list = make<WidgetList>(place->width(), place->height(), 15);
  list->name = "phraseList";
  list->layout.left = list->layout.top = 5;
  list->setItemRendererFactory([pack] { return make<MatchChatRender>(*pack); });
  if (const auto& phrases = the<Phrases>().list) list->setDataProvider(collect(*phrases));
  // The listener holds a plain reference, since a Ref would make the list own itself through its
  // own listener.
  list->on(Event::change, list->scope(), [&list = *list, chosen](Event&) {
    auto phrase = list.selectedItem().record<RoleMatchTalkVO>();
    // Nothing is selected after the reset below, so such a change is passed over.
    if (!phrase) return;
    list.setSelectedIndex(-1);  // the same one may be chosen again
    chosen(phrase->id);
  });
  place->removeAll(true);
  place->add(list);
}
