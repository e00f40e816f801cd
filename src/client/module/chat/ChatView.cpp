/*
 * Draws the world chat in a drawer that slides between two places. What it shows comes from
 * `WorldChat`, which ChatProxy changes before it notifies, so the handlers need no arguments. Taps
 * arrive in onTriggered, which moves the drawer, sends the text or opens a menu at a row. The
 * menu's buttons act on the role that onRow has stored.
 */
#include "module/chat/ChatView.h"

#include "layout/LayoutPack.h"
#include "model/Manager.h"
#include "module/chat/ChatItemRender.h"
#include "quick/prompts.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
constexpr double closedX = -700, slideSeconds = 0.3, scrollSeconds = 0.2;
constexpr int costsDiamond = 60018;
}  // namespace

ChatView::ChatView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_chat_ui")),
      input_(ui()->child<TextInput>("msgTF")),
      menu_(ui()->add(mediator.layoutPack()->createSprite("spr_chakangongneng"))) {
  menu_->visible = false;
  list_ = WidgetList::inPlaceOf(*ui()->child<Container>("list"));
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<ChatItemRender>(pack); });
  list_->setDataProvider(collect(the<WorldChat>().lines));

  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event); });
  on(Event::touch, scope(), [this](Event& event) {
    // A touch that begins beside the menu closes it. One on the menu must leave it open, or its
    // buttons would be gone before they trigger.
    if (event.touches.front().phase == TouchPhase::began && !event.touchOn(*menu_)) menu_->visible = false;
  });
  // Lines and counts may have come before the drawer was built, so both are shown once without a
  // notification.
  showLines();
  showCount();
  hear(ChatProxy::UPDATE_WORLD_MSG, &ChatView::showLines);
  hear(ChatProxy::UPDATE_MSG_SEND_COUNT, &ChatView::showCount);
}

ChatProxy& ChatView::proxy() const { return mediator()->proxy<ChatProxy>(); }
// Follows `open_`, so a new layout doesn't close an open drawer: x is 0 or -700.
void ChatView::updateLayout() { place(open_ ? 0 : closedX, screen().fitOffsetY); }

void ChatView::showLines() {
  list_->dataProvider()->updateAllItem();
  list_->scrollToDisplayIndex(list_->dataProvider()->length() - 1, scrollSeconds);
  showBadge();
}

void ChatView::showCount() {
  const auto& chat = the<WorldChat>();
  ui()->child<TextField>("countTF")->text = std::to_string(chat.freeLeft) + "/" + std::to_string(chat.freeToday);
}

// On the handle: another picture, and something that moves.
void ChatView::showBadge() {
  bool hasNew = the<WorldChat>().hasNew;
  auto handle = ui()->child<Button>("hideBtn")->skinSprite();
  if (auto picture = std::dynamic_pointer_cast<Image>(handle->at(0)))
    picture->texture =
        mediator()->layoutPack()->createImage(hasNew ? "img_close_liaotian2" : "img_close_liaotian")->texture;
  // The clip plays while there is something new and otherwise rests on its first frame. The casts
  // pass over a child of another kind.
  if (auto dot = std::dynamic_pointer_cast<Clip>(handle->at(1))) hasNew ? dot->play() : dot->stopAtFrame(0);
}

void ChatView::onTriggered(Event& event) {
  const std::string& name = event.target->name;
  // A row is told by its type, the buttons by their names.
  if (dynamic_cast<const ChatItemRender*>(event.target.get())) {
    onRow(*event.target);
  } else if (name == "hideBtn") {
    toggle();
  } else if (name == "sendBtn") {
    send();
  } else if (name == "checkBtn") {
    menu_->visible = false;
    Module::OpenModule("RoleDetailModule", {{"roleId", roleId_}});
  } else if (name == "addFriendBtn") {
    menu_->visible = false;
    proxy().addFriend(roleId_);
  }
}

void ChatView::onRow(const Node& row) {
  roleId_ = row.data.record<ChatVO>()->roleId;
  // The middle of the row, 75 below its top. The way goes over the stage because the row and the
  // menu have different parents.
  Point at = ui()->fromStage(row.toStage({row.width() / 2, 75}));
  menu_->place(at.x, at.y);
  // The system, role 0, and the manager himself get no menu.
  menu_->visible = roleId_ != 0 && roleId_ != Quick::roleVO()->id;
}

void ChatView::toggle() {
  open_ = !open_;
  tween(scope(), *this, slideSeconds).to(&Node::x, open_ ? 0 : closedX);
  // Opening the drawer counts as reading; closing it leaves the mark as it is.
  if (!open_) return;
  the<WorldChat>().hasNew = false;
  showBadge();
}

void ChatView::send() {
  if (input_->text().empty()) return;
  // Takes the text when it runs, not when the question is asked, and empties the field only then.
  auto say = [this] {
    proxy().say(input_->text());
    input_->setText("");
  };
  // A free line goes out at once, any other after the question. `freeLeft` isn't lowered here:
  // onCount sets it from what the server sends.
  if (the<WorldChat>().freeLeft > 0) return say();
  Quick::AlertYESNO(Quick::getLanguage(costsDiamond), {scope(), say});
}
