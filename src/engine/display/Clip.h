#pragma once
#include <map>

#include "display/Container.h"

// Frames that show, move and hide ready-made children. `update` moves a playing clip on by one frame; somebody calls it
// once per frame that is drawn. What code does to the children (texts, pictures, their own children, `visible`) stays.
class Clip : public Container {
 public:
  struct Placement {
    Ref<Node> node;
    std::string name;
    double x = 0, y = 0, scaleX = 1, scaleY = 1, skewX = 0, skewY = 0, alpha = 1;
  };
  using Frame = Ref<const std::vector<Placement>>;  // shared by frames that look the same
  struct Label {
    std::string name;
    int first, last;
  };
  using Instances = std::map<std::string, std::vector<Ref<Node>>, std::less<>>;  // by the record they were built from

  Clip() = default;
  Clip(std::vector<Frame> frames, std::vector<Label> labels, Instances instances);

  bool loop = true;
  std::function<void()> completeFunction;  // when what plays has shown its last frame

  void play() override;
  void stop() override;
  void playFromFrame(int frame);
  void playFromFrame(std::string_view label);  // only its own frames
  void stopAtFrame(int frame);
  void stopAtFrame(std::string_view label);
  bool isPlaying() const { return playing_; }
  int currentFrame() const { return frame_; }  // from 0
  int totalFrames() const { return static_cast<int>(frames_.size()); }
  const std::vector<Ref<Node>>& instances(std::string_view record) const;

  void update();
  void dispose() override;

 private:
  const Label* find(std::string_view label) const;
  void show(int frame);

  std::vector<Frame> frames_;
  std::vector<Label> labels_;
  Instances instances_;
  Frame shown_;
  int frame_ = 0, first_ = 0, last_ = 0;
  bool playing_ = true;
};
