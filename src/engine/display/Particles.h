#pragma once
#include <random>

#include "codec/Xml.h"
#include "display/Node.h"
#include "display/Texture.h"

// Many copies of one picture that rise, drift and fade: snow, rain, sparks. They move while they are seen.
//
//   <particles perSecond="40" seconds="8" spreadSeconds="2">       how many, and how long each lives
//     <place x="568" y="-20" spreadX="600" spreadY="0"/>           where they begin
//     <speed x="-20" y="90" spreadX="15" spreadY="30"/>            units a second
//     <pull x="0" y="10"/>                                         what the speed gains in a second
//     <look size="24" spreadSize="10" endSize="24" alpha="0.9" endAlpha="0" color="#FFFFFF"/>
//   </particles>
//
// A spread is how far a value may lie from the stated one, to either side.
class Particles : public Node {
 public:
  Particles(Ref<Texture> texture, const XmlElement& settings);

  void start() { running_ = true; }

  Rect bounds() const override { return {}; }
  void prepare() override;
  void draw(Painter& painter) const override;

 private:
  struct Range {
    double middle = 0, spread = 0;
  };
  struct Particle {
    Point place, speed;
    double age, life, size;
  };
  void advance(double seconds);
  double pick(Range range);

  Ref<Texture> texture_;
  Range life_, x_, y_, speedX_, speedY_, size_;
  Point pull_;
  double perSecond_, endSize_, alpha_, endAlpha_, due_ = 0, seenAt_ = 0;
  int color_;
  std::minstd_rand random_;  // its own, so that the game's chance doesn't depend on how long it is seen
  bool running_ = false;
  std::vector<Particle> particles_;
};
