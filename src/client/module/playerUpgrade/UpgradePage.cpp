/*
 * Holds what the tabs share: writing texts into named fields, and asking before something is
 * spent.
 */
#include "module/playerUpgrade/UpgradePage.h"

#include "quick/Alert.h"
#include "utils/daily.h"

UpgradePage::~UpgradePage() {
  if (dialog_) dialog_->dispose();
}

void UpgradePage::write(const Container& sprite, const Texts& texts) {
  for (const auto& [name, text] : texts) sprite.child<TextField>(name)->text = text;
}

Ref<Container> UpgradePage::ask(const std::string& dialog, const Texts& texts, std::function<void()> agreed,
                                bool costsDiamonds) {
  // When the dialog is on record, agreed runs before ask returns, and dialog_ keeps whatever it
  // held before.
  if (Quick::isRecordDate(dialog)) {
    agreed();
    return nullptr;
  }
  DialogButtons buttons{.btn2 = {scope_, std::move(agreed)}, .costsDiamonds = costsDiamonds};
  dialog_ = Alert::AlertUI(dialog, buttons, pack_.get());
  if (dialog_) write(*dialog_, texts);
  return dialog_;
}
