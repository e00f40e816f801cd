/*
 * Finds the line-up to edit when the screen opens, loads its tactics where the server keeps them,
 * and saves them or returns to the editor. UPDATE_TACTICS tells the view when `lineup` can be
 * shown.
 */
#include "module/tactics/TacticsProxy.h"

#include "model/Cmd.h"
#include "model/Dynamic.h"
#include "runtime/Module.h"

std::vector<SocketInterest> TacticsProxy::listSocketInterests() {
  return {{Cmd::GET_CURR_TACTICS_INFO, handler<&TacticsProxy::onTactics>(this)},
          {Cmd::SAVE_TACTICS_INFO, handler<&TacticsProxy::OnSaveTeamTactics>(this)}};
}

// Anything but an open NationFormationModule counts as a match line-up.
bool TacticsProxy::IsMatch() { return !Module::GetMediator("NationFormationModule"); }

void TacticsProxy::connection(const OpenBody& body) {
  if (body["module"].is<std::string>()) mFromModule = body["module"].toText();
  lineup = std::dynamic_pointer_cast<EditedLineup>(IsMatch() ? Module::GetProxy("FormationModule")
                                                             : Module::GetProxy("NationFormationModule"));
  // Gives the view a line-up to work on even when no editor provides one.
  if (!lineup) lineup = make<EditedLineup>();
  // The request is sent only for the standing line-up outside a match. If it returns true,
  // onTactics() completes the loading.
  isReady = IsMatch() || the<Dynamic>().inMatch || !request(Cmd::GET_CURR_TACTICS_INFO);
  if (isReady) Module::SendNotification(UPDATE_TACTICS);
}

// [stance, routine, line]. The stance stays the editor's, which may have settled on another.
void TacticsProxy::onTactics(const Value& tactics) {
  // The answer can arrive after mediatorClose() has dropped the line-up.
  if (!lineup) return;
  lineup->useAttackStyleId = tactics[1].toInt();
  // Any value other than 2 becomes 1.
  lineup->hightPostion = tactics[2].toInt() == 2 ? 2 : 1;
  isReady = true;
  Module::SendNotification(UPDATE_TACTICS);
}

void TacticsProxy::save() {
  if (IsMatch()) return OnSaveTeamTactics();
  request(Cmd::SAVE_TACTICS_INFO, Value::list({lineup->useStanceId, lineup->useAttackStyleId, lineup->hightPostion}));
}

void TacticsProxy::OnSaveTeamTactics() {
  auto screen = Module::GetMediator("TacticsModule");
  if (!screen) return;
  // An opener that is still there is brought forward and closes this screen; otherwise the screen
  // goes back by itself.
  if (Module::GetMediator(mFromModule))
    Module::OpenModule(mFromModule, {{"animation", true}, {"closeModules", Value::list({"TacticsModule"})}});
  else
    screen->back();
}
