#pragma once
#include <deque>

#include "model/AccountData.h"
#include "quick/Lanes.h"

// What the members of a cup room say runs over all screens, from the right edge to the left, in lanes that share the
// lines among them.
class Barrage : public AccountData {
 public:
  void resetAccount() override;

  bool isOpen = true;  // while it isn't, nothing is to be added
  void openBarrage();
  void closeBarrage();  // also what is under way goes

  void add(const Value& line);                                          // as the server sends it: [text]
  void sendChatMsg(int phraseId, const std::string& typed = "") const;  // to the room; a typed text has the phrase −1

 private:
  void showNext();

  std::deque<std::string> waiting_;  // the oldest first
  Ref<Lanes> shown_;
  Scope scope_;
};
