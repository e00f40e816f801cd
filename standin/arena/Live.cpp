#include "standin/arena/Live.h"

#include "base/EventLoop.h"
#include "model/Cmd.h"
#include "model/PlayerVO.h"
#include "model/table/ActionConfig.h"
#include "model/table/MatchTypeVO.h"
#include "model/wire/MatchEndingVO.h"
#include "standin/Answers.h"
#include "standin/People.h"
#include "standin/Web.h"
#include "standin/arena/Desk.h"

namespace arena {
namespace {
constexpr double frameMs = 1000 / 15.0, loadingMs = 90'000;
constexpr int allOutAttackId = 5000, allOutAttacks = 2, allOutCoolDown = 900;
constexpr int onOpponent = 2;  // a skill's target
enum EventType { skillEvent = 1, cheerEvent = 3, allOutEvent = 4 };

// For how long the client stands still at a special frame. The clock waits with it, or the client would fall behind.
double holdMs(sim::Special special) {
  if (special == sim::Special::none) return 0;
  double seconds = 0;
  for (const std::string& step : rows<SpecialFrame>().at(static_cast<int>(special) - 1)->steps()) {
    int type = 0, id = 0, hold = 0;
    std::sscanf(step.c_str(), "%d_%d_%d", &type, &id, &hold);
    if (type == 2 || type == 6 || type == 7) seconds += type == 2 && id == 27 ? 6 : hold;
  }
  return seconds * 1000;
}

Value refused(const std::string& why) {
  auto event = make<MatchExtraDataVO>();
  event->msg = why;
  return event;
}
}  // namespace

std::string packageFolder(Account& account) { return "/match/" + std::to_string(account.role->id) + "/"; }

Ref<MatchVO> matchRecord(const Fixture& fixture, int64_t id, const std::string& path) {
  auto match = make<MatchVO>();
  auto type = MatchTypeStatic::getMatchType(fixture.type);
  match->id = id;
  match->matchType = type ? type->type : MatchTypeVO::WORLD_CUP;
  match->matchTime = {epochNow()};
  match->hostTeamId = fixture.home.team->teamXmlId;
  match->guestTeamId = fixture.away.team->teamXmlId;
  match->hostRoleName = fixture.home.manager;
  match->guestRoleName = fixture.away.manager;
  match->matchPath = path;
  return match;
}

Live::Live(Account& account, Fixture& fixture, std::function<void(const Result&)> onEnd)
    : account_(account), fixture_(fixture), onEnd_(std::move(onEnd)), match_(setupOf(account, fixture)) {}

// On a bad day the client hears of a package when the next match has begun.
Live::~Live() {
  constexpr double keptMs = 60'000;
  for (const Published& package : packages_) account_.web().remove(package.path, keptMs);
}

void Live::kickOff() {
  publish(packageFrames_);
  timers().after(loadingMs, scope_, [this] { start(); });
}

void Live::joinLate() {
  frame_ = match_.lastFrame() / 9;
  while (match_.written() < frame_ + packageFrames_ / 2 && !match_.allWritten()) publish(packageFrames_, false);
  viewers_[0] = 12;
  viewers_[1] = 7;
  start();
  nextFrameAt_ += 8000;  // while he loads
}

void Live::start() {
  if (std::exchange(started_, true)) return;
  nextFrameAt_ = now() + holdMs(match_.play.frames()[frame_ - 1].special);
  timers().every(100, scope_, [this] { turn(); });
}

void Live::turn() {
  while (!ended_ && now() >= nextFrameAt_) {
    if (!match_.allWritten() && match_.written() < frame_ + packageFrames_ / 2) publish(packageFrames_);
    if (match_.allWritten() && frame_ >= match_.lastFrame() - 10) return end(false);
    const sim::Frame& frame = match_.play.frames()[frame_++];
    nextFrameAt_ += frameMs + holdMs(frame.special);
    reach(frame);
  }
}

// What the other coaches and the stands do.
void Live::reach(const sim::Frame& frame) {
  bool scored = frame.special == sim::Special::goal;
  int scorers = sim::sideOf(frame.specialPlayer);
  if (scored && findPerson(fixture_.other().team->roleId))  // once the client, which is a little behind, has shown it
    timers().after(4000, scope_, [this, line = scorers != seat() ? "漂亮的进球！" : "防守，注意防守！"] {
      if (!ended_) account_.push(Cmd::MATCH_TALK, Value::list({line, 2}));
    });
  if (scored && isViewer())
    account_.push(Cmd::MATCH_VIEWER_NUM_UPDATE, Value::list({scorers + 1, ++viewers_[scorers]}));
  if (frame.special != sim::Special::none || frame_ % 100 != 50) return;
  if (!isViewer() && account_.mishap(0.02)) account_.push(Cmd::OTHER_SKIP_MATCH);
  for (int side = 0; side < 2; side++) {
    if (side == seat() && !isViewer()) continue;
    const auto& skills = match_.play.setup.teams[side].skills;
    if (!skills.empty() && match_.morale[side] > 80 + 10 * side)
      return account_.push(Cmd::USE_MATCH_SKILL, useSkill(side, skills[0].id, 2 * frame_));
  }
}

// The client tells for how many of the celebration's frames it has stood still.
void Live::shortenPause(int clientFrames) {
  nextFrameAt_ = std::min(nextFrameAt_, std::max(now(), nextFrameAt_ - 6000 + clientFrames * frameMs / 2));
}

void Live::publish(int frames, bool pushed) {
  sim::Package package = match_.next(frames);
  packages_.push_back({packageFolder(account_) + package.name, package.last});
  account_.web().put(packages_.back().path, [archive = std::move(package.archive)] { return archive; });
  if (pushed) push(packages_.back());
}

void Live::push(const Published& package) {
  account_.push(Cmd::MATCH_REALTIME_REC, matchRecord(fixture_, id(), account_.web().address() + package.path));
}

// The rest is played at once, and kept for the replay; but who leaves an all-star match is gone, and has lost it.
void Live::leave() {
  if (ended_) return account_.push(Cmd::SKIP_MATCH, true);
  if (match_.play.setup.kind == MatchTypeVO::ALLSTARTS_MATCH) {
    ended_ = true;
    account_.push(Cmd::SKIP_MATCH, true);
    account_.push(Cmd::END_MATCH, match_.play.setup.kind);
    return onEnd_({.matchId = id(), .conceded = 3, .gaveUp = true});
  }
  if (!match_.allWritten()) {
    account_.push(Cmd::MARK_SKIP_MATCH, true);
    publish(sim::Match::all);
  }
  end(true);
}

void Live::end(bool skipped) {
  ended_ = true;
  frame_ = match_.lastFrame();
  auto ending = make<MatchEndingVO>();
  auto statistics = make<List>();
  for (const auto& [name, home, away] : match_.statistics()) statistics->push_back(Value::list({name, home, away}));
  ending->id = id();
  ending->hostScore = match_.play.score[0];
  ending->awayScore = match_.play.score[1];
  ending->totalFrame = frame_;
  ending->statisticsData = statistics;
  account_.push(Cmd::MATCH_ENDING_DATA, ending);
  if (skipped) account_.push(Cmd::SKIP_MATCH, true);
  account_.push(Cmd::END_MATCH, match_.play.setup.kind);
  onEnd_({id(), match_.play.score[seat()], match_.play.score[1 - seat()]});
}

Value Live::join() {
  start();
  auto current = std::ranges::find_if(packages_, [this](const Published& package) { return package.last >= frame_; });
  std::for_each(current + 1, packages_.end(), [this](const Published& later) { push(later); });
  return Value::list(
      {frame_, account_.web().address() + current->path, id(), attacks_, std::max(0, attackReadyAt_ - 2 * frame_)});
}

Value Live::lostPackage(int index) {
  if (index == std::ssize(packages_) + 1 && !ended_ && !match_.allWritten()) {
    frame_ = match_.written();  // the client is ahead of the clock
    publish(packageFrames_, false);
  }
  if (index < 1 || index > std::ssize(packages_)) return true;
  return Value::list({account_.web().address() + packages_[index - 1].path, 0});
}

// The client takes the cost off the frames that it has; later packages have it in their morale.
Ref<MatchExtraDataVO> Live::event(int type, int side, int clientFrame, int morale) {
  auto event = make<MatchExtraDataVO>();
  event->isSuccess = true;
  event->type = type;
  event->frameIndex = clientFrame;
  event->roleId = match_.play.setup.teams[side].roleId;
  event->msg = "使用成功";
  auto cost = event->expendMoraleVO = make<MatchExpendMoraleVO>();
  cost->beginFrame = clientFrame;
  cost->endFrame = 2 * match_.written();
  (side ? cost->expendAwayMorale : cost->expendHomeMorale) = morale;
  match_.morale[side] = std::min(match_.morale[side] - morale, sim::Match::maxMorale);
  return event;
}

// The client's icon comes after the skill's pop-up, and the gain leaves the bar when the icon goes.
void Live::strengthen(MatchExtraDataVO& event, int side, double attack, double defence, int minutes) {
  constexpr int popUpFrames = 30;
  int from = event.frameIndex / 2, frames = minutes * 30;
  match_.play.boost(side, attack, defence, frames);
  event.addPower = static_cast<int>(match_.play.setup.teams[side].power * ((attack + defence) / 2 - 1));
  // The client only hears of a change between two frames, so one that is still to be written must carry it.
  match_.gains.push_back({side, event.addPower, from, std::max(from + popUpFrames + frames, match_.written() + 2)});
  event.power = match_.powerAt(side, from);
}

Value Live::useSkill(int side, int skillId, int clientFrame) {
  const Side& user = side ? fixture_.away : fixture_.home;
  const auto& skills = user.team->matchSkillVOs;
  auto found = std::ranges::find(skills, skillId, &MatchSkillVO::skillId);
  if (ended_) return refused("比赛即将结束，无法使用");
  if (found == skills.end()) return refused("没有这个技能");
  const MatchSkillVO& skill = **found;
  if (match_.morale[side] < skill.useMorale) return refused("士气不足");
  auto used = event(skillEvent, side, clientFrame, skill.useMorale);
  used->id = skillId;
  used->msg = user.manager + "队释放了" + skill.skillName;
  bool weakens = skill.target == onOpponent;
  double factor = 1 + (skill.useMorale + skill.skillLevel) * (weakens ? -0.002 : 0.002);
  strengthen(*used, weakens ? 1 - side : side, factor, factor, skill.maintainTime);
  return used;
}

Value Live::allOutAttack(int clientFrame) {
  if (ended_) return refused("比赛即将结束，无法使用");
  if (attacks_ == allOutAttacks) return refused("次数已用完");
  if (clientFrame < attackReadyAt_ - 30) return refused("冷却中，请稍后再试");
  attacks_++;
  attackReadyAt_ = clientFrame + allOutCoolDown;
  auto used = event(allOutEvent, seat(), clientFrame, 0);
  used->id = allOutAttackId;
  used->msg = fixture_.own().manager + "释放了搏命一击";
  strengthen(*used, seat(), 1.4, 0.8, 15);
  return used;
}

Value Live::cheer(int side, int clientFrame) {
  if (ended_) return refused("比赛即将结束，无法助威");
  auto cheered = event(cheerEvent, side, clientFrame, -5);
  cheered->roleId = account_.role->id;
  cheered->msg = account_.role->roleName + "为" + match_.play.setup.teams[side].name + "擂鼓助威，士气+5";
  return cheered;
}

// Who comes on is shown at once; the list that has everybody in his new slot comes with the next package.
bool Live::change(const MatchTeamVO& saved) {
  const Ref<MatchTeamVO> old = fixture_.own().team;
  const MatchTeamVO::Players& before = old->mainPlayerVos;
  if (ended_ || !takeLineup(account_, fixture_.own(), saved)) return false;
  MatchTeamVO& team = *fixture_.own().team;
  // The board has promised the bonus on the power that it opened with, or on that after its line-up editor, which
  // knows the new stance only if the routine was chosen before. He gets the better.
  if (team.formationXmlId == old->formationXmlId) {
    MatchTeamVO opened = team;
    opened.stanceXmlId = old->stanceXmlId;
    opened.highDefensive = old->highDefensive;
    int promised = powerOf(account_, opened), &power = fixture_.own().power;
    power = team.mainPlayerVos == before ? promised : std::max(power, promised);
  }
  auto without = [](MatchTeamVO::Players players, const MatchTeamVO::Players& others) {
    for (const auto& other : others) std::erase(players, other);
    return players;
  };
  auto on = without(team.mainPlayerVos, before), off = without(before, team.mainPlayerVos);
  std::string tip = team.teamName + (on.empty() ? "调整了战术" : "换人：");
  for (size_t i = 0; i < on.size(); i++) {
    account_.push(Cmd::UPDATE_PLAYER, Value::list({on[i], off[i]}));
    team.downPlayerXmlVos.push_back(off[i]);
    tip += (i ? "，" : "") + on[i]->playerBaseVO()->name + "换下" + off[i]->playerBaseVO()->name;
  }
  if (!on.empty()) nextFrameAt_ += 3000;
  match_.change(teamsOf(account_, fixture_), tip);
  return true;
}
}  // namespace arena
