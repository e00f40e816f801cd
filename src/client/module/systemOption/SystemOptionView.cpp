/*
 * Runs the options screen: sound, logout, exchange codes and the phrases. Taps arrive by name in
 * onTriggered(). The phrase list and the edit box take turns in `popUp_`, so opening one disposes
 * the other. A changed phrase goes to the server, and its answer comes back through
 * updatePhrases().
 */
#include "module/systemOption/SystemOptionView.h"

#include "base/Text.h"
#include "load/SoundUtil.h"
#include "model/Cmd.h"
#include "model/Manager.h"
#include "model/Phrases.h"
#include "module/systemOption/SystemOptionProxy.h"
#include "quick/Alert.h"
#include "quick/Session.h"
#include "quick/prompts.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
// The first text serves twice: as the prompt in the field and as the message when the code is
// empty.
constexpr int enterCode = 51090, reallyLogOut = 51091;

class PhraseRow : public ListRow {
 public:
  explicit PhraseRow(const LayoutPack& pack) : content_(add(pack.createSprite("spr_word_item_render"))) {}
  void setData(const Value& item) override {
    ListRow::setData(item);
    content_->child<TextField>("tf")->text = item.member("talkStr").toText();
  }

 private:
  const Ref<Container> content_;
};
}  // namespace

SystemOptionView::SystemOptionView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_system_option_ui")) {
  ui()->child<TextField>("userId")->text = Quick::roleVO()->userNumber;
  ui()->child<TextInput>("inviteCodeInput")->prompt = Quick::getLanguage(enterCode);
  showSound();
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  // The field is emptied only when the proxy reports success, so a code that wasn't accepted can
  // be corrected.
  hear(SystemOptionProxy::EXCHANGE_CODE_USE_OK, &SystemOptionView::clearCode);
}

void SystemOptionView::onTriggered(const std::string& name) {
  if (name == "back") {
    mediator()->back();
  } else if (name == "logoutBtn") {
    // The logout runs from the ok of the question, not from the tap itself.
    Alert::AlertNative(Quick::getLanguage(reallyLogOut), {.ok = {scope(), logOut}});
  } else if (name == "musicOnBtn" || name == "musicOffBtn") {
    // One call serves both buttons, since showSound() leaves enabled just the one that would
    // change the state.
    the<SoundUtil>().updateMusicState();
    showSound();
  } else if (name == "okBtn") {
    exchange();
  } else if (name == "wordSettingBtn") {
    openPhrases();
  }
}

// Only what changes something can be tapped.
void SystemOptionView::showSound() {
  bool on = the<SoundUtil>().isOn();
  ui()->child<Button>("musicOnBtn")->setEnabled(!on);
  ui()->child<Button>("musicOffBtn")->setEnabled(on);
}

void SystemOptionView::exchange() {
  std::string code(text::trim(ui()->child<TextInput>("inviteCodeInput")->text()));
  // A code of nothing but spaces is empty after the trim and isn't sent.
  if (code.empty()) return Quick::openPrompt(Quick::getLanguage(enterCode));
  mediator()->proxy<SystemOptionProxy>().sendExchangeCode(code);
}

void SystemOptionView::clearCode() { ui()->child<TextInput>("inviteCodeInput")->setText(""); }

Container& SystemOptionView::popUp(const char* sprite) {
  // The old panel goes first, so references into it must not be used after this call.
  if (popUp_) popUp_->dispose();
  popUp_ = Quick::ShowAlertTip(sprite, {}, mediator()->layoutPack().get());
  return *popUp_;
}

void SystemOptionView::openPhrases() {
  auto& panel = popUp("spr_word_panel");
  phrases_ = WidgetList::inPlaceOf(*panel.child<Container>("list"));
  phrases_->setItemRendererFactory([pack = mediator()->layoutPack()] { return make<PhraseRow>(*pack); });
  // Without a loaded list the panel opens empty.
  phrases_->setDataProvider(collect(the<Phrases>().list.value_or(std::vector<Ref<RoleMatchTalkVO>>())));
  panel.on(Event::triggered, panel.scope(), [this](Event& event) {
    if (Quick::isWaiting()) return;  // the wait doesn't lock this layer, and a second change would be dropped
    if (auto row = std::dynamic_pointer_cast<PhraseRow>(event.target)) editPhrase(*row);
  });
}

// The phrase and index are read before popUp(), because that disposes the panel to which the row
// belongs. The handler below works with copies of both.
void SystemOptionView::editPhrase(const ListRow& row) {
  auto phrase = row.data.record<RoleMatchTalkVO>();
  int index = row.index;
  auto& panel = popUp("spr_word_edit_box");
  auto input = panel.child<TextInput>("wordInput");
  input->setText(phrase->talkStr);
  panel.on(Event::triggered, panel.scope(), [=, this](Event& event) {
    bool changed = event.target->name == "okInputWordBtn";
    // Taps on other parts of the box, such as the input, leave it open.
    if (!changed && event.target->name != "cacelInputWordBtn") return;
    // The text is taken before openPhrases() disposes the box with its input.
    std::string text(text::trim(input->text()));
    openPhrases();
    // The list is a new one, so it is scrolled back to the phrase that was being edited.
    phrases_->scrollToDisplayIndex(index);
    if (changed) changePhrase(phrase->id, text);
  });
}

void SystemOptionView::changePhrase(int id, const std::string& text) {
  // An empty phrase is refused here without a request; the list is already open again by then.
  if (text.empty()) return Quick::openPrompt("必须输入字");
  mediator()->request(Cmd::UPDATE_ROLE_MATCH_TALK, Value::list({id, text}));
}

void SystemOptionView::updatePhrases() {
  // `phrases_` is null until the list has been opened once, and an answer may come without it.
  if (phrases_) phrases_->dataProvider()->updateAllItem();
}

void SystemOptionView::release() {
  // The pop-up was not added to this view, so it has to be disposed separately.
  if (popUp_) popUp_->dispose();
  BaseView::release();
}
