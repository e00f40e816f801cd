#pragma once
#include "stage3d/Showroom.h"

// The globe, which has a point for each server. One of them is marked.
class World3DView : public Showroom {
 public:
  using Showroom::Showroom;

  void runDiqiu(const std::string& pointId);  // marks the point and turns it to the front
  void turn(float degrees) { globe()->rotateLocalY(degrees); }
  std::optional<Point> markedPlace() const;  // on the stage; none while it is on the far side
  Rect outline();                            // on the stage

 private:
  std::vector<std::string> load3DRes() override { return {"diqiu", "beijing"}; }
  void open2dWin() override;
  Ref<scene3d::Node> globe() { return model("diqiu"); }
  void turnOn();

  Ref<scene3d::Node> marked_;
  std::optional<float> speed_;  // degrees a frame, while it turns by itself
};
