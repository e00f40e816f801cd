/*
 * Gives the market's dialogs their mask, buttons and price fields. The confirm button calls the
 * derived onOk and leaves closing to it; the cancel and close buttons close the dialog and then
 * call onClose, which a plain close() doesn't.
 */
#include "module/trade/TradeDialog.h"

#include <climits>
#include <cmath>

#include "base/Number.h"
#include "layout/LayoutPack.h"
#include "quick/place.h"

TradeDialog::TradeDialog(TradeMediator& mediator, const std::string& sprite)
    : trade(mediator), mask(add(Quick::fullScreenQuad(0.7))), ui(add(mediator.layoutPack()->createSprite(sprite))) {
  visible = false;
  on(Event::triggered, scope(), [this](Event& event) {
    const std::string& name = event.target->name;
    if (name == "btnOk") onOk();
    if (name != "btnCancel" && name != "closeBtn") return;
    close();
    if (onClose) onClose();
  });
}

void TradeDialog::open() {
  visible = true;
  // The stage's corner in the dialog's own coordinates, so the mask covers the screen wherever the
  // parent lies.
  Point corner = fromStage({0, 0});
  mask->place(corner.x, corner.y);
  ui->place(corner.x + screen().visibleWidth() / 2, corner.y + screen().visibleHeight() / 2);
}

void TradeDialog::close() { visible = false; }

Ref<TextInput> TradeDialog::priceInput(const char* field) {
  auto input = ui->child<TextInput>(field);
  // Captures a plain pointer, since a Ref held by the input's own handler would keep the input
  // alive.
  input->on("focusOut", scope(), [input = input.get()](Event&) { input->setText(std::to_string(price(*input))); });
  return input;
}

int TradeDialog::price(const TextInput& input) {
  double typed = number::toReal(input.text());
  // The range is tested before the cast, which would be undefined beyond it. 12.7 becomes 12; a
  // number too large, or NaN, becomes 0.
  return std::abs(typed) <= INT_MAX ? static_cast<int>(typed) : 0;
}
