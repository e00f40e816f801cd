#pragma once
#include <algorithm>
#include <string>

// Every module of the client, by its stem. Each is declared in the feature.cpp of its folder.
inline constexpr std::string_view moduleStems[] = {
    // The frame of all screens
    "Share", "Room", "Login", "Register", "RoleCreation", "MainScreen", "ShareScene", "Prompt", "SystemNotice",
    "SystemOption", "Log", "Guide",
    // Matches
    "Match", "MatchWaiting", "MatchLoading", "MatchApproach", "MatchTactics", "MatchAdditional", "MatchEnd",
    "Formation", "FormationAnimation",
    // Players, national teams, coaches and tactics
    "Player", "PlayerDetail", "Player2DDetail", "PlayerRecruit", "PlayerCompare", "PlayerUpgrade", "PlayerBook",
    "Nation", "NationFormation", "TeamShow", "TeamReplase", "Coach", "Tactics", "TacticsUpgrade",
    // Competitions
    "CoachMatch", "MatchMapping", "CompeteJoin", "League", "CupMatchSignUp", "CupMatchRoom", "CupMatchCard",
    "CupMatchGroup", "Audition", "WorldCupPreliminary", "WorldCupFinals", "PlayerFan", "GoldenBall", "MatchGuess",
    "MatchGuessResult", "MatchRule", "WorldServer", "Rank",
    // Economy and rewards
    "Bag", "Shop", "BuyEconomy", "Trade", "VipDetail", "GiftBag", "ActivityTemplet", "DailyTasks", "Achievement",
    "Title", "Reward", "Unlock", "ShengWangUnlock",
    // People
    "RoleInfo", "RoleDetail", "Friend", "Message", "Chat", "Mail",
    // For those who make the match
    "MatchTools", "MatchTest", "MatchOperate"};

// "RankModule", or empty for none. One that is written in the code is checked by the compiler; one that comes from a
// table or a scene is taken as it is.
class ModuleName {
 public:
  constexpr ModuleName() = default;
  consteval ModuleName(const char* name) {
    std::string_view text = name;
    if (!text.empty() && (!text.ends_with(suffix) || !std::ranges::count(moduleStems, stemOf(text)))) noSuchModule();
    text.copy(text_, capacity);
  }
  ModuleName(const std::string& name) { name.copy(text_, capacity); }
  static ModuleName ofStem(std::string_view stem) { return std::string(stem).append(suffix); }

  std::string text() const { return text_; }
  std::string stem() const { return std::string(stemOf(text_)); }
  std::string proxy() const { return stem() + "Proxy"; }
  std::string mediator() const { return stem() + "Mediator"; }
  bool empty() const { return !text_[0]; }
  auto operator<=>(const ModuleName&) const = default;

 private:
  static constexpr std::string_view suffix = "Module";
  static constexpr size_t capacity = 39;
  static void noSuchModule();  // not constexpr: calling it stops the compiler
  static constexpr std::string_view stemOf(std::string_view name) {
    return name.ends_with(suffix) ? name.substr(0, name.size() - suffix.size()) : name;
  }

  char text_[capacity + 1]{};
};
