/*
 * Unpacks a match package and joins its frames to those already there, with the header and the
 * closing statistics taken from optional entries. The entries are named after the last part of the
 * package's path, so that path has to be passed along with the bytes.
 */
#include "match/models/package.h"

#include "base/FormatError.h"
#include "codec/ZipArchive.h"
#include "match/models/attributes.h"

namespace match {
namespace {
std::string_view fileName(std::string_view path) { return path.substr(path.rfind('/') + 1); }
std::string baseName(std::string_view path) {
  return std::string(fileName(path).substr(0, fileName(path).find(".txt")));
}

// An entry that is missing and one of nothing but white space both count as no document.
std::optional<XmlElement> optionalXml(const ZipArchive& archive, const std::string& entry) {
  Bytes bytes = archive.has(entry) ? archive.read(entry) : Bytes();
  if (text::view(bytes).find_first_not_of(" \t\r\n") == std::string_view::npos) return {};
  return xml::parse(text::view(bytes));
}

std::vector<StatisticsRow> readStatistics(const XmlElement& root) {
  std::vector<StatisticsRow> rows;
  for (const auto& type : root.children)
    for (const auto& row : type.children)
      if (type.name == "Type" && row.name == "T")
        rows.push_back({.name = textOf(row, "Name"), .home = textOf(row, "Home"), .away = textOf(row, "Away")});
  return rows;
}
}  // namespace

PackageName packageName(std::string_view path) {
  auto fields = text::split(fileName(path), "_");
  // Missing fields become empty texts, so the four indices below hold.
  fields.resize(4);
  return {toId(fields[0]), number::toInt(fields[1]), number::toInt(fields[2]),
          number::toInt(fields[3].substr(0, fields[3].find('.')))};
}

bool isWebAddress(std::string_view path) { return path.starts_with("http://"); }

bool isInMatchFolder(std::string_view path) {
  return path.starts_with("assets/match/") && path.find("..") == path.npos &&
         path.find_first_of(std::string_view("\\\0", 2)) == path.npos;
}

void addPackage(ParsedMatch& match, std::string_view path, std::span<const uint8_t> bytes, bool recorded) {
  if (bytes.size() > largestPackage) throw FormatError("the match package is too large");
  ZipArchive archive(bytes, {}, largestPackage);
  std::string base = baseName(path);
  // Both documents are parsed before the match is touched, so a malformed one leaves it as it was.
  auto start = optionalXml(archive, base + "_Start.xml"), end = optionalXml(archive, base + "_End.xml");
  appendFramesText(match.data, packageName(path), text::view(archive.read(base + ".txt")), rows<SpecialFrame>());

  // A start entry with the id that the header already has is passed over.
  if (start && (!match.header || match.header->matchId != idOf(*start, "matchId")))
    match.header = parseMatchStartData(*start, recorded);
  if (!match.header) match.header = placeholderHeader(recorded);
  // Each package replaces the statistics, and one without an end entry clears them.
  match.ending = end ? readStatistics(*end) : std::vector<StatisticsRow>();
}

std::string readFramesText(std::string_view path, std::span<const uint8_t> bytes) {
  return std::string(text::view(ZipArchive(bytes, {}, largestPackage).read(baseName(path) + ".txt")));
}
}  // namespace match
