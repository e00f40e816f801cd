#pragma once
#include "match/controllers/MatchSession.h"
#include "runtime/BaseMediator.h"

namespace match {

// Of a screen that belongs to the running match. Without one it has no view, and closes again.
class SessionMediator : public BaseMediator {
 public:
  using BaseMediator::BaseMediator;
  const Ref<MatchSession> session = MatchSession::loaded();

 protected:
  void opened() override;
  virtual bool fits() const { return session && session->window; }
};

// `View` is made of the mediator and its session.
template <class View>
class SessionScreen : public SessionMediator {
 public:
  using SessionMediator::SessionMediator;
  Ref<BaseView> createView() override { return fits() ? make<View>(*this, *session) : nullptr; }
};

}  // namespace match
