/*
 * Draws the found cards, the seats for talks, the search points and the countdowns. The proxy
 * holds the data, and found and talkAt read it anew on each call, so refresh can rebuild cards and
 * seats whenever something changed. Taps arrive in onTriggered, and onPlace turns those on a card
 * or seat into a request, a menu or a dialog; their outcome shows when refresh is called next.
 * revealed_ leads the one reveal clip from card to card, and serverTime_ keeps the last clock time
 * for labels made in between.
 */
#include "module/playerRecruit/PlayerRecruitView.h"

#include "base/Number.h"
#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "model/Manager.h"
#include "model/PlayerStatic.h"
#include "quick/Alert.h"
#include "quick/PhotoUtil.h"
#include "quick/ShowAlertMessage.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/Log.h"
#include "utils/WorldFrame.h"
#include "utils/daily.h"
#include "utils/format.h"

namespace {
Ref<PlayerVO> candidate(int playerId) {  // null when nobody knows him
  auto known = PlayerStatic::getPlayerById(playerId);
  // Id 0 marks an empty place and is passed over silently; another id without a player is logged.
  if (!known && playerId) Quick::logs("PlayerRecruitView::客户端没找到对应球员" + std::to_string(playerId));
  return known ? known->asNewcomer() : nullptr;
}

Ref<PlayerSearchInfo> searchInfo(PlayerRecruitProxy::Search type) {
  auto row = PlayerStatic::getPlayerSearchInfoByRoleLevelAndSearchType(Quick::roleVO()->roleLevel, type);
  // An empty row stands in for a missing one, so callers can use the result without a null check.
  return row ? row : make<PlayerSearchInfo>();
}

// As bright as light is; the frames of the cards have these colours too.
int lightOf(int quality) {
  // The index is held within the table: -1 gives 0xFFFFFF and 9 gives 0xFFD34F.
  static constexpr int lights[] = {0xFFFFFF, 0xB4C2D8, 0x4FE08F, 0x55A2FF, 0xB27CFF, 0xFFA64A, 0xFF6A5E, 0xFFD34F};
  return lights[std::clamp(quality, 0, 7)];
}

Ref<Node> okOf(const std::weak_ptr<Container>& dialog) {
  // Dialogs are held weakly: once one is gone, lock gives null and the guide finds no button.
  auto open = dialog.lock();
  return open ? open->findChild("btnOk") : nullptr;
}
}  // namespace

PlayerRecruitView::PlayerRecruitView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_player_recruit_ui")),
      reveal_(ui()->child<Clip>("mc_zhaomu_all")) {
  for (size_t i = 0; i < cards_.size(); i++)
    Triggered::on(*(cards_[i] = ui()->child<Container>("playerCard" + std::to_string(i + 1))));
  for (size_t i = 0; i < seats_.size(); i++)
    Triggered::on(*(seats_[i] = ui()->child<Container>("talking" + std::to_string(i + 1))));
  // It plays on top of a card's place and must not catch taps.
  reveal_->touchable = false;
  // Each end of the clip uncovers one card and starts the next. It plays only while revealed_ is
  // below the number of cards, which keeps this index valid.
  reveal_->completeFunction = [this] {
    cards_[revealed_++]->visible = true;
    revealNext();
  };
  // Between reveals the clip is out of the tree, where disposing of the view's children wouldn't
  // reach it.
  onDispose = [clip = reveal_] { clip->dispose(); };
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  the<WorldFrame>().addClock("freeSearchTime", scope(), [this](double serverTime) { showTimes(serverTime); });
  refresh(false);
  addGuideHooks();
}

void PlayerRecruitView::release() {
  // Those still open have to go with the screen, as their buttons act on this view.
  for (const auto& dialog : {searchDialog_.lock(), recruitDialog_.lock()})
    if (dialog) dialog->dispose();
  BaseView::release();
}

void PlayerRecruitView::addGuideHooks() {
  guide("Guide165", [this] {
    // Lowered while the search dialog is looked for, and raised again by refresh. Guide166 waits
    // for that, so it points at a card drawn since and not at one left from before.
    refreshed_ = false;
    return okOf(searchDialog_);
  });
  guide("Guide166", [this] { return refreshed_ && firstCard() ? cards_[0] : nullptr; });
  guide("Guide168", [this] { return firstCard() ? search(firstCard(), "recruitBtn") : nullptr; });
  guide("Guide169", [this] { return okOf(recruitDialog_); });
  guide("Guide171", [] {
    Module::OpenModule("MainScreenModule", {}, "PlayerRecruitModule");
    return true;
  });
  guide("Guide603", [] { return false; });
  guide("Guide607", [this] { return ui()->findChild("recruitOkBackBtn"); });
}

Ref<Container> PlayerRecruitView::firstCard() const { return std::dynamic_pointer_cast<Container>(cards_[0]->at(0)); }

PlayerRecruitProxy& PlayerRecruitView::proxy() const { return mediator()->proxy<PlayerRecruitProxy>(); }

std::array<int, 3> PlayerRecruitView::found() const {
  const PlayerSearchVO& search = proxy().playerSearchVO();
  return {search.lastPlayerXmlId1, search.lastPlayerXmlId2, search.lastPlayerXmlId3};
}

Ref<PlayerTalkVO> PlayerRecruitView::talkAt(size_t seat) const {
  const auto& talks = proxy().playerTalkVOArr();
  return seat < talks.size() ? talks[seat] : nullptr;
}

void PlayerRecruitView::refresh(bool reveal) {
  auto row = searchInfo(PlayerRecruitProxy::normalSearch);
  ui()->child<TextField>("tipTf")->text = "(LV" + std::to_string(Quick::roleVO()->roleLevel) + ")" +
                                          row->getSearchLevelStr() + ":可搜索" + row->getPlayerQualityStr() +
                                          "品质球员";
  ui()->child<TextField>("searchPointTf")->text =
      "搜索点数：" + std::to_string(proxy().playerSearchVO().searchPoint) + "/" + std::to_string(row->cost);
  fillCards();
  refreshed_ = true;
  fillSeats();
  // fillSeats has just made new time labels, which would otherwise wait for the next call of the
  // clock.
  showTimes(serverTime_);
  // Without a reveal the count starts at its end, so revealNext merely takes the clip off the
  // screen, and with it a reveal under way. Otherwise it starts at 0 with the cards hidden, and
  // the clip uncovers them one by one.
  revealed_ = reveal ? 0 : cards_.size();
  for (const auto& card : cards_) card->visible = !reveal;
  revealNext();
}

void PlayerRecruitView::fillCards() {
  for (size_t i = 0; i < cards_.size(); i++) {
    cards_[i]->removeAll(true);
    auto player = candidate(found()[i]);
    if (!player) continue;
    auto render = cards_[i]->add(mediator()->layoutPack()->createSprite("spr_search_result_render"));
    PhotoUtil::getPlayerHalfBodyPhoto(player, render->child<Container>("card"));
    render->child<Node>("menu")->visible = false;
  }
}

void PlayerRecruitView::fillSeats() {
  const LayoutPack& pack = *mediator()->layoutPack();
  for (size_t i = 0; i < seats_.size(); i++) {
    seats_[i]->removeAll(true);
    auto talk = talkAt(i);
    if (auto player = talk ? candidate(talk->playerXmlId) : nullptr) {
      auto render = seats_[i]->add(pack.createSprite("spr_talking_render"));
      render->child<Button>("photo")->setSkin(PhotoUtil::GetPlayerSmallPhoto(player));
      render->child<Node>("menu")->visible = false;
    } else {
      // With a talkPositionNum of 3, seats 0 to 2 are free and seat 3 is locked. The names matter:
      // onPlace looks for "locked" to offer the unlocking. A talk whose player is unknown is drawn
      // here too.
      bool open = static_cast<int>(i) < proxy().playerSearchVO().talkPositionNum;
      seats_[i]->add(pack.createSprite(open ? "spr_talking_box" : "spr_talking_box_locked"))->name =
          open ? "free" : "locked";
    }
  }
}

void PlayerRecruitView::revealNext() {
  // Comes before the check, since after the last card the clip must leave as well.
  reveal_->removeFromParent();
  if (revealed_ == cards_.size()) return;
  auto player = candidate(found()[revealed_]);
  reveal_->stopAtFrame(0);
  reveal_->child<Node>("back")->visible = bool(player);  // an empty place has its turn, but no card
  reveal_->child<Image>("light")->color = lightOf(player ? player->quality : 0);
  PhotoUtil::getPlayerHalfBodyPhoto(player, reveal_->child<Container>("card"));
  ui()->add(reveal_)->place(cards_[revealed_]->x, cards_[revealed_]->y);
  reveal_->playFromFrame(0);
}

void PlayerRecruitView::showTimes(double serverTime) {
  serverTime_ = serverTime;
  constexpr double longest = 1e9;
  // Times are in milliseconds: an end 90000 after serverTime gives 90 seconds. Past times give 0,
  // and the cap keeps distant ones within an int.
  auto secondsTo = [&](double time) { return number::wrapToInt(std::clamp((time - serverTime) / 1000, 0.0, longest)); };
  int left = secondsTo(proxy().playerSearchVO().nextFreeSearchTime);
  // A serverTime of 0 means that no clock time has come yet, so the text stays empty and doesn't
  // promise a free search.
  ui()->child<TextField>("freeSearchTimeTf")->text = !serverTime ? ""
                                                     : left > 0  ? StringUtil::formatTimes(left) + "后免费"
                                                                 : "本次搜索免费";
  ui()->child<Node>("freeSearchTimeBg")->visible = serverTime;
  for (size_t i = 0; i < seats_.size(); i++) {
    auto render = std::dynamic_pointer_cast<Container>(seats_[i]->at(0));
    auto label = render ? render->findChild<TextField>("timeTf") : nullptr;
    if (!label) continue;
    int seconds = serverTime ? secondsTo(talkAt(i)->talkEndTime) : 0;
    label->text = seconds > 0 ? StringUtil::formatTimes(seconds) : "";
  }
}

void PlayerRecruitView::onTriggered(const Node& target) {
  if (target.name == "backBtn") return mediator()->back();
  if (target.name == "normalSearchBtn") return proxy().searchPlayer(PlayerRecruitProxy::normalSearch);
  if (target.name == "diamondSearchBtn") return searchForDiamonds();
  // The target may lie deep inside a card or seat, so the place is found by containment, while the
  // target's name tells what was tapped there.
  for (size_t i = 0; i < cards_.size(); i++)
    if (target.inside(*cards_[i])) return onPlace(*cards_[i], target.name, found()[i]);
  for (size_t i = 0; i < seats_.size(); i++)
    if (target.inside(*seats_[i])) return onPlace(*seats_[i], target.name, talkAt(i) ? talkAt(i)->playerXmlId : 0);
}

// A tap on a button is one on its place too, which closes the menu.
void PlayerRecruitView::onPlace(const Node& place, const std::string& tapped, int playerId) {
  if (tapped == "recruitBtn") return askToRecruit(playerId);
  if (tapped == "talkBtn") return proxy().talkPlayer(playerId);
  if (tapped == "discardBtn") return proxy().giveUpPlayer(playerId);
  if (tapped == "viewBtn") {
    Module::CloseModule("PlayerCompareModule");  // a gift may have covered it
    return Module::OpenModule("PlayerCompareModule", {{"playerId", playerId}});
  }
  auto content = std::dynamic_pointer_cast<Container>(static_cast<const Container&>(place).at(0));
  // The menu answers to the place itself, not to its children, and an empty place has nothing to
  // open.
  if (tapped != place.name || !content) return;
  if (content->name == "locked") return unlockSeat();
  auto menu = content->findChild("menu");
  if (!menu) return;
  menu->visible = !menu->visible;
  // It doesn't ask, and may lie where the card was tapped. Who taps that twice closes the menu.
  auto discard = Container::search(menu, "discardBtn");
  discard->touchable = false;
  // A tween, since the next tap's takes over from it.
  tween(scope(), *discard, 0.7).to(&Node::alpha, 1).onEnd([discard] { discard->touchable = true; });
}

void PlayerRecruitView::searchForDiamonds() {
  const std::string question = "spr_alert_sousuo2";
  const PlayerSearchVO& state = proxy().playerSearchVO();
  // A price of 0 doesn't mean free here: it stands for no searches left.
  if (!state.nextDiamondSNeed) return Quick::openPrompt("钻石搜索次数用完");
  auto search = [this] { proxy().searchPlayer(PlayerRecruitProxy::diamondSearch); };
  if (Quick::isRecordDate(question)) return search();
  auto dialog =
      Alert::AlertUI(question, {.btn2 = {scope(), search}, .closeBeside = true}, mediator()->layoutPack().get());
  searchDialog_ = dialog;
  int points = searchInfo(PlayerRecruitProxy::diamondSearch)->cost;
  // Counts the search about to be made: after 2 today it reads 第3次.
  dialog->child<TextField>("searchTimes")->text = "第" + std::to_string(state.todayDiamondSCount + 1) + "次";
  dialog->child<TextField>("priceSearchPointTf")->text = "消耗" + std::to_string(points) + "搜索点";
  dialog->child<TextField>("priceDiamondTf")->text = "消耗" + std::to_string(state.nextDiamondSNeed) + "钻石";
}

void PlayerRecruitView::unlockSeat() {
  // The price goes by the seats already open: up to 3 it is 50, with 4 it is 100, from 5 on 200.
  // It serves the question alone; the request carries no price.
  int open = proxy().playerSearchVO().talkPositionNum, price = open >= 5 ? 200 : open == 4 ? 100 : 50;
  ShowAlertMessage::onShow("是否花费" + std::to_string(price) + "钻石解锁一个位置",
                           {.ok = {scope(), [this] { proxy().addTalkPosition(); }}});
}

void PlayerRecruitView::askToRecruit(int playerId) {
  auto player = PlayerStatic::getPlayerById(playerId);
  if (!player) return;
  auto price = PlayerStatic::getPlayerRecruitInfoByQuality(player->quality, player->position);
  if (!price) price = make<PlayerRecruitInfo>();
  const auto& bag = the<Bag>();
  int first = price->needCardID[0], second = price->needCardID[1];
  // Two kinds of card count together: 2 of the first and 1 of the second make 3. The dialog names
  // the first kind if one is owned, else the second.
  int owned = bag.count(first) + bag.count(second);
  auto card = ItemInfoCache::getItemVOById(bag.count(first) ? first : second);
  double gold = Quick::roleVO()->item1000;

  // Runs on a tap after this method has returned, so the locals are copied. The gold is read
  // afresh then, while owned is the count from the opening of the dialog. Either shortage ends it
  // before a request goes out.
  auto recruit = [=, this] {
    if (Quick::roleVO()->item1000 < price->money) return Alert::lackOfGold();
    if (owned < price->number) return Alert::lackOfRecruitCard();
    proxy().recruitPlayer(playerId);
  };
  auto dialog = Alert::AlertUI("spr_alert_ui", {.btn2 = {scope(), recruit}}, mediator()->layoutPack().get());
  recruitDialog_ = dialog;
  dialog->child<TextField>("titleTf")->text = player->name;
  dialog->child<TextField>("goldTf")->text = "金币x" + std::to_string(price->money);
  dialog->child<TextField>("recruitCardTf")->text = (card ? card->name : "") + "x" + std::to_string(price->number);
  dialog->child<TextField>("ownGoldTf")->text = StringUtil::millionText(gold);
  dialog->child<TextField>("ownRecruitCardTf")->text = std::to_string(owned);
}
