#pragma once
#include "layout/LayoutPack.h"

// Brings a layout's <cup-chat/> to life: phrases and typed lines for the room, and the switch of its barrage.
class ShareChatUI {
 public:
  ShareChatUI(Ref<Container> ui, Ref<LayoutPack> pack);
  ShareChatUI(const ShareChatUI&) = delete;

 private:
  void onTap(const std::string& name);
  void send(int phraseId, const std::string& typed = "");
  void switchBarrage(bool on);

  const Ref<Container> ui_, board_;
  const Ref<LayoutPack> pack_;
};
