/*
 * Closes a session screen that doesn't fit, and then shows the screen that is on top without it.
 */
#include "match/module/SessionMediator.h"

#include "runtime/ModuleManager.h"

namespace match {

void SessionMediator::opened() {
  if (fits()) return BaseMediator::opened();
  closeMediator();
  if (auto before = the<ModuleManager>().top(); before && before->view()) before->view()->showByAnimation();
}

}  // namespace match
