/*
 * Reads and parses a table by name on each call, without keeping the result, from a folder or an
 * archive that must be set beforehand.
 */
#include "utils/tables.h"

#include <optional>

#include "base/Slots.h"
#include "device/Files.h"

namespace {
struct Tables {
  std::optional<ZipArchive> archive;
  std::string folder;
};
}  // namespace

void Quick::openTables(ZipArchive archive) { the<Tables>().archive = std::move(archive); }
void Quick::openTableFolder(const std::string& path) { the<Tables>().folder = path; }

XmlElement Quick::GetXML(const std::string& name) {
  Tables& tables = the<Tables>();
  // A folder, once set, takes precedence even if an archive is open.
  if (!tables.folder.empty()) return xml::parse(files::readText(tables.folder + "/" + name + ".xml"));
  if (!tables.archive) throw std::runtime_error("no tables yet for " + name);
  Bytes bytes = tables.archive->read(name + ".xml");
  return xml::parse({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

void Quick::RemoveXML(const std::string& name) {
  // Affects the archive alone; a table in the folder stays readable.
  if (auto& archive = the<Tables>().archive) archive->remove(name + ".xml");
}
