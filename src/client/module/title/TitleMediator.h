#pragma once
#include "model/wire/RoleTitleDTO.h"
#include "runtime/BaseMediator.h"

// A manager's titles, over whatever screen was there. With "mData" in the body, [role, …], it shows what that one
// wears.
class TitleMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override;
  std::vector<SocketInterest> listSocketInterests() override;

  Ref<RoleTitleDTO> getRoleTitleById(int titleId) const;  // null when he doesn't hold it
  void activeTitle(int titleId);

 protected:
  void opened() override;

 private:
  bool ofAnother() const { return openBody()["mData"].size() > 0; }
  void onMine(std::vector<Ref<RoleTitleDTO>> titles);
  void onOthers(std::vector<Ref<RoleTitleDTO>> titles);
  void onActivated(int titleId);

  std::vector<Ref<RoleTitleDTO>> titles_;
};
