/*
 * Shows the national teams as a horizontal row of cards and turns their buttons into requests or
 * screen changes. The row renderer fills a card from its team, while the view sorts the teams,
 * handles the buttons and answers the tutorial's hooks. The scroll position lives in the proxy, so
 * a later view can start where this one ended. Rows are reused for other teams, which is why the
 * touch locks set by the hooks are undone whenever a row gets new data.
 */
#include "module/nation/NationView.h"

#include <algorithm>

#include "layout/LayoutPack.h"
#include "model/Manager.h"
#include "model/TeamStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/pictures.h"
#include "runtime/Module.h"

namespace {
constexpr double cardGap = 16;

class NationItemRender : public ListRow {
 public:
  explicit NationItemRender(const LayoutPack& pack) : sprite_(add(pack.createSprite("spr_nation_card_item"))) {}

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto team = item.record<TeamVO>();
    if (!team) return;
    auto card = sprite_->child<Button>("card")->skinSprite();
    for (auto [name, shirt] : {std::pair{"cloth1Img", team->homeClothes}, {"cloth2Img", team->awayClothes}})
      Quick::showPicture(card->child<Image>(name), {"nationFlag", "img_cloth_color_" + std::to_string(shirt)});
    card->child<TextField>("teamNameTF")->text = team->name;
    PhotoUtil::setEmblem(*card, team->emblem);
    auto take = sprite_->child<Button>("btn");
    take->touchable = sprite_->child<Button>("card")->touchable = true;  // the tutorial may have locked this row
  }

 private:
  const Ref<Container> sprite_;
};
}  // namespace

NationView::NationView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_nation_ui")),
      proxy_(mediator.proxy<NationProxy>()),
      list_(WidgetList::inPlaceOf(*ui()->child<Container>("list"))) {
  list_->layout.direction = ListWidget::Layout::horizontal;
  list_->layout.gapAcross = cardGap;
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<NationItemRender>(*pack); });
  auto teams = TeamStatic::showTeams();
  // Stable, so teams of equal order stay in the sequence showTeams() gave them.
  std::stable_sort(teams.begin(), teams.end(), [](const auto& a, const auto& b) { return a->order < b->order; });
  list_->setDataProvider(collect(teams));
  list_->setHorizontalScrollPosition(proxy_.scrollPosition);
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  addGuideHooks();
}

// The row counts among the renderers present, not among all teams. Null past the last one, which
// is also what ends the loop in lockRows.
Ref<Node> NationView::buttonOf(size_t row, const char* name) {
  auto rows = list_->itemRenders();
  return row < rows.size() ? search(rows[row], name) : nullptr;
}

void NationView::addGuideHooks() {
  constexpr double scrolledEnough = 200;
  auto locked = [](Ref<Node> button) {
    if (button) button->touchable = false;
    return button;
  };
  auto lockRows = [this](bool lock) {
    for (size_t row = 0; buttonOf(row, "card"); row++)
      buttonOf(row, "card")->touchable = buttonOf(row, "btn")->touchable = !lock;
  };
  // Until the proxy has the unlocked teams there is no button to point at, and nothing gets
  // locked.
  guide("Guide119", [=, this] { return proxy_.isReady ? locked(buttonOf(0, "card")) : nullptr; });
  guide("Guide120", [=, this] {
    // Neither button of a present row takes a touch during the scrolling step; the list itself is
    // returned, provided that it has a first row.
    lockRows(true);
    return buttonOf(0, "card") ? list_ : nullptr;
  });
  guide("GuideFinish120", [=, this] {
    bool done = list_->horizontalScrollPosition() > scrolledEnough;
    // Repeated at each check, since rows filled during the scrolling come unlocked from setData().
    // At a position of 150 they are locked again; at 201 they are all released and the step is
    // done.
    lockRows(!done);
    return done;
  });
  guide("Guide121", [=, this] { return locked(buttonOf(1, "btn")); });
  guide("Guide2002", [] { return true; });
  guide("GuideFinish20", [] { return Quick::roleVO()->warTeamId != 0; });
}

void NationView::release() {
  // Read before the base class releases the view, while the list still has its position.
  proxy_.scrollPosition = list_->horizontalScrollPosition();
  BaseView::release();
}

void NationView::onTriggered(const std::string& button) {
  // Closing works without a selected team; the other two buttons do nothing without one.
  auto team = list_->selectedItem().record<TeamVO>();
  if (button == "close")
    mediator()->back();
  else if (team && button == "btn")
    proxy_.useTeam(team->id);
  else if (team && button == "card")
    Module::OpenModule("TeamReplaseModule", {{"teamId", team->id}});
}
