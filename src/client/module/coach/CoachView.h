#pragma once
#include "components/Components.h"
#include "module/coach/CoachCardBtn.h"
#include "runtime/BaseView.h"

// Who works, who rests, and what the working ones bring together; another page lists all combinations. A trainer goes
// to work by being dragged onto one who does, and the other way round.
class CoachView : public BaseView {
 public:
  explicit CoachView(BaseMediator& mediator);
  void fill();
  void update(const TrainerInfo& trainer);
  std::vector<int> working() const;  // in the order of their places

  void save();  // tells the server who works
  void hideByAnimation() override;
  void release() override;

 private:
  using Cards = std::vector<Ref<CoachCardBtn>>;
  void fillCards(Cards& cards, Container& place, const std::vector<Ref<TrainerInfo>>& trainers, Point next, double gap);
  void clear(Cards& cards);
  void showCombos();
  void showCoach(const Ref<TrainerInfo>& trainer);
  void showDetail(bool shown);
  void onTriggered(const Node& target);
  void onMove(const CoachCardBtn& card);
  void onDrop(CoachCardBtn& card);
  void aim(const Ref<CoachCardBtn>& target);

  const Ref<Container> coaches_, detail_;
  const Ref<ScrollContainer> others_;
  const Ref<WidgetList> combos_;
  Cards workingCards_, otherCards_;
  Ref<CoachCardBtn> target_;  // of the one who is dragged
  bool swapped_ = false;      // since the server was told
};
