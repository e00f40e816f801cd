/*
 * Maps an address to a relative path, checks that it stays inside, and then prefers the copy in
 * the update folder if there is one.
 */
#include "load/UpdateFolder.h"

#include <algorithm>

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

bool UpdateFolder::hasPlainName() const {
  // Bytes from 128 on are refused before isalnum, whose answer for them depends on the locale.
  auto plain = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '.' || c == '_' || c == '-'); };
  return !name.empty() && name[0] != '.' && std::ranges::all_of(name, plain);
}

bool UpdateFolder::staysInside(const std::string& path) {
  // An empty first part means a leading slash. Only a whole part ".." is refused; "a..b" passes.
  auto parts = text::split(path, "/");
  return !parts[0].empty() && std::ranges::count(parts, "..") == 0 && path.find(':') == std::string::npos &&
         path.find('\0') == std::string::npos;
}

std::string UpdateFolder::find(std::string_view address) const {
  std::string path = text::replaceAll(std::string(address.substr(0, address.rfind('?'))), "\\", "/");
  // "app:/" is tried first: removing just "app:" would leave a leading slash, which is refused
  // below.
  for (std::string_view prefix : {"app:/", "app:"})
    if (path.starts_with(prefix)) path.erase(0, prefix.size());
  if (!staysInside(path)) throw FormatError("'" + std::string(address) + "' is no file of the program");
  std::string updated = this->path() + "/" + path;
  return hasPlainName() && files::exists(updated) ? updated : path;
}
