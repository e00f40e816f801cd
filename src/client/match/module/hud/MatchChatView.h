#pragma once
#include "components/Components.h"
#include "layout/LayoutPack.h"
#include "match/controllers/MatchSession.h"

namespace match {

// The chat button and its panel: one of the manager's phrases, or a typed line, every 20 seconds.
class MatchChatView {
 public:
  MatchChatView(Ref<Container> panel, Ref<Button> button, Ref<LayoutPack> pack, MatchSession& session);
  ~MatchChatView() { beside_->dispose(); }

  const Ref<Container> panel;
  const Ref<Button> speakBtn;
  void hide() { show(false); }

 private:
  void show(bool shown);
  void sendTyped();
  void sendChatMsg(int phraseId, const Value& typed);

  const Ref<LayoutPack> pack_;
  MatchSession& session_;
  const Ref<TextInput> input_;
  const Ref<Node> beside_;  // takes the touches on the pitch while the panel is open
};

}  // namespace match
