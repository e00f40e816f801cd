#pragma once
#include "module/playerDetail/ComboPage.h"
#include "module/playerDetail/PlayerPage.h"
#include "runtime/BaseView.h"
#include "widget/ScrollContainer.h"

class PlayerDetailMediator;

// A player on two pages that the finger moves: himself, and the combinations that he belongs to.
class PlayerDetailView : public BaseView {
 public:
  explicit PlayerDetailView(PlayerDetailMediator& mediator);
  void fill();  // as he is now
  // He is about to leave the squad by that command: what he leaves behind, and all of it for diamonds.
  void askToPart(int command, const Value& items);
  void playUnlockAnimation();

 private:
  void updateLayout() override;
  void buildPages(const Ref<Container>& place);
  void onTouch(const Touch& touch);
  void showPage(int page, double seconds = 0.25);
  void openShowcase();
  void addGuideHooks();
  void onTriggered(const std::string& button);
  void unlock();
  void part(int question, const std::string& refusal);
  PlayerDetailMediator& mediator() const;

  const Ref<PlayerVO> player_;  // without an id when nobody said whom to show
  std::unique_ptr<PlayerPage> card_;
  std::unique_ptr<ComboPage> combos_;
  Ref<ScrollContainer> pages_;
  int page_ = 0;
  double touchedAt_ = 0;
  TimerId guidedSlide_ = 0;
  bool slid_ = false;  // to the combinations, for the tutorial
};
