/*
 * A label that counts a frame at each enterFrame and writes a new line once at least a second has
 * passed. It can't be touched, so it doesn't block what lies below.
 */
#include "display/Statistics.h"

#include "device/Device.h"
#include "display/Engine.h"

Statistics::Statistics() : TextField(300, 20, "", {.size = 14, .color = 0xFFFFFF}), since_(now()) {
  touchable = false;
  align = Align::end;
  filter = Filter::label();
  const Stage& stage = *Engine::current().stage;
  place(stage.stageWidth - 304, stage.stageHeight - 22);
  on(Event::enterFrame, scope(), [this](Event&) { count(); });
}

void Statistics::count() {
  frames_++;
  double passed = now() - since_;
  if (passed < 1000) return;
  char line[100];
  // Divided by the time really passed: 90 frames in 1500 ms are 60 fps.
  snprintf(line, sizeof line, "%.0f fps, %zu draw calls, %.0f MB", frames_ * 1000 / passed,
           Engine::current().painter().frame().batches.size(), device::memory().own / (1 << 20));
  text = line;
  frames_ = 0;
  since_ = now();
}
