/*
 * Opens and closes the chat panel and sends what is picked or typed there. A phrase and a typed
 * line both end in sendChatMsg, which chooses the command by the kind of match, rests the chat
 * button and closes the panel.
 */
#include "match/module/hud/MatchChatView.h"

#include "display/Quad.h"
#include "model/Cmd.h"
#include "quick/phrases.h"
#include "runtime/Module.h"

namespace match {

MatchChatView::MatchChatView(Ref<Container> board, Ref<Button> button, Ref<LayoutPack> pack, MatchSession& session)
    : panel(std::move(board)),
      speakBtn(std::move(button)),
      pack_(std::move(pack)),
      session_(session),
      input_(panel->child<TextInput>("sendMsgTf")),
      beside_(layers().layerScene->add(make<Quad>(screen().fullScreenWidth, screen().fullScreenHeight))) {
  Scope& scope = panel->scope();
  // Lies on a shared layer outside the panel, which is why the destructor disposes it.
  beside_->name = "touchArea";
  beside_->alpha = 0;
  beside_->on(Event::touch, scope, [this](Event& event) {
    if (auto touch = event.touchOn(*beside_); touch && touch->phase == TouchPhase::ended) hide();
  });
  speakBtn->on(Event::triggered, scope, [this](Event&) { show(!panel->visible); });
  panel->child<Button>("closeBtn")->on(Event::triggered, scope, [this](Event&) { hide(); });
  panel->child<Button>("sendMsgBtn")->on(Event::triggered, scope, [this](Event&) { sendTyped(); });
  // Without this the quad would take touches on the pitch from the start.
  hide();
}

void MatchChatView::show(bool shown) {
  panel->visible = beside_->visible = shown;
  // The phrases are listed anew at each opening; a picked one goes out with an empty text.
  if (shown) Quick::listPhrases(*panel, pack_, [this](int phraseId) { sendChatMsg(phraseId, {}); });
}

void MatchChatView::sendTyped() {
  std::string typed = input_->text();
  // An empty line is not sent and costs no cool-down.
  if (typed.empty()) return;
  input_->setText("");
  // Phrase 0 goes with a typed line.
  sendChatMsg(0, typed);
}

void MatchChatView::sendChatMsg(int phraseId, const Value& typed) {
  constexpr int restSeconds = 20;
  // The league's command carries neither the match id nor whether a viewer speaks.
  if (session_.header().showGuess())
    the<GameSocket>().sendData(Cmd::MATCH_TALK_LEAGUE, Value::list({phraseId, typed}));
  else
    the<GameSocket>().sendData(Cmd::MATCH_TALK,
                               Value::list({session_.header().matchId, phraseId, typed, session_.isViewer()}));
  speakBtn->setCoolTime(restSeconds);
  hide();
}

}  // namespace match
