#pragma once
#include "model/wire/MatchExtraDataVO.h"
#include "model/wire/MatchVO.h"
#include "standin/Account.h"
#include "standin/arena/Room.h"
#include "standin/match/Match.h"

namespace arena {
// A match that runs: its clock, the packages that go out ahead of it, and what coaches and spectators do meanwhile.
// The account coaches one side, or watches. Frames are server frames, but in what the client asks.
class Live {
 public:
  Live(Account& account, Fixture& fixture, std::function<void(const Result&)> onEnd);
  ~Live();

  int64_t id() const { return match_.play.setup.id; }
  bool isViewer() const { return fixture_.own().team->roleId != account_.role->id; }
  int seat() const { return fixture_.seat; }
  int viewers(int side) const { return viewers_[side]; }
  std::vector<sim::Match::Row> statistics() const { return match_.statistics(); }

  void kickOff();   // the first package; the clock waits for `start`
  void joinLate();  // as if it had been running for a while
  void start();
  void shortenPause(int clientFrames);
  void leave();

  // The answers to the client.
  Value join();
  Value progress() const { return Value::list({id(), ended_, frame_}); }
  Value lostPackage(int index);
  Value useSkill(int side, int skillId, int clientFrame);
  Value allOutAttack(int clientFrame);
  Value cheer(int side, int clientFrame);
  bool change(const MatchTeamVO& saved);

 private:
  struct Published {
    std::string path;
    int last;
  };
  void turn();
  void reach(const sim::Frame& frame);
  void publish(int frames, bool pushed = true);
  void push(const Published& package);
  void end(bool skipped);
  Ref<MatchExtraDataVO> event(int type, int side, int clientFrame, int morale);
  void strengthen(MatchExtraDataVO& event, int side, double attack, double defence, int minutes);

  Account& account_;
  Fixture& fixture_;
  std::function<void(const Result&)> onEnd_;
  sim::Match match_;
  std::vector<Published> packages_;
  // What he saves counts from the next package on, which in the short lesson must come soon.
  const int packageFrames_ = fixture_.isLesson ? 50 : 150;
  int frame_ = 1;
  double nextFrameAt_ = 0;
  bool started_ = false, ended_ = false;
  int attacks_ = 0, attackReadyAt_ = 0;  // all-out attacks; a client frame
  int viewers_[2] = {0, 0};
  Scope scope_;
};

std::string packageFolder(Account& account);  // on the web server
Ref<MatchVO> matchRecord(const Fixture& fixture, int64_t id, const std::string& path);
}  // namespace arena
