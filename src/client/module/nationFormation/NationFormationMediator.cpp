#include "module/nationFormation/NationFormationMediator.h"

#include "module/nationFormation/NationFormationView.h"

NationFormationMediator::NationFormationMediator(Ref<OpenBody> body)
    : BaseMediator("NationFormationMediator", std::move(body)) {
  title = "国家队阵容";
  isRemoveCommand = true;
}

Ref<BaseView> NationFormationMediator::createView() { return make<NationFormationView>(*this); }

std::vector<NotificationInterest> NationFormationMediator::listNotificationInterests() {
  return {{NationFormationProxy::UPDATE_DATA, onView<&NationFormationView::fill>()},
          {NationFormationProxy::UNLOCK, onView<&NationFormationView::unlock>()}};
}

void NationFormationMediator::back(const std::string& toModule) {
  static_cast<NationFormationView&>(*view()).save();
  BaseMediator::back(toModule);
}

Ref<BaseMediator> createNationFormationMediator(Ref<OpenBody> body) {
  return make<NationFormationMediator>(std::move(body));
}
