/*
 * Builds a list row that grows and shrinks: the nation's button on top, and below it a button for
 * each child server while the row is selected. setSelected() makes or discards these buttons, sets
 * the row's height and has the list laid out again. Taps go on to the two callbacks from the
 * constructor.
 */
#include "module/worldServer/WorldServerBigRender.h"

#include "model/Manager.h"
#include "quick/guide.h"

WorldServerBigRender::WorldServerBigRender(Ref<LayoutPack> pack, Tapped onNation, Tapped onCity)
    : nation(add(pack->createButton("btn_world_button_01"))),
      pack_(std::move(pack)),
      cities_(add(make<Container>())),
      onCity_(std::move(onCity)) {
  nation->name = "bigArea";
  cities_->place(30, nation->height());
  setWidth(nation->width());
  setHeight(nation->height());
  nation->on(Event::triggered, scope(), [this, onNation](Event&) {
    owner()->setSelectedIndex(index);
    owner()->scrollToDisplayIndex(index, 0.25);
    onNation(*nation);
  });
}

void WorldServerBigRender::setData(const Value& item) {
  ListRow::setData(item);
  auto server = item.record<ServerVO>();
  if (!server) return;
  nation->data = item;
  nation->setText(server->name);
  if (server->code == Quick::roleVO()->atAServer) mark(*nation, "img_world_button_01");
}

void WorldServerBigRender::setSelected(bool selected) {
  // A repeat of the same state would discard and rebuild the buttons for nothing.
  if (selected == isSelected()) return;
  ListRow::setSelected(selected);
  buttons_.clear();
  cities_->removeAll(true);
  if (auto server = data.record<ServerVO>(); server && selected)
    for (const auto& each : server->childServers) addCity(each);
  // The last button's lower edge is the height of all cities: three buttons 40 high end at 80 + 40
  // = 120.
  setHeight(nation->height() + (buttons_.empty() ? 0 : buttons_.back()->y + buttons_.back()->height()));
  if (owner()) owner()->layOut();
}

void WorldServerBigRender::addCity(const Ref<ServerVO>& server) {
  auto button = cities_->add(pack_->createButton("btn_world_button_02"));
  button->name = "smallArea";
  button->data = server;
  // The new button isn't in buttons_ yet, so the size is its index, and the first city lands at 0.
  button->y = buttons_.size() * button->height();
  button->setText(server->name);
  button->setEnabled(server->canEnter);
  // A raw pointer, because a Ref held by the button's own listener would keep the button alive.
  button->on(Event::triggered, scope(), [this, own = button.get()](Event&) { onCity_(*own); });
  if (server->code == Quick::roleVO()->atServer && !Quick::isSingle()) {
    mark(*button, "img_world_shanghai");
    button->touchable = false;
  }
  buttons_.push_back(button);
}

void WorldServerBigRender::mark(Button& button, const std::string& image) {
  auto skin = button.skinSprite();
  // The name shows that a mark is there, so a second setData() doesn't stack another.
  if (!skin->findChild("homeMark")) skin->add(pack_->createImage(image), 1)->name = "homeMark";
}

Ref<Button> WorldServerBigRender::city(const std::string& code) const {
  for (const auto& button : buttons_)
    if (button->data.record<ServerVO>()->code == code) return button;
  return nullptr;
}
