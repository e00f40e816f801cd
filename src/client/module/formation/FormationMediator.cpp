/*
 * Settles once, at construction, whether the editor lies over the tactics board or is a screen of
 * its own. The proxy is then loaded with the draft or the room's line-up before the view is made,
 * because the view's constructor already reads it.
 */
#include "module/formation/FormationMediator.h"

#include "model/Dynamic.h"
#include "module/formation/FormationView.h"
#include "quick/Session.h"
#include "runtime/SceneFrame.h"

FormationMediator::FormationMediator(const Declaration& declaration, Ref<OpenBody> body)
    : BaseMediator(declaration, std::move(body)),
      overBoard_(the<Dynamic>().inTactics && !openBody()["animation"].isNull()) {
  if (!overBoard_) return;
  isCloseAllModuleWhenOpen = frame.isShowScene = frame.isTouched = false;
  isAddMask = true;
}

Ref<BaseView> FormationMediator::createView() {
  if (overBoard_) {
    proxy<FormationProxy>().takeDraft();
  } else {
    clearMemoryNotUI(0);
    closeSceneMenu();
    proxy<FormationProxy>().takeRoom();
  }
  return make<FormationView>(*this);
}

void FormationMediator::openMediator(Ref<OpenBody> body) {
  useShowTween = !(*body)["animation"].isNull();
  proxy<FormationProxy>().followRoom();
  BaseMediator::openMediator(std::move(body));
}
