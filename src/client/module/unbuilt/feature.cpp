/*
 * Gives each module stem that has no feature a plain titled screen, so that opening it leads
 * somewhere and back.
 */
#include "runtime/Feature.h"

#include <list>

#include "quick/SharedPacks.h"

namespace {
// Stands where a module's screen will be: its name, and a way back.
struct PlainScreen : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override {
    auto ui = Quick::domainPack().createSprite("spr_plain_screen");
    ui->child<LayoutTextField>("tfTitle")->text = title;
    auto view = make<BaseView>(this, ui);
    ui->child<Button>("back")->on(Event::triggered, view->scope(), [this](Event&) { back(fromModule()); });
    return view;
  }
};
}  // namespace

// The real features must be known before this runs, or findFeature() misses them and they get a
// plain screen as well.
void declareUnbuilt() {
  // A list doesn't move its elements as it grows, so pointers to earlier features stay valid, and
  // static keeps them alive after the call.
  static std::list<Feature> plain;
  for (std::string_view stem : moduleStems)
    if (!findFeature(ModuleName::ofStem(stem)))
      plain.emplace_back(Declaration{.stem = std::string(stem), .title = std::string(stem), .hasPack = false},
                         detail::createProxy<BaseProxy>, [](const Declaration& own, Ref<OpenBody> body) {
                           return Ref<BaseMediator>(make<PlainScreen>(own, body));
                         });
}
