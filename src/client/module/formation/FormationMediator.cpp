#include "module/formation/FormationMediator.h"

#include "model/Dynamic.h"
#include "module/formation/FormationView.h"
#include "quick/Session.h"
#include "runtime/SceneFrame.h"

FormationMediator::FormationMediator(const Declaration& declaration, Ref<OpenBody> body)
    : BaseMediator(declaration, std::move(body)) {
  if (!the<Dynamic>().inMatch) return;
  isCloseAllModuleWhenOpen = frame.isShowScene = frame.isTouched = false;
  isAddMask = true;
}

Ref<BaseView> FormationMediator::createView() {
  if (!the<Dynamic>().inMatch) {
    clearMemoryNotUI(0);
    closeSceneMenu();
  }
  proxy<FormationProxy>().take();
  return make<FormationView>(*this);
}

void FormationMediator::openMediator(Ref<OpenBody> body) {
  useShowTween = !(*body)["animation"].isNull();
  proxy<FormationProxy>().followRoom();
  BaseMediator::openMediator(std::move(body));
}
