#pragma once
#include "model/EditedLineup.h"
#include "runtime/BaseProxy.h"
#include "runtime/ModuleName.h"

// The tactics of the line-up whose editor opened the screen. The server keeps those of the standing line-up; those for
// a match travel with its line-up.
class TacticsProxy : public BaseProxy {
 public:
  static constexpr Notification<> UPDATE_TACTICS{"TacticsProxy_UPDATE_TACTICS"};
  TacticsProxy() : BaseProxy("TacticsProxy") {}

  Ref<EditedLineup> lineup;  // the editor's own: every choice is written into it at once

  void save();
  void OnSaveTeamTactics();  // back to the editor

  void connection(const OpenBody& body) override;
  void mediatorClose() override { lineup = nullptr; }
  std::vector<SocketInterest> listSocketInterests() override;

 private:
  static bool IsMatch();
  void onTactics(const Value& tactics);

  ModuleName mFromModule;
};
