#pragma once
#include "layout/Button.h"
#include "layout/HoldGestures.h"
#include "module/roleInfo/RoleInfoProxy.h"

// The points that the manager gives to the four lines of his team: one by a tap, more while a finger rests on a button.
class CoachPoints {
 public:
  CoachPoints(const Container& page, RoleInfoProxy& proxy);

  int most = 0;                                       // that a line can take
  void show(const MainCoachVO& coach, bool counted);  // counted: up from 0
  bool areSpent() const { return shown_ && coach_.freeValue <= 0; }
  void takeBack();  // what a finger has added and the server has not taken

 private:
  struct Line {
    int MainCoachVO::*points;
    Ref<TextField> value;
    std::array<Ref<TextField>, 2> gains;  // of the two attributes that it raises
    Ref<Container> bar;                   // cut to what it shows
    std::unique_ptr<HoldGestures> hold;
  };
  void draw(double share = 1);
  void add(size_t line);  // one more, while the finger stays
  void send(size_t line);

  RoleInfoProxy& proxy_;
  MainCoachVO coach_;  // with what the finger has just added
  const Ref<TextField> freeValue_;
  std::array<Line, 4> lines_;
  bool shown_ = false;
  Point bar_;  // the size of a full one
  std::unique_ptr<Scope> counting_;
  Scope scope_;
};
