/*
 * Packs named contents into a ZIP archive in memory, in the order of the map, and returns its
 * bytes.
 */
#include "codec/ZipFile.h"

#include <zip.h>

#include <stdexcept>

Bytes zipFile(const std::map<std::string, std::string>& files) {
  zip_source_t* memory = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  // Closing the archive gives up one reference to the source; this second one keeps the result
  // readable afterwards.
  zip_source_keep(memory);
  zip_t* archive = zip_open_from_source(memory, ZIP_TRUNCATE, nullptr);
  if (!archive) throw std::runtime_error("can't make an archive");
  for (auto& [name, content] : files) {
    // The content isn't copied, and it is read in `zip_close`, so `files` must stay unchanged
    // until then.
    zip_source_t* entry = zip_source_buffer(archive, content.data(), content.size(), 0);
    zip_int64_t index = zip_file_add(archive, name.c_str(), entry, ZIP_FL_ENC_UTF_8);
    if (index < 0) throw std::runtime_error("can't add " + name);
    // A fixed time keeps the hour of packing out of the result.
    zip_file_set_mtime(archive, zip_uint64_t(index), 0, 0);
  }
  if (zip_close(archive)) throw std::runtime_error(std::string("can't write the archive: ") + zip_strerror(archive));
  zip_stat_t stat;
  zip_source_stat(memory, &stat);
  Bytes bytes(stat.size);
  zip_source_open(memory);
  zip_source_read(memory, bytes.data(), bytes.size());
  zip_source_close(memory);
  zip_source_free(memory);
  return bytes;
}
