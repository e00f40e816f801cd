/*
 * Lists the notices of the opening, opens and closes their texts by taps, and keeps the tick for
 * silencing them. The notices are also kept in `notices_`, where a long press searches for a group
 * number.
 */
#include "module/systemNotice/SystemNoticeView.h"

#include "device/Device.h"
#include "module/systemNotice/SystemNoticeRender.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"
#include "utils/Settings.h"
#include "utils/daily.h"

SystemNoticeView::SystemNoticeView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      list_(WidgetList::inPlaceOf(*ui()->child<Container>("sprList"))),
      hold_(*ui(), {}, [this] { copyGroup(); }) {
  list_->layout.recycled = false;  // what is open stays open
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<SystemNoticeRender>(pack); });
  // Items that are no notices are dropped here, so the list and copyGroup() can use every entry
  // without a check.
  for (const Value& item : mediator.openBody()["data"].items())
    if (auto notice = item.record<LoginNoticeVO>()) notices_.push_back(notice);
  list_->setDataProvider(collect(notices_));

  auto silence = ui()->child<Container>("sprNextPop");
  silence->touchGroup = true;
  Triggered::on(*silence);
  showTick();
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event); });
}

void SystemNoticeView::showTick() {
  ui()->child<Container>("sprNextPop")->child<Node>("img_duihao")->visible = Quick::areNoticesSilenced();
}

void SystemNoticeView::onTriggered(Event& event) {
  if (event.target->name == "closeBtn") {
    mediator()->back();
  } else if (event.target->name == "sprNextPop") {
    Quick::silenceNotices(!Quick::areNoticesSilenced());
    showTick();
  } else if (auto row = std::dynamic_pointer_cast<SystemNoticeRender>(event.target); row && !hold_.holding()) {
    // The row's height changes first, then the list is laid out, and then it scrolls to where the
    // row now is.
    row->toggle();
    list_->layOut();
    list_->scrollToDisplayIndex(row->index, 0.2);
  }
}

// A long press takes the number of the players' chat group along, where a notice tells it.
void SystemNoticeView::copyGroup() {
  constexpr std::string_view word = "群";
  constexpr size_t fewestDigits = 5;
  const std::string mark = the<Settings>().groupLetter;
  // The contents are joined in list order, so the first fitting number wins.
  std::string all;
  for (const auto& notice : notices_) all += notice->content;
  for (size_t at = all.find(word); at != std::string::npos; at = all.find(word, at + 1)) {
    // The word counts only right after the configured letter, in either case: with "q", "Q群123456"
    // gives 123456.
    if (at == 0 || mark.empty() || std::tolower(all[at - 1]) != std::tolower(mark[0])) continue;
    size_t first = at + word.size();
    // If the digits run to the end, the search gives npos and substr() stops at the end by itself.
    std::string number = all.substr(first, all.find_first_not_of("0123456789", first) - first);
    // Too short a number doesn't end the search; the next mention is tried.
    if (number.size() < fewestDigits) continue;
    device::copyToClipboard(number);
    return Quick::openPrompt("jr群号已经复制");
  }
}
