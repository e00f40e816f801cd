/*
 * Runs the screen where players are trained and given stars. The ground's reply makes fill() sort
 * the squad into the list; a selection goes through choose(), which stores the player in the
 * proxy, shared with both pages, and asks for his skills. Later replies reach update(), which
 * draws him again and compares him with shown_, the state last drawn, to let his power count to
 * its new value.
 */
#include "module/playerUpgrade/PlayerUpgradeView.h"

#include "display/Engine.h"
#include "model/Cmd.h"
#include "model/Lineup.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "model/Squad.h"
#include "model/notifications.h"
#include "module/playerUpgrade/MyPlayerSmallRender.h"
#include "module/playerUpgrade/PlayerUpgradeProxy.h"
#include "quick/burst.h"
#include "quick/powerDetail.h"
#include "runtime/Module.h"
#include "runtime/SceneFrame.h"
#include "stage3d/screenBlack.h"

namespace {
constexpr const char *training = "trainTabBtn", *stars = "starUpTabBtn";

// Forwards first, and in each line the better ones.
bool precedes(const Ref<PlayerVO>& a, const Ref<PlayerVO>& b) {
  // Negated values sort from high to low, so position 4 comes before 3. The id settles ties, which
  // std::sort would leave in no fixed order.
  return std::tuple(-a->position, -a->quality, a->id) < std::tuple(-b->position, -b->quality, b->id);
}
}  // namespace

PlayerUpgradeView::PlayerUpgradeView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_yangcheng_ui")),
      experience_(ui()->child<Container>("experience")),
      levelUp_(ui()->child<Container>("levelUp")),
      starUp_(ui()->child<Container>("starUp")),
      training_(levelUp_, proxy(), mediator.layoutPack()),
      stars_(starUp_, proxy(), mediator.layoutPack()),
      players_(buildList()),
      window_(Showroom::of<Showroom>(mediator.openBody())) {
  // The proxy may still hold a choice from before; until choose() sets a new one, the star page
  // has nobody to show.
  proxy().curPlayer = nullptr;
  training_.trainingOver = [this] { players_->dataProvider()->updateAllItem(); };
  players_->on(Event::change, scope(), [this](Event&) { choose(); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  for (const char* name : {training, stars}) setBtnSkin(*tabButtons.emplace_back(ui()->child<Button>(name)));
  // Whoever comes from the coach match, where star cards are won, starts on the star tab.
  tabChangeHandler(*ui()->child<Button>(mediator.fromModule() == "CoachMatchModule" ? stars : training));
  hear(PlayerUpgradeProxy::GROUND, &PlayerUpgradeView::fill);
  hear(NativeEvent::PLAYER_SKILLS, &PlayerUpgradeView::showPlayer);
  using Proxy = PlayerUpgradeProxy;
  for (auto* change : {&NativeEvent::LINEUP_READ, &NativeEvent::BAG_CHANGED, &Proxy::GROUND_UPGRADED,
                       &Proxy::PLACE_ADDED, &Proxy::GOLD_TRAINING, &Proxy::DIAMOND_TRAINING, &Proxy::CARD_TRAINING,
                       &Proxy::TRAINING_ENDED, &Proxy::STAR_TRIED, &Proxy::STARS_TRIED, &Proxy::SKILL_FOR_GOLD,
                       &Proxy::SKILL_FOR_BOOKS, &Proxy::CHANCE_RAISED})
    hear(*change, &PlayerUpgradeView::update);
  hear(NativeEvent::PLAYER_CHANGED, &PlayerUpgradeView::update);
  followTraining();
  addGuideHooks();
}

void PlayerUpgradeView::followTraining() {
  training_.onTick = [this](bool trains) {
    if (trainee_) trainee_->setTraining(trains);
  };
  using Proxy = PlayerUpgradeProxy;
  for (auto [news, cheer] : {std::pair{&Proxy::DIAMOND_TRAINING, Trainee::trainingOver},
                             {&Proxy::TRAINING_ENDED, Trainee::trainingOver},
                             {&Proxy::STAR_TRIED, Trainee::starWon},
                             {&Proxy::STARS_TRIED, Trainee::starWon}})
    hear(*news, [this, action = cheer] {
      // A star is cheered only if the try brought one, while the end of a training needs no such
      // check.
      if (trainee_ && (action != Trainee::starWon || proxy().isBetter)) trainee_->cheer(action);
    });
}

void PlayerUpgradeView::addGuideHooks() {
  constexpr int pupil = 10039;
  guide("Guide114", [this] {
    const auto& all = players_->dataProvider();
    // Stops at the first index without a player, and the hook returns false when the pupil wasn't
    // found.
    for (int i = 0; auto player = all->getItemAt(i).record<PlayerVO>(); i++) {
      if (player->id != pupil) continue;
      players_->setSelectedIndex(i);
      players_->scrollToDisplayIndex(i);
      return true;
    }
    return false;
  });
  // The training page's button has precedence, and the star page's serves when there is none.
  for (const char* hook : {"Guide186", "Guide189", "Guide192", "Guide198"})
    guide(hook, [this] { return training_.okButton() ? training_.okButton() : stars_.okButton(); });
}

void PlayerUpgradeView::updateLayout() { hideScreenBlack(0.2); }

// Without a fade, but the screen before it has slid the top bar out.
void PlayerUpgradeView::showByAnimation() {
  BaseView::showByAnimation();
  showSceneAnimation();
}

void PlayerUpgradeView::hideByAnimation() {
  BaseView::hideByAnimation();
  visible = false;
}

PlayerUpgradeProxy& PlayerUpgradeView::proxy() const { return mediator()->proxy<PlayerUpgradeProxy>(); }

// The layout shows two samples side by side.
Ref<WidgetList> PlayerUpgradeView::buildList() {
  auto place = ui()->child<Container>("bottom")->child<Container>("myPlayerList");
  // The gap is where the second sample starts less the width of the first: 110 - 100 = 10. Both
  // must be measured before removeAll() below.
  double gap = place->child<Node>("photo2")->x - place->child<Node>("photo1")->width();
  auto list = make<WidgetList>(place->width(), place->height(), gap, WidgetList::HORIZONTAL);
  list->name = place->name;
  list->setItemRendererFactory(
      [pack = mediator()->layoutPack(), &data = proxy()] { return make<MyPlayerSmallRender>(pack, data); });
  // An empty provider, since update() may ask for one before the players have come.
  list->setDataProvider(collect(std::vector<Ref<PlayerVO>>()));
  list->layout.left = list->layout.right = 8;  // for the frame around who is chosen
  place->removeAll(true);
  return place->add(list);
}

void PlayerUpgradeView::release() {
  // Goes before the base view's release, as it was built on this view's ui.
  trainee_.reset();
  Quick::releaseBurst();
  BaseView::release();
}

void PlayerUpgradeView::updateContainer(const std::string& tab) {
  levelUp_->visible = tab == training;
  starUp_->visible = tab == stars;
}

void PlayerUpgradeView::onTriggered(const Node& target) {
  if (target.name == "sprStarCardInfo") return Module::OpenModule("CoachMatchModule");  // where such cards are won
  // Compared by identity, so a button elsewhere with a tab's name doesn't switch tabs.
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) return tabChangeHandler(*tab);
}

void PlayerUpgradeView::fill() {
  // A copy, so that sorting leaves the squad's own order alone.
  auto players = the<Squad>().players;
  std::sort(players.begin(), players.end(), precedes);
  players_->setDataProvider(collect(players));
  players_->setSelectedIndex(0);
  training_.update();
}

void PlayerUpgradeView::choose() {
  auto player = players_->selectedItem().record<PlayerVO>();
  if (!player) return;
  proxy().curPlayer = player;
  trainee_.emplace(window_, *ui(), *player);
  Engine::current().tweens.stop(*ui()->child<Node>("playerFightValueTf"));  // it may still count for another one
  // Shows what is known at once; the skills asked for below bring showPlayer() again when they
  // come.
  showPlayer();
  mediator()->request(Cmd::GET_PLAYER_SKILL_LIST, Value::list({player->id}));
}

void PlayerUpgradeView::showPlayer() {
  training_.update();
  stars_.update();
  if (!proxy().curPlayer) return;
  const PlayerVO& player = *proxy().curPlayer;
  auto experience = PlayerStatic::levelProgress(player);
  for (auto [name, text] : {std::pair{"playerNameTf", player.name},
                            {"playerTypeTf", player.getPlayerTypeStr()},
                            {"playerLevelTf", "LV" + std::to_string(player.playerLevel)},
                            {"experienceTf", std::to_string(experience.now) + "/" + std::to_string(experience.whole)},
                            {"playerFightValueTf", std::to_string(player.getFightingStrength())}})
    ui()->child<TextField>(name)->text = text;
  // At a ratio of 0.25 and a first child 200 wide, the bar becomes 50 wide.
  experience_->child<Node>("experienceScroll")->setWidth(experience_->at(0)->width() * experience.ratio);
  showTeamPower();
  shown_ = player;
}

void PlayerUpgradeView::update() {
  // Taken first, because showPlayer() overwrites shown_.
  PlayerVO before = shown_;
  // Without them the star page would show his skills as grey and not owned.
  if (const auto& player = proxy().curPlayer; player && player->id == before.id && player->playerSkillVOVec.empty())
    player->playerSkillVOVec = before.playerSkillVOVec;  // a record of him may come without them
  showPlayer();
  players_->dataProvider()->updateAllItem();
  int power = shown_.getFightingStrength(), powerBefore = before.getFightingStrength();
  // Counting makes sense for one and the same player: 1200 to 1260 counts up, a switch to another
  // just shows the number.
  if (shown_.id != before.id || power == powerBefore) return;
  auto text = ui()->child<TextField>("playerFightValueTf");
  Quick::tfNumberValueTween(*text, powerBefore, power);
  Quick::playBurst(*text);
}

void PlayerUpgradeView::showTeamPower() {
  // teamPower_ starts at 0, which stands for not shown yet: the first value is written at once,
  // and later ones count from the one before.
  int power = the<Lineup>().getFightStrength(), before = std::exchange(teamPower_, power);
  auto text = ui()->child<TextField>("teamFightValueTf");
  if (power == before) return;
  if (before)
    Quick::tfNumberValueTween(*text, before, power);
  else
    text->text = std::to_string(power);
  if (before) Quick::playBurst(*text);
  // Announced if it differs from the role's own figure, so an equal one causes no notification.
  if (power != Quick::roleVO()->totalForce) Module::SendNotification(NativeEvent::UPDATE_FIGHTVALUE, power);
}
