/*
 * Lets the manager exchange working and resting trainers by dragging, and shows which combinations
 * the working ones form. Cards are built by fill from `Trainers`; after that the cards themselves
 * say who works, and both the combinations and save read them through working(). A drag passes
 * through onMove, which aims at a card of the other group, and onDrop, which swaps the trainers.
 * `swapped_` remembers a swap that the server hasn't been told, so that leaving by any of the ways
 * below sends it.
 */
#include "module/coach/CoachView.h"

#include "base/Number.h"
#include "base/Text.h"
#include "display/Engine.h"
#include "model/CoachStatic.h"
#include "model/Dynamic.h"
#include "model/Trainers.h"
#include "model/table/DescriptionInfo.h"
#include "module/coach/CoachProxy.h"
#include "quick/PhotoUtil.h"
#include "runtime/BaseMediator.h"

namespace {
constexpr double workingGap = 24, otherGap = 28, comboGap = 5, comboStep = 280;
constexpr size_t slots = 3;  // of those who work

class ComboItemRender : public ListRow {
 public:
  explicit ComboItemRender(const LayoutPack& pack)
      : sprite_(add(pack.createSprite("spr_combo_jiaolian_item_render"))) {}

  void setData(const Value& item) override {
    constexpr double headStep = 130;
    ListRow::setData(item);
    auto combo = item.record<TrainerComboInfo>();
    if (!combo) return;
    for (auto [name, text] : {std::pair{"nameTf", combo->name},
                              {"comboDescription", DescriptionInfoCache::getDescriptionStringById(combo->description)},
                              {"comboTf", combo->skillValueDes()}})
      sprite_->child<TextField>(name)->text = text;
    auto heads = sprite_->child<Container>("comboCoachList");
    heads->removeAll(true);
    for (const std::string& id : text::split(combo->trainerIds, ";"))
      if (auto trainer = CoachStatic::getTrainerInfoById(number::toInt(id))) {
        // Taken from the heads already there, 0, 130, 260, so an id without a trainer leaves no
        // gap.
        double x = headStep * heads->count();
        heads->add(CoachCardBtn::headOf(trainer))->x = x;
      }
  }

 private:
  const Ref<Container> sprite_;
};

// In the place of the samples in the layout.
Ref<ScrollContainer> scrollerIn(Container& place) {
  // The size has to be read before the samples are removed.
  auto scroller = make<ScrollContainer>(place.width(), place.height());
  place.removeAll(true);
  return place.add(scroller);
}
}  // namespace

CoachView::CoachView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_coach_view_ui")),
      coaches_(ui()->child<Container>("coachSpr")),
      detail_(add(mediator.layoutPack()->createSprite("spr_coach_detail"))),
      others_(scrollerIn(*coaches_->child<Container>("allListSpr"))),
      combos_(WidgetList::inPlaceOf(*ui()->child<Container>("comboSpr")->child<Container>("listSpr"))) {
  others_->verticalScrollPolicy = ScrollPolicy::off;
  detail_->child<TextField>("description")->verticalAlign = Align::start;
  combos_->layout.gapDown = comboGap;
  combos_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<ComboItemRender>(*pack); });
  for (const char* name : {"coachBtn", "comboBtn"}) setBtnSkin(*tabButtons.emplace_back(ui()->child<Button>(name)));
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  tabChangeHandler(*tabButtons.front());
  showDetail(false);
  // If the list is there already, no INIT_DATA may follow; otherwise fill waits for it.
  if (mediator.proxy()->isReady) fill();
  // A phone may not bring him back. If it does, he goes on, and it is told again when he leaves.
  Engine::current().input.listen("deactivate", scope(), [this](auto&) {
    if (!swapped_) return;
    save();
    swapped_ = true;
    // letWork has just set this mark. Left on, a refusal would fetch the list, and fill would drop
    // the swap that is still to be sent.
    the<Trainers>().isUnconfirmed = false;
  });
  hear(CoachProxy::INIT_DATA, &CoachView::fill);
  hear(CoachProxy::COACH_ITEM_CHANGE, &CoachView::update);
  guide("Guide152", [this] { return workingCards_.size() > 1 ? workingCards_[1] : nullptr; });
  guide("Guide154", [this] { return detail_->visible ? search(detail_, "closeBtn") : nullptr; });
}

void CoachView::save() {
  swapped_ = false;
  auto ids = working();
  // Exactly three or nothing: before the first list there are no cards, so nothing is sent, and
  // the same holds without a login. `swapped_` is cleared in either case.
  if (ids.size() == slots && the<Dynamic>().isLogin) mediator()->proxy<CoachProxy>().letWork(ids);
}

void CoachView::hideByAnimation() {
  // For ways out that don't pass the mediator's back. That one has saved already and left
  // `swapped_` false, so nothing is sent twice.
  if (swapped_) save();
  BaseView::hideByAnimation();
}

void CoachView::release() {
  // Saves before the cards are cleared, since working() reads them. The proxy is checked because
  // save calls it.
  if (swapped_ && mediator()->proxy()) save();
  clear(workingCards_);  // one may still be on its way home, above all screens
  clear(otherCards_);
  BaseView::release();
}

void CoachView::clear(Cards& cards) {
  // The member is emptied before the cards are disposed, so nothing finds a disposed card in it.
  for (const auto& card : std::exchange(cards, {})) card->dispose();
}

// Runs again at each INIT_DATA, also while the screen is open. A swap not yet sent is then dropped
// in favour of the list.
void CoachView::fill() {
  swapped_ = false;
  tabChangeHandler(*tabButtons.front());
  showDetail(false);
  // The cards are about to be replaced, and one in flight might never land to give the touch back.
  touchable = true;
  // Lets go of the aimed card before it is disposed with the others.
  aim(nullptr);
  auto working = coaches_->child<Container>("upListSpr");
  fillCards(workingCards_, *working, the<Trainers>().working(), {8, 16}, workingGap);
  fillCards(otherCards_, *others_->content, the<Trainers>().others(), {}, otherGap);
  // Comes after the cards, from which it learns who works.
  showCombos();
}

void CoachView::fillCards(Cards& cards, Container& place, const std::vector<Ref<TrainerInfo>>& trainers, Point next,
                          double gap) {
  clear(cards);
  for (const auto& trainer : trainers) {
    auto card = place.add(make<CoachCardBtn>(*mediator()->layoutPack(), trainer, next));
    // The callback lives in the card's own drag. Holding a Ref there would make the card keep
    // itself alive, so it gets a bare pointer.
    card->drag.moveCall = [this, card = card.get()](Drag&) { onMove(*card); };
    card->drag.endCall = [this, card = card.get()](Drag&) { onDrop(*card); };
    // With cards 100 wide and a gap of 24, those who work stand at 8, 132 and 256.
    next.x += card->width() + gap;
    cards.push_back(card);
  }
}

// Draws the card of a recruited trainer anew with the object it already holds, which swaps the
// button for the status and lets it be dragged. Somebody just recruited isn't working, so the
// other group is enough.
void CoachView::update(const TrainerInfo& trainer) {
  for (const auto& card : otherCards_)
    if (card->trainer()->id == trainer.id) card->setTrainer(card->trainer());
}

std::vector<int> CoachView::working() const {
  std::vector<int> ids;
  for (const auto& card : workingCards_)
    if (ids.size() < slots) ids.push_back(card->trainer()->id);
  return ids;
}

void CoachView::showCombos() {
  auto place = coaches_->child<Container>("comboListSpr");
  place->removeAll(true);
  for (const auto& combo : Trainers::combosOf(working())) {
    // Counted before the sprite is added: 0, 280, 560.
    double x = comboStep * place->count();
    auto sprite = place->add(mediator()->layoutPack()->createSprite("spr_comboRender_jiaolian"));
    sprite->x = x;
    sprite->child<TextField>("tfName")->text = combo->name;
    sprite->child<TextField>("tfContent")->text = combo->skillValueDes();
  }
  coaches_->child<Node>("emptyTipTf")->visible = !place->count();
}

void CoachView::onTriggered(const Node& target) {
  // The face and the recruit button are both children of the card, so the parent tells which
  // trainer is meant and the name tells which of the two was tapped.
  auto card = dynamic_cast<const CoachCardBtn*>(target.parent());
  if (card && target.name == "luckBtn") return mediator()->proxy<CoachProxy>().recruit(card->trainer()->id);
  if (card) return showCoach(card->trainer());
  if (target.name == "back") return mediator()->back();
  if (target.name == "closeBtn") return showDetail(false);
  for (const auto& tab : tabButtons)
    if (tab.get() == &target) tabChangeHandler(*tab);
  // The page of all combinations is filled when its tab is tapped, not with the screen.
  if (target.name == "comboBtn") combos_->setDataProvider(collect(CoachStatic::getAllComboInfo()));
}

void CoachView::showDetail(bool shown) {
  // The detail lies beside the main sprite, not in it, so hiding the one leaves the other visible.
  ui()->visible = !shown;
  detail_->visible = shown;
}

void CoachView::showCoach(const Ref<TrainerInfo>& trainer) {
  PhotoUtil::getCoachHalfBodyPhoto(trainer, detail_->child<Container>("coachCrad"));
  auto skill = detail_->child<Container>("skillSpr");
  // The container also holds the texts, so only the former bar goes, found by the name given
  // below. If there is no new bar, none is left.
  if (auto old = skill->findChild("skillBar")) old->dispose();
  if (auto bar = PhotoUtil::getCoachSkillBar(*trainer, *skill)) {
    bar->name = "skillBar";
    bar->place(10.75, 2.5);
  }
  skill->child<TextField>("skillName")->text = trainer->skill;
  skill->child<TextField>("skillDescription")->text = trainer->skillDescribe();
  detail_->child<TextField>("description")->text =
      DescriptionInfoCache::getDescriptionStringById(trainer->description1);
  showDetail(true);
}

void CoachView::onMove(const CoachCardBtn& card) {
  // A working trainer can be exchanged with the others only, and the other way round. Cards at
  // level 0 are no target, or somebody the manager doesn't have would be put to work.
  const Cards& places = card.trainer()->status ? otherCards_ : workingCards_;
  aim(card.drag.placeBelow<CoachCardBtn>(places, [](const CoachCardBtn& place) { return place.trainer()->level > 0; }));
}

void CoachView::aim(const Ref<CoachCardBtn>& target) {
  // The old frame goes off first, so at most one card is framed, and aiming at the same card again
  // leaves it framed.
  if (target_) target_->setAimed(false);
  target_ = target;
  if (target_) target_->setAimed(true);
}

void CoachView::onDrop(CoachCardBtn& card) {
  if (auto target = card.drag.cancelled ? nullptr : target_) {
    // Copies, because setTrainer replaces what trainer() refers to. If `one` rests and `other`
    // works, they exchange their status and then their cards, so each group of cards keeps its
    // status.
    auto one = card.trainer(), other = target->trainer();
    std::swap(one->status, other->status);
    swapped_ = true;
    card.setTrainer(other);
    target->setTrainer(one);
  }
  aim(nullptr);
  // No touch until the card has landed, so a second drag can't begin during the flight. It flies
  // home after a cancelled drag too.
  touchable = card.touchable = false;
  card.flyHome([this, &card] { touchable = card.touchable = true; });
  // Needn't wait for the landing, as the trainers have changed cards already.
  showCombos();
}
