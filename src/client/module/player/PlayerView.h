#pragma once
#include "components/Components.h"
#include "model/PlayerVO.h"
#include "runtime/BaseView.h"

// The squad and the reserve as cards, all of them or those of a line, and the achievements of the team.
class PlayerView : public BaseView {
 public:
  explicit PlayerView(BaseMediator& mediator);
  void fill();  // with what `Squad` has now

 private:
  void updateContainer(const std::string& tab) override;
  void filter(size_t number);
  void fillCards();
  Ref<Node> newcomersCard();
  void onTriggered(const Node& target);
  bool isOn(const char* tab) const;

  const Ref<Container> players_, achievements_;
  const Ref<WidgetList> cards_, rows_;
  std::vector<Ref<Button>> filters_;
  int line_ = 0;            // see `PlayerVO`; 0: all
  Ref<PlayerVO> newcomer_;  // whom the tutorial points at
};
