/*
 * Fixes the platform at compile time and derives the asset folders from it; whatever is not a
 * desktop, iOS included, reads from "android/".
 */
#include "utils/Defined.h"

namespace {
#if defined(__ANDROID__)
constexpr Defined::System running = Defined::android;
#elif defined(__APPLE__) && defined(__ENVIRONMENT_IPHONE_OS_VERSION_MIN_REQUIRED__)
// Apple's desktop defines `__APPLE__` too, so the second macro is what tells a phone from it.
constexpr Defined::System running = Defined::ios;
#else
constexpr Defined::System running = Defined::desktop;
#endif
}  // namespace

Defined::Defined() : Defined(running) {}

Defined::Defined(System system)
    : isPc(system == desktop), isAndroid(system == android), ASSETMODULE(isPc ? "module/" : "android/") {
  EFFECT = ASSETMODULE + "effect/";
  PARTICLE = ASSETMODULE + "particle/";
  TEMPLATE = ASSETMODULE + "template/";
  UI = ASSETMODULE + "ui/";
  IMAGES = ASSETMODULE + "images/";
}
