#pragma once
#include "module/guide/GuideView.h"
#include "runtime/GuideAnswer.h"

// Runs the rows of a group of "xinshouInfo" one after another. A step waits for its screen, then for its target, is
// shown, waits for the manager, and is reported to the server. While it waits to be shown, the mask soon goes.
class GuideRunner {
 public:
  void run();           // at the step of `GuideProgress`, unless one runs
  void jumpTo(int id);  // ends the run, and begins another there
  void next();
  void end();  // its group counts as finished
  void stop();
  void dropMask();
  void putBack();
  Ref<const GuideCfgVO> waiting() const { return step_ && !step_->shown ? step_->row : nullptr; }

 private:
  struct Step {
    Ref<const GuideCfgVO> row;
    Scope scope;
    std::function<void()> eachFrame;
    std::weak_ptr<Node> screen;  // it may close; none where the row names none
    std::vector<Ref<Node>> targets;
    TimerId maskLimit = 0;
    bool shown = false;
  };
  void start(Ref<const GuideCfgVO> row);
  void tick();
  void awaitScreen();
  void awaitTarget();
  void show();
  void showArrow();
  void showMatch();
  void watch(size_t dialogsBefore);
  void onTap();
  void leaveBy(const std::string& target);
  void skip();
  void keepMaskAWhile();

  std::unique_ptr<GuideView> view_;  // during a run
  Ref<Step> step_;                   // whoever calls a screen holds it, since screens may end it
  std::unique_ptr<Scope> jump_;
};
