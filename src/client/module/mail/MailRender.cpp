/*
 * Draws one row of the mail list: the title part stays for the row's life, while the text part is
 * built anew by setData whenever the mail is open. It also notes whether the last touch fell on
 * the title, which MailView asks before it opens or closes a mail.
 */
#include "module/mail/MailRender.h"

#include "base/Number.h"
#include "quick/icons.h"
#include "utils/format.h"
#include "utils/texts.h"

namespace {
constexpr size_t mostAttachments = 6;
constexpr int senderText = 60009;

// "kind:id:count"; anything else is nothing that could be shown.
bool isAttachment(const std::vector<std::string>& parts) { return parts.size() == 3; }

bool hasAttachments(const MailVO& mail) {
  auto all = mail.Attachments();
  // Looks only at the entries showDetail has boxes for: a mail whose single valid entry is the
  // seventh gets no attachment sign.
  return std::any_of(all.begin(), all.begin() + std::min(all.size(), mostAttachments), isAttachment);
}
}  // namespace

MailRender::MailRender(Ref<LayoutPack> pack) : pack_(std::move(pack)), title_(add(pack_->createSprite("spr_render"))) {
  title_->child<TextField>("tfTitle")->shrink = true;
  on(Event::touch, scope(), [this](Event& event) { titleTouched_ = event.touchOn(*title_) != nullptr; });
}

void MailRender::setData(const Value& item) {
  ListRow::setData(item);
  alpha = 1;  // it may have been the row of a mail that was claimed
  // The old text goes first: a closed mail then shows its title alone, and an open one doesn't get
  // a second text over the first.
  if (detail_) detail_->dispose();
  detail_ = nullptr;
  auto mail = item.record<MailVO>();
  if (!mail) return;
  title_->child<TextField>("tfTitle")->text = mail->title;
  title_->child<TextField>("tfFrom")->text = Quick::getLanguage(senderText) + mail->from;
  title_->child<TextField>("tfDate")->text = Quick::ConvertToMDHM(mail->date);
  title_->child<Node>("imgRead")->visible = mail->read;
  title_->child<Node>("imgNoRead")->visible = !mail->read;
  title_->child<Node>("imgAttachment")->visible = hasAttachments(*mail);
  if (mail->isDetail) showDetail(*mail);
}

// The text is as high as it needs to be, and the attachments follow it.
void MailRender::showDetail(const MailVO& mail) {
  detail_ = add(pack_->createSprite("spr_detail"));
  detail_->y = title_->height();
  auto text = detail_->child<TextField>("tfDetail");
  text->grow = TextField::Grow::down;
  text->text = mail.detail;
  const double margin = text->y;
  // The lower of text and button counts. With the text from 20 to 180 and the button ending at
  // 150, the boxes start at 20 + 180 = 200.
  const double below =
      margin + std::max(text->boundsInParent().bottom(), detail_->child<Node>("btnCancel")->boundsInParent().bottom());

  auto attachments = mail.Attachments();
  double end = below;
  for (size_t i = 0; i < mostAttachments; i++) {
    auto box = detail_->child<Container>("iconBox" + std::to_string(i));
    box->y = below;
    box->visible = i < attachments.size() && isAttachment(attachments[i]);
    if (!box->visible) continue;
    const auto& parts = attachments[i];
    // The id is passed before the kind, the other way round than in the entry: "2:1001:5" gives
    // icon 1001 of kind 2 and the count "X5".
    Quick::replaceIcon(*box, number::toInt(parts[1]), number::toInt(parts[0]));
    auto count = box->child<TextField>("numTf");
    count->shrink = true;
    count->text = "X" + parts[2];
    end = box->boundsInParent().bottom() + margin;
  }
  // Without attachments the first child ends at the text's margin, otherwise one margin under the
  // last visible box.
  detail_->at(0)->setHeight(end);
}
