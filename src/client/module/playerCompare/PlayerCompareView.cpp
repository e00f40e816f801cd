/*
 * Sets a candidate's figures beside those of the manager's players. The constructor fills the
 * candidate's side and leaves the other blank until `setPlayers` brings the list. After that each
 * finished scroll calls `showPage`, which copies the figures of the visible card into the text
 * fields.
 */
#include "module/playerCompare/PlayerCompareView.h"

#include "layout/LayoutPack.h"
#include "model/PlayerStatic.h"
#include "quick/PhotoUtil.h"
#include "runtime/BaseMediator.h"
#include "utils/format.h"

namespace {
// As large as a page of the list.
class CardRow : public ListRow {
 public:
  // The size is fixed to that of the list, whatever the photo measures, so that one row is one
  // page and the page index is also the index of the player.
  explicit CardRow(const ListWidget& list) : page_{0, 0, list.width(), list.height()} {}
  Rect bounds() const override { return page_; }
  void setData(const Value& item) override {
    ListRow::setData(item);
    // Removes the photo of the item shown before, or the new one would be laid over it.
    removeAll(true);
    if (auto player = item.record<PlayerVO>()) add(PhotoUtil::getPlayerHalfBodyPhoto(player));
  }

 private:
  const Rect page_;
};
}  // namespace

PlayerCompareView::PlayerCompareView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_qiuyuan_duibi")) {
  // The layout's node only lends its place, size and name to the list, which then replaces it.
  auto place = ui()->child<Node>("photoBtnOld");
  cards_ = make<WidgetList>(place->width(), place->height());
  cards_->place(place->x, place->y);
  cards_->name = place->name;
  cards_->snapToPages = true;
  // A plain pointer, since a `Ref` held by the list's own factory would keep the list alive for
  // good.
  cards_->setItemRendererFactory([list = cards_.get()] { return make<CardRow>(*list); });
  cards_->on("scrollComplete", scope(), [this](Event&) { showPage(); });
  ui()->replace(*place, cards_, true);
  on(Event::triggered, scope(), [this](Event& event) {
    if (event.target->name == "closeBtn") this->mediator()->back();
  });

  auto candidate = PlayerStatic::getPlayerById(mediator.openBody()["playerId"].toInt());
  if (candidate) candidate = candidate->asNewcomer();  // the manager may have him, or have had him
  PhotoUtil::getPlayerHalfBodyPhoto(candidate, ui()->child<Container>("photoBtnNew"));
  // Without a known candidate the fields show the values of an empty record.
  fill("new", candidate ? *candidate : PlayerVO());
  fill("old", PlayerVO());
  ui()->child<TextField>("curPositionTf")->text = "无对应球员";
}

void PlayerCompareView::setPlayers(const std::vector<Ref<ComparePlayerVO>>& players) {
  own_.clear();
  std::vector<Ref<PlayerVO>> shown;
  for (const auto& entry : players) {
    // Empty entries and unknown ids are left out of both `own_` and `shown`, so the two keep the
    // same order and a page number fits either.
    auto player = entry ? PlayerStatic::getPlayerById(entry->playerXmlId) : nullptr;
    if (!player) continue;
    own_.push_back({shown.emplace_back(player->asNewcomer()), entry->currPosition});
  }
  cards_->setDataProvider(collect(std::move(shown)));
  // The first page is shown without any scrolling, so no event would fill its figures.
  showPage();
}

void PlayerCompareView::showPage() {
  size_t page = cards_->verticalPageIndex();
  // With an empty list the texts stay as they are.
  if (page >= own_.size()) return;
  fill("old", *own_[page].player);
  ui()->child<TextField>("curPositionTf")->text = Quick::getPositionStrByNum(own_[page].position);
}

void PlayerCompareView::fill(const std::string& side, const PlayerVO& player) {
  // Field names are the side plus the attribute: "old" and "Speed" give "oldSpeed".
  auto show = [&](const char* what, const std::string& text) { ui()->child<TextField>(side + what)->text = text; };
  show("Potential", std::to_string(player.getMaxFightingStrength()));
  show("Speed", std::to_string(player.speed));
  show("BestPositionTf", player.getConcretePositionStr());
  for (auto [name, attribute] : {std::pair{"Shoot", PlayerVO::SHOOT},
                                 {"Heading", PlayerVO::HEADING},
                                 {"Dribbling", PlayerVO::DRIBBLING},
                                 {"Pass", PlayerVO::PASS},
                                 {"Intercept", PlayerVO::INTERCEPT},
                                 {"Steals", PlayerVO::STEALS},
                                 {"Save", PlayerVO::SAVE},
                                 {"Aerial", PlayerVO::AERIAL}})
    show(name, std::to_string(player.getCur(attribute)) + "/" + std::to_string(player.getMax(attribute)));
}
