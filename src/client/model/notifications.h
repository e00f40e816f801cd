#pragma once
#include <string>

#include "base/Value.h"
#include "model/Notification.h"

struct PlayerDTO;

// What one feature tells another. Where the text differs from the name, it is the older one; a number is that of the
// command whose answer is announced.
namespace NativeEvent {

// The manager and his surroundings
inline constexpr Notification<> UPDATE_MANAGER{"update_manager"}, UPDATE_MANAGER_BLOOD{"UPDATE_MANAGER_BLOOD"};
inline constexpr Notification<> UPDATE_MAINSTATE{"UPDATE_MAINSTATE"}, MAINSCREEN_OPENED{"MAINSCREEN_OPENED"};
inline constexpr Notification<std::string> CHANGE_SERVER{"CHANGE_SERVER"};  // its code
inline constexpr Notification<> BAG_CHANGED{"2010"};

// Squad and line-up
inline constexpr Notification<> TEAM_PLAYERS{"1300"}, RESERVE_PLAYERS{"1332"}, TEAM_ACHIEVEMENTS{"1218"};
inline constexpr Notification<Ref<PlayerDTO>> PLAYER_CHANGED{"1301"};
inline constexpr Notification<> MOVED_TO_RESERVE{"1333"}, MOVED_FROM_RESERVE{"1334"}, PLAYER_FIRED{"PLAYER_FIRED"};
inline constexpr Notification<> PLAYER_SKILLS{"1329"}, UPDATE_PLAYER_INFO{"UPDATE_PLAYER_INFO"};
inline constexpr Notification<Value> LOOK_RECRUIT_WORLD_PLAYER{"LOOK_RECRUIT_WORLD_PLAYER"};
inline constexpr Notification<> LINEUP_READ{"1213"};
inline constexpr Notification<int> UPDATE_FIGHTVALUE{"UPDATE_FIGHTVALUE"};
inline constexpr Notification<> UPDATE_FORMATION{"UPDATE_FORMATION"};  // the tactics screen has changed the line-up
// The draft of `OwnLineup` has been changed: by the line-up editor, or by a substitution of the server's.
inline constexpr Notification<> UPDATE_MATCHTACTICS_FORMATION{"UPDATE_MATCHTACTICS_FORMATION"};

// The room before a match
inline constexpr Notification<int> UPDATE_ROOM_PEOPLE{"UPDATE_ROOM_PEOPLE"};  // how many
inline constexpr Notification<int> ALL_READY{"ALL_READY"};                    // seconds to the start
inline constexpr Notification<> UPDATE_MEMBER_STATE{"UPDATE_MEMBER_STATE"}, READY_FOR_MATCH{"READY_FOR_MATCH"};
inline constexpr Notification<bool> MATCH_DATA_SAVE{"MATCH_DATA_SAVE"};

// The match
inline constexpr Notification<int> MATCHPROXY_MATCH_END{"MATCHPROXY_MATCH_END"};  // its type

// To the tutorial's runner; see quick/guide.h
inline constexpr Notification<int> RUN_GUIDE{"GuideProxy_RUNGUIDE"};  // from that step; 0: where it stands
inline constexpr Notification<> END_GUIDE{"GuideProxy_END"}, RERUN_GUIDE{"GuideProxy_RERUN"};
inline constexpr Notification<> NEXT_GUIDE{"GuideProxy_NEXT"}, RESTORE_GUIDE{"GuideProxy_RESTORE"};

}  // namespace NativeEvent
