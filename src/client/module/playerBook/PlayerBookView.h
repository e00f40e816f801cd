#pragma once
#include <list>

#include "module/playerBook/BookEntry.h"
#include "runtime/BaseView.h"

// All players of the game, three to a page, those whom the manager has first.
class PlayerBookView : public BaseView {
 public:
  explicit PlayerBookView(BaseMediator& mediator);
  void showByAnimation() override;
  void hideByAnimation() override;
  void release() override;

 private:
  void updateLayout() override;
  void updateContainer(const std::string& tab) override;
  void markOwned();
  void sortPlayers();
  void showPage(int page);
  void onTriggered(const Node& target);

  const Ref<Showroom> window_;
  const Ref<Container> panel_;
  bool marked_ = false, laidOut_ = false;
  int line_ = 0;                        // see `PlayerVO`; 0: all
  std::vector<Ref<PlayerVO>> players_;  // of that line
  int page_ = 1;
  std::list<BookEntry> entries_;
  TimerId covered_ = 0;
};
