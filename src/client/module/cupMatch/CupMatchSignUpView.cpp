/*
 * Offers up to four variants of the cup on buttons and sends the sign-up for the one that is
 * picked. The constructor chooses the ids and offer() labels each button; a tap goes through
 * ask(), which sends nothing until the question is answered with yes. The server's answer isn't
 * handled here but in CupMatchRoomProxy, which opens the waiting room.
 */
#include "module/cupMatch/CupMatchSignUpView.h"

#include "layout/LayoutPack.h"
#include "load/SoundUtil.h"
#include "model/Bag.h"
#include "model/Cmd.h"
#include "model/CurrentMatch.h"
#include "model/DreamCup.h"
#include "model/ItemInfoCache.h"
#include "model/table/JoinConditionLibInfo.h"
#include "model/table/RewardLibInfo.h"
#include "quick/prompts.h"
#include "quick/rules.h"
#include "runtime/BaseMediator.h"
#include "utils/texts.h"

CupMatchSignUpView::CupMatchSignUpView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")) {
  constexpr int rulesText = 2020;
  const auto& current = the<CurrentMatch>().matchType;
  // With no current match type, or one of another kind, the four-player variants are shown.
  bool isLarge = current && current->type == MatchTypeVO::DREAM_CUP_SIXTEEN_MATCH;
  auto ids = MatchTypeStatic::getMatchTypeIds(isLarge ? current->type : MatchTypeVO::DREAM_CUP_FOUR_MATCH);
  // Ids go to the buttons in rising order, so the order in which the table lists them doesn't
  // matter.
  std::ranges::sort(ids);
  size_t next = 0;
  for (const char* name : {"sprGold1", "sprGold2", "sprDiamond1", "sprDiamond2"}) {
    auto button = ui()->child<Button>(name);
    // With three ids, next stands at 3 when sprDiamond2 is reached, and that button is hidden. A
    // fifth id would get no button.
    button->visible = next < ids.size();
    if (button->visible) offer(*button, MatchTypeStatic::getMatchType(ids[next++]));
  }
  ui()->child<Button>("ruleBtn")->on(Event::triggered, scope(), [this, &mediator](Event&) {
    Quick::showRules(*this, *mediator.layoutPack(), rulesText);
  });
}

void CupMatchSignUpView::openView() {
  the<DreamCup>().forgetScore();
  the<SoundUtil>().changeGameMusic(SoundType::SOUND_ACTIVITYBG);
  BaseView::openView();
}

void CupMatchSignUpView::offer(Button& button, const Ref<MatchTypeVO>& variant) {
  auto skin = button.skinSprite();
  skin->child<TextField>("nameTf")->text = variant->subName;
  // Without an entry in the table, the text of the layout stays.
  if (auto cost = JoinConditionLibStatic::getInfoById(variant->joinCostLib))
    skin->child<TextField>("costTf")->text = std::to_string(cost->count);
  if (auto reward = RewardLibStatic::getInfoById(variant->winPriceLib))
    skin->child<TextField>("rewardTf")->text = std::to_string(reward->count);
  // A ticket is considered for the first button only.
  button.on(Event::triggered, scope(), [this, variant](Event& tap) { ask(variant, tap.target->name == "sprGold1"); });
}

void CupMatchSignUpView::ask(const Ref<MatchTypeVO>& variant, bool takesTicket) {
  constexpr int ticketId = 70000, question = 21108, questionWithTicket = 21111;
  // Without a ticket in the bag this stays null, which also selects the plain question below.
  auto ticket = takesTicket && the<Bag>().count(ticketId) > 0 ? ItemInfoCache::getItemVOById(ticketId) : nullptr;
  auto signUp = [this, variant] {
    if (!mediator()->request(Cmd::CUP_SIGN_UP, variant->id)) return;
    the<CurrentMatch>().matchType = variant;
    // onSignedUp() opens the room only while this is false, so the draw of an earlier cup must not
    // linger.
    the<DreamCup>().isDrawn = false;
  };
  Quick::AlertYESNO(ticket ? Quick::getLanguage(questionWithTicket, ticket->name, variant->subName)
                           : Quick::getLanguage(question, variant->subName),
                    {scope(), signUp});
}
