#include "load/UpdateFolder.h"

#include "base/FormatError.h"
#include "base/Text.h"
#include "device/Files.h"
#include "utils/Constants.h"
#include "utils/Defined.h"

UpdateFolder UpdateFolder::ofProgram() {
  const Defined& defined = the<Defined>();
  bool ios = !defined.isPc && !defined.isAndroid;
  return {ios ? folders().storage : folders().home, the<Constants>().applicationID};
}

std::string UpdateFolder::find(std::string_view address) const {
  std::string path = text::replaceAll(std::string(address.substr(0, address.rfind('?'))), "\\", "/");
  for (std::string_view prefix : {"app:/", "app:"})
    if (path.starts_with(prefix)) path.erase(0, prefix.size());
  bool outside = path.empty() || path[0] == '/' || path.find(':') != std::string::npos;
  for (const std::string& part : text::split(path, "/")) outside |= part == "..";
  if (outside) throw FormatError("'" + std::string(address) + "' is no file of the program");
  std::string updated = this->path() + "/" + path;
  return files::exists(updated) ? updated : path;
}
