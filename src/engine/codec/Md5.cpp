#include "Md5.h"

#include <boost/uuid/detail/md5.hpp>

std::string md5::hex(std::string_view text) {
  boost::uuids::detail::md5 sum;
  sum.process_bytes(text.data(), text.size());
  boost::uuids::detail::md5::digest_type digest;
  sum.get_digest(digest);
  std::string hex;
  for (size_t i = 0; i < sizeof digest; i++) {
    auto byte = reinterpret_cast<const unsigned char*>(&digest)[i];
    hex += "0123456789abcdef"[byte >> 4];
    hex += "0123456789abcdef"[byte & 15];
  }
  return hex;
}
