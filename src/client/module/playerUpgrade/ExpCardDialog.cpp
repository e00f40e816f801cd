/*
 * Shows ten card boxes and a stepper for the number. A tap on a box runs choose(), which works out
 * how many cards suffice and starts again at one. set() bounds the number, and showNumber() writes
 * it with the experience it brings.
 */
#include "module/playerUpgrade/ExpCardDialog.h"

#include "model/Bag.h"
#include "model/ItemInfoCache.h"
#include "model/PlayerStatic.h"
#include "quick/icons.h"
#include "quick/prompts.h"

const std::vector<int>& ExpCardDialog::cards() {
  // choose() turns an id into a box number by subtraction, so the ids must stay consecutive.
  static const std::vector<int> all{75001, 75002, 75003, 75004, 75005, 75006, 75007, 75008, 75009, 75010};
  return all;
}

ExpCardDialog::ExpCardDialog(Ref<Container> ui, const PlayerVO& player)
    : ui_(std::move(ui)),
      experience_(std::max(
          0, PlayerStatic::getPlayerPropertyAddValueByLevelType(player.maxLevel, player.quality)->experienceUp -
                 player.experience)),
      number_(*ui_->child<Button>("removeExpCardBtn"), *ui_->child<Button>("addExpCardBtn"), [this] { showNumber(); }) {
  // Speaks up when the bag holds more cards than he needs, not when the bag is the limit.
  number_.full = [this] {
    if (enough_ < the<Bag>().count(card_)) Quick::openPrompt("足够满级， 无需在加");
  };
  ui_->child<Node>("selector")->touchable = false;
  for (size_t i = 0; i < cards().size(); i++) {
    auto box = ui_->child<Container>("iconBox" + std::to_string(i + 1));
    Quick::replaceIcon(*box, cards()[i]);
    box->child<TextField>("numTf")->text = std::to_string(the<Bag>().count(cards()[i]));
    box->touchGroup = true;
    Triggered::on(*box);
    box->on(Event::triggered, ui_->scope(), [this, card = cards()[i]](Event&) { choose(card); });
  }
  ui_->child<Button>("maxExpCardNumBtn")->on(Event::triggered, ui_->scope(), [this](Event&) { set(enough_); });
  choose(cards().front());
}

void ExpCardDialog::choose(int card) {
  auto item = ItemInfoCache::getItemVOById(card_ = card);
  // Rounded up: 250 lacking at 100 a card gives (250 + 99) / 100 = 3. An unknown or worthless card
  // gives 0.
  enough_ = item && item->value > 0 ? (experience_ + item->value - 1) / item->value : 0;
  auto box = ui_->child<Node>("iconBox" + std::to_string(card - cards().front() + 1));
  ui_->child<Node>("selector")->place(box->x, box->y);
  ui_->child<TextField>("titleTf")->text = item ? item->name : "";
  set(1);
}

void ExpCardDialog::set(int number) {
  // The smaller of need and stock is the limit: 3 needed and 2 owned allow 2.
  number_.set(number, std::min(enough_, the<Bag>().count(card_)));
  showNumber();
}

void ExpCardDialog::showNumber() {
  auto item = ItemInfoCache::getItemVOById(card_);
  ui_->child<TextField>("numTf")->text = std::to_string(number());
  ui_->child<TextField>("expTf")->text = std::to_string(item ? item->value * number() : 0);
}
