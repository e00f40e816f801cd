/*
 * Joins a list of nation rows, the globe's window with a flat marker over it, and a small menu for
 * the chosen city. A tap on a nation turns the globe to it; a tap on a city also stores chosen_
 * and opens the menu, from which the city is visited or, after a question, made the home. chosen_
 * must therefore be set before the menu's buttons can be used.
 */
#include "module/worldServer/WorldServerView.h"

#include "display/Engine.h"
#include "model/Manager.h"
#include "model/table/CityInfo.h"
#include "model/table/CommonTranscriptDropVO.h"
#include "quick/Alert.h"
#include "quick/guide.h"
#include "quick/travel.h"
#include "stage3d/TurnArea.h"
#include "utils/texts.h"

// placeAt_ and nations_ are computed from place_, so place_ has to stay declared before them in
// the class; that order counts, not the one written here.
WorldServerView::WorldServerView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_worldsence_01")),
      window_(Showroom::of<World3DView>(mediator.openBody())),
      place_(ui()->child<Container>("serverList")),
      operate_(ui()->child<Container>("sprOperate")),
      placeAt_{place_->x, place_->y},
      nations_(make<WidgetList>(place_->width(), place_->height(), 10)),
      marker_(ui()->add(mediator.layoutPack()->createClip("mc_diqiu_donghua"), 0)) {
  operate_->visible = false;
  buildList();
  buildGlobe();
  operate_->on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  // Listens on the whole stage, so a touch outside this view closes the menu too.
  Engine::current().stage->on(Event::touch, scope(), [this](Event& event) { onStageTouch(event.touches.front()); });
  hear(WorldServerProxy::SERVER_LIST, &WorldServerView::updateBigArea);
  guide("Guide1001", [this] { return currentNation() ? currentNation()->nation : nullptr; });
  guide("Guide1002", [this] {
    auto home = currentNation() ? currentNation()->city(Quick::roleVO()->atServer) : nullptr;
    // addCity() disables a city that isn't open; as the guide's target it is enabled all the same.
    if (home) home->setEnabled(true);
    return home;
  });
}

void WorldServerView::release() {
  // The question lies on the tip layer, not below this view, so it would outlive the view.
  if (question_) question_->dispose();
  BaseView::release();
}

WorldServerProxy& WorldServerView::proxy() const { return mediator()->proxy<WorldServerProxy>(); }

void WorldServerView::buildList() {
  nations_->name = place_->name;
  // A row keeps its own cities, height and home mark, which would be wrong for another nation if
  // rows were reused.
  nations_->layout.recycled = false;
  nations_->setItemRendererFactory([this] {
    return make<WorldServerBigRender>(
        mediator()->layoutPack(), [this](const Button& nation) { showOnGlobe(*nation.data.record<ServerVO>()); },
        [this](const Button& city) { chooseCity(city); });
  });
  place_->removeAll(true);
  place_->add(nations_);
  updateBigArea();
}

void WorldServerView::buildGlobe() {
  marker_->name = "pointMc";
  marker_->loop = marker_->touchable = marker_->visible = false;
  // The marker is no part of the 3D scene, so it is moved after the point on each update, and
  // hidden while the point is on the far side.
  window_->onUpdate(scope(), [this] {
    auto place = window_->markedPlace();
    marker_->visible = place.has_value();
    if (place) marker_->place(place->x, place->y);
  });
  // Added at index 0 after the marker, so it lies below marker, list and menu and gets the touches
  // they leave over.
  auto area = ui()->add(make<TurnArea>(), 0);
  area->cover(window_->outline());
  area->onTurn = [this](float degrees) { window_->turn(degrees); };
  if (auto home = CityInfoStatic::getServerByCode(Quick::roleVO()->atAServer)) showOnGlobe(*home);
}

// Takes off the view's own offset, so the list keeps its place when the view is shifted: 100 with
// an x of 30 gives 70, which is 100 again in the parent.
void WorldServerView::updateLayout() { place_->place(placeAt_.x - x, placeAt_.y - y); }

// The nations are always the same; which of their cities are open is looked up when a row expands.
void WorldServerView::updateBigArea() {
  if (proxy().servers.empty()) return;
  // The first list fills the rows. Later ones just collapse the selected row, so that its cities
  // are built anew, with the current canEnter, when it is next expanded.
  if (nations_->dataProvider())
    nations_->setSelectedIndex(-1);
  else
    nations_->setDataProvider(collect(proxy().servers));
}

void WorldServerView::showOnGlobe(const ServerVO& server) {
  window_->runDiqiu(server.pointId);
  marker_->playFromFrame(0);
}

void WorldServerView::chooseCity(const Button& button) {
  if (Quick::isSingle()) return Module::OpenModule("MainScreenModule");
  chosen_ = button.data.record<ServerVO>();
  Rect row = button.boundsIn(*ui());
  // The menu is centred on the city's row: a row at 100, 40 high, and a menu of 120 give 100 - 40
  // = 60. lowest is the last position at which its lower edge still fits the stage.
  double height = operate_->height(), lowest = screen().cStageHeight + y - height;
  operate_->place(place_->x + nations_->width(), std::min(row.y + (row.height - height) / 2, lowest));
  operate_->visible = true;
  operate_->child<Button>("btnEnter")->setEnabled(chosen_->canEnter);
  operate_->child<Button>("btnLook")->setEnabled(chosen_->code != Quick::roleVO()->thisServer);
  auto drops = DropDescriptionInfo::GetDropDescriptionByKind(CommonTranscriptDropInfoCache::districtOf(chosen_->code));
  operate_->child<TextField>("tfDrop")->text = drops ? drops->descripe : "";
  showOnGlobe(*chosen_);
}

void WorldServerView::onTriggered(const std::string& button) {
  constexpr int movingText = 60006;
  operate_->visible = false;
  if (button == "btnLook") return Quick::travelTo(chosen_->code);
  // The code is copied, because chosen_ may be another city by the time the question is answered.
  auto move = [this, code = chosen_->code] { proxy().changeServer(code); };
  question_ = Quick::ShowAlertTip("spr_shengqing_jingru", {.btn2 = {scope(), move}}, mediator()->layoutPack().get());
  question_->child<TextField>("tfMsg")->text = Quick::getLanguage(movingText, chosen_->name);
}

void WorldServerView::onStageTouch(const Touch& touch) {
  if (touch.phase != TouchPhase::began) return;
  // A touch begins before its button triggers, so hiding the menu here would take the button away
  // from under the finger. The walk up the parents is needed as the target may be a node inside
  // the button.
  for (const Node* node = touch.target.get(); node; node = node->parent())
    if (node->name == "smallArea" || node->name == "btnEnter" || node->name == "btnLook") return;
  operate_->visible = false;
}

// The cast relies on the list's factory, which makes rows of this one type.
Ref<WorldServerBigRender> WorldServerView::currentNation() const {
  for (const auto& row : nations_->itemRenders())
    if (auto nation = row->data.record<ServerVO>(); nation && nation->code == Quick::roleVO()->thisAServer)
      return std::static_pointer_cast<WorldServerBigRender>(row);
  return nullptr;
}
