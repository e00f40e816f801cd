#pragma once
#include "lineup/Bench.h"
#include "lineup/Pitch.h"

// Two players change places: one is dragged onto the other, or, in the standing line-up, both are tapped.
class PlayerExchange {
 public:
  // What lies to the right of the left edge of `benchSide` is dropped on the bench, the rest on the pitch.
  PlayerExchange(const Pitch& pitch, const Bench& bench, const Node& benchSide, bool forMatch);

  std::function<void(PlayerToken& one, PlayerToken& other)> exchanged;
  std::function<void()> done;  // a tap has exchanged two, or something was dropped

  void add(PlayerToken& token);                               // it takes part from now on
  Ref<PlayerToken> chosen() const { return chosen_.lock(); }  // by a tap; null: nobody is
  void deselect();
  void cancelDrag();  // a player in the air goes back, and his token can't be dragged any more

 private:
  void onTap(PlayerToken& token);
  void onMove(PlayerToken& token);
  void onDrop(PlayerToken& token);
  void choose(PlayerToken& token);
  bool exchange(PlayerToken& one, PlayerToken& other);
  void aim(const Ref<PlayerToken>& target);

  const Pitch& pitch_;
  const Bench& bench_;
  const Node& benchSide_;
  const bool forMatch_;
  std::weak_ptr<PlayerToken> chosen_, dragged_, target_;
  Scope scope_;
};
