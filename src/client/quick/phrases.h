#pragma once
#include "layout/LayoutPack.h"

namespace Quick {
// Fills the board's "chatContainer" with the manager's phrases, in rows of the pack's "spr_match_chat_render". Later
// calls do nothing.
void listPhrases(Container& board, const Ref<LayoutPack>& pack, std::function<void(int phraseId)> chosen);
}  // namespace Quick
