/*
 * Builds the game's content folder from its sources: packs of drawings, single pictures,
 * particles, tables, texts, recordings, sounds and fonts. Each file is handed to Output as a path,
 * a text that stands for its sources and a function that makes its bytes. Whatever shapes a file
 * has to show in that text, or a change to it goes unnoticed. Packs are read once and kept in
 * packs_, with the shared pack read before any other. build() adds the version file after all the
 * rest, because its sources are those of the other files.
 */
#include "builder/Content.h"

#include <algorithm>
#include <ctime>
#include <sstream>

#include "builder/Font.h"
#include "builder/PackFile.h"
#include "builder/Recordings.h"
#include "builder/ResourceList.h"
#include "builder/Sounds.h"
#include "builder/models/Files.h"
#include "codec/Json.h"
#include "codec/VersionFile.h"
#include "codec/ZipFile.h"

namespace {

constexpr const char* sharedPack = "domainLib";
constexpr const char* fileForm = "2 ";  // raise it when files of the same sources must be made again

std::vector<std::filesystem::path> filesIn(const std::filesystem::path& folder, const char* ending) {
  std::vector<std::filesystem::path> files;
  if (!std::filesystem::exists(folder)) return files;
  for (auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.path().extension() == ending) files.push_back(entry.path());
  }
  // A directory is listed in no particular order. Sorting keeps the joined sources and texts the
  // same from one build to the next.
  std::sort(files.begin(), files.end());
  return files;
}

Bytes asBytes(std::string_view text) { return Bytes(text.begin(), text.end()); }

}  // namespace

Content::Content(std::filesystem::path folder, bool samples)
    : folder_(std::move(folder)), drawings_(folder_ / "art"), layouts_(folder_ / "ui" / "common.xml", drawings_) {
  layouts_.samples = samples;
}

const PackSource& Content::pack(const std::string& name) {
  auto found = packs_.find(name);
  if (found != packs_.end()) return found->second;
  // The shared pack is given no shared pack itself, which ends the recursion. Any other name loads
  // it first, so its layout can refer to it.
  const PackSource* shared = name == sharedPack ? nullptr : &pack(sharedPack);
  return packs_[name] = layouts_.read(folder_ / "ui" / (name + ".xml"), shared);
}

Bytes Content::packOf(const std::filesystem::path& layout) {
  // Reads the layout afresh and keeps nothing, unlike pack(); just the shared pack comes from the
  // cache.
  const PackSource source = layouts_.read(layout, &pack(sharedPack));
  return packFile(source.textures, source.layout.get());
}

void Content::build(const std::filesystem::path& out) {
  Output output(out);
  addPacks(output);
  addPictures(output);
  addParticles(output);
  models::addFiles(output, folder_, drawings_, layouts_);
  addTables(output);
  addTexts(output);
  addRecordings(output, folder_);
  pugi::xml_document sounds;
  layouts_.readXml(folder_ / "sounds.xml", sounds);
  addSounds(output, sounds.document_element());
  // Must start with a number, since std::stoi throws otherwise and the build ends before finish().
  const int version = std::stoi(disk::readText(folder_ / "version.txt"));
  // Its build time changes with any other file: that is how the launcher tells a new installation.
  output.add("version.dat", std::to_string(version) + output.sources(), [version] {
    return VersionFile{version, std::to_string(std::time(nullptr))}.header();
  });
  output.finish();
}

void Content::addPacks(Output& output) {
  ResourceList list;
  for (auto& path : filesIn(folder_ / "ui", ".xml")) {
    const std::string name = path.stem().string();
    // This one was given to layouts_ in the constructor and is no pack of its own.
    if (name == "common") continue;
    const PackSource& source = pack(name);
    list.add(source);
    // Layout, texture names, drawings and densities all count as sources, and so does fileForm,
    // which can force new files when none of them has changed.
    std::string sources = fileForm + json::write(Value(source.layout));
    for (auto& [texture, drawing] : source.textures) sources += texture + drawing.svg + std::to_string(drawing.density);
    // Holds a reference to the entry in packs_, so entries must stay where they are until this has
    // run.
    output.add(source.file, sources, [&source] { return packFile(source.textures, source.layout.get()); });
  }
  // Added after the loop, since the list has to know all packs. The text is copied into the
  // function because the list ends with this method.
  output.add("ResourceConfig.cfg", list.text(), [text = list.text()] { return asBytes(text); });
}

void Content::addPictures(Output& output) {
  for (const Picture& picture : layouts_.readPictures(folder_ / "pictures.xml")) {
    output.add(picture.path + ".atf", fileForm + picture.drawing.svg + std::to_string(picture.drawing.density),
               [picture] {
                 const std::string name = std::filesystem::path(picture.path).filename().string();
                 // A single picture is a pack too, with one texture under the last part of its
                 // path and no layout.
                 return packFile({{name, picture.drawing}}, nullptr);
               });
  }
}

// How particles move; their pictures are in pictures.xml.
void Content::addParticles(Output& output) {
  for (auto& entry : std::filesystem::directory_iterator(folder_ / "particles")) {
    const std::string text = disk::readText(entry.path());
    output.add("module/particle/" + entry.path().filename().string(), text, [text] { return asBytes(text); });
  }
}

void Content::addTables(Output& output) {
  std::map<std::string, std::string> tables;
  std::string sources;
  for (auto& path : filesIn(folder_ / "tables", ".xml")) {
    std::string& text = tables[path.filename().string()] = disk::readText(path);
    // Built for its check alone; the archive takes the text as it was read.
    Source check(path);  // refuses what is no XML
    // The name counts as well as the text, so a renamed table also makes a new archive.
    sources += path.filename().string() + text;
  }
  output.add("datas/datas.dat", sources, [tables = std::move(tables)] { return zipFile(tables); });
}

void Content::addTexts(Output& output) {
  std::string texts;
  // Files are joined in the order of their names with nothing between them, so each should end
  // with a line break.
  for (auto& path : filesIn(folder_ / "texts", ".txt")) texts += disk::readText(path);
  output.add("Language.txt", texts, [texts] { return asBytes(texts); });

  std::ostringstream letters;
  pugi::xml_document font;
  layouts_.readXml(folder_ / "font.xml", font);
  // Saved without indentation, and this form serves both as the source and as the content.
  font.save(letters, "", pugi::format_raw);
  output.add("font.xml", letters.str(), [text = letters.str()] { return asBytes(text); });

  const auto file = font::file();
  // The size stands for the whole font here, which spares reading the file just to compare it. A
  // font of equal size therefore counts as the same.
  const std::string stamp = std::to_string(std::filesystem::file_size(file));
  output.add("font.ttc", stamp, [file] { return asBytes(disk::readText(file)); });
}
