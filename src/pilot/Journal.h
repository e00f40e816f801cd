#pragma once
#include "standin/StandIn.h"

// What the client has logged and sent during one run. A step is one action of the user: `expect` looks back to its
// beginning.
class Journal {
 public:
  explicit Journal(StandIn& standIn);

  void beginStep();
  std::span<const StandIn::Sent> sentInStep() const { return std::span(standIn_.sent).subspan(sentFrom_); }
  bool expectInStep(std::string_view text);  // whether a line has it; such a line is no complaint any more
  void tolerate(std::string text) { tolerated_.push_back(std::move(text)); }  // in errors from now on
  std::string complaints() const;  // errors that no scene expected and requests that nothing answers

 private:
  struct Line {
    std::string text;
    bool complaint;
  };

  StandIn& standIn_;
  std::vector<Line> lines_;
  std::vector<std::string> tolerated_;
  size_t linesFrom_ = 0, sentFrom_ = 0;
  Scope scope_;
};
