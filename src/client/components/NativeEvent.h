/*
 * Names the notifications by which features reach each other without knowing one another, as
 * shared text constants. The text is what identifies a notification, so sender and listener should
 * both use the constant: a literal spelled like the name fails wherever the two differ, as with
 * UPDATE_MANAGER, whose text is in small letters.
 */
#pragma once

// Notifications that features send to each other. Where the text differs from the name, it is that of old.
namespace NativeEvent {
// Three texts differ from their names: those of UPDATE_MANAGER, UPDATE_PLAYER_POSITION and
// EXCHANGE_CODE_USE_OK. As these are pointers, == between two of them compares addresses; compare
// the text through a string type. Each further name needs its own star, or it would be a single
// char.
inline constexpr const char *UPDATE_MANAGER = "update_manager", *UPDATE_MANAGER_BLOOD = "UPDATE_MANAGER_BLOOD",
                            *UPDATE_ROOM_PEOPLE = "UPDATE_ROOM_PEOPLE", *READY_FOR_MATCH = "READY_FOR_MATCH",
                            *UPDATE_PLAYER_POSITION = "UPDATAE_PLAYER_POSITION",
                            *UPDATE_MEMBER_STATE = "UPDATE_MEMBER_STATE", *UPDATE_TEAM_INFO = "UPDATE_TEAM_INFO",
                            *UPDATE_PLAYER_INFO = "UPDATE_PLAYER_INFO", *UNLOCK_PLAYER = "UNLOCK_PLAYER",
                            *PLAYER_FIRED = "PLAYER_FIRED", *RECRUIT_PLAYER = "RECRUIT_PLAYER",
                            *BATCH_RECRUIT_PLAYER = "BATCH_RECRUIT_PLAYER",
                            *RECRUIT_PLAYER_FAILD = "RECRUIT_PLAYER_FAILD",
                            *LOOK_RECRUIT_WORLD_PLAYER = "LOOK_RECRUIT_WORLD_PLAYER",
                            *HAS_NEW_RECRUIT_PLAYER = "HAS_NEW_RECRUIT_PLAYER",
                            *UNLOCK_CUSTOM_TEAM_PERMISSION_OK = "UNLOCK_CUSTOM_TEAM_PERMISSION_OK",
                            *EXCHANGE_CODE_USE_OK = "USE_EXCHANGE_CODE_OK",
                            *UPDATE_PLAYER_COUNT = "UPDATE_PLAYER_COUNT", *UPGRADE_PLAYER_OK = "UPGRADE_PLAYER_OK",
                            *UPDATE_FIGHTVALUE = "UPDATE_FIGHTVALUE",
                            *GET_ACHIEVEMENT_MODULE_DATA_OK = "GET_ACHIEVEMENT_MODULE_DATA_OK",
                            *REFRESH_DAILY_QUEST_OK = "REFRESH_DAILY_QUEST_OK",
                            *OTHER_MEMBER_JOIN_ROOM = "OTHER_MEMBER_JOIN_ROOM",
                            *OTHER_MEMBER_LEAVE_ROOM = "OTHER_MEMBER_LEAVE_ROOM",
                            *GET_TODAY_BUY_NUM_OK = "GET_TODAY_BUY_NUM_OK", *BUY_ECONOMY_OK = "BUY_ECONOMY_OK",
                            *UPDATE_MAINSTATE = "UPDATE_MAINSTATE", *SYSTEM_NOTICE = "SYSTEM_NOTICE";
}
