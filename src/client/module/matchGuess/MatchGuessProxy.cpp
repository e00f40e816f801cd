/*
 * Hands the stake screen its data and ends the waiting display. The fixture and the last result
 * are stored before their notification, because the view reads them here; line-ups and staked
 * amounts travel in the notification.
 */
#include "module/matchGuess/MatchGuessProxy.h"

#include "match/controllers/video.h"
#include "quick/waiting.h"
#include "runtime/Module.h"

void MatchGuessProxy::take(const GuessMatchVO& match) {
  Quick::hideWaiting();
  guessMatch = match;
  // The view keeps its pages hidden until this is set, so it comes before the notification.
  isReady = true;
  Module::SendNotification(INIT_DATA);
}

void MatchGuessProxy::take(const GuessFormationVO& lineups) {
  Quick::hideWaiting();
  Module::SendNotification(GUESSINFO_GET, lineups);
}

void MatchGuessProxy::take(const LastGuessMatchVO& match) {
  Quick::hideWaiting();
  lastGuessMatch = match;
  Module::SendNotification(SHOW_LAST_GUESS);
}

void MatchGuessProxy::takeStake(int amount) {
  Quick::hideWaiting();
  Module::SendNotification(REFRESH_GUESS_MATCH, amount);
}

void MatchGuessProxy::playMatch(const MatchVideoVO& video) { match::playVideo(video); }
