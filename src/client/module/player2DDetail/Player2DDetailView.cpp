/*
 * Shows one player as a 3D figure with his card and a speech bubble. The constructor takes him
 * from the opening body and hands him to show(), which fills the card, speaks a first line and
 * builds the figure. From then on each tap on the figure's area brings the next line and the next
 * action, both from lists that start over at their end.
 */
#include "module/player2DDetail/Player2DDetailView.h"

#include "base/Text.h"
#include "model/table/DescriptionInfo.h"
#include "quick/PhotoUtil.h"
#include "quick/waiting.h"
#include "runtime/Module.h"
#include "utils/format.h"

namespace {
constexpr int selectedActions[] = {266, 267, 134, 182, 222, 265};
constexpr size_t longestLine = 50;
}  // namespace

Player2DDetailView::Player2DDetailView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      left_(ui()->child<Container>("leftSpr")),
      top_(ui()->child<Container>("topSpr")),
      speech_(top_->child<TextField>("speakTf")),
      leftAt_{left_->x, left_->y},
      recruited_(mediator.openBody()["lastFromModule"].toText() == "PlayerRecruitModule") {
  speech_->shrink = true;
  top_->touchable = left_->touchable = false;
  ui()->child<Button>("back")->on(Event::triggered, scope(), [&mediator](Event&) { mediator.back(); });
  auto player = mediator.openBody()["data"].record<PlayerVO>();
  left_->visible = bool(player);
  if (player)
    show(*player);
  else
    Quick::hideBusy();
  top_->visible = !speech_->text.empty();
}

void Player2DDetailView::show(const PlayerVO& player) {
  auto card = left_->child<Button>("photoBtn");
  PhotoUtil::getPlayerHalfBodyBackPhoto(player, *card, *mediator()->layoutPack());
  PhotoUtil::SetPlayerSmallImage(player, card->skinSprite()->child<Image>("head"));
  if (!player.talkWords.empty()) speakWords_ = StringUtil::randomArr(text::split(player.talkWords, ","));
  speak();
  // Comes after speak(), so for a recruit the greeting replaces the first line.
  if (recruited_) welcome();

  player_.emplace(Showroom::of<Showroom>(mediator()->openBody()), *ui(), player,
                  ShownPlayer::Stand{{25, -11, -367}, {0.27, 0, 0.96}});
  player_->area->onTap = [this] {
    speak();
    act();
  };
  player_->appear([this] { act(); });
  top_->x = player_->area->x + player_->area->width() / 2;
}

void Player2DDetailView::welcome() {
  speech_->text = "很高兴来到新球队";
  auto light = ui()->add(mediator()->layoutPack()->createClip("mc_player_effecet"));
  light->touchable = light->loop = false;
  // The clip removes itself when it has played through. The function holds a bare pointer, as a
  // Ref kept inside the clip would make it own itself.
  light->completeFunction = [clip = light.get()] { clip->dispose(); };
}

void Player2DDetailView::updateLayout() {
  // Takes off the view's own shift, so that card and back button keep their place on the screen:
  // with leftAt_.x at 10 and the view at 30, the card goes to -20.
  left_->place(leftAt_.x - x, leftAt_.y - y);
  ui()->child<Node>("back")->place(-x, -y);
}

void Player2DDetailView::speak() {
  // A player without lines leaves the bubble as it is, and this also keeps the modulo below from
  // dividing by zero.
  if (speakWords_.empty()) return;
  int id = Value(speakWords_[line_++ % speakWords_.size()]).toInt();
  // A text longer than longestLine is cut there and gets dots; if the cut changes nothing, it is
  // shown whole.
  std::string line = DescriptionInfoCache::getDescriptionStringById(id), start = text::cut(line, 0, longestLine);
  speech_->text = start == line ? line : start + "...";
  // An id that yields no text hides the bubble until a later line has some.
  top_->visible = !line.empty();
}

// action_ begins at 1, so the order is 267, 134, 182, 222, 265 and then 266, before it repeats.
void Player2DDetailView::act() { player_->act(selectedActions[action_++ % std::size(selectedActions)]); }

void Player2DDetailView::release() {
  // The figure was built on ui(), so it goes before the base class releases the view.
  player_.reset();
  BaseView::release();
}
