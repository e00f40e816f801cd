#include "quick/guide.h"

#include "model/table/GuideCfgVO.h"

bool Quick::isStoryDue(int id) {
  const GuideProgress& progress = the<GuideProgress>();
  auto step = rowBy<&GuideCfgVO::id>(id);
  return step && !progress.finishedGroups.contains(step->group) && !progress.afterStory;
}

void Quick::runStory(int id, Scope& scope, std::function<void()> then, int resumeAt) {
  runGuide(id);
  the<GuideProgress>().afterStory = {scope, [=] {
                                       if (resumeAt) runGuide(resumeAt);
                                       if (then) then();
                                     }};
}
