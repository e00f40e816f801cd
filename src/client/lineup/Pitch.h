#pragma once
#include "lineup/PlayerToken.h"
#include "model/EditedLineup.h"

// The starters on the pitch, each in his slot of the formation.
class Pitch {
 public:
  // How a layout's field, 1020 wide and 1575 long, lies on the sprite of the pitch.
  struct Field {
    Point origin, unit;
  };
  Pitch(Container& sprite, Field field, EditedLineup& lineup);

  // In the order of the slots; each is new, and `made` is told of it.
  void fill(const std::vector<Ref<MatchPlayerVO>>& starters, const std::function<void(PlayerToken&)>& made);
  void changeFormation(int id);                  // they run to their new places
  void startTweens(std::function<void()> done);  // hidden tokens drop in line after line, the forwards first

  const Tokens& tokens() const { return tokens_; }

 private:
  Point placeOf(const Layout& layout, size_t slot) const;

  const Ref<Container> place_;
  const Field field_;
  EditedLineup& lineup_;
  Tokens tokens_;
};
