/*
 * Registers the waiting screen of a match room. On opening, its mediator hands the number of
 * members to the view before the base class handles the rest.
 */
#include "runtime/Feature.h"

#include "model/Room.h"
#include "module/matchMapping/MatchMappingProxy.h"
#include "module/matchMapping/MatchMappingView.h"

namespace {
struct MatchMappingMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<MatchMappingView>(*this); }

  // The server sends the room anew when somebody has left it.
  void openMediator(Ref<OpenBody> body) override {
    // An opening with no room yet, or before the mediator is ready, skips the count.
    if (const auto& room = the<Room>().competeMatchData; room && isReady())
      view<MatchMappingView>().onPeople(static_cast<int>(room->membersMap.size()));
    BaseMediator::openMediator(std::move(body));
  }
};
}  // namespace

const Feature matchMappingFeature = screen<MatchMappingMediator, MatchMappingProxy>(
    {.stem = "MatchMapping", .life = Feature::eachLogin, .frame = {.isTopShow = false}});
