/*
 * Builds the gateway line and cuts frames off a byte buffer, where an incomplete one stays until
 * more has arrived.
 */
#include "socket/frames.h"

#include "base/ByteReader.h"
#include "codec/Gbk.h"

std::string frames::gatewayHeader(const std::string& host, int port) {
  return gbk::encode("hvx_l7_forward\r\nHost:" + host + ":" + std::to_string(port) + "\r\n\r\n");
}

std::optional<Bytes> frames::take(Bytes& received, size_t headerSize) {
  if (received.size() < headerSize) return std::nullopt;
  int length = ByteReader(received).readInt();
  if (length < 0 || length > longest) throw FormatError("a frame of " + std::to_string(length) + " bytes");
  // The length leaves out the header: 10 behind a header of 4 needs 14 bytes.
  if (received.size() < headerSize + length) return std::nullopt;
  auto end = received.begin() + headerSize + length;
  Bytes frame(received.begin(), end);
  received.erase(received.begin(), end);
  return frame;
}
