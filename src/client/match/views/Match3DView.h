#pragma once
#include "match/views/pitch/Scripts.h"
#include "match/views/pitch/Substitutions.h"
#include "match/views/pitch/WalkOut.h"
#include "match/views/pitch/Weather.h"

namespace match {
// Builds the window, loads the players' looks and tells the session when it is ready. It ends with the session.
void openMatch3DView(MatchSession& session);

// The stadium with the match in it. The pitch is moved by playback, or by one of the scripted scenes, or by whoever has
// borrowed it.
class Match3DView : public Base3DView, public MatchWindow {
 public:
  explicit Match3DView(MatchSession& session);

  void wear(int object, const Outfit& outfit) { pitch_.player(object).wear(outfit); }

  void setTeamStyle(const MatchPlayersInfo& players) override;
  void setTeamPlayerText(const MatchPlayersInfo& players) override;
  void openingAnimation(Callback<> done) override;
  void beginPlay() override;
  void animate(bool running) override;
  void move(const MatchFrameInfo& frame, const MatchFrameInfo* next) override;
  void playSpecialFrame(const MatchFrameInfo& frame) override;
  void jumped() override;
  void interrupt() override;
  void beginHighlight(int cameraRange) override;
  void endHighlight() override;
  void substitute(int object, const MatchPlayerInfo& player) override;
  void showWeather(bool shown) override { weatherShown_ = shown; }
  void setRender3D(bool on) override { Base3DView::setRender3D(on); }
  void playPlayerBuff(int object, const std::string& effect, int target) override;
  Pitch& lendPitch(Scope& borrower) override;

 private:
  void preDestroy() override;
  void showOverlays();
  void takeBackPitch();

  MatchSession& session_;
  Pitch pitch_{*this};
  Weather weather_;
  bool weatherShown_ = false, playing_ = false;
  std::unique_ptr<WalkOut> walkOut_;
  Substitutions substitutions_{session_, pitch_};
  std::optional<Scripts> scripts_{std::in_place, session_, pitch_, substitutions_};
  std::optional<AtEnd> atEndOfLoan_;
  AtEnd atEndOfSession_;
};
}  // namespace match
