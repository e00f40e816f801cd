/*
 * Adds a padlock picture to a button's skin or removes it. The child named "imgLock" is itself the
 * record of the state, so nothing else has to be kept in step.
 */
#include "quick/padlock.h"

#include "quick/SharedPacks.h"

bool Quick::hasPadlock(const Button& button) {
  auto skin = button.skinSprite();
  return skin && skin->findChild("imgLock");
}

void Quick::setPadlock(const Button& button, bool locked, Point place) {
  auto skin = button.skinSprite();
  // A repeated call changes nothing, so locks can't pile up.
  if (!skin || hasPadlock(button) == locked) return;
  if (!locked) return skin->findChild("imgLock")->removeFromParent(true);
  auto lock = skin->add(domainPack().createImage("img_suotou"));
  lock->name = "imgLock";
  lock->touchable = false;
  lock->place(place.x, place.y);
}
