#pragma once
#include <functional>
#include <string_view>

// Something that is announced, with the type of what comes with it. Each is declared once and known by its address:
// what a proxy tells its own screen in the proxy, what one feature tells another in model/notifications.h.
//
//   inline constexpr Notification<int> BAG_CHANGED{"2010"};
template <class Body = void>
struct Notification {
  std::string_view name;
  constexpr Notification(std::string_view name) : name(name) {}
  Notification(const Notification&) = delete;
};

// A notification and who hears it: a function or a member function, which takes the body or nothing.
struct NotificationInterest {
  template <class Body, class Listener>
  NotificationInterest(const Notification<Body>& notification, Listener listener)
      : notification(&notification), call([listener]([[maybe_unused]] const void* body) {
          if constexpr (std::is_invocable_v<Listener>)
            listener();
          else
            listener(*static_cast<const Body*>(body));
        }) {}

  template <class Body, class Object, class Class, class... Args>
  NotificationInterest(const Notification<Body>& notification, Object* object, void (Class::*method)(Args...))
      : NotificationInterest(notification, [=](Args... args) { (static_cast<Class*>(object)->*method)(args...); }) {}

  const void* notification;
  std::function<void(const void* body)> call;
};
