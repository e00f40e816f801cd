/*
 * Shows the town of the server the manager is on and turns taps on its buildings into screens or
 * journeys. `update` notices a new server; `updateState` then either loads the other kind of map
 * or just renews the roads' labels and locks. While `loading_` is set no second load starts and
 * the journey isn't ended; the load's callback clears it and finishes both. Touches move `place_`,
 * which outlives each map built inside it, and a drag takes the finger away from the buildings.
 */
#include "module/shareScene/SceneMap.h"

#include "display/Engine.h"
#include "layout/GlowButton.h"
#include "layout/LayoutPack.h"
#include "load/ResourceManager.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/Manager.h"
#include "model/notifications.h"
#include "model/table/CityInfo.h"
#include "quick/SharedPacks.h"
#include "quick/padlock.h"
#include "quick/pictures.h"
#include "quick/prompts.h"
#include "quick/travel.h"
#include "runtime/Module.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/texts.h"

namespace {
constexpr double mapWidth = 2272, moveSeconds = 0.8;
constexpr double slack = 10;  // a finger that moves less may still tap a building
constexpr int levelToTravel = 6, levelOfDreamCup = 10;
constexpr int worldText = 60013, backToText = 60008;
constexpr int fansPictures = 4;

// A guest on another server can't enter these.
constexpr const char* closedToGuests[] = {"btnCoachMatch",  "btnFansCenter", "btnFans",
                                          "btnLeagueMatch", "btnCityHall",   "btnHaiXuanSai"};
}  // namespace

SceneMap::SceneMap(Ref<Container> place) : place_(std::move(place)) {
  // The same position as the right-hand limit in `within`, so the map starts at its left edge.
  place_->x = -screen().fitOffsetX;
  place_->on(Event::touch, place_->scope(), [this](Event& event) { onTouch(event.touches.front()); });
  // Bound to `place_`, not to the map, so it goes on working after `build` has replaced the
  // children.
  place_->on(Event::triggered, place_->scope(), [this](Event& event) {
    if (auto building = std::dynamic_pointer_cast<Button>(event.target)) onTriggered(*building);
  });
}

void SceneMap::update() {
  const std::string& server = Quick::roleVO()->thisServer;
  // Stores the new server and leaves if it is the old one. `server_` starts empty, so the first
  // call with a named server goes through.
  if (std::exchange(server_, server) == server) return;
  updateState();
  // Does nothing if `updateState` has just begun a load; the callback in `load` ends the journey
  // then.
  endTravel();
  Module::SendNotification(NativeEvent::CHANGE_SERVER, server);
}

void SceneMap::updateState() {
  if (!Quick::roleVO() || loading_) return;
  // Going from one home server to another keeps the map, as both use the same pack. Only the first
  // map and a change between home and capital need a load.
  if (!buildings_ || capital_ != Quick::roleVO()->isInBigServer()) return load();
  labelRoads();
}

// Without its pack the old map stays, with roads that lead back; the next state of the main screen is another try.
void SceneMap::load() {
  // Set before anything else, as it is what keeps `updateState` from starting a second load.
  loading_ = std::make_unique<Scope>();
  Module::EnabledUI(false, *loading_);
  bool capital = Quick::roleVO()->isInBigServer();
  std::string name = capital ? "ShareSceneBigArea" : "ShareSceneSmallArea";
  std::string path = the<Defined>().TEMPLATE + name + ".bxa";
  the<ResourceManager>().loadBxa(path, *loading_, [=, this](const Ref<AssetLoad>& load) {
    bool found = load->assets->getRawBytes(name) != nullptr;
    if (found) {
      build(*make<LayoutPack>(name, load->assets), capital);
    } else {
      Quick::logs("the map " + path + " can't be loaded", Log::error);
      Quick::openPrompt("地图加载失败，请稍后重试");
    }
    the<ResourceManager>().disposeBxa(path);  // what is shown keeps its pictures
    // Must come before the calls below: `updateState` and `endTravel` both do nothing while it is
    // set. If `updateState` starts another load, it is set again and the journey stays open until
    // that one is done. After a failure only the roads are labelled, as `updateState` would ask
    // for the same pack at once, over and over.
    loading_ = nullptr;
    if (found)
      updateState();  // he may have gone on meanwhile
    else
      labelRoads();
    endTravel();
  });
}

void SceneMap::build(const LayoutPack& pack, bool capital) {
  // Set only with a map that was really loaded. After a failure it keeps its old value, which
  // makes the next `updateState` see the difference and try again.
  capital_ = capital;
  place_->removeAll(true);
  auto map = place_->add(pack.createSprite("spr_main_ui"));
  map->name = "moveLayer";
  if (auto moving = the<SharedPacks>().find("ShareSceneAnimation")) {
    auto layer = map->child<Container>("sprAnimationLayer");
    layer->add(moving->createSprite(capital ? "spr_animation2" : "spr_animation1"));
    // Lies over the map without catching the touches meant for the buildings.
    layer->touchable = false;
  }
  auto inner = map->findChild<Container>("operateLayer");
  buildings_ = inner ? inner : map;
  // A copy of the list, so that changes among the children can't disturb the loop.
  auto sprites = buildings_->children();
  for (const Ref<Node>& sprite : sprites) {
    if (!sprite->name.starts_with("btn")) continue;
    auto fans = std::static_pointer_cast<Container>(sprite)->findChild<Image>("qiumiImg");
    // One of four pictures: a draw of 0.6 gives 2.4, cut to 2, plus 1 is picture 3.
    int any = 1 + static_cast<int>(EventLoop::current().random() * fansPictures);
    if (fans) Quick::showPicture(fans, {"ShareSceneFans", "img_qiumi_0" + std::to_string(any)});
    make<GlowButton>(sprite)->replaceSkinOnStage();
  }
}

void SceneMap::labelRoads() {
  if (!buildings_) return;
  const RoleVO& role = *Quick::roleVO();
  bool capital = role.isInBigServer(), guest = !capital && role.isLookAround();
  // Below level 6 the roads are locked, but not in the capital, or he couldn't get home.
  bool locked = !capital && role.roleLevel < levelToTravel;
  std::string home = CityInfoStatic::getServerCityName(role.atServer);
  auto road = [&](const char* name, const std::string& text, const std::string& server) {
    auto button = buildings_->child<Button>(name);
    button->setText(text);
    button->textField()->shrink = true;
    // `travel` reads the destination from here, so it must be renewed with the text.
    button->data = server;
    Quick::setPadlock(*button, locked, {110, 70});
  };
  road("btnGoToXArea", capital ? "返回" + home : "前往首都", capital ? role.atServer : role.thisAServer);
  // For a guest this road leads home. For others the destination is empty, which `travel` takes as
  // a wish to see the list of servers.
  road("btnGoToWorld", guest ? Quick::getLanguage(backToText, home) : Quick::getLanguage(worldText),
       guest ? role.atServer : "");
  // Not each map need have all of these, hence `findChild`. They are enabled again once he is no
  // longer a guest.
  for (const char* name : closedToGuests)
    if (auto button = buildings_->findChild<Button>(name)) button->setEnabled(!guest);
}

void SceneMap::endTravel() {
  if (!loading_) Quick::endTravel();
}

void SceneMap::onTriggered(const Button& building) {
  const std::string& name = building.name;
  auto enter = [](int match, ModuleName module, OpenBody body = {}) {
    // Set before the module opens, so that it can already read the kind of match.
    the<CurrentMatch>().matchType = MatchTypeStatic::getMatchType(match);
    Module::OpenModule(module, std::move(body));
  };
  if (name == "btnGoToXArea" || name == "btnGoToWorld") {
    travel(building);
  } else if (name == "btnTrade") {
    enter(MatchTypeVO::market, "TradeModule");
  } else if (name == "btnStarMatch") {
    enter(MatchTypeVO::allStars, "CompeteJoinModule",
          {{"matchInfo", MatchTypeStatic::getMatchType(MatchTypeVO::allStars)}});
  } else if (name == "btnDreamCup") {
    if (Quick::roleVO()->roleLevel < levelOfDreamCup) return Quick::openPrompt("主教练等级达到10级开放梦想杯赛");
    enter(MatchTypeVO::dreamCup, "CupMatchSignUpModule", {{"hide", true}});
  } else if (name == "btnWorldCup") {
    the<CurrentMatch>().matchType = MatchTypeStatic::getMatchType(MatchTypeVO::preliminaries);
    // No screen opens yet: the answer reaches `ShareSceneProxy::onWorldCupState`, which chooses
    // it.
    the<GameSocket>().sendData(Cmd::WORLD_CUP_STATE);
  } else if (name == "btnLeagueMatch") {
    enter(MatchTypeVO::league, "LeagueModule");
  } else if (name == "btnHaiXuanSai") {
    enter(MatchTypeVO::auditions, "AuditionModule");
  } else if (name == "btnCoachMatch") {
    Module::OpenModule("CoachMatchModule");
  } else if (name == "btnFans") {
    Module::OpenModule("PlayerFanModule");
  } else if (name == "btnRank") {
    Module::OpenModule("RankModule");
  } else {
    Quick::openPrompt("建设中");
  }
}

void SceneMap::travel(const Button& road) {
  if (Quick::hasPadlock(road)) return Quick::openPrompt("请先到达6级！");
  std::string server = road.data.toText();
  if (server.empty() && road.name == "btnGoToWorld") return Module::OpenModule("WorldServerModule");
  Quick::travelTo(server);
}

double SceneMap::within(double x) const {
  double margin = screen().fitOffsetX;
  // Keeps both ends of the map outside the visible area. With a stage 1136 wide and a margin of
  // 50, x stays between -1086 and -50: -1200 becomes -1086, and 20 becomes -50.
  return std::min(std::max(x, margin + screen().cStageWidth - mapWidth), -margin);
}

void SceneMap::onTouch(const Touch& touch) {
  // Measured in the parent, because `place_` itself moves with the finger.
  double x = touch.in(*place_->parent()).x;
  // The first finger leads; others are ignored until it is lifted.
  if (touch.phase == TouchPhase::began && finger_ < 0) {
    finger_ = touch.id;
    startX_ = lastX_ = x;
    startTime_ = now();
    dragged_ = false;
    Engine::current().tweens.stop(*place_);
  } else if (touch.id == finger_ && touch.phase == TouchPhase::moved) {
    // Adds only the way since the last event. At an edge the map stands still, and it follows as
    // soon as the finger turns back.
    place_->x = within(place_->x + x - std::exchange(lastX_, x));
    if (dragged_ || std::abs(x - startX_) < slack) return;
    dragged_ = true;
    if (auto stage = place_->stage()) stage->take(touch.id, *place_);  // the building below isn't tapped
  } else if (touch.id == finger_ && touch.phase == TouchPhase::ended) {
    // Freed before the throw, so that `MoveUiTo` finds no finger to take away.
    finger_ = -1;
    if (dragged_) throwBy(x - startX_);
  }
}

// A quick swipe carries the map on; otherwise it glides a little.
void SceneMap::throwBy(double travel) {
  double took = now() - startTime_;
  // To the right a swipe must take less than 300 ms, to the left less than 500. A quick one of 80
  // carries the map 240 further; a slow one, or one of 300 and more, adds 100 in its direction.
  // `within` then cuts what goes past the edge.
  bool quick = travel > 0 ? took < 300 : took < 500;
  MoveUiTo(within(place_->x + (quick && std::abs(travel) < 300 ? 3 * travel : std::copysign(100, travel))));
}

// The target is taken as given; a caller that may go past the edges uses `within` first, as
// `throwBy` does. If the map is already there, `arrived` runs at once, without a tween.
void SceneMap::MoveUiTo(double x, std::function<void()> arrived) {
  // A finger that is still on the map lets go, and taps no building: its throw would replace this tween, and `arrived`
  // with it.
  if (auto stage = place_->stage()) stage->take(std::exchange(finger_, -1), *place_);
  if (place_->x != x)
    tween(place_->scope(), *place_, moveSeconds).to(&Node::x, x).onEnd(std::move(arrived));
  else if (arrived)
    arrived();
}
