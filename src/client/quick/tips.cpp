/*
 * Turns a number, the word "random" or a plain text into a tip to show, with the text itself as
 * the fallback.
 */
#include "quick/tips.h"

#include "base/EventLoop.h"
#include "base/Number.h"
#include "model/table/DescriptionInfo.h"
#include "utils/Log.h"

namespace {
constexpr int loadingTips = 42;  // the first of the table

// From 1 to count: 42 and a random value of 0.5 give 22. An empty table gives 1, which finds no
// row.
int randomUpTo(size_t count) { return static_cast<int>(EventLoop::current().random() * count) + 1; }

std::string textOf(const Ref<TipsInfo>& tip, const std::string& otherwise) {
  return tip ? DescriptionInfoCache::getDescriptionStringById(tip->description) : otherwise;
}
}  // namespace

std::string Quick::randomTip() { return textOf(getTipsInfoById(randomUpTo(rows<TipsInfo>().size())), ""); }

std::string Quick::tipText(const std::string& index) {
  try {
    if (index.empty()) return randomTip();
    if (index == "random") return textOf(getTipsInfoById(randomUpTo(loadingTips)), "");
    // A text that is no tip's number comes back unchanged.
    return textOf(getTipsInfoById(number::toInt(index)), index);
  } catch (const std::exception& error) {  // the tables aren't there
    Quick::logs(error.what(), Log::error);
    return index == "random" ? "" : index;
  }
}
