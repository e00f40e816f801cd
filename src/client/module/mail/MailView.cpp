/*
 * Shows the proxy's mails and turns taps into reading, opening and claiming. A tap on a title
 * toggles the mail's own isDetail flag, from which showState works out the open mail and the
 * button's text. A claim only asks the server; when the answer arrives, claimed plays the row's
 * exit and remove takes the mail out of the list. In a claim of all, remove then asks for the next
 * one.
 */
#include "module/mail/MailView.h"

#include "layout/LayoutPack.h"
#include "module/mail/MailRender.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
constexpr int claimOneText = 60011, claimAllText = 60012;
constexpr double scrollSeconds = 0.2;
}  // namespace

MailView::MailView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_main_ui")),
      list_(WidgetList::inPlaceOf(*ui()->child<Container>("sprList"))) {
  list_->layout.recycled = false;  // those below slide into view when one is claimed
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<MailRender>(pack); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(*event.target); });
  fill();
  hear(MailProxy::GETMAILLIST, &MailView::fill);
  hear(MailProxy::GETMAILAWARD, &MailView::claimed);
}

MailProxy& MailView::proxy() const { return mediator()->proxy<MailProxy>(); }

void MailView::fill() {
  list_->setDataProvider(collect(proxy().mails()));
  showState();
}

void MailView::showState() {
  int unread = 0;
  open_ = nullptr;
  for (const auto& mail : *proxy().mails()) {
    unread += !mail->read;
    if (mail->isDetail) open_ = mail;
  }
  ui()->child<Container>("sprNum")->child<TextField>("tfNum")->text = std::to_string(unread);
  ui()->child<Node>("sprNoMail")->visible = proxy().mails()->empty();
  ui()->child<Button>("btnLook")->setText(Quick::getLanguage(open_ ? claimOneText : claimAllText));
}

void MailView::onTriggered(const Node& target) {
  if (target.name == "back") {
    mediator()->back();
  } else if (target.name == "btnLook") {
    // Remembered until the answer comes, since remove decides by it whether another claim follows.
    claimsAll_ = !open_;
    open_ ? proxy().claim(*open_) : claimFirst();
  } else if (auto mail = list_->selectedItem().record<MailVO>()) {
    // A touch on the open text triggers the row too, but must not close the mail. Buttons inside
    // the row aren't a MailRender and pass.
    if (auto row = dynamic_cast<const MailRender*>(&target); row && !row->wasTitleTouched()) return;
    if (target.name != "btnCancel") proxy().read(*mail);
    toggle(mail);
  }
}

void MailView::toggle(const Ref<MailVO>& mail) {
  mail->read = true;
  mail->isDetail = !mail->isDetail;
  list_->dataProvider()->updateItemAt(list_->selectedIndex());
  list_->scrollToDisplayIndex(list_->selectedIndex(), scrollSeconds);
  showState();
  // With several mails open, showState picks the last in the list. If the second is opened while
  // the fifth is open, it finds the fifth, and this makes the button claim the second.
  if (mail->isDetail) open_ = mail;
}

void MailView::claimFirst() {
  if (proxy().mails()->empty()) return;
  list_->scrollToPosition(0, 0, scrollSeconds);
  proxy().claim(*proxy().mails()->front());
}

// Its row slides out, and those below close the gap.
void MailView::claimed(int mailId) {
  auto rows = list_->itemRenders();
  auto row = std::find_if(rows.begin(), rows.end(),
                          [mailId](const auto& row) { return row->data.template record<MailVO>()->id == mailId; });
  if (row == rows.end()) return remove(mailId);
  // Touch stays off until remove turns it on again, so no tap meets a moving row.
  Module::EnabledUI(false, scope());
  // The row lifts for 0.1 s and slides out until 0.4 s; those below move up from 0.4 to 0.6 s, and
  // only then is the item removed.
  tween(scope(), **row, 0.1).to(&Node::y, (*row)->y - 10);
  tween(scope(), **row, 0.3).to(&Node::x, 200).to(&Node::alpha, 0).delay(0.1);
  double gap = (*row)->height() + list_->layout.gapDown;
  while (++row != rows.end()) tween(scope(), **row, 0.2).to(&Node::y, (*row)->y - gap).delay(0.4);
  tween(scope(), 0.6).onEnd([this, mailId] { remove(mailId); });
}

void MailView::remove(int mailId) {
  const auto& mails = *proxy().mails();
  auto mail = std::find_if(mails.begin(), mails.end(), [mailId](const auto& mail) { return mail->id == mailId; });
  bool isThere = mail != mails.end();
  // The position found in the proxy's mails is used in the list, so both must hold the same mails
  // in the same order.
  if (isThere) list_->dataProvider()->removeItemAt(static_cast<int>(mail - mails.begin()));
  Module::EnabledUI();
  showState();
  // Claims go one at a time, each after the one before has left, until claimFirst finds no mail.
  // An answer for a mail that is already gone starts none.
  if (claimsAll_ && isThere) claimFirst();
}
