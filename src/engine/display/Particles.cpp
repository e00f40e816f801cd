/*
 * Lets small pictures fly, age and fade from settings read once. prepare() advances them by the
 * time since it last ran, and draw() works out size and alpha from age alone. Places are in the
 * node's own space.
 */
#include "display/Particles.h"

#include "base/EventLoop.h"
#include "base/Number.h"
#include "display/Painter.h"

namespace {
constexpr size_t most = 5000;
}

double Particles::pick(Range range) {
  // Even between both ends: middle 10 with spread 3 gives 7 to 13.
  return range.middle + std::uniform_real_distribution<double>(-1, 1)(random_) * range.spread;
}

Particles::Particles(Ref<Texture> texture, const XmlElement& settings) : texture_(std::move(texture)) {
  touchable = false;
  random_.seed(static_cast<unsigned>(EventLoop::current().random() * random_.max()));
  static const XmlElement none;
  auto part = [&](std::string_view name) -> const XmlElement& {
    const XmlElement* found = settings.child(name);
    // A missing element reads like one without attributes, so the defaults apply.
    return found ? *found : none;
  };
  auto read = [](const XmlElement& from, std::string_view name, double missing = 0) {
    auto text = from.attribute(name);
    double value = text.empty() ? missing : number::toReal(text);
    return std::isfinite(value) ? value : missing;
  };
  const XmlElement &place = part("place"), &speed = part("speed"), &pull = part("pull"), &look = part("look");
  perSecond_ = read(settings, "perSecond");
  life_ = {read(settings, "seconds", 1), read(settings, "spreadSeconds")};
  x_ = {read(place, "x"), read(place, "spreadX")};
  y_ = {read(place, "y"), read(place, "spreadY")};
  speedX_ = {read(speed, "x"), read(speed, "spreadX")};
  speedY_ = {read(speed, "y"), read(speed, "spreadY")};
  pull_ = {read(pull, "x"), read(pull, "y")};
  size_ = {read(look, "size", 10), read(look, "spreadSize")};
  // Kept as a ratio to the starting size: 10 growing to 30 gives 3, whatever size a particle
  // draws. The lower bound of 1 avoids dividing by 0.
  endSize_ = read(look, "endSize", size_.middle) / std::max(1.0, size_.middle);
  alpha_ = read(look, "alpha", 1);
  endAlpha_ = read(look, "endAlpha", alpha_);
  auto color = look.attribute("color");
  color_ = color.starts_with('#') ? static_cast<int>(std::strtol(std::string(color.substr(1)).c_str(), nullptr, 16))
                                  : 0xFFFFFF;
}

void Particles::advance(double seconds) {
  for (Particle& one : particles_) {
    one.age += seconds;
    one.speed = one.speed + pull_ * seconds;
    one.place = one.place + one.speed * seconds;
  }
  std::erase_if(particles_, [](const Particle& one) { return one.age >= one.life; });
  // Fractions wait for the next frame: 50 a second over 0.03 seconds makes 1.5, so one is born and
  // 0.5 stays.
  due_ = running_ ? due_ + perSecond_ * seconds : 0;
  for (; due_ >= 1 && particles_.size() < most; due_--)
    particles_.push_back(
        {{pick(x_), pick(y_)}, {pick(speedX_), pick(speedY_)}, 0, std::max(0.01, pick(life_)), pick(size_)});
}

void Particles::prepare() {
  // After a long pause they go on by 0.1 seconds at most, instead of leaping ahead.
  advance(std::clamp((now() - seenAt_) / 1000, 0.0, 0.1));
  seenAt_ = now();
}

void Particles::draw(Painter& painter) const {
  if (!texture_) return;
  double shape = texture_->width > 0 ? texture_->height / texture_->width : 1;
  for (const Particle& one : particles_) {
    double share = one.age / one.life;
    // Size 10 with a ratio of 3 is 20 wide at half its life.
    double width = one.size * (1 + (endSize_ - 1) * share), height = width * shape;
    painter.quad(*texture_, {one.place.x - width / 2, one.place.y - height / 2, width, height}, color_,
                 alpha_ + (endAlpha_ - alpha_) * share);
  }
}
