/*
 * Finds, loads and unpacks the 3D content for the loaders of models and textures. Failures travel
 * as null rather than as exceptions, so one bad file doesn't stop the others.
 */
#include "stage3d/files3D.h"

#include "base/FormatError.h"
#include "codec/ZipArchive.h"
#include "load/LoadItem.h"
#include "scene3d/Gltf.h"
#include "utils/Log.h"

std::string path3D(const std::string& file) { return "assets/match/dll/" + file; }

void loadFiles3D(const std::vector<std::string>& files, Scope& scope,
                 std::function<void(const std::string& file, Ref<Bytes> bytes)> each,
                 std::function<void(double share)> progress) {
  if (files.empty()) return progress(1);
  auto arrived = make<double>(0);
  for (const std::string& file : files)
    loadItem(path3D(file), scope, [=, all = files.size()](const LoadItem& item) {
      each(file, item.bytes);
      // Counts whole files and divides, so the last share is exactly 1. Adding 0.1 ten times would
      // end just below it, and callers that test `share < 1` would never finish. `each` comes
      // first, so at 1 the last file has been handed over.
      progress(++*arrived / static_cast<double>(all));
    });
}

Ref<scene3d::Node> readModelArchive(const std::string& file, const Ref<Bytes>& bytes) {
  try {
    if (!bytes) throw FormatError("it can't be read");
    ZipArchive archive(*bytes);
    for (const std::string& name : archive.names())
      if (name.ends_with(".glb")) return scene3d::readGltf(archive.read(name));
    throw FormatError("it holds no model");
  } catch (const FormatError& error) {
    Quick::logs("3D: " + file + ": " + error.what(), Log::error);
    return nullptr;
  }
}
