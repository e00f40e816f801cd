#pragma once
#include <string>

// The machine that the program runs on.
namespace device {

struct Memory {
  double own, total, free;  // bytes: what only this process holds, all that it has in use, what its heap has spare
};
Memory memory();
// Pictures that are on the GPU leave no room behind: the heap would keep it for others as large.
void giveBackLargeBlocks();
void giveBackFreeMemory();  // after much has been freed

void keepAwake(bool on);

void clearClipboard();
void copyToClipboard(const std::string& text);
}  // namespace device
