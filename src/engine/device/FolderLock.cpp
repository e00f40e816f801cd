#include "device/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <system_error>

#include "device/Files.h"

FolderLock::FolderLock(const std::string& path) {
  files::createFolder(path);
  folder_ = open(files::absolute(path).c_str(), O_RDONLY | O_CLOEXEC);
  if (folder_ < 0) throw std::system_error(errno, std::generic_category(), path);
  // Any other error is a file system without locks, which is no reason to stay out.
  if (flock(folder_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    close(folder_);
    throw std::runtime_error(path + " is in use by another program");
  }
}

FolderLock::~FolderLock() { close(folder_); }
