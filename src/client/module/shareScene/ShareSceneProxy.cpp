/*
 * Sorts the server's notices and the state of the world cup. Running notices are coloured and put
 * into `Notices`, the list from which the marquee takes them; the list for the notice window is
 * only passed on as a notification.
 */
#include "module/shareScene/ShareSceneProxy.h"

#include "base/Text.h"
#include "model/Cmd.h"
#include "model/Notices.h"
#include "quick/prompts.h"
#include "runtime/Module.h"

namespace {
constexpr size_t mostNotices = 20;

// What stands in 【】 has the notice's colour.
void paint(NoticeVO& notice) {
  // Only the first pair is coloured, and the brackets themselves stay outside the colour.
  notice.content = text::replaceFirst(notice.content, "【", "【<font color='" + notice.color + "'>");
  notice.content = text::replaceFirst(notice.content, "】", "</font>】");
}

void addFirst(std::vector<Ref<NoticeVO>>& list, Ref<NoticeVO> notice) {
  list.insert(list.begin(), std::move(notice));
  // The list is full at 20: the 21st pushes out the one at the far end.
  if (list.size() > mostNotices) list.pop_back();
}
}  // namespace

std::vector<SocketInterest> ShareSceneProxy::listSocketInterests() {
  return {{Cmd::SYSTEM_NOTICE, handler<&ShareSceneProxy::onNotices>(this)},
          {Cmd::LOGIN_NOTICE, handler<&ShareSceneProxy::onLoginNotice>(this)},
          {Cmd::WORLD_CUP_STATE, handler<&ShareSceneProxy::onWorldCupState>(this)}};
}

void ShareSceneProxy::onNotices(const Value& notices) {
  auto& list = the<Notices>().list;
  if (!list) list.emplace();
  // Each goes to the front, so A, B, C end up as C, B, A.
  for (const Value& item : notices.items())
    if (auto notice = item.record<NoticeVO>()) {
      paint(*notice);
      addFirst(*list, notice);
    }
  // A notice sent alone is the value itself, not an item in it.
  auto pushed = notices.record<NoticeVO>();
  if (!pushed) return;
  paint(*pushed);
  // A known positive id is replaced where it stands. Ids of 0 or less count as different notices
  // and are added each time.
  auto sameId = [&](const Ref<NoticeVO>& known) { return known->id > 0 && known->id == pushed->id; };
  auto known = std::find_if(list->begin(), list->end(), sameId);
  if (known == list->end())
    addFirst(*list, pushed);
  else
    *known = pushed;
}

void ShareSceneProxy::onLoginNotice(const Value& notices) { Module::SendNotification(SYSTEM_NOTICE, notices); }

void ShareSceneProxy::onWorldCupState(int state) {
  if (state == 1)
    Module::OpenModule("WorldCupPreliminaryModule");
  else if (state == 2)
    Module::OpenModule("WorldCupFinalsModule");
  else
    Quick::openPrompt("不在开放时间");
}
