#pragma once
#include "model/Notification.h"
#include "model/wire/MatchExtraDataVO.h"

// The match's bus: what its session and its 3D window tell the screens over them.
namespace match::MatchEvent {

struct Morale {
  int value, maximum, side;
  bool animated;
};
struct Power {
  int home, away;
  bool withEffect;
};
struct Effect {
  const MatchExtraDataVO& event;  // a coach's skill or an all-out attack
  bool own;                       // the user has paid for it: his buttons rest while it is shown
};

// Loading
inline constexpr Notification<> OPEN_WINDOW{"OPEN_WINDOW"};                     // the session wants its 3D window built
inline constexpr Notification<int> MATCH_LOAD_PROGRESS{"MATCH_LOAD_PROGRESS"};  // percent

// Playback, in the order of a start; all but the first come again with each replay and highlight
inline constexpr Notification<> MATCH_START{"MATCH_START"};
inline constexpr Notification<int> MODE_SET{"MODE_SET"};                         // one of Const::MATCH_…
inline constexpr Notification<> OPENING_ANIMATION_END{"OPENING_ANIMATION_END"};  // frames are played from now on
inline constexpr Notification<> FRAME_PLAYED{"FRAME_PLAYED"};                    // `Playback::frameIndex`
inline constexpr Notification<std::string> OUTPUT_TIME{"OUTPUT_TIME"};           // the clock's text
inline constexpr Notification<> OUTPUT_SCORE{"OUTPUT_SCORE"};                    // `Playback::redScore`, `blueScore`
inline constexpr Notification<Morale> OUTPUT_MORALE{"OUTPUT_MORALE"};            // the user's
inline constexpr Notification<Power> OUTPUT_POWER{"OUTPUT_POWER"};
inline constexpr Notification<Effect> PLAY_EFFECT{"PLAY_EFFECT"};
inline constexpr Notification<> LOCKED{"LOCKED"};          // the server has finished the match
inline constexpr Notification<> MATCH_OVER{"MATCH_OVER"};  // the end screen is about to open
inline constexpr Notification<> GREATSHOTS_END{"MATCHPROXY_MATCH_GREATSHOTS_END"};

// From scripts, and from whoever takes the stage
inline constexpr Notification<bool> SHOW_LAYOUT{"SHOW_LAYOUT"};   // the match screen's boards slide in or out
inline constexpr Notification<int> SHOW_BANNER{"SHOW_BANNER"};    // the id of a script's step
inline constexpr Notification<int> SHOW_LINEUPS{"SHOW_LINEUPS"};  // those in force at that frame

// From the server
inline constexpr Notification<> ENDING{"MATCH_ENDING"};  // the final score and the statistics
inline constexpr Notification<> OTHER_SKIP{"MATCHPROXY_MATCH_OTHER_SKIP"};
inline constexpr Notification<Value> VIEWER_NUM_UPDATE{"MATCHPROXY_MATCH_VIEWER_NUM_UPDATE"};  // [side, count]
inline constexpr Notification<Value> SHOW_QUESTION{"MatchProxy_SHOW_QUESTION"};                // [id, text]

// From the tactics board: changes have been saved
inline constexpr Notification<> TACTICS_SET_END{"MATCHPROXY_MATCH_TACTICS_SET_END"};

}  // namespace match::MatchEvent
