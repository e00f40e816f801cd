#pragma once
#include "components/Components.h"
#include "model/PlayerVO.h"
#include "model/wire/ComparePlayerVO.h"
#include "runtime/BaseView.h"

// The candidate on the left; on the right the manager's own players, one a page, each as he once began.
class PlayerCompareView : public BaseView {
 public:
  explicit PlayerCompareView(BaseMediator& mediator);
  void setPlayers(const std::vector<Ref<ComparePlayerVO>>& players);

 private:
  void showPage();
  void fill(const std::string& side, const PlayerVO& player);

  struct Own {
    Ref<PlayerVO> player;
    int position;  // where he plays now
  };
  std::vector<Own> own_;
  Ref<WidgetList> cards_;
};
