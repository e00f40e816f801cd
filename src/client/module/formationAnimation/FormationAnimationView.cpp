/*
 * Deals the manager's own players as cards in a clip, then opens the line-up editor. The
 * constructor chooses and builds the cards at once, but they are put into the clip's slots when it
 * reaches the turning frame. The clip's end and a tap both lead to handOver, which passes on the
 * room's data a single time. Without a room or team the clip still plays, with all slots hidden.
 */
#include "module/formationAnimation/FormationAnimationView.h"

#include "model/Dynamic.h"
#include "model/Room.h"
#include "model/TeamStatic.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "runtime/Module.h"
#include "utils/format.h"

namespace {
constexpr int turningFrame = 125;
constexpr size_t slots = 16;

// Line after line from the goalkeepers on, by chance within each. Those of other managers on the same side stay out.
std::vector<Ref<PlayerVO>> dealOrder(const MatchTeamVO& team) {
  int64_t own = the<Dynamic>().managerId;
  std::vector<Ref<PlayerVO>> players;
  for (const auto* entries : {&team.benchPlayerVos, &team.mainPlayerVos})
    for (const auto& entry : *entries)
      if (auto player = entry && entry->roleId == own ? entry->playerBaseVO() : nullptr)
        players.push_back(player->atLevel(std::max(player->playerLevel, entry->playerLevel)));
  players = StringUtil::randomArr(players);
  // Equal positions must keep their shuffled order, which a stable sort guarantees.
  std::stable_sort(players.begin(), players.end(),
                   [](const auto& a, const auto& b) { return a->position < b->position; });
  // Cut after sorting, so with 20 players the four at the highest positions are left out.
  players.resize(std::min(players.size(), slots));
  return players;
}
}  // namespace

FormationAnimationView::FormationAnimationView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_ui")),
      clip_(ui()->add(mediator.layoutPack()->createClip("mc_fapai_zongdonghua"))) {
  const auto& room = the<Room>().competeMatchData;
  if (auto team = room ? room->matchTeamVO : nullptr) {
    for (const auto& player : dealOrder(*team)) cards_.push_back(PhotoUtil::getPlayerHalfBodyPhoto(player));
    auto home = clip_->child<Container>("fapaiSpr")->child<Container>("homeSpr");
    if (auto nation = TeamStatic::getTeamById(team->teamXmlId)) {
      Quick::readNationalFlag(*home, nation->emblem);
      home->child<TextField>("nameTf")->text = nation->name;
    }
  }
  clip_->completeFunction = [this] { handOver(); };
  on(Event::enterFrame, scope(), [this](Event&) {
    // The clip may skip frames, so reaching or passing the frame counts, and turned_ keeps later
    // frames from dealing again.
    if (clip_->currentFrame() >= turningFrame && !std::exchange(turned_, true)) turnCards();
  });
  touchGroup = true;
  Triggered::on(*this);
  on(Event::triggered, scope(), [this](Event&) {
    // Blocks a second tap during the fade, which would start another tween.
    touchable = false;
    tween(scope(), *ui(), 0.5).to(&Node::alpha, 0).onEnd([this] { handOver(); });
  });
}

void FormationAnimationView::turnCards() {
  for (size_t i = 0; i < slots; i++) {
    // Slots are numbered from 1 and cards from 0. With 11 cards, slots 12 to 16 are hidden.
    auto slot = clip_->child<Container>("qiuyuan" + Quick::ConvertToLen2(static_cast<int>(i) + 1));
    slot->visible = i < cards_.size();
    if (!slot->visible) continue;
    constexpr Point corner{-110, -150};  // a slot lies around its middle
    slot->removeAll(true);
    slot->add(cards_[i])->place(corner.x, corner.y);
  }
}

void FormationAnimationView::handOver() {
  // The clip can end while a tap's fade is still running, and both then arrive here.
  if (std::exchange(handedOver_, true)) return;
  touchable = false;
  Module::OpenModule("FormationModule", {{"matchData", the<Room>().competeMatchData}});
}
