#pragma once
#include <functional>
#include <memory>
#include <vector>

// The lifetime of one who asks for something that comes later: a timer, a tween, a listener, a load. Once the scope
// has ended none of them calls back, and what their callbacks held is let go.
//
//   timers().after(200, scope_, [this] { giveTouchBack(); });
class Scope {
 public:
  Scope() = default;
  Scope(const Scope&) = delete;
  Scope& operator=(const Scope&) = delete;
  ~Scope() { end(); }

  void end();
  bool ended() const { return ended_; }

 private:
  template <class...>
  friend class Callback;
  friend class AtEnd;

  struct Link {
    virtual ~Link() = default;
    virtual void release() = 0;
    Scope* scope = nullptr;
    size_t index = 0;
  };
  void add(Link& link);
  static void remove(Link& link);

  std::vector<Link*> links_;
  bool ended_ = false;
};

// Calls once the scope ends, unless it is gone itself by then.
class AtEnd : Scope::Link {
 public:
  AtEnd(Scope& scope, std::function<void()> call) : call_(std::move(call)) { scope.add(*this); }
  ~AtEnd() override { Scope::remove(*this); }
  AtEnd(const AtEnd&) = delete;

 private:
  void release() override {
    auto call = std::move(call_);  // it may delete this
    call();
  }
  std::function<void()> call_;
};

// A function held for a scope. Copies share it; when the last copy goes, the scope forgets it.
template <class... Args>
class Callback {
 public:
  Callback() = default;
  Callback(Scope& scope, std::function<void(Args...)> function) {
    if (scope.ended() || !function) return;
    slot_ = std::make_shared<Slot>();
    slot_->function = std::make_shared<std::function<void(Args...)>>(std::move(function));
    scope.add(*slot_);
  }

  // False once the scope has ended: whoever keeps a list of callbacks can drop this one.
  explicit operator bool() const { return slot_ && slot_->function; }

  void operator()(Args... args) const {
    if (!*this) return;
    auto running = slot_->function;  // it may end its own scope
    (*running)(std::forward<Args>(args)...);
  }

 private:
  struct Slot : Scope::Link {
    ~Slot() override { Scope::remove(*this); }
    void release() override { function.reset(); }
    std::shared_ptr<std::function<void(Args...)>> function;
  };
  std::shared_ptr<Slot> slot_;
};
