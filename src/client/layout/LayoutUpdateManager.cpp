/*
 * Holds its clips weakly and forgets the expired ones at each update.
 */
#include "layout/LayoutUpdateManager.h"

#include "base/Slots.h"
#include "utils/WorldFrame.h"

void LayoutUpdateManager::addLayoutClip(const Ref<Clip>& clip) {
  clips_.push_back(clip);
  the<WorldFrame>().addEnterFrame("LayoutUpdateManager", scope_, [this] { update(); });
}

void LayoutUpdateManager::update() {
  std::erase_if(clips_, [](auto& clip) { return clip.expired(); });
  // `addLayoutClip` may grow `clips_` during an update, which would break a loop over it.
  auto clips = clips_;  // they may make others
  for (auto& held : clips)
    if (auto clip = held.lock(); clip && clip->isPlaying() && clip->stage()) guarded("clip", [&] { clip->update(); });
}
