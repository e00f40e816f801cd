/*
 * Checks that a video's address names an acceptable package, then wraps address, start time and
 * live flag in a match record for MatchSession.
 */
#include "match/controllers/video.h"

#include "base/Number.h"
#include "match/controllers/MatchSession.h"
#include "match/models/package.h"
#include "quick/prompts.h"

void match::playVideo(const MatchVideoVO& video) {
  constexpr int framesPerSecond = 30;
  const std::string& path = video.matchUrl;
  if (!(isWebAddress(path) || isInMatchFolder(path)) || packageName(path).index < 1)
    return Quick::openPrompt("比赛数据有误，无法观看");
  MatchVO record;
  record.id = video.matchId;
  record.matchPath = path;
  // Seconds become client frames: 12.5 seconds gives frame 375.
  record.playFrame = number::wrapToInt(video.startTime * framesPerSecond);
  record.matchMode = video.live ? Const::MATCH_Live : Const::MATCH_Record;
  MatchSession::onMatchRecord(record);
}
