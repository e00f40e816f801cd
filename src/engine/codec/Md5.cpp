#include "codec/Md5.h"

#include <boost/uuid/detail/md5.hpp>

std::string md5::hex(std::string_view text) {
  boost::uuids::detail::md5 sum;
  sum.process_bytes(text.data(), text.size());
  boost::uuids::detail::md5::digest_type digest;
  sum.get_digest(digest);
  std::string hex;
  for (auto part : digest)  // words in older versions of Boost, bytes in newer ones
    for (int shift = 8 * sizeof part - 4; shift >= 0; shift -= 4) hex += "0123456789abcdef"[part >> shift & 15];
  return hex;
}
