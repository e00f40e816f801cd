#pragma once
#include "lineup/FormationPicker.h"
#include "lineup/PlayerExchange.h"
#include "lineup/PlayerTip.h"
#include "lineup/StrengthPanels.h"

// What both line-up screens are made of, wired together: the pitch in "formationSpr", the bench in "rightSpr", and in
// "leftSpr" the formations, the line-up's strength and the tip of a held player. The line-up's `occasion` says which
// screen's rules hold.
class LineupEditor {
  // Declared first: the parts below are built from them.
  EditedLineup& lineup_;
  const bool forMatch_;

 public:
  using Members = std::vector<Ref<MatchPlayerVO>>;
  LineupEditor(const Container& ui, const Ref<LayoutPack>& pack, EditedLineup& lineup);

  const Ref<Container> left, right, field;
  Pitch pitch;
  Bench bench;
  PlayerExchange exchange;
  FormationPicker picker;
  std::function<void(int total)> changed;  // after each fill, exchange and change of formation

  void fill(const Members& starters, const Bench::Seats& seats, const std::vector<int>& formationIds);
  void add(PlayerToken& token);  // one that lies elsewhere on the screen takes part too
  void updateStrength();
  Tokens tokens() const;  // of pitch and bench

  // Whether every starter has a token. Tables without the formation's layout leave the pitch empty, and what is read
  // from it then must not be saved; that is logged.
  bool checkComplete() const;
  static Members membersOf(const Tokens& tokens);

  // The columns come from the edges of the screen, whatever its shape, and the pitch opens between them.
  void slide(bool in, double seconds);

 private:
  PlayerTip tip_;
  StrengthPanels strength_;
  const double leftX_, rightX_;
  size_t starters_ = 0;
  std::unique_ptr<Scope> changes_;
};

// Tweens a member of a node, or sets it at once when there is no time.
void glide(Node& node, double Node::*member, double end, double seconds);
