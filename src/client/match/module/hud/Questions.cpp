/*
 * Asks the server for a question when the match clock reaches its time, shows the one that comes
 * back and sends the chosen answer. An answer, the close button and the end of the countdown all
 * lead to close(). A set popup_ means that a question is open, and holds back both the next
 * request and another popup.
 */
#include "match/module/hud/Questions.h"

#include "base/Number.h"
#include "base/Text.h"
#include "codec/Xml.h"
#include "model/Cmd.h"
#include "model/table/GuessBetInfo.h"
#include "runtime/Module.h"
#include "utils/Defined.h"
#include "utils/WorldFrame.h"

namespace match {

// "45:05" gives 45 * 60 + 5 = 2705. Multiplying by 60.0 keeps the sum in floating point, where
// large minutes don't overflow an int.
int secondsOf(const std::string& clock) {
  auto parts = text::split(clock, ":");
  return parts.size() == 2 ? number::wrapToInt(number::toInt(parts[0]) * 60.0 + number::toInt(parts[1])) : 0;
}

// Of several that have passed, as after a late entry, only the last is asked.
void Questions::timeUpdate(int clockSeconds) {
  // next_ stays put meanwhile, so a time that passes while a question is open is caught up after
  // it closes.
  if (popup_) return;
  const auto& times = LeagueStatic::getGuessQuestionTimeSettingVOs();
  size_t before = next_;
  while (next_ < times.size() && secondsOf(times[next_]->time) <= clockSeconds) next_++;
  // With rows at 10:00, 20:00 and 30:00, a first call at 25:00 moves next_ from 0 to 2 and asks
  // for the second row. The rows must be in ascending order, since the loop stops at the first
  // that is still ahead.
  if (next_ > before) the<GameSocket>().sendData(Cmd::GET_QUESTION, times[next_ - 1]->id - 1);
}

void Questions::showQuestionUI(const Value& question) {
  if (popup_ || !question[1].is<std::string>()) return;
  popup_ = layers().layerTip->add(pack_.createSprite("spr_question_ui"), 0);
  popup_->name = "questionUI";
  popup_->place(screen().visibleWidth() / 2.0, screen().visibleHeight() / 2.0);
  auto words = popup_->child<TextField>("tfQuestion");
  words->markup = true;
  // The field reads markup, so the question is escaped: a "<" in it would otherwise start a tag.
  words->text =
      text::replaceFirst(words->text, "|p1|", "<font color='#FFFF00'>" + xml::escape(question[1].toText()) + "</font>");
  offer("btnHome", session_.data().HomeTeam, Value::list({question[0], 1}));
  offer("btnDraw", "", Value::list({question[0], 0}));
  offer("btnAway", session_.data().AwayTeam, Value::list({question[0], -1}));
  popup_->child<Button>("closeBtn")->on(Event::triggered, popup_->scope(), [this](Event&) { close(); });
  countDown();
}

void Questions::offer(const std::string& name, const std::string& label, const Value& reply) {
  auto button = popup_->child<Button>(name);
  // An empty label keeps the text that the button has from its layout, as for the draw.
  if (!label.empty()) button->setText(label);
  button->on(Event::triggered, button->scope(), [this, reply](Event&) {
    the<GameSocket>().sendData(Cmd::ANSWER_QUESTION, reply);
    close();
  });
}

void Questions::countDown() {
  constexpr double openMs = 20'000;
  auto field = popup_->child<TextField>("tfClose");
  // The pattern is kept apart because the first update overwrites the "|p1|" in the field.
  auto show = [this, field, pattern = field->text, deadline = the<Defined>().serverTime + openMs](double serverTime) {
    int left = number::wrapToInt((deadline - serverTime) / 1000);
    if (left <= 0) return close();
    field->text = text::replaceFirst(pattern, "|p1|", std::to_string(left));
  };
  the<WorldFrame>().addClock("MatchQuestionUI", popup_->scope(), show);
  // Fills in the number at once, so that the placeholder doesn't stand there until the clock's
  // first tick.
  show(the<Defined>().serverTime);
}

void Questions::close() {
  // popup_ is emptied before the popup is disposed of, and a call without a popup does nothing, as
  // the destructor needs.
  if (auto popup = std::exchange(popup_, nullptr)) popup->dispose();
}

}  // namespace match
