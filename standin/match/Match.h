#pragma once
#include "standin/match/Play.h"

namespace sim {
struct Package {
  std::string name;  // match, index, first and last frame: "52_3_301_450.txt"
  int first = 0, last = 0;
  std::string archive;
};

// A match as the client gets it. It is played only as far as packages are taken, so that what the coaches do between
// two of them bears on the rest.
class Match {
 public:
  static constexpr int maxMorale = 100;
  static constexpr int all = 1 << 20;      // frames
  using Row = std::array<std::string, 3>;  // a name, the home and the away side's value

  struct Gain {  // of a skill, as the power bar shows it; `Play::boost` is its effect
    int side, power, from, until;
  };

  explicit Match(Setup setup);

  Play play;
  std::array<int, 2> morale{30, 30};  // at the end of the last package
  std::vector<Gain> gains;

  int written() const { return written_; }
  bool allWritten() const { return play.over() && written_ == lastFrame(); }
  int lastFrame() const;  // as far as it is known: penalties come on top
  std::vector<Row> statistics() const;
  int powerAt(int side, int frame) const;

  Package next(int frames);
  Package recording();  // the whole match as one package, in which each coach uses his first skill
  void change(const std::array<Team, 2>& teams, const std::string& tip);  // from the next package on

 private:
  std::string head(int first, int last) const;
  std::string records(int first, int last);
  std::string startHeader() const;

  int written_ = 0, packages_ = 0;
  std::array<int, 2> firstPower_;
  std::string tips_, events_;
};

// The first seed from the setup's own on whose match, left alone, is one that `fits`; throws when none is near.
unsigned findSeed(Setup setup, const std::function<bool(const Play&)>& fits);
}  // namespace sim
