/*
 * Sets the title and the menu flag of the leaderboards, makes their view, and has that view filled
 * again whenever RankProxy announces INIT_DATA.
 */
#include "module/rank/RankMediator.h"

#include "layout/LayoutPack.h"
#include "module/rank/RankProxy.h"
#include "module/rank/RankView.h"

RankMediator::RankMediator(Ref<OpenBody> body) : BaseMediator("RankMediator", std::move(body)) {
  title = "排行榜";
  isMenuSprShow = true;
}

Ref<BaseView> RankMediator::createView() { return make<RankView>(*this); }

std::vector<NotificationInterest> RankMediator::listNotificationInterests() {
  return {{RankProxy::INIT_DATA, onView<&RankView::fill>()}};
}

Ref<BaseMediator> createRankMediator(Ref<OpenBody> body) { return make<RankMediator>(std::move(body)); }
