/*
 * Fills a shared layout with the feature's title and wires its back button to the module this one
 * was opened from.
 */
#include "runtime/PlainScreen.h"

#include "display/TextField.h"
#include "quick/SharedPacks.h"

PlainScreen::PlainScreen(const Feature& feature, Ref<OpenBody> body)
    : BaseMediator(ModuleName::mediator(feature.stem), std::move(body)) {
  title = feature.title;
}

Ref<BaseView> PlainScreen::createView() {
  auto ui = Quick::domainPack().createSprite("spr_plain_screen");
  ui->child<LayoutTextField>("tfTitle")->text = title;
  auto view = make<BaseView>(this, ui);
  // Bound to the view's scope, so the listener lasts no longer than that.
  ui->child<Button>("back")->on(Event::triggered, view->scope(), [this](Event&) { back(fromModule()); });
  return view;
}
