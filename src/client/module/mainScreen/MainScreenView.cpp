/*
 * Draws the hub from the shared `MainState` and the manager's role. `update` rebuilds the strip of
 * entries and the marks on the menu, and calls `updatePadlocks`, which also runs by itself when
 * the manager changes. Taps arrive by button name in `onTriggered`, which either sends a request
 * or opens a module. The layout's positions are saved at construction, and both the placing and
 * the slides are reckoned from them.
 */
#include "module/mainScreen/MainScreenView.h"

#include "model/Cmd.h"
#include "model/MainState.h"
#include "model/Manager.h"
#include "model/notifications.h"
#include "module/mainScreen/MainIconItemRender.h"
#include "quick/padlock.h"
#include "runtime/Module.h"

namespace {
constexpr double slideSeconds = 0.5;
constexpr double giftsSlide = 360;  // from where the layout has them to where they stay
constexpr double iconGap = 5;
constexpr int levelToDevelop = 6;
constexpr const char* menu[] = {"playerBtn",        "developBtn", "coachBtn",  "formationBtn",
                                "player_zhaomuBtn", "bagBtn",     "friendsBtn"};
}  // namespace

// `giftsAt_` and `bottomAt_` must be read before anything moves, because every later position of
// the two areas starts from them.
MainScreenView::MainScreenView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      top_(ui()->child<Container>("top_area")),
      bottom_(ui()->child<Container>("bottom_area")),
      gifts_(top_->child<Container>("gift_area")),
      giftsAt_{gifts_->x, gifts_->y},
      bottomAt_{bottom_->x, bottom_->y},
      icons_(make<WidgetList>(gifts_->width(), gifts_->height() + 20, iconGap, WidgetList::HORIZONTAL)) {
  gifts_->removeAll(true);
  gifts_->add(icons_);
  icons_->layout.top = 20;
  icons_->horizontalScrollPolicy = ScrollPolicy::automatic;
  icons_->isSelectable = false;
  icons_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<MainIconItemRender>(pack); });
  // Only buttons are moved, by the ratio of the widths: on a screen 1.5 times as wide as the
  // stage, a button at 200 goes to 300.
  for (const Ref<Node>& part : bottom_->children())  // they spread over wider screens
    if (std::dynamic_pointer_cast<Button>(part)) part->x *= screen().mCurrentWidth / screen().cStageWidth;
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  hear(NativeEvent::UPDATE_MANAGER, &MainScreenView::updatePadlocks);  // a level may come while it is open
  update();
  addGuideHooks();
}

void MainScreenView::update() {
  const auto& state = the<MainState>();
  const RoleVO& role = *Quick::roleVO();
  bool guest = role.isLookAround();
  List entries;
  // A guest gets no entries at all, whatever the state says; `there` drops a single entry for
  // everybody else.
  auto entry = [&](const char* name, bool hasNew, bool there = true) {
    if (there && !guest) entries.push_back(Value::list({name, hasNew}));
  };
  entry("btn_active_bangzuan", true, state.hasBangzuan);
  entry("btn_active_youjian", state.hasMail);
  entry("btn_active_juqing", state.juqing, !role.isInBigServer());
  entry("btn_active_meiri", state.richang);
  entry("btn_active_gonggao", false);
  entry("btn_active_qiandao", state.qiandao);
  // An entry takes 88 and a gap of 5, with no gap after the last: four take 4 * 93 - 5 = 367, so
  // the strip starts 367 before its right edge.
  icons_->layout.left =
      icons_->width() - entries.size() * (MainIconItemRender::size + iconGap) + iconGap;  // they end at the edge
  icons_->setDataProvider(collect(entries));
  top_->child<Node>("btnGoldBall")->visible = !guest;

  updatePadlocks();
  auto mark = [this](const char* name, bool hasNew) {
    bottom_->child<Button>(name)->skinSprite()->child<Node>("newMsg")->visible = hasNew;
  };
  mark("developBtn", state.hasSpecialPostion);
  mark("friendsBtn", state.hasNewFriendMsg);
}

void MainScreenView::updatePadlocks() {
  const RoleVO& role = *Quick::roleVO();
  for (const char* name : menu) {
    auto button = bottom_->child<Button>(name);
    // These two depend on the level alone and open at 6; the others are locked only for a guest.
    bool grows = button->name == "developBtn" || button->name == "player_zhaomuBtn";
    bool locked = grows ? role.roleLevel < levelToDevelop : role.isLookAround();
    Quick::setPadlock(*button, locked);
    // The padlock is just the picture. Refusing touches is what keeps a locked button from
    // reaching `onTriggered`.
    button->touchable = !locked;
  }
}

void MainScreenView::onTriggered(const std::string& name) {
  int team = Quick::roleVO()->warTeamId;
  // These two open no module here but ask the server. A granted claim comes back through the
  // proxy, whose notification leads to `update`, and the diamond entry disappears.
  if (name == "btn_active_bangzuan" || name == "btn_active_gonggao") {
    mediator()->request(name == "btn_active_gonggao" ? Cmd::LOGIN_NOTICE : Cmd::GET_BINDING_DIAMOND);
    return;
  }
  // The table is built anew for each tap because some bodies carry the current team. A team id of
  // 0 sends `teamBtn` to the nation screen instead.
  const struct {
    const char* button;
    ModuleName module;
    OpenBody body;
  } ways[] = {
      {"teamBtn", team ? ModuleName("TeamReplaseModule") : ModuleName("NationModule"), {{"teamId", team}}},
      {"playerBtn", "PlayerModule"},
      {"playerBookBtn", "PlayerBookModule"},
      {"developBtn", "PlayerUpgradeModule"},
      {"coachBtn", "CoachModule", {{"id", team}, {"hide", true}}},
      {"formationBtn", "NationFormationModule", {{"hide", true}}},
      {"player_zhaomuBtn", "PlayerRecruitModule", {{"hide", true}}},
      {"bagBtn", "BagModule"},
      {"shopBtn", "ShopModule"},
      {"friendsBtn", "FriendModule", {{"hide", true}}},
      {"btn_active_youjian", "MailModule"},
      {"btn_active_juqing", "DailyTasksModule", {{"tab", 1}}},
      {"btn_active_meiri", "DailyTasksModule", {{"tab", 0}}},
      {"btn_active_qiandao", "ActivityTempletModule"},
      {"btnGoldBall", "ActivityTempletModule", {{"openView", "compete"}}},
  };
  // A name that isn't in the table, or a module that is already open, does nothing.
  for (const auto& way : ways)
    if (name == way.button && !Module::IsOpenModule(way.module)) return Module::OpenModule(way.module, way.body);
}

void MainScreenView::updateLayout() {
  // Takes the view's own offset out again: with the view at 50 and a saved x of 10, the area goes
  // to -40 and still appears at 10.
  bottom_->x = bottomAt_.x - x;
  gifts_->y = giftsAt_.y - y;
  auto goldBall = top_->child<Node>("btnGoldBall");  // below the last of the strip's entries
  goldBall->place(screen().cStageWidth + screen().fitOffsetX - goldBall->width(),
                  gifts_->y + icons_->height() + iconGap);
}

void MainScreenView::showByAnimation() {
  // The area starts its own height below its resting place and rises to it.
  bottom_->y = bottomAt_.y + y + bottom_->height();
  tween(scope(), *bottom_, slideSeconds).to(&Node::y, bottomAt_.y + y);
  gifts_->x = giftsAt_.x + gifts_->width();
  // The strip doesn't come to rest at its saved x but 360 to the left of it, moved by the screen's
  // fit offset.
  tween(scope(), *gifts_, slideSeconds).to(&Node::x, giftsAt_.x - giftsSlide + screen().fitOffsetX);
  top_->alpha = 0;
  tween(scope(), *top_, slideSeconds).to(&Node::alpha, 1);
  BaseView::showByAnimation();
}

void MainScreenView::hideByAnimation() {
  // Ends at 360 to the right of the saved x, which is 720 from where the strip rested.
  tween(scope(), *gifts_, slideSeconds).to(&Node::x, giftsAt_.x + giftsSlide + screen().fitOffsetX);
  tween(scope(), *bottom_, slideSeconds).to(&Node::y, bottomAt_.y + y + bottom_->height());
  tween(scope(), *top_, slideSeconds).to(&Node::alpha, 0);
  BaseView::hideByAnimation();
}
