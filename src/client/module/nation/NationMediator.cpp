/*
 * Offers a factory for a mediator that shows the national teams and goes back once the unlock
 * command is answered.
 */
#include "model/Cmd.h"
#include "module/nation/NationView.h"

namespace {
class NationMediator : public BaseMediator {
 public:
  explicit NationMediator(Ref<OpenBody> body) : BaseMediator("NationMediator", std::move(body)) { title = "国家选择"; }
  Ref<BaseView> createView() override { return make<NationView>(*this); }
  std::vector<SocketInterest> listSocketInterests() override {
    return {{Cmd::UNLOCK_TEAM_FOREVER, handler<&NationMediator::onTaken>(this)}};
  }

 private:
  // It takes no argument, so the content of the answer plays no part here.
  void onTaken() { back(); }
};
}  // namespace

Ref<BaseMediator> createNationMediator(Ref<OpenBody> body) { return make<NationMediator>(std::move(body)); }
