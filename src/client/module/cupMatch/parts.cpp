/*
 * Fills the slots and position holders that the cup's screens have in common, and turns a node
 * over in two tweens. The functions keep no state: what they show comes from the member passed in
 * and, for the own name, from Dynamic.
 */
#include "module/cupMatch/parts.h"

#include "display/Tweens.h"
#include "model/Dynamic.h"
#include "model/table/TitleVO.h"
#include "quick/PhotoUtil.h"
#include "utils/texts.h"

void showCupSlot(Container& slot, const CupMemberDTO* member) {
  constexpr int noTitleText = 51043;
  auto name = slot.child<TextField>("nameTf");
  name->fitOneLine();
  name->text = member ? member->roleName : "";
  slot.child<Node>("noImg")->visible = !member;
  auto head = slot.child<Container>("sprHead");
  head->visible = member != nullptr;
  if (member) PhotoUtil::SetCoachHeadImage(member->headImg, head->child<Image>("head"));
  auto title = member ? TitleInfoCache::getById(member->titleXmlId) : nullptr;
  // A null title covers both an empty slot and a member whose title isn't found: either gets the
  // default text at quality 1.
  auto bar = PhotoUtil::getRoleTitleSpr(title ? title->name : Quick::getLanguage(noTitleText),
                                        title ? title->quality : 1, {}, slot);
  bar->touchable = false;
}

void showCupPosition(Container& holder, const CupMemberDTO& member) {
  auto name = holder.child<TextField>("nameTf");
  name->text = member.roleName;
  if (member.roleId == the<Dynamic>().managerId) name->format.color = 0xFFFF00;
  // Position 2 shows a2Img. A holder without that mark is left as it is.
  if (auto mark = holder.findChild("a" + std::to_string(member.position) + "Img")) mark->visible = true;
}

void hideCupMarks(Container& holder) {
  for (int position = 1; position <= cupSeats; position++)
    holder.child<Node>("a" + std::to_string(position) + "Img")->visible = false;
}

void flipOver(Node& node, double Node::*axis, std::function<void()> change) {
  constexpr double halfSeconds = 0.3;
  // change() runs after 0.3 seconds, when the axis is at 0 and the swap can't be seen; the whole
  // turn takes 0.6.
  tween(node.scope(), node, halfSeconds).to(axis, 0).onEnd([&node, axis, change] {
    change();
    tween(node.scope(), node, halfSeconds).to(axis, 1);
  });
}
