/*
 * Registers the four screens of the cup and gives the room and the card screen mediators of their
 * own. Each of these two asks for the screen that follows it, from room to card to group.
 */
#include "runtime/Feature.h"

#include "module/cupMatch/CupMatchCardView.h"
#include "module/cupMatch/CupMatchGroupView.h"
#include "module/cupMatch/CupMatchRoomView.h"
#include "module/cupMatch/CupMatchSignUpView.h"
#include "runtime/Module.h"

namespace {
struct CupMatchRoomMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<CupMatchRoomView>(*this); }
  void loadNext() override { Module::OpenModule("CupMatchCardModule", {{"open", false}}); }
  // Leaving waits for the server: the first call sends CUP_EXIT and onExited() changes the screen.
  // A second call before the answer goes to the main screen.
  void back(ModuleName) override { proxy<CupMatchRoomProxy>().exitRoom(); }
};

struct CupMatchCardMediator : BaseMediator {
  using BaseMediator::BaseMediator;
  Ref<BaseView> createView() override { return make<CupMatchCardView>(*this); }
  void loadNext() override { Module::OpenModule("CupMatchGroupModule", {{"open", false}}); }
};
}  // namespace

const Feature cupMatchSignUpFeature = screen<CupMatchSignUpView>({.stem = "CupMatchSignUp", .title = "梦想杯"});
// This proxy also takes the answer to the sign-up, so it has to listen before the room is first
// opened.
const Feature cupMatchRoomFeature = screen<CupMatchRoomMediator, CupMatchRoomProxy>(
    {.stem = "CupMatchRoom", .title = "梦想杯", .life = Feature::eachLogin});
const Feature cupMatchCardFeature = screen<CupMatchCardMediator, CupMatchCardProxy>(
    {.stem = "CupMatchCard", .title = "梦想杯", .life = Feature::eachLogin});
const Feature cupMatchGroupFeature = screen<CupMatchGroupView, CupMatchGroupProxy>(
    {.stem = "CupMatchGroup", .title = "梦想杯", .life = Feature::eachLogin});
