/*
 * Loads the 3D window of a match and carries out what the session asks of it. Loading goes from
 * the model library to the players' looks, and windowReady() is called once the outfits are on.
 * From then on move() plays the frames. The shared flag Dynamic::inTactics marks a loan of the
 * pitch: while it is set, move(), animate() and jumped() do nothing. The end of the loan clears
 * the flag and puts the players back where the match has them.
 */
#include "match/views/Match3DView.h"

#include "match/views/pitch/playerSkill.h"
#include "model/Dynamic.h"
#include "runtime/Module.h"
#include "stage3d/Model3DLoad.h"
#include "stage3d/SceneManager.h"
#include "stage3d/screenBlack.h"
#include "utils/WorldFrame.h"

namespace match {
namespace {
void showProgress(double share) {
  Module::SendNotification(MatchEvent::MATCH_LOAD_PROGRESS, static_cast<int>(100 * share));
}

void buildWindow(MatchSession& session) {
  auto window = make<Match3DView>(session);
  the<SceneManager>().setView(window);
  std::vector<Look> looks;
  // Objects are numbered from 1 in list order. The callback below counts the outfits in the same
  // way, so both orders must agree or players would wear each other's looks.
  for (int object = 1; const auto& player : session.data().allMatchPlayers.front().players)
    looks.push_back(Look::of(player, session.data(), object++));
  auto ready = [&session, window](const std::vector<Outfit>& outfits) {
    for (int object = 1; const auto& outfit : outfits) window->wear(object++, outfit);
    session.windowReady(window);
  };
  // Models fill the first half of the progress and textures the second: a share of 0.5 here makes
  // 0.75, sent as 75.
  the<Texture3DLoad>().load(looks, window->scope(), ready, [](double share) { showProgress(0.5 + share / 2); });
}
}  // namespace

void openMatch3DView(MatchSession& session) {
  auto progress = [&session](double share) {
    showProgress(share / 2);
    if (share == 1) buildWindow(session);
  };
  the<Model3DLoad>().initLibrary(session.scope, progress, [&session](const std::string&) { session.giveUp(); });
}

Match3DView::Match3DView(MatchSession& session)
    : session_(session),
      weather_(session.data().WeatherType),
      atEndOfSession_(session.scope, [this] { the<SceneManager>().remove(*this); }) {
  the<WorldFrame>().addEnterFrame("Match3DView", scope(), [this] { showOverlays(); });
}

// What is drawn over the 3D view comes and goes with it.
void Match3DView::showOverlays() {
  bool seen = scene().contains(*pitch_.stadium);
  pitch_.overlay->visible = seen;
  // showWeather() only records a wish; it takes effect here, and only while the stadium is in the
  // scene.
  weather_.show(seen && weatherShown_);
}

void Match3DView::setTeamStyle(const MatchPlayersInfo& list) {
  for (int object = 1; const auto& player : list.players) {
    pitch_.player(object).dress(Look::of(player, session_.data(), object));
    object++;
  }
}

void Match3DView::setTeamPlayerText(const MatchPlayersInfo& list) {
  for (int object = 1; const auto& player : list.players) {
    pitch_.tag(object).setName(player.Name, player.PlayerQuality);
    pitch_.player(object++).setBody(player.Height, player.Weight);
  }
}

void Match3DView::openingAnimation(Callback<> done) {
  walkOut_ = std::make_unique<WalkOut>(
      pitch_, [this] { showWeather(true); },
      [this, done] {
        the<Dynamic>().animationCanClick = false;
        session_.changeSound(session_.header().m103, 0);
        walkOut_ = nullptr;
        done();
      });
}

void Match3DView::beginPlay() {
  playing_ = true;
  showWeather(true);
  showCameraBlack();
  pitch_.showTunnel(false);
  pitch_.camera.giveBack();
  jumped();
}

void Match3DView::animate(bool running) {
  if (!the<Dynamic>().inTactics) pitch_.animate(running);
}

void Match3DView::move(const MatchFrameInfo& frame, const MatchFrameInfo* next) {
  // Ball::playFrame reads the frame after this one too, so the last frame moves nobody.
  if (!next || the<Dynamic>().inTactics) return;
  pitch_.playFrame(session_.data(), frame.FrameIndex);
  for (int object = 1; object <= playerCount; object++)
    if (int skill = frame.FrameDataArray[object].Skill)
      playPlayerSkill(pitch_, object, skill, session_.playback.players(), session_.isOwn(isHome(object)));
}

void Match3DView::playSpecialFrame(const MatchFrameInfo& frame) { scripts_->play(frame); }

void Match3DView::jumped() {
  if (!the<Dynamic>().inTactics) pitch_.forgetPlay();
}

void Match3DView::interrupt() {
  playing_ = false;
  walkOut_ = nullptr;
  scripts_.emplace(session_, pitch_, substitutions_);
  substitutions_.finish();
  removePlayerSkillPopups();
  // setGoalCameraDir() also changes the camera mode, which would take the view away from whoever
  // has borrowed the pitch.
  if (!the<Dynamic>().inTactics) pitch_.camera.setGoalCameraDir(0);
}

void Match3DView::beginHighlight(int cameraRange) { pitch_.camera.setGoalCameraDir(cameraRange); }

void Match3DView::endHighlight() { pitch_.viewPlayers(false); }

void Match3DView::substitute(int object, const MatchPlayerInfo& player) {
  // The scene is shown only in running play. Before beginPlay(), after an interruption, and during
  // a celebration or a loan, the change is made without it.
  if (playing_ && !scripts_->celebrating() && !the<Dynamic>().inTactics)
    substitutions_.show(object, player);
  else
    substitutions_.change(object, player);
}

void Match3DView::playPlayerBuff(int object, const std::string& effect, int target) {
  pitch_.tag(object).playBuff(effect, target);
}

Pitch& Match3DView::lendPitch(Scope& borrower) {
  scripts_->endCelebration();
  substitutions_.finish();
  // Kept now, because take() below overwrites the mode.
  const int view = the<Dynamic>().cameraMode;
  the<Dynamic>().inTactics = true;
  showCameraBlack();
  // jumped() would do nothing now that inTactics is set, so the pitch is told directly.
  pitch_.forgetPlay();
  pitch_.camera.take(Const::CAMERA_MODEL_NORMAL);
  for (int object = 1; object <= playerCount; object++) {
    pitch_.tag(object).showName(true);
    pitch_.tag(object).setBare(true);
  }
  atEndOfLoan_.emplace(borrower, [this, view] {
    takeBackPitch();
    // This must follow takeBackPitch(), which has just put the camera into the mode giveBack()
    // chooses. Mode 0 is not restored, since in it nothing would move the camera.
    if (view > 0 && view < Const::CAMERA_MODEL_4) pitch_.camera.take(view);  // that he has chosen
  });
  return pitch_;
}

void Match3DView::takeBackPitch() {
  the<Dynamic>().inTactics = false;
  for (int object = 1; object <= playerCount; object++) {
    pitch_.tag(object).setBare(false);
    pitch_.player(object).perform(Const::idle_id);  // a held match would leave him in the board's pose
  }
  pitch_.forgetPlay();
  pitch_.camera.giveBack();
  // The match may be held, and the next frame far off.
  if (auto last = session_.playback.currFrame()) pitch_.placeAll(*last);
}

void Match3DView::preDestroy() {
  atEndOfLoan_.reset();
  // Dynamic outlives the window: inTactics left on would make the next window ignore its playback.
  the<Dynamic>().inTactics = the<Dynamic>().animationCanClick = false;
}
}  // namespace match
