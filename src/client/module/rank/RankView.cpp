/*
 * Shows the selected board of RankProxy and handles touches on it. fill draws the tabs, the rows
 * and the manager's own rank from the proxy; a tab asks the proxy for its board, and the answer
 * comes back as INIT_DATA and runs fill again. A touched row opens a single shared menu beside it
 * and leaves its manager's id in roleId_, which the menu's buttons use afterwards.
 */
#include "module/rank/RankView.h"

#include "display/Engine.h"
#include "layout/LayoutPack.h"
#include "model/Manager.h"
#include "model/table/CityInfo.h"
#include "module/rank/RankItemRenderer.h"
#include "runtime/Module.h"
#include "utils/Log.h"

RankView::RankView(BaseMediator& mediator) : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_rank_ui")) {
  container_ = ui()->child<Container>("container");
  menu_ = mediator.layoutPack()->createSprite("spr_chakangongneng");
  menu_->visible = false;

  // The layout's node only gives the name and the position. It is hidden, and the real list takes
  // its place.
  auto place = container_->child<Node>("list");
  place->visible = false;
  list_ = make<WidgetList>(934, 500, 5);
  list_->name = place->name;
  list_->place(place->x, place->y);
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<RankItemRenderer>(pack); });
  container_->add(list_);
  // The menu is added after the list, so it is drawn on top of the rows.
  ui()->add(menu_);

  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event); });
  // The stage is listened to and not just this view, so a touch outside the view closes the menu
  // as well.
  Engine::current().stage->on(Event::touch, scope(), [this](Event& event) { onStageTouch(event); });
  // The proxy may have its data already, and then no notification would come to fill the new view.
  // Before that, fill returns early.
  fill();
  hear(RankProxy::INIT_DATA, &RankView::fill);
}

RankProxy& RankView::proxy() const { return mediator()->proxy<RankProxy>(); }

void RankView::fill() {
  const Ref<RankTypeVO>& type = proxy().selectType();
  if (!proxy().isReady) return;
  // The tabs are built once and kept, as later calls find the list filled.
  if (tabButtons.empty()) buildTabs();
  if (!type || !type->rankData) return;
  for (const auto& tab : tabButtons)
    if (tab->data.record<RankTypeVO>() == type) tabChangeHandler(*tab);
  const RankDataVO& board = *type->rankData;
  list_->setDataProvider(collect(board.ranks));
  const RoleVO& role = *Quick::roleVO();
  ui()->child<LayoutTextField>("tfServer")->text = CityInfoStatic::getServerCityName(role.thisServer);
  // The own rank counts just while the manager is on his own server and the board has one for him.
  // Otherwise two dashes stand there.
  bool atHome = role.thisServer == role.atServer && board.roleRank;
  container_->child<LayoutTextField>("myRank")->text = atHome ? std::to_string(board.roleRank->rankNum) : "--";
}

// From right to left, so that the server's first board stands leftmost.
void RankView::buildTabs() {
  constexpr double tabWidth = 138;
  auto bar = ui()->child<Container>("curPositionBtn");
  bar->removeAll(true);
  const LayoutPack& pack = *mediator()->layoutPack();
  for (const Ref<RankTypeVO>& type : proxy().rankTypes()) {
    auto tab = pack.createButton("btn_paihang_dengji");
    tab->name = "ranktype" + std::to_string(type->type);
    tab->data = type;
    auto label = tab->skinSprite()->child<LayoutTextField>("positionLabel");
    label->text = type->name;
    label->shrink = true;
    setBtnSkin(*tab);
    // The size is read before this tab is counted: the first stands at 0, the second at -138, the
    // third at -276.
    tab->x = -tabWidth * tabButtons.size();
    bar->add(tab);
    tabButtons.push_back(tab);
  }
}

void RankView::onTriggered(Event& event) {
  const Node& target = *event.target;
  // Tabs are known by the record they carry and rows by their class, so both are tested before the
  // names of the remaining buttons.
  if (auto type = target.data.record<RankTypeVO>()) {
    proxy().getRankDataByType(type);
  } else if (dynamic_cast<const RankItemRenderer*>(&target)) {
    onRow(target);
  } else if (target.name == "back") {
    Module::OpenModule("MainScreenModule");
  } else if (target.name == "checkBtn") {
    menu_->visible = false;
    Module::OpenModule("RoleDetailModule", {{"roleId", roleId_}, {"isRank", true}, {"hide", true}});
  } else if (target.name == "addFriendBtn") {
    proxy().addFriend(roleId_);
    menu_->visible = false;
  } else if (target.name == "chenghaoBtn") {
    showTitles();
  }
}

void RankView::onRow(const Node& row) {
  roleId_ = row.data.record<RankVO>()->roleId;
  // The menu is a child of the whole view and not of the row, so the point in the row goes through
  // stage coordinates into those of the view.
  Point at = ui()->fromStage(row.toStage({440, 25}));
  menu_->place(at.x, at.y);
  menu_->visible = true;
}

void RankView::showTitles() {
  // The titles need the name and another id besides roleId_, so the selected row is read from the
  // list. Without a selection nothing opens.
  auto row = list_->selectedItem().record<RankVO>();
  if (!row) return;
  Module::OpenModule("TitleModule",
                     {{"hide", true}, {"mData", Value::list({row->roleId, row->roleName, row->playerDeputyXMLId})}});
}

// A touch beside the menu closes it.
void RankView::onStageTouch(Event& event) {
  // Only the start of a touch counts, its moves and its end are ignored.
  if (event.touches.front().phase != TouchPhase::began) return;
  const std::string& touched = event.target->name;
  Quick::logs("点击:" + touched);
  // Hiding the menu as soon as one of its buttons is touched would take the button away before the
  // press is complete. A new button in the menu needs its name here, and the texts of a row are
  // kept for the same list.
  for (const char* kept : {"checkBtn", "chenghaoBtn", "addFriendBtn", "no", "uname", "num", "s9_jingyandi_lan"})
    if (touched == kept) return;
  menu_->visible = false;
}
