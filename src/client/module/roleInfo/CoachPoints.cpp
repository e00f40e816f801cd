/*
 * Shows the points of the four lines and lets the manager hand out free ones. A tap sends one
 * point at once and leaves the figures alone until show brings the answer. A held button raises
 * the local copy through add, and send then asks for the whole difference from the record in
 * Manager. takeBack replaces the local copy with that record.
 */
#include "module/roleInfo/CoachPoints.h"

#include "display/Tweens.h"
#include "model/Manager.h"
#include "quick/prompts.h"

namespace {
constexpr double countSeconds = 1;
constexpr double fullBar = 250;  // points
}  // namespace

CoachPoints::CoachPoints(const Container& page, RoleInfoProxy& proxy)
    : proxy_(proxy), freeValue_(page.child<TextField>("freeValueTf")) {
  auto sprite = page.child<Container>("sprPoint");
  const std::pair<const char*, int MainCoachVO::*> lines[] = {{"Forward", &MainCoachVO::addForward},
                                                              {"Midfield", &MainCoachVO::addMidfield},
                                                              {"Back", &MainCoachVO::addBack},
                                                              {"Goal", &MainCoachVO::addGoal}};
  for (size_t i = 0; i < lines_.size(); i++) {
    std::string name = std::string("add") + lines[i].first;
    auto bar = sprite->child<Container>("bar" + std::to_string(i + 1))->child<Container>("curLevel");
    bar_ = {bar->width(), bar->height()};
    // Each line has two of these fields: for i = 1 they are valueTf3 and valueTf4, beside bar2.
    auto gain = [&](size_t number) { return sprite->child<TextField>("valueTf" + std::to_string(number)); };
    auto button = sprite->child<Button>(name + "Btn");
    button->on(Event::triggered, scope_, [this, i](Event&) {
      if (coach_.freeValue <= 0) return Quick::openPrompt("您的自由属性点不足！");
      proxy_.useMainCoachFreePoint(static_cast<int>(i) + 1, 1);
    });
    lines_[i] = {lines[i].second,
                 sprite->child<TextField>(name + "Tf"),
                 {gain(2 * i + 1), gain(2 * i + 2)},
                 bar,
                 std::make_unique<HoldGestures>(
                     *button, [this, i] { add(i); }, [this, i] { send(i); }, [this] { takeBack(); })};
  }
}

void CoachPoints::show(const MainCoachVO& coach, bool counted) {
  coach_ = coach;
  shown_ = true;
  counting_ = nullptr;
  if (!counted) return draw();
  counting_ = std::make_unique<Scope>();
  tween(*counting_, countSeconds).ease(ease::linear).value(0, 1, [this](double share) { draw(share); });
}

void CoachPoints::draw(double share) {
  auto part = [share](int value) { return std::to_string(static_cast<int>(value * share)); };
  freeValue_->text = part(coach_.freeValue);
  for (const Line& line : lines_) {
    int points = coach_.*line.points;
    line.value->text = part(points);
    for (const auto& gain : line.gains) gain->text = "+" + part(points);
    // With 100 points and a share of 0.5 the text reads 50 and the bar shows 0.5 * 100 / 250 = 20%
    // of its width. From 250 points on, a finished bar is full.
    line.bar->clip = Rect{0, 0, bar_.x * share * std::min(1.0, points / fullBar), bar_.y};
  }
}

void CoachPoints::add(size_t line) {
  int& points = coach_.*lines_[line].points;
  if (coach_.freeValue <= 0) return Quick::openPrompt("您的自由属性点不足！");
  if (points >= most) return Quick::openPrompt("当前主教练等级下，每个属性最大值为" + std::to_string(most));
  points++;
  coach_.freeValue--;
  // A count still running would draw its partial share over the new figures.
  counting_ = nullptr;
  draw();
}

void CoachPoints::send(size_t line) {
  int MainCoachVO::*points = lines_[line].points;
  // Only the surplus over the stored record goes out: 3 when the record has 10 and the finger has
  // brought the line to 13. If the request can't be sent, the points go back at once.
  int added = coach_.*points - the<Manager>().mainCoachVO.*points;
  if (added > 0 && !proxy_.useMainCoachFreePoint(static_cast<int>(line) + 1, added)) takeBack();
}

void CoachPoints::takeBack() { show(the<Manager>().mainCoachVO, false); }
