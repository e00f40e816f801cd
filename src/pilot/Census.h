#pragma once
#include <set>
#include <string>
#include <unordered_set>

class Node;

// Every node that is made while it exists: which of them are alive, and what they were called.
class Census {
 public:
  Census();
  ~Census();

  bool knows(const std::string& name);  // a node has had it, or a layout among the assets gives it
  std::string survivors() const;        // the roots of what is alive, for a message; empty when nothing is

 private:
  void readLayouts();

  std::unordered_set<const Node*> alive_;
  std::set<std::string> names_;
  bool layoutsRead_ = false;
};
