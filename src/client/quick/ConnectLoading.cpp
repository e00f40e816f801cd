#include "quick/ConnectLoading.h"

#include "Engine.h"
#include "Quad.h"
#include "quick/LauncherParts.h"
#include "runtime/Module.h"

namespace {
constexpr int textColor = 0xFF9900, margin = 16;

Ref<Container> makeNotice() {
  auto notice = make<Container>();
  auto background = notice->add(make<Quad>(0, 0, 0x0B1830));
  background->name = "background";
  background->alpha = 0.9;
  auto text = notice->add(make<TextField>(0, 0, "", TextFormat{.size = 24, .color = textColor}));
  text->name = "noticeTf";
  text->grow = TextField::Grow::both;
  notice->scale(screen().minScale);
  return notice;
}

// Its room follows the text.
void arrange(Container& notice) {
  auto text = notice.child<TextField>("noticeTf");
  auto background = notice.child<Quad>("background");
  background->setWidth(text->width() + 2 * margin);
  background->setHeight(text->height() + 2 * margin);
  text->place(margin, margin);
  notice.place((screen().fullScreenWidth - notice.width()) / 2, (screen().fullScreenHeight - notice.height()) / 2);
}
}  // namespace

void ConnectLoading::show(const std::string& text) {
  bool own = !the<LauncherParts>().connectTip;
  if (!notice_) notice_ = own ? makeNotice() : the<LauncherParts>().connectTip;
  notice_->child<TextField>("noticeTf")->text = text;
  if (own) arrange(*notice_);
  notice_->touchable = false;
  notice_->visible = true;
  Engine::current().overlay->add(notice_);
  Module::EnabledRoot(false, scope_);
}

void ConnectLoading::hide() {
  if (notice_) notice_->visible = false;
  Module::EnabledRoot();
}
