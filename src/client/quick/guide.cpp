#include "quick/guide.h"

#include "model/table/GuideCfgVO.h"
#include "runtime/ModuleManager.h"

bool Quick::isStoryDue(int id) {
  const GuideProgress& progress = the<GuideProgress>();
  auto step = rowBy<&GuideCfgVO::id>(id);
  return step && !progress.finishedGroups.contains(step->group) && !progress.afterStory;
}

// The tutorial goes on after it even if the screen that has started it is closed meanwhile.
void Quick::runStory(int id, Callback<> then, int resumeAt) {
  runGuide(id);
  the<GuideProgress>().afterStory = {the<ModuleManager>().scope, [=] {
                                       if (resumeAt) runGuide(resumeAt);
                                       then();
                                     }};
}
