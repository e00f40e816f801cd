#pragma once
#include "layout/LayoutPack.h"
#include "match/controllers/MatchSession.h"

namespace match {

// The questions that a league match asks its spectators at set times, one at a time.
class Questions {
 public:
  Questions(const LayoutPack& pack, const MatchSession& session) : pack_(pack), session_(session) {}
  ~Questions() { close(); }

  void timeUpdate(int clockSeconds);           // asks the server for the question that is due
  void showQuestionUI(const Value& question);  // [id, text]

 private:
  void offer(const std::string& button, const std::string& label, const Value& reply);
  void countDown();
  void close();

  const LayoutPack& pack_;
  const MatchSession& session_;
  size_t next_ = 0;  // the first row of the times that hasn't been reached
  Ref<Container> popup_;
};

int secondsOf(const std::string& clock);  // of "45:05"; 0 of any other text

}  // namespace match
