#include "model/MessageManager.h"

#include "base/Number.h"
#include "base/Text.h"
#include "device/Files.h"
#include "model/Manager.h"

// A record is "1/~1700000000000/~text/&", with 0 in front of what the friend wrote. A text that holds one of the marks
// is written with "/0" for each "/", and an empty part behind it says so: "1/~1700000000000/~a/0&b/~/&".
namespace {
constexpr std::string_view part = "/~", end = "/&", slash = "/", writtenSlash = "/0";

// Ids are numbers: whatever a server sends, they name a file of this folder.
std::string fileOf(int64_t friendId) {
  const auto& manager = Quick::roleVO();
  if (!manager) throw std::logic_error("messages without a manager");
  return folders().home + "/ZantFootball/message/" + std::to_string(manager->id) + "/" + std::to_string(friendId) +
         ".txt";
}

// Other users of the device can't read it.
std::string openFile(int64_t friendId) {
  std::string file = fileOf(friendId);
  if (!files::exists(file)) files::writePrivate(file, {});
  return file;
}

std::string write(const std::string& message) {
  bool hasMarks = message.find(part) != std::string::npos || message.find(end) != std::string::npos;
  return hasMarks ? text::replaceAll(message, slash, writtenSlash) + std::string(part) : message;
}

Ref<MailMessageVO> read(std::string_view record) {
  auto parts = text::split(record, part);
  if (parts.size() < 3) return nullptr;  // cut off, as when the device stops while it writes
  auto message = make<MailMessageVO>();
  message->isMySend = number::toInt(parts[0]) != 0;
  message->sendTime = static_cast<double>(Value(parts[1]).toInt64());
  message->messageBoby = parts.size() > 3 ? text::replaceAll(parts[2], writtenSlash, slash) : parts[2];
  return message;
}
}  // namespace

MessageManager::Messages MessageManager::messageLoad(int64_t friendId) {
  Messages messages;
  for (const std::string& record : text::split(files::readText(openFile(friendId)), end))
    if (auto message = read(record)) messages.push_back(message);
  return messages;
}

void MessageManager::saveMessage(int64_t friendId, const Messages& messages, bool isMySend) {
  std::string records;
  for (const auto& message : messages) {
    records += isMySend ? "1" : "0";
    records.append(part).append(std::to_string(Value(message->sendTime).toInt64()));
    records.append(part).append(write(message->messageBoby)).append(end);
  }
  files::append(openFile(friendId), records);
}

void MessageManager::removeMessage(int64_t friendId) { files::remove(fileOf(friendId)); }
