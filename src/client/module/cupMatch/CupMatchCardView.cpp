/*
 * Runs the draw for the cup's seats. The cards are dealt from a pile, and a tap claims one in the
 * shared CupDraw and tells the server; showCards() then flips whatever has an owner, whether the
 * tap or a CARD_TURNED brought it. check() runs each second and, once all have drawn or time is
 * up, deals the rest and moves on to the bracket.
 */
#include "module/cupMatch/CupMatchCardView.h"

#include "layout/LayoutPack.h"
#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "module/cupMatch/parts.h"
#include "module/cupMatch/proxies.h"
#include "runtime/Module.h"
#include "utils/format.h"

CupMatchCardView::CupMatchCardView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      draw_(mediator.proxy<CupMatchCardProxy>().draw) {
  dealCards();
  showCards();
  hear(CupMatchCardProxy::CARD_TURNED, &CupMatchCardView::showCards);
  clock_ = timers().every(1000, scope(), [this] {
    secondsLeft_--;
    check();
  });
  // Must follow the setting of clock_, since check() cancels it at once when nobody is left to
  // draw.
  check();
}

void CupMatchCardView::dealCards() {
  constexpr double gap = 50;
  auto pile = ui()->child<Node>("card4Btn");
  for (int index = 0; index < cupSeats; index++) {
    auto card = cards_[index].button = ui()->add(mediator()->layoutPack()->createButton("btn_cupmatch_card"));
    card->name = "card" + std::to_string(index);
    // With the pivot in the middle a flip by scaleX turns about the centre; place() adds the same
    // amount to x, so the card doesn't shift. With a pile 200 wide, card 2 comes to rest 500 to
    // the right.
    card->pivotX = pile->width() / 2;
    card->place(pile->x + card->pivotX, pile->y);
    card->skinSprite()->child<Node>("yesImg")->visible = false;
    hideCupMarks(*card->skinSprite());
    card->on(Event::triggered, scope(), [this, index](Event&) { choose(index); });
    tween(scope(), *card, 0.5).delay(0.2).to(&Node::x, card->x + (pile->width() + gap) * index);
  }
  pile->dispose();
}

void CupMatchCardView::choose(int index) {
  // A card that has an owner, or a turn that the draw refuses, sends nothing.
  if (draw_.cards[index] || !draw_.turn(index, the<Dynamic>().managerId)) return;
  mediator()->sendData(Cmd::CUP_DRAW_POSITION, index);
  touchable = false;
  showCards();
}

void CupMatchCardView::showCards() {
  for (int index = 0; index < cupSeats; index++) {
    auto member = draw_.cards[index];
    // A card without an owner isn't marked, so it can still flip later; a marked one doesn't flip
    // twice.
    if (!member || std::exchange(cards_[index].isTurned, true)) continue;
    flipOver(*cards_[index].button, &Node::scaleX, [&face = *cards_[index].button->skinSprite(), member] {
      face.child<Node>("yesImg")->visible = true;
      face.child<Node>("noImg")->visible = false;
      showCupPosition(face, *member);
    });
  }
}

void CupMatchCardView::check() {
  constexpr double lookMs = 2000;
  ui()->child<TextField>("timeTf")->text = Quick::convertToMS(secondsLeft_);
  if (!draw_.undrawn.empty() && secondsLeft_ > 0) return;
  // Stopped first, so that the bracket is opened once.
  timers().cancel(clock_);
  for (const auto& member : StringUtil::randomArr(draw_.undrawn)) draw_.turn(0, member->roleId);
  showCards();
  timers().after(lookMs, scope(), [] { Module::OpenModule("CupMatchGroupModule"); });
}
