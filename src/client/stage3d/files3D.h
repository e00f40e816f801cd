#pragma once
#include "base/Scope.h"
#include "scene3d/Node.h"

std::string path3D(const std::string& file);  // of a file of the 3D content, such as "line/line.dl"

// Reads those files all at once. `each` gets null for one that can't be read; `progress` hears the share that has
// arrived, and 1 exactly once: inside the call when there are no files.
void loadFiles3D(const std::vector<std::string>& files, Scope& scope,
                 std::function<void(const std::string& file, Ref<Bytes> bytes)> each,
                 std::function<void(double share)> progress);

// Of a ".dl" file, a ZIP archive with a binary glTF file. Null, and a line in the log, when it is missing or damaged.
Ref<scene3d::Node> readModelArchive(const std::string& file, const Ref<Bytes>& bytes);
