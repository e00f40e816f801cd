#pragma once
#include "match/controllers/MatchSession.h"
#include "model/Dynamic.h"

namespace match {
inline void openMatch3DView(MatchSession& session) {
  struct Empty : MatchWindow {
    MatchSession& session;
    Empty(MatchSession& session) : session(session) {}
    void setTeamStyle(const MatchPlayersInfo&) override { the<Dynamic>().showPlayer = true; }
    void setTeamPlayerText(const MatchPlayersInfo&) override {}
    void openingAnimation(Callback<> done) override { timers().after(3000, session.scope, done); }
    void beginPlay() override {}
    void animate(bool) override {}
    void move(const MatchFrameInfo&, const MatchFrameInfo*) override {}
    void playSpecialFrame(const MatchFrameInfo& frame) override {
      if (frame.SpecialFrame == Const::MATCH_ALL_MATCH_END)
        timers().after(100, session.scope, [this] { session.playback.matchEnd(); });
    }
    void jumped() override {}
    void interrupt() override {}
    void beginHighlight(int) override {}
    void endHighlight() override {}
    void substitute(int, const MatchPlayerInfo&) override {}
    void showWeather(bool) override {}
    void setRender3D(bool) override {}
  };
  session.windowReady(make<Empty>(session));
}
}  // namespace match
