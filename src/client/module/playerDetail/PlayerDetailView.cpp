/*
 * Shows one player on two pages side by side, his card and his combinations, and handles what the
 * manager does with him. `buildPages` creates both page objects, which `fill` then paints again
 * after each change. Buttons either act at once, ask first, or, for releasing and resting, send a
 * question whose answer the mediator returns through `askToPart`.
 */
#include "module/playerDetail/PlayerDetailView.h"

#include "layout/LayoutPack.h"
#include "load/ResourceManager.h"
#include "model/Bag.h"
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/UnlockCondition.h"
#include "model/notifications.h"
#include "module/playerDetail/PlayerDetailMediator.h"
#include "quick/Alert.h"
#include "quick/ShowAlertMessage.h"
#include "quick/icons.h"
#include "quick/place.h"
#include "quick/squad.h"
#include "runtime/Module.h"
#include "utils/Defined.h"
#include "utils/Log.h"

namespace {
const std::string pack = "unlockAnimation";

// Never gives null: without a player in the body it makes an empty record, so the rest of the view
// tests the id and not the pointer.
Ref<PlayerVO> playerOf(const OpenBody& body) {
  auto player = body["detailPlayer"].record<PlayerVO>();
  return player ? player : make<PlayerVO>();
}
}  // namespace

PlayerDetailView::PlayerDetailView(PlayerDetailMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")), player_(playerOf(mediator.openBody())) {
  buildPages(ui()->child<Container>("scroll"));
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  // Has to follow `buildPages`, which creates the card and the combinations that this paints.
  fill();
  hear(NativeEvent::PLAYER_CHANGED, &PlayerDetailView::fill);
  addGuideHooks();
}

void PlayerDetailView::addGuideHooks() {
  guide("Guide705", [this] { return search(ui(), "propUpBtn"); });
  guide("Guide706", [] { return true; });
  guide("Guide707", [this] {
    // The first call starts the timer and later calls only report `slid_`. It becomes true about
    // 3.2 seconds after the first call: 3 seconds of waiting, then 200 ms into the slide.
    if (!guidedSlide_)
      guidedSlide_ = timers().after(3000, scope(), [this] {
        showPage(1, 1);
        timers().after(200, scope(), [this] { slid_ = true; });
      });
    return slid_;
  });
}

PlayerDetailMediator& PlayerDetailView::mediator() const { return BaseView::mediator<PlayerDetailMediator>(); }

void PlayerDetailView::buildPages(const Ref<Container>& place) {
  auto card = place->child<Container>("detailSpr"), combos = place->child<Container>("comboSpr");
  pages_ = make<ScrollContainer>(place->width(), place->height());
  pages_->name = place->name;
  pages_->place(place->x, place->y);
  pages_->visible = player_->id;
  pages_->verticalScrollPolicy = ScrollPolicy::off;
  pages_->content->add(card);
  // One page width to the right, matching the `page * width` that `showPage` scrolls to.
  pages_->content->add(combos)->x = pages_->width();
  pages_->on(Event::touch, scope(), [this](Event& event) { onTouch(event.touches.front()); });
  // Comes after both pages have moved into the new container, so replacing the old one doesn't
  // take them along.
  ui()->replace(*place, pages_, true);
  // Opened from the golden ball, the card is for information only.
  card_ = std::make_unique<PlayerPage>(player_, card, mediator().fromModule() == "GoldenBallModule");
  combos_ = std::make_unique<ComboPage>(player_, combos);
  showPage(0);
}

// Sets an absolute position, so it may run repeatedly, unlike a shift.
void PlayerDetailView::updateLayout() { ui()->child<Node>("closeBtn")->place(-x, -y); }

void PlayerDetailView::fill() {
  if (!player_->id) return;
  // From the player book the reserve button stays disabled.
  card_->fill(mediator().fromModule() != "PlayerBookModule");
  combos_->fill();
}

void PlayerDetailView::onTouch(const Touch& touch) {
  constexpr double enough = 64;  // to get to the next page
  // Measured against the container and not its moving content, so the scrolling itself doesn't
  // distort the distance.
  double at = touch.in(*pages_).x, moved = at - touchedAt_;
  if (touch.phase == TouchPhase::began) touchedAt_ = at;
  if (touch.phase != TouchPhase::ended) return;
  // Tested before `showPage` changes `page_`; otherwise a swipe back from the combinations would
  // open the showcase as well.
  if (moved > enough && page_ == 0) openShowcase();
  // A touch from 300 to 200 moves -100 and leads to page 1; from 200 to 300 it leads to page 0.
  // Within 64 either way the current page snaps back into place.
  showPage(moved < -enough ? 1 : moved > enough ? 0 : page_);
}

// Its way back opens this screen anew, with the same opener.
void PlayerDetailView::openShowcase() {
  if (!player_->id) return;
  Module::OpenModule("Player2DDetailModule", {{"data", player_}, {"lastFromModule", mediator().fromModule().text()}});
}

void PlayerDetailView::showPage(int page, double seconds) {
  page_ = page;
  pages_->scrollToPosition(page * pages_->width(), 0, seconds);
  ui()->child<TextField>("tipTf")->text = page ? "左滑屏查看球员信息" : "左滑屏查看3D球员，右滑屏查看球员组合";
  for (int i : {0, 1})
    ui()->child<Image>("point" + std::to_string(i + 1))->texture =
        mediator().layoutPack()->createImage(i == page ? "img_yuandian1" : "img_yuandian2")->texture;
}

void PlayerDetailView::onTriggered(const std::string& button) {
  if (button == "closeBtn") {
    mediator().back();
  } else if (button == "photoBtn") {
    Quick::logs("打开球员3d界面");
    openShowcase();
  } else if (button == "backside" || button == "detailBtn") {
    card_->turn();
  } else if (button == "unlockOrUpgradeBtn") {
    unlock();
  } else if (button == "setLeaderBtn") {
    auto lead = [this] { mediator().request(Cmd::SET_ROLE_PLAYER_DEPUTY, player_->id); };
    ShowAlertMessage::onShow("设置队长后，玩家头像使用队长头像", {.ok = {scope(), lead}});
  } else if (button == "fireBtn") {
    part(Cmd::GET_DISMISSAL_PLAYER_RETURN, "只能解雇未上阵球员，该球员已上阵");
  } else if (button == "reserveBtn" && player_->isInStorage) {
    // Leaving the reserve needs no confirmation, whereas entering it goes through `part`.
    mediator().request(Cmd::PLAYER_OUT_STORAGE, player_->id);
  } else if (button == "reserveBtn") {
    part(Cmd::GET_STORE_PLAYER_RETURN, "只能存世界外援的未上阵球员，该球员已上阵");
  }
}

// With his item, or with gold when the manager has none; some join for neither.
void PlayerDetailView::unlock() {
  auto condition = [this](auto kind) {
    // A cost of zero counts the same as a missing one.
    const int* value = player_->unlock.find(kind);
    return value && *value ? value : nullptr;
  };
  const int *gold = condition(UnlockCondition::GOLD), *item = condition(UnlockCondition::ITEM);
  // The order decides: an item in the bag is used first. If he can be had by item alone and the
  // bag has none, the manager is told so. With neither cost the card's condition text is shown.
  // What remains is the offer for gold, which names the missing item if there is one.
  if (item && the<Bag>().count(*item))
    return Module::OpenModule("UnlockModule", {{"data", player_}, {"hideAnimation", false}});
  if (!gold && item) return Alert::lackOfRecruitCard();
  if (!gold) return ShowAlertMessage::onShow(card_->condition(), {.style = Dialog::YES});
  auto wanted = item ? ItemInfoCache::getItemVOById(*item) : nullptr;
  std::string price = std::to_string(*gold) + "金币";
  ShowAlertMessage::onShow(
      wanted ? "您的" + wanted->name + "不够\n花费" + price + "同样能够解锁！" : "花费" + price + "解锁该球员？",
      {.ok = {scope(), [id = player_->id] { Quick::unlockPlayer(id, UnlockCondition::GOLD); }}});
}

void PlayerDetailView::part(int question, const std::string& refusal) {
  // A player in the formation is refused here, before the server is asked.
  if (player_->isInFormation) return ShowAlertMessage::onShow(refusal, {.style = Dialog::NO});
  mediator().request(question, player_->id);
}

void PlayerDetailView::askToPart(int command, const Value& items) {
  bool dismissal = command == Cmd::DISMISSAL_PLAYER;
  // Shared by the tick box and the confirmation, both of which run after this method has returned.
  auto all = make<bool>(false);  // of what he leaves behind, for diamonds
  auto part = [=, this] { mediator().request(command, Value::list({player_->id, *all})); };
  auto dialog = Quick::ShowAlertTip(dismissal ? "spr_alert_ui" : "spr_alert_ui_2",
                                    {.btn2 = {scope(), part}, .closeBeside = true}, mediator().layoutPack().get());
  auto price = dialog->child<TextField>("priceTf");
  // The price is a hundredth of his experience.
  price->text = "消耗" + std::to_string(player_->experience / 100) + "钻石，经验卡可以获得100%返还！";
  auto tick = dialog->child<Node>("gougou"), box = dialog->child<Node>("gougoubg");
  // Price and tick take no touches, so that these reach the box; the tick also starts hidden, in
  // step with `all` being false.
  price->touchable = tick->touchable = tick->visible = false;
  Triggered::on(*box);
  // Flag and tick flip together, so what is sent always matches what is seen.
  box->on(Event::triggered, dialog->scope(), [=](Event&) { tick->visible = *all = !*all; });
  // Two entries go to `itemTf1` and `itemTf2` on dismissal, but to `itemTf2` and `itemTf3` for the
  // reserve.
  int number = dismissal ? 1 : 2;  // of the layout's first text
  for (const Value& entry : items.items()) {
    auto item = ItemInfoCache::getItemVOById(entry[0].toInt());
    // The number advances even for an unknown item, whose text is then left alone. Entries beyond
    // the layout's texts are skipped.
    auto text = dialog->findChild<TextField>("itemTf" + std::to_string(number++));
    if (item && text) text->text = item->name + ":" + entry[1].toText() + "张";
  }
}

void PlayerDetailView::playUnlockAnimation() {
  auto play = [](const Ref<Clip>& clip) {
    layers().layerEffect->add(clip);
    // The clip lies on the effect layer above the screen and must not catch its touches.
    clip->touchable = false;
    Quick::updateStageSize(*clip);
    // Holds a plain pointer, as a `Ref` would make the clip own itself. Disposing of it at the end
    // also triggers `onDispose`, which unloads the animation's file.
    clip->completeFunction = [clip = clip.get()] { clip->dispose(); };
    clip->onDispose = [] { the<ResourceManager>().dispose(the<Defined>().EFFECT + pack + ".bxa"); };
    clip->playFromFrame(0);
  };
  Quick::playMcByName("mc_suotou", scope(), play, pack);
}
