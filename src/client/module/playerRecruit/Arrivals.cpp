/*
 * Presents queued players one at a time. A non-null shown_ means that one is on the screen: add
 * then just queues, and otherwise starts next. That method replaces the shown container with the
 * first in the queue, and turnOver leads its clip from the fall through the turn to the stay.
 */
#include "module/playerRecruit/Arrivals.h"

#include "load/SoundUtil.h"
#include "quick/PhotoUtil.h"
#include "quick/place.h"
#include "runtime/Layers.h"
#include "sdk/extensions.h"

Arrivals::~Arrivals() {
  if (shown_) shown_->dispose();
}

// As bright as light is; the frames of the cards have these colours too.
int Arrivals::lightOf(int quality) {
  // A quality outside 0 to 7 takes the nearest end: 9 gives 0xFFD34F.
  static constexpr int lights[] = {0xFFFFFF, 0xB4C2D8, 0x4FE08F, 0x55A2FF, 0xB27CFF, 0xFFA64A, 0xFF6A5E, 0xFFD34F};
  return lights[std::clamp(quality, 0, 7)];
}

void Arrivals::add(Ref<PlayerVO> player) {
  if (!player) return;
  waiting_.push_back(std::move(player));
  if (!shown_) next();
}

void Arrivals::next() {
  if (shown_) std::exchange(shown_, nullptr)->dispose();
  if (waiting_.empty()) return;
  auto player = waiting_.front();
  waiting_.pop_front();
  shown_ = layers().layerEffect->add(make<Container>());
  shown_->add(Quick::fullScreenQuad(0.9));
  auto clip = shown_->add(pack_->createClip("mc_xinqiuyuan"));
  Quick::updateStageSizeHalf(*clip);
  PhotoUtil::getPlayerHalfBodyPhoto(player, clip->child<Container>("card"));
  for (const char* light : {"light", "rays"}) clip->child<Image>(light)->color = lightOf(player->quality);
  clip->playFromFrame("fall");
  // The raw pointer keeps the clip from owning itself through its own handler.
  clip->completeFunction = [this, clip = clip.get(), quality = player->quality] { turnOver(*clip, quality); };

  Triggered::on(*shown_);
  shown_->on(Event::triggered, shown_->scope(), [this, clip = clip.get()](Event&) {
    // Until the clip holds a tapHint, taps do nothing.
    if (clip->findChild("tapHint")) next();
  });
}

void Arrivals::turnOver(Clip& clip, int quality) {
  constexpr int excellent = 4;
  the<SoundUtil>().playEffect(SoundType::SOUND_GET_CARD);
  if (quality >= excellent) VibrateUtil::vibrate();
  clip.playFromFrame("turn");
  clip.completeFunction = [&clip] {
    clip.playFromFrame("stay");
    clip.completeFunction = nullptr;
  };
}
