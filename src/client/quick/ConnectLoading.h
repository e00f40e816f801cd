#pragma once
#include "display/Container.h"

// The notice of what the connections do: the launcher's, or a text of our own above everything.
class ConnectLoading {
 public:
  void show(const std::string& text);
  void hide();

 private:
  Ref<Container> notice_;
  Scope scope_;
};
