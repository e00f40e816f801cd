/*
 * Declares the four screens of a match: waiting, loading, approach and the match itself. The
 * loading screen opens only while the session has no window, and tells the session once it is
 * shown. Approach and match are both lasting screens, so removing one that had a view ends the
 * session. The match screen also readies the session's packages before it registers.
 */
#include "runtime/Feature.h"

#include "match/module/MatchApproachView.h"
#include "match/module/MatchLoadingView.h"
#include "match/module/MatchProxy.h"
#include "match/module/SessionMediator.h"
#include "match/module/hud/MatchView.h"
#include "quick/matchRoad.h"

namespace match {
namespace {
constexpr Declaration::Frame withoutScene{.isShowScene = false, .isTouched = false, .isTopShow = false};

// Shows nothing: while it is open, the scene is away.
struct MatchWaitingView : BaseView {
  // An empty view that cannot itself be the target of a touch.
  explicit MatchWaitingView(BaseMediator& mediator) : BaseView(&mediator) { touchable = false; }
};

struct MatchLoadingMediator : SessionScreen<MatchLoadingView> {
  using SessionScreen::SessionScreen;
  // The session is tested first because there may be none; one that already has a window needs no
  // loading screen.
  bool fits() const override { return session && !session->window; }

  void opened() override {
    SessionScreen::opened();
    // Without a view nothing was shown, and the session is not told otherwise.
    if (view()) session->loadingShown();
  }
};

// The match ends with either of the two screens that stay for its whole length.
template <class View>
struct LastingScreen : SessionScreen<View> {
  using SessionScreen<View>::SessionScreen;
  // The view is looked up before the base removes it, since afterwards the answer could be lost. A
  // screen that never had a view leaves the session alone. end() comes last, when the base has
  // finished its removal. The base depends on the template's parameter, so its members are found
  // only through this->.
  void onRemove() override {
    bool shown = this->view() != nullptr;
    SessionScreen<View>::onRemove();
    if (shown) this->session->end();
  }
};

struct MatchMediator : LastingScreen<MatchView> {
  using LastingScreen::LastingScreen;
  // Parsing is allowed again and matchStart is called before the base registers, and only if
  // fits() holds, as both need the session. A user who has a side passes the match type; one
  // without a side passes 0.
  void onRegister() override {
    if (fits()) {
      session->packages.stopParse = false;
      Quick::matchStart(session->side() ? session->header().matchType : 0);
    }
    LastingScreen::onRegister();
  }
};

const Feature waitingFeature = screen<MatchWaitingView>({.stem = "MatchWaiting",
                                                         .hasPack = false,
                                                         .isCloseAllModuleWhenOpen = false,
                                                         .useHideTween = false,
                                                         .frame = withoutScene});
const Feature loadingFeature = screen<MatchLoadingMediator>({.stem = "MatchLoading",
                                                             .isRemoveCommand = true,
                                                             .isUseCache = false,
                                                             .useShowTween = false,
                                                             .useHideTween = false,
                                                             .frame = withoutScene});
const Feature approachFeature = screen<LastingScreen<MatchApproachView>>({.stem = "MatchApproach",
                                                                          .isUseCache = false,
                                                                          .useShowTween = false,
                                                                          .useHideTween = false,
                                                                          .frame = withoutScene});
// The only one of the four that names a proxy and sets its own life.
const Feature matchFeature = screen<MatchMediator, MatchProxy>({.stem = "Match",
                                                                .life = Feature::eachLogin,
                                                                .isUseCache = false,
                                                                .isCloseAllModuleWhenOpen = false,
                                                                .useShowTween = false,
                                                                .useHideTween = false,
                                                                .frame = withoutScene});
}  // namespace
}  // namespace match
