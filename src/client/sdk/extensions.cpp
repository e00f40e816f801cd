/*
 * Wraps the native extensions in plain functions that can be called on a platform without them.
 * Vibration and recording go through `LazyExtension`, which starts the native code at the first
 * call and remembers whether it works. The size of the memory is likewise found out once and kept.
 */
#include "sdk/extensions.h"

#include <optional>

#include "base/Slots.h"
#include "device/Extensions.h"
#include "model/Dynamic.h"
#include "utils/Defined.h"
#include "utils/Log.h"
#include "utils/Settings.h"

namespace {
// An extension that wants "initNativeCode" before its first call, and is asked once whether it works here.
class LazyExtension {
 public:
  explicit LazyExtension(std::string id) : id_(std::move(id)) {}

  // May be changed from outside: `RecorderUtil::useExtension` does so. While it is false, `call`
  // returns an empty value and doesn't touch the extension.
  bool used = !the<Defined>().isPc;

  Value call(const char* function, const List& arguments = {}) {
    if (!used) return {};
    // The mark is set before the call, so the native code is started once even if that start
    // fails.
    if (!std::exchange(opened_, true)) the<Extensions>().call(id_, "initNativeCode");
    return the<Extensions>().call(id_, function, arguments);
  }
  bool works(const char* question) {
    // Asked only while the extension is in use, so `*works_` below is read only after it has been
    // filled. Switching off and on again keeps the first answer.
    if (used && !works_) works_ = call(question).toBool();
    return used && *works_;
  }

 private:
  std::string id_;
  bool opened_ = false;
  std::optional<bool> works_;
};

// A type of its own for each extension, because `the` finds its object by type: a shared one would
// mix their ids and their remembered answers.
struct VibrationExtension : LazyExtension {
  VibrationExtension() : LazyExtension(the<Settings>().vibrationExtension) {}
};

struct RecorderExtension : LazyExtension {
  RecorderExtension() : LazyExtension(the<Settings>().recorderExtension) {}
};

bool hasLargeMemory() {
  constexpr int mostMegabytesOfSmall = 1500;
  if (the<Defined>().isPc) {
    bool large = the<Settings>().largeMemory;
    Quick::logs("PC平台 是否大内存：" + std::to_string(large), Log::system);
    return large;
  }
  if (!the<Defined>().isAndroid) {
    Quick::logs("====》其他平台，大内存", Log::system);
    return true;
  }
  // A reported 1,536,000 gives 1500, which is still small, since the comparison is strict;
  // 1,537,024 gives 1501 and counts as large.
  int64_t megabytes = the<Extensions>().call("com.zant.ZantKit", "getTotalMemory").toInt64() / 1024;
  Quick::logs("====》总内存(M)" + std::to_string(megabytes), Log::system);
  return megabytes > mostMegabytesOfSmall;
}

struct MemoryClass {
  // The work happens while the member is initialised, so it is done once for the object, however
  // often `isLargeMemory` is called.
  const bool large = the<Dynamic>().isLargeMemory = hasLargeMemory();
};
}  // namespace

void Toast::toastLong(const std::string& text) { the<Extensions>().call("cn.zantzant.ane.Toast", "toastLong", {text}); }

void VibrateUtil::vibrate(int ms) {
  if (the<Defined>().isPc) return Quick::logs("不支持Window平台!");
  if (the<VibrationExtension>().works("isSupported")) the<VibrationExtension>().call("vibrateDevice", {ms});
}

bool AneToolUtil::isLargeMemory() { return the<MemoryClass>().large; }

namespace RecorderUtil {
// `use` can switch the recorder off anywhere, but can't switch it on on a desktop.
void useExtension(bool use) { the<RecorderExtension>().used = use && !the<Defined>().isPc; }
bool isEnabled() { return the<RecorderExtension>().works("isEnabled"); }
bool startRecord() { return the<RecorderExtension>().call("startRecord").toBool(); }
void stopRecord() { the<RecorderExtension>().call("stopRecord"); }
std::string getVideoPath() { return the<RecorderExtension>().call("getVideoPath").toText(); }
void fastShare(const std::string& path) { the<RecorderExtension>().call("fastShare", {path}); }
void showVideoStore() { the<RecorderExtension>().call("showVideoStore"); }
void hideToolbar() { the<RecorderExtension>().call("hideToolbar"); }
}  // namespace RecorderUtil
