/*
 * Unpacks a ZIP archive from memory with libzip. The constructor does all the work with the
 * library: it checks every entry first, then unpacks them one after another into `entries_`. The
 * other methods look only there, so the caller's bytes are needed no longer than the constructor
 * runs.
 */
#include "codec/ZipArchive.h"

#include <zip.h>

#include "base/FormatError.h"

namespace {
template <class T>
using Closed = std::unique_ptr<T, int (*)(T*)>;  // by the function it is made with

Bytes unpack(zip_t* archive, const zip_stat_t& entry) {
  Closed<zip_file_t> file(zip_fopen_index(archive, entry.index, 0), zip_fclose);
  if (!file) throw FormatError(std::string("bad ZIP entry: ") + zip_strerror(archive));
  Bytes bytes;
  while (bytes.size() < entry.size) {  // step by step: the size is only what the archive claims
    size_t done = bytes.size();
    // Room grows with what has really arrived: 65536 bytes at first, then 196608 if those were
    // filled, up to the claimed size.
    bytes.resize(std::min<size_t>(entry.size, done * 2 + 65536));
    auto count = zip_fread(file.get(), bytes.data() + done, bytes.size() - done);
    if (count <= 0) throw FormatError("a ZIP entry is damaged");
    bytes.resize(done + count);
  }
  // One more read must find the end; an entry longer than it claims fails here as well.
  uint8_t end;
  if (zip_fread(file.get(), &end, 1) != 0) throw FormatError("a ZIP entry is damaged");  // its sum is checked here
  return bytes;
}
}  // namespace

ZipArchive::ZipArchive(std::span<const uint8_t> bytes, const Progress& progress, size_t largest) {
  zip_error_t error;
  zip_error_init(&error);
  zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
  zip_t* opened = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
  if (!opened) {
    // libzip takes over the source only when opening succeeds, so it is still ours to free.
    zip_source_free(source);
    // Made before `zip_error_fini`, as the text belongs to `error`.
    FormatError failure(std::string("not a ZIP archive: ") + zip_error_strerror(&error));
    zip_error_fini(&error);
    throw failure;
  }
  // Nothing was changed, so the archive is discarded, not closed with a write.
  std::unique_ptr<zip_t, void (*)(zip_t*)> archive(opened, zip_discard);

  std::vector<zip_stat_t> files(zip_get_num_entries(opened, 0));
  size_t total = 0, done = 0;
  // Checking everything first gives `progress` the full total from its first call.
  for (size_t i = 0; i < files.size(); i++) {
    if (zip_stat_index(opened, i, ZIP_FL_ENC_RAW, &files[i]) != 0) throw FormatError("a ZIP entry is damaged");
    if (files[i].encryption_method != ZIP_EM_NONE) throw FormatError("encrypted ZIP entries are not supported");
    if (files[i].comp_method != ZIP_CM_STORE && files[i].comp_method != ZIP_CM_DEFLATE)
      throw FormatError("a ZIP entry is neither stored nor deflated");
    // `total` never exceeds `largest`, so the subtraction can't wrap, while adding a huge claimed
    // size could.
    if (files[i].size > largest - total) throw FormatError("the ZIP archive unfolds to too much");
    total += files[i].size;
  }
  for (auto& file : files) {
    entries_.emplace_back(file.name, unpack(opened, file));
    done += file.size;
    if (progress) progress(done, total);
  }
}

std::vector<std::string> ZipArchive::names() const {
  std::vector<std::string> names;
  for (auto& [name, bytes] : entries_) names.push_back(name);
  return names;
}

// The first entry wins where a name occurs twice. The pointer holds until `entries_` changes.
const Bytes* ZipArchive::find(std::string_view wanted) const {
  for (auto& [name, bytes] : entries_)
    if (name == wanted) return &bytes;
  return nullptr;
}

Bytes ZipArchive::read(std::string_view name) const {
  if (auto bytes = find(name)) return *bytes;
  throw FormatError("the ZIP archive has no " + std::string(name));
}

// Removes every entry of that name; without one, nothing happens.
void ZipArchive::remove(std::string_view name) {
  std::erase_if(entries_, [name](auto& entry) { return entry.first == name; });
}
