#pragma once
#include "display/Quad.h"
#include "module/guide/Pointer.h"
#include "module/guide/Speech.h"

// All that a run of the tutorial has on the system layer: the mask, and above it what the step shows.
class GuideView {
 public:
  GuideView(std::function<void()> tapped, std::function<void()> skipped);  // the mask; the button of test builds
  ~GuideView();

  void showMask(double alpha, double seconds = Speech::entranceSeconds);
  void hideMask();
  void stepAside(bool aside);  // for a dialog that has opened below it
  void showSkipButton(bool shown);

  void say(const GuideCfgVO& row);
  Speech* speech() const { return speech_.get(); }
  void hideSpeech();
  Pointer& point(const GuideCfgVO& row, std::vector<Ref<Node>> targets);
  // Without `played` it stays until the step ends. An effect that can't be loaded counts as played.
  void playEffect(const std::string& name, std::function<void()> played = {});
  void clear();  // all but the mask

 private:
  Ref<Quad> mask_;
  Ref<Container> all_, step_;
  Ref<Node> skip_;
  Ref<Speech> speech_;
  bool masked_ = false, aside_ = false;
  std::string lastSpeaker_;
  double spokenAt_ = 0;
};
