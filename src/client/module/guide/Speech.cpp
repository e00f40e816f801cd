/*
 * Lays out and animates one speech of the tutorial. The constructor makes the typed text, then
 * either centres it for a narrator or puts it into a panel with portrait, name and box. Timers and
 * tweens hang on the speech's own scope, so disposing of it midway stops the sequence.
 * keepClearOf() may be called later to make room for a finger.
 */
#include "module/guide/Speech.h"

#include "base/Text.h"
#include "display/Tweens.h"
#include "model/Manager.h"
#include "quick/SharedPacks.h"
#include "quick/pictures.h"
#include "runtime/Screen.h"

namespace {
constexpr double narratorWidth = 1050, dialogWidth = 780;
constexpr double panelHeight = 700, boxX = 300, portraitWidth = 400;
constexpr double fadeSeconds = 0.3, textDelayMs = 200;  // of the title, and then of the text
}  // namespace

Speech::Speech(const GuideCfgVO& row, bool entrance)
    : text_(make<TypedText>(row.introduction, Quick::roleVO()->roleName,
                            row.model == GuideCfgVO::narrator ? narratorWidth : dialogWidth)) {
  name = "guideSpeech";
  // Taps fall through to the mask below, whose handler decides whether to complete the text or go
  // on.
  touchable = false;
  row.model == GuideCfgVO::narrator ? narrate() : speak(row, entrance);
}

void Speech::narrate() {
  add(text_)->place((screen().visibleWidth() - text_->widest()) / 2,
                    (screen().visibleHeight() - text_->lineCount() * TypedText::lineHeight) / 2);
  // Typing waits for half a second, the time in which the mask fades in by default.
  timers().after(entranceSeconds * 1000, scope(), [this] { text_->type([] {}); });
}

void Speech::speak(const GuideCfgVO& row, bool entrance) {
  auto panel = add(the<SharedPacks>().pack("Guide").createSprite("spr_jiaoxue_jieshuo"));
  panel->place(screen().fitOffsetX - 20, screen().visibleHeight() - panelHeight);
  portrait_ = panel->child<Container>("sprImgContainer");
  box_ = panel->child<Container>("sprDialog");
  showPortrait(text::replaceAll(row.charaterImg, " ", ""));

  auto title = box_->child<TextField>("titleTf"), room = box_->child<TextField>("contentTf");
  title->text = row.charaterName;
  title->shrink = true;
  // This field only marks the place: the typed text is centred on its height and stands in for it.
  room->visible = false;
  box_->add(text_)->place(room->x - 20, room->y + (room->height() - text_->lineCount() * TypedText::lineHeight) / 2);
  auto marker = box_->child<Node>("arrowMc");
  marker->visible = false;
  // The marker invites a tap, so it appears once the text is complete, and only if a tap finishes
  // the step.
  auto type = [this, &marker = *marker, tapGoesOn = row.finish.empty()] {
    text_->type([&marker, tapGoesOn] { marker.visible = tapGoesOn; });
  };
  if (!entrance) return type();

  // Portrait and box start transparent and to either side. They slide in for 0.5 s, then the title
  // fades in, and 200 ms later the text does and typing begins.
  portrait_->x = -portraitWidth;
  box_->x += box_->width();
  portrait_->alpha = box_->alpha = title->alpha = text_->alpha = 0;
  tween(scope(), *portrait_, entranceSeconds).to(&Node::x, 0).to(&Node::alpha, 1);
  tween(scope(), *box_, entranceSeconds).to(&Node::x, boxX).to(&Node::alpha, 1).onEnd([this, &title = *title, type] {
    tween(scope(), title, fadeSeconds).to(&Node::alpha, 1);
    timers().after(textDelayMs, scope(), [this, type] {
      tween(scope(), *text_, fadeSeconds).to(&Node::alpha, 1);
      type();
    });
  });
}

void Speech::showPortrait(const std::string& speaker) {
  std::string file = "img_" + (speaker.empty() ? "Velisa" : speaker);
  auto image = portrait_->add(make<Image>());
  image->name = "portrait";
  image->x = speaker == "hanzemo" ? -60 : -30;
  // The pivot can be set only once the picture has loaded; if it isn't found, the image keeps its
  // default.
  Quick::showPicture(image, {"GuideImage", file}, [&image = *image, file](bool found) {
    auto pivots = found ? the<SharedPacks>().find("GuideImage") : nullptr;
    if (!pivots) return;
    Point pivot = pivots->GetImageData(file);
    image.pivotX = pivot.x, image.pivotY = pivot.y;
  });
}

// The box goes up, as far as there is room; the speaker, who can't, leaves.
void Speech::keepClearOf(const Rect& area) {
  constexpr double boxHeight = 200, speakerHeight = 440, handRoom = 80, leastY = 40;
  double bottom = screen().visibleHeight(), raisedY = area.y - handRoom - boxHeight;
  // Moves the box only if the area reaches into the lowest 200. On a height of 1080, an area from
  // 900 to 1000 gives 900 - 80 - 200 = 620; one starting at 200 would give -80 and is held at 40.
  // The parent's y is subtracted because box_->y is relative to the panel.
  if (area.bottom() > bottom - boxHeight) box_->y = std::max(raisedY, leastY) - box_->parent()->y;
  // The portrait stays if the area begins to the right of it or ends well above it: on a height of
  // 1080, a bottom of 500 passes (580 < 640), but 600 doesn't.
  portrait_->visible = area.x > screen().fitOffsetX + boxX || area.bottom() + handRoom < bottom - speakerHeight;
}
