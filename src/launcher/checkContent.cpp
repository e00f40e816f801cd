/*
 * Tells whether downloaded bytes can stand in for an asset by opening them according to their
 * path. The tests are independent, and one path may meet several. Parsers report damage by
 * throwing, while `require` turns a plain verdict into the same FormatError. A path that no test
 * names passes unless it holds a web page.
 */
#include "launcher/checkContent.h"

#include <algorithm>

#include "base/FormatError.h"
#include "base/Number.h"
#include "base/Text.h"
#include "codec/Picture.h"
#include "codec/VersionFile.h"
#include "codec/Xml.h"
#include "codec/ZipArchive.h"
#include "device/Files.h"
#include "load/PackFile.h"
#include "load/ResourceConfig.h"
#include "stage3d/files3D.h"

namespace {
constexpr const char* tablesPath = "datas/datas.dat";

// Trims again behind the byte order mark, where the first trim doesn't reach. The result is a view
// into `bytes` and lasts no longer than they do.
std::string_view trimmedText(const Bytes& bytes) {
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  std::string_view file = text::trim(text::view(bytes));
  return file.starts_with(byteOrderMark) ? text::trim(file.substr(byteOrderMark.size())) : file;
}

// A network's login page comes with status 200, and no Content-Type can be trusted.
bool isWebPage(std::string_view file) {
  // Sixteen characters are enough, as the longer opening has 14. The lambda takes unsigned char
  // because tolower is undefined for negative values.
  std::string start(file.substr(0, 16));
  std::ranges::transform(start, start.begin(), [](unsigned char c) { return std::tolower(c); });
  return start.starts_with("<!doctype html") || start.starts_with("<html");
}

// One usable entry is enough: in "12-Start;x" the first has a number and a text, while "x" has no
// second part.
bool hasTexts(std::string_view file) {
  return std::ranges::any_of(text::split(file, ";"), [](const std::string& entry) {
    auto parts = text::split(entry, "-");
    return parts.size() > 1 && number::toInt(parts[0]) != 0;
  });
}

bool listsImages(std::string_view file) {
  ResourceList list;
  readResourceConfig(file, list);
  return !list.images.empty();
}

std::vector<std::string> installedTables() try {
  return ZipArchive(files::read(std::string("assets/") + tablesPath)).names();
} catch (const std::exception&) {
  // With no names to go by, checkTables opens no table, and the new archive has only to open
  // itself.
  return {};  // an update may repair the installation
}

// An update carries no code, so the game goes on asking for the tables that it was installed with.
void checkTables(const ZipArchive& tables) {
  // Goes by the installed names, so a table that only the update has isn't opened.
  for (const std::string& name : installedTables())
    if (name.ends_with(".xml")) xml::parse(text::view(tables.read(name)));
}
}  // namespace

void checkContent(const std::string& path, const Bytes& bytes) {
  auto require = [&](bool sound) {
    if (!sound) throw FormatError(path + " is damaged");
  };
  // Comes first, so that the message names the real cause instead of calling the file damaged.
  if (isWebPage(trimmedText(bytes))) throw FormatError("a web page has come in place of " + path);
  if (path == "version.dat") VersionFile::readHeader(bytes);
  if (path == "Language.txt") require(hasTexts(trimmedText(bytes)));
  if (path == "ResourceConfig.cfg") require(listsImages(text::view(bytes)));
  if (path == tablesPath) checkTables(ZipArchive(bytes));
  if (packFile::isPack(path)) packFile::open(bytes);
  if (path.ends_with(".png")) picture::decode(bytes);
  if (path.ends_with(".xml") || path.ends_with(".pex")) xml::parse(text::view(bytes));
  if (path.ends_with(".dl")) require(readModelArchive(path, make<Bytes>(bytes)) != nullptr);
}
