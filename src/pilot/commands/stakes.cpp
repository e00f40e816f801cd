// The stake screen has no commands of the server: its data is handed to it.
#include "module/matchGuess/MatchGuessProxy.h"
#include "pilot/Commands.h"
#include "runtime/Module.h"

namespace {
// The kind of record decides which method of the proxy gets the data. The kinds are tried one
// after the other, and what is none of the four is taken as the staked amount.
void handToStakes(Scene& scene, Arguments& arguments) {
  // The cast yields null both for a missing proxy and for one of another class.
  auto proxy = std::dynamic_pointer_cast<MatchGuessProxy>(Module::GetProxy("MatchGuessModule"));
  if (!proxy) fail("the stake screen has no proxy");
  Value data = arguments.json();
  if (auto match = data.record<GuessMatchVO>())
    proxy->take(*match);
  else if (auto lineups = data.record<GuessFormationVO>())
    proxy->take(*lineups);
  else if (auto last = data.record<LastGuessMatchVO>())
    proxy->take(*last);
  else if (auto video = data.record<MatchVideoVO>())
    proxy->playMatch(*video);
  else
    proxy->takeStake(data.toInt());
  // One frame passes, so that the next command meets the screen after the change.
  scene.world().frame();
}

const Commands stakeCommands{{"stakes", "JSON: a record or a staked amount for the stake screen", handToStakes}};
}  // namespace
