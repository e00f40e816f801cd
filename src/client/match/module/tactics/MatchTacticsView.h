#pragma once
#include "match/module/tactics/BoardDrawing.h"
#include "match/module/tactics/BoardList.h"
#include "match/module/tactics/BoardStage.h"
#include "runtime/BaseView.h"

namespace match {

// The tactics board. The match goes on behind it, on a radar; nothing is sent until the coach saves.
class MatchTacticsView : public BaseView {
 public:
  MatchTacticsView(BaseMediator& mediator, MatchSession& session);
  void showByAnimation() override;
  void release() override;

 private:
  template <class T>
  Ref<T> part(const char* panel, const char* name) const {
    return ui()->child<Container>(panel)->child<T>(name);
  }
  void updateLayout() override;
  void onTriggered(const std::string& name);
  void onDrag(const Touch& touch);
  void showTab(bool attacks);
  void updatePosition(bool keepCamera = false);
  void showBonus(int bonus);
  void showHelp();
  void moveRadar(const MatchFrameInfo* frame);
  void save();

  Board board_;
  BoardStage stage_;
  BoardDrawing drawing_;
  BoardList list_;
  const Ref<Node> dragArea_, highLineMark_;
  const Ref<Container> help_;
  std::vector<Ref<Node>> dots_;  // of the radar, by object
  bool anchored_ = false;
  bool editing_ = false;  // it has opened the line-up editor, which works on its draft
  Point dragFrom_;
  bool dragged_ = false;
};

}  // namespace match
