#pragma once
#include "scene3d/Model.h"
#include "stage3d/Texture3DLoad.h"

struct ActionConfig;

// One player in 3D. He leaves the scene when this goes.
//
//   player_ = make<Footballer>(look.goalkeeper, Footballer::showcase);
//   player_->dress(look, [this] { window_->add(player_->node), player_->body->play(Const::idle, 6); });
class Footballer {
 public:
  enum Use {
    onPitch,  // with a shadow
    showcase  // without one, and in high detail where memory is large
  };
  Footballer(bool goalkeeper, Use use);
  Footballer(const Footballer&) = delete;
  ~Footballer() { node->detach(); }

  const Ref<scene3d::Node> node;    // his place, build and visibility; holds figure and shadow
  const Ref<scene3d::Node> figure;  // what turns; he looks along its -z
  const Ref<scene3d::Model> body;   // what plays; has a label for each row of the action table

  void wear(const Outfit& outfit);
  void dress(const Look& look, std::function<void()> done = {});  // loads, then wears; a later look takes its place

  void play(const ActionConfig& action);  // with the row's blend frames and mode
  void play(const ActionConfig& action, int blendFrames);

  // In the scene's space. Nothing happens without a direction on the ground; `share` below 1 turns him part of the way.
  void lookToward(glm::vec3 direction, float share = 1);

  // Where the ball's bone is: now, in the scene; and from his feet at that key frame, were he to look that way
  // (whatever his build).
  glm::vec3 ballPosition() const;
  glm::vec3 reach(int frame, glm::vec3 direction) const;

 private:
  void setLayers(std::string_view material, const std::vector<scene3d::Layer>& layers);

  Ref<scene3d::Node> hair_;
  std::unique_ptr<Scope> dressing_;
};
