#pragma once
#include <string>
#include <vector>

#include "base/Handler.h"
#include "base/Slots.h"

// Which notification a member function hears. What it takes is what the body must be.
struct NotificationInterest {
  std::string name;
  Handler handler;
};

// What the facade knows by name: a feature's data (its proxy) or its screen (its mediator).
class Actor : public std::enable_shared_from_this<Actor> {
 public:
  explicit Actor(std::string name) : name(std::move(name)) {}
  Actor(const Actor&) = delete;
  virtual ~Actor() = default;
  const std::string name;

  virtual void onRegister() {}
  virtual void onRemove() {}  // when it has been taken out
  virtual std::vector<NotificationInterest> listNotificationInterests() { return {}; }
};

// Actors by name, and the notifications between them. A notification is delivered inside the call that sends it, to
// everyone whose interests, taken when it was registered, name it.
class Facade {
 public:
  void add(Ref<Actor> actor);  // while the name is taken the old one stays, and the log says so
  void remove(const std::string& name);
  Ref<Actor> find(const std::string& name) const;
  void send(const std::string& notification, const Value& body = {});
  void removeAll();

 private:
  struct Entry {
    Ref<Actor> actor;
    std::vector<NotificationInterest> interests;
  };
  std::vector<Entry> entries_;  // in the order of their registration
};
