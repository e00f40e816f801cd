/*
 * Shows the room where managers gather before the cup, from the state that CupMatchRoomProxy
 * holds. A new member list redraws every seat; a manager who joins or leaves redraws his seat and
 * the count. The world clock refreshes the time left, and the back button asks the proxy to leave
 * the room.
 */
#include "module/cupMatch/CupMatchRoomView.h"

#include "module/cupMatch/parts.h"
#include "runtime/BaseMediator.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"
#include "utils/format.h"
#include "utils/texts.h"

// headX_ is read before a head has moved. It is the resting place for the heads of all seats, so a
// slide that is cut short can't shift later ones.
CupMatchRoomView::CupMatchRoomView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      proxy_(mediator.proxy<CupMatchRoomProxy>()),
      chat_(ui()->child<Container>("sprChatUI"), mediator.layoutPack()),
      headX_(slot(0)->child<Node>("sprHead")->x) {
  ui()->child<Button>("backBtn")->on(Event::triggered, scope(), [this](Event&) { proxy_.exitRoom(); });
  the<WorldFrame>().addClock("CupMatchRoomProxy_clockName", scope(), [this](double time) { showClock(time); });
  hear(CupMatchRoomProxy::MEMBER_LIST, &CupMatchRoomView::renderList);
  hear(CupMatchRoomProxy::JOINED, [this](int index) {
    showSlot(index);
    showCount(true);
  });
  hear(CupMatchRoomProxy::LEFT, [this](int index) {
    showSlot(index);
    showCount(false);
  });
  renderList();
}

void CupMatchRoomView::renderList() {
  for (int index = 0; index < cupSeats; index++) showSlot(index);
  showCount(true);
  // Shows the time at once instead of at the clock's next tick.
  showClock(the<Defined>().serverTime);
}

void CupMatchRoomView::showSlot(int index) {
  constexpr double slide = 300;
  auto member = proxy_.room.at(index);
  showCupSlot(*slot(index), member.get());
  slot(index)->child<Clip>("kuangMc")->visible = member != nullptr;
  Node& head = *slot(index)->child<Node>("sprHead");
  // Odd seats slide in from the right, even ones from the left: with headX_ at 40, seat 1 starts
  // at 340 and seat 2 at -260.
  head.x = headX_ + (index % 2 ? slide : -slide);
  head.alpha = 0;
  tween(scope(), head, 0.5).to(&Node::x, headX_).to(&Node::alpha, 1);
}

void CupMatchRoomView::showCount(bool withUnit) {
  constexpr int peopleText = 51009;
  ui()->child<TextField>("peopleNowTf")->text = std::to_string(proxy_.room.count()) + "/" + std::to_string(cupSeats) +
                                                (withUnit ? Quick::getLanguage(peopleText) : "");
}

void CupMatchRoomView::showClock(double serverTime) {
  // Until the proxy has a reachTime, the field keeps its text.
  if (proxy_.reachTime)
    ui()->child<TextField>("timeTf")->text = Quick::convertToMS(secondsUntil(*proxy_.reachTime, serverTime));
}
