#pragma once
#include <string>

// What the game asks of a device's native extensions (device/Extensions.h). One that is missing or fails counts as not
// supported.

namespace Toast {
void toastLong(const std::string& text);
}

namespace VibrateUtil {
void vibrate(int ms = 100);
}

namespace AneToolUtil {
bool isLargeMemory();  // decided at the first call, and copied to `Dynamic::isLargeMemory`
}

// Records and shares highlights. It does nothing on a desktop, and nowhere once the start-up has switched it off.
namespace RecorderUtil {
void useExtension(bool use);
bool isEnabled();
bool startRecord();
void stopRecord();
std::string getVideoPath();
void fastShare(const std::string& path);
void showVideoStore();
void hideToolbar();
}  // namespace RecorderUtil
