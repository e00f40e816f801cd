/*
 * Lists the manager's bets and lets him claim prizes and unfold picks. Taps go to the proxy as
 * requests; the answers come back through recived() and unfold(), which change the entry and
 * redraw its row. entries_ and the list's data provider keep the same order, since a row is found
 * by its place.
 */
#include "module/league/LeagueResultUI.h"

LeagueResultUI::LeagueResultUI(Ref<LayoutPack> pack, LeagueProxy& proxy)
    : LeaguePanel(std::move(pack), "spr_result_ui", proxy),
      list_(WidgetList::inPlaceOf(*ui_->child<Container>("bets"))) {
  list_->layout.recycled = false;  // rows change their height
  list_->setItemRendererFactory([this] { return make<LeagueResultRender>(*pack_); });
  list_->on(Event::triggered, scope(), [this](Event& tap) { onTap(*tap.target); });
}

void LeagueResultUI::fill(const std::vector<Ref<GuessBetVO>>& bets) {
  std::vector<Ref<BetEntry>> entries;
  for (const auto& bet : bets) {
    // A known bet keeps its entry, and so stays unfolded when the list is refreshed. entries_ must
    // hold the old entries until the loop is done, because entryOf() searches it.
    auto known = entryOf(bet->id);
    entries.emplace_back(known ? known : make<BetEntry>())->bet = bet;
  }
  entries_ = std::move(entries);
  list_->setDataProvider(collect(entries_));
  ui_->child<Node>("tfEmpty")->visible = bets.empty();
}

Ref<BetEntry> LeagueResultUI::entryOf(int betId) const {
  auto found = std::ranges::find(entries_, betId, [](const auto& entry) { return entry->bet->id; });
  return found == entries_.end() ? nullptr : *found;
}

void LeagueResultUI::onTap(const Node& target) {
  auto entry = list_->selectedItem().record<BetEntry>();
  if (!entry) return;
  if (target.name == "btnResultRecive") return proxy_.claim(entry->bet->id);
  // The first tap merely asks; the row opens when the answer reaches unfold(). A tap on an open
  // row drops the picks, so they are asked for anew next time.
  if (!entry->picks) return proxy_.askForPicks(entry->bet->id);
  entry->picks.reset();
  redraw(entry);
}

void LeagueResultUI::recived(int betId) {
  auto entry = entryOf(betId);
  if (!entry) return;
  entry->bet->status = league::claimed;
  redraw(entry);
}

void LeagueResultUI::unfold(const LeagueProxy::BetDetail& detail) {
  auto entry = entryOf(detail.betId);
  if (!entry) return;
  entry->picks = detail.picks;
  redraw(entry);
}

void LeagueResultUI::redraw(const Ref<BetEntry>& entry) {
  // The entry must come from entries_, or the index would lie past the end.
  list_->dataProvider()->updateItemAt(static_cast<int>(std::ranges::find(entries_, entry) - entries_.begin()));
  // Folding changes the row's height, so the rows below it have to move.
  list_->layOut();
}
