#pragma once
#include <string>
#include <vector>

#include "base/Ref.h"
#include "base/Scope.h"
#include "model/Notification.h"

// What the facade knows by name: a feature's data (its proxy) or its screen (its mediator).
class Actor : public std::enable_shared_from_this<Actor> {
 public:
  explicit Actor(std::string name) : name(std::move(name)) {}
  Actor(const Actor&) = delete;
  virtual ~Actor() = default;
  const std::string name;

  virtual void onRegister() {}
  virtual void onRemove() {}  // when it has been taken out
  //   return {{NativeEvent::CHANGE_SERVER, this, &RankProxy::resetRankData}};
  virtual std::vector<NotificationInterest> listNotificationInterests() { return {}; }
};

// Actors by name, and the notifications between them. A notification is delivered inside the call that sends it, to its
// listeners in the order in which they came; one that throws doesn't keep it from the others.
class Facade {
 public:
  void add(Ref<Actor> actor);  // while the name is taken the old one stays, and the log says so
  void remove(const std::string& name);
  Ref<Actor> find(const std::string& name) const;
  void removeAll();

  void listen(Scope& scope, NotificationInterest interest);
  void send(const void* notification, const void* body);

 private:
  struct Entry {
    Ref<Actor> actor;
    std::unique_ptr<Scope> hearing;
  };
  struct Listener {
    const void* notification;
    Callback<const void*> call;
  };
  std::vector<Entry> entries_;  // in the order of their registration
  std::vector<Listener> listeners_;
};
