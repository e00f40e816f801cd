#include "module/nationFormation/NationFormationMediator.h"

#include "module/nationFormation/NationFormationView.h"

NationFormationMediator::NationFormationMediator(Ref<OpenBody> body)
    : BaseMediator("NationFormationMediator", std::move(body)) {
  title = "国家队阵容";
  isRemoveCommand = true;
}

Ref<BaseView> NationFormationMediator::createView() { return make<NationFormationView>(*this); }
NationFormationView& NationFormationMediator::lineup() const { return static_cast<NationFormationView&>(*view()); }

std::vector<NotificationInterest> NationFormationMediator::listNotificationInterests() {
  return {{NationFormationProxy::UPDATE_DATA, handler<&NationFormationMediator::onLineup>(this)},
          {NationFormationProxy::UNLOCK, handler<&NationFormationMediator::onSeat>(this)}};
}

void NationFormationMediator::onLineup() { lineup().fill(); }
void NationFormationMediator::onSeat(Ref<RoleBackUpVO> seat) { lineup().unlock(seat); }

void NationFormationMediator::back(const std::string& toModule) {
  lineup().save();
  BaseMediator::back(toModule);
}

Ref<BaseMediator> createNationFormationMediator(Ref<OpenBody> body) {
  return make<NationFormationMediator>(std::move(body));
}
