/*
 * Sends the chat lines that wait in the session across the screen, once a second and only while
 * the playback runs. The switch is kept in Dynamic, so the constructor takes up the setting it
 * finds there.
 */
#include "match/module/hud/ChatLanes.h"

#include "model/Dynamic.h"

namespace match {

ChatLanes::ChatLanes(Container& group, Ref<Button> button, const LayoutPack& pack, MatchSession& session)
    : barrageBtn(std::move(button)), lanes_(group.add(make<Lanes>())), pack_(pack), session_(session) {
  barrageBtn->on(Event::triggered, group.scope(), [this](Event&) { setOpen(!the<Dynamic>().IsBarrageOpen); });
  timers().every(1000, group.scope(), [this] { startBarrage(); });
  setOpen(the<Dynamic>().IsBarrageOpen);
}

void ChatLanes::setOpen(bool open) {
  the<Dynamic>().IsBarrageOpen = open;
  barrageBtn->skinSprite()->child<Image>("barrageIcon")->texture =
      pack_.createImage(open ? "img_match_damu_kai" : "img_match_damu_guan")->texture;
  if (open) return;
  // Waiting lines go as well, so that they don't turn up later.
  session_.matchTalkArr.clear();
  lanes_->removeAll(true);
}

void ChatLanes::startBarrage() {
  if (!session_.playback.running()) return;
  // A line leaves the queue only after a lane has taken it; when none does, it stays in front for
  // the next second.
  for (auto& waiting = session_.matchTalkArr; !waiting.empty(); waiting.pop_front()) {
    auto line = lanes_->show(waiting.front().text);
    if (!line) return;
    line->format.color = waiting.front().side == 1 ? 0xFF0000 : 0x008000;
    line->filter = Filter::ofGlow(0xFFFFFF, 1, 4, 8);  // green on grass needs a rim
  }
}

}  // namespace match
