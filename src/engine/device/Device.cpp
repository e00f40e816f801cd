#include "device/Device.h"

#include <SDL.h>
#include <malloc.h>
#include <unistd.h>

#include <fstream>

namespace device {

Memory memory() {
  double size = 0, resident = 0, shared = 0, page = sysconf(_SC_PAGESIZE);
  std::ifstream("/proc/self/statm") >> size >> resident >> shared;
  return {(resident - shared) * page, resident * page, static_cast<double>(mallinfo2().fordblks)};
}

void giveBackLargeBlocks() {
#ifdef M_MMAP_THRESHOLD
  mallopt(M_MMAP_THRESHOLD, 256 * 1024);
  // A software driver takes and frees megabytes of small blocks in each 3D frame; giving those back costs page faults.
  mallopt(M_TRIM_THRESHOLD, 64 << 20);
#endif
}

void giveBackFreeMemory() { malloc_trim(0); }

void keepAwake(bool on) { on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

void clearClipboard() { copyToClipboard(""); }

void copyToClipboard(const std::string& text) { SDL_SetClipboardText(text.c_str()); }
}  // namespace device
