#pragma once
#include <optional>

#include "device/TcpClient.h"

// Both servers speak in frames after a line that tells their gateway where to lead the connection: a header that begins
// with the length of the body, then the body.
namespace frames {
constexpr int longest = 16 << 20;

std::string gatewayHeader(const std::string& host, int port);

// Takes the first frame, with its header, off the front of what has arrived; nothing while a part of it is missing.
// Throws a FormatError for a length that can't be: where the next frame begins is unknown then.
std::optional<Bytes> take(Bytes& received, size_t headerSize);
}  // namespace frames
