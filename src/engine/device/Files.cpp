/*
 * Finds the folders the program works in, and reads, writes, moves and lists files there, with
 * failures thrown as system errors. The folders are worked out once, at the first call of
 * folders(), and keepsFiles() may put a scratch folder in their place, so it belongs before the
 * first use of the home or the storage. File owns a descriptor and does the chunked input and
 * output. Whole-file writes go through replace(), which fills a neighbouring file and renames it.
 */
#include "device/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <system_error>

namespace fs = std::filesystem;

namespace {
constexpr size_t chunk = 1 << 20;  // between two reports

std::string variable(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

// Nobody else can read it, or lay files there beforehand.
struct ScratchFolder {
  // mkdtemp writes the real name over the six X in this very string, so path is right afterwards.
  std::string path = fs::temp_directory_path() / "home-XXXXXX";
  ScratchFolder() {
    if (!mkdtemp(path.data())) throw std::system_error(errno, std::generic_category(), path);
  }
  ~ScratchFolder() {
    std::error_code ignored;
    fs::remove_all(path, ignored);
  }
};

Folders scratchFolders(const std::string& package) {
  // Static, so all calls share one folder, which is removed when the program exits normally.
  static const ScratchFolder scratch;
  return {scratch.path, scratch.path + "/storage", scratch.path, package};
}

Folders defaultFolders() {
  std::error_code error;
  // The link names the running binary, whatever the working directory is. If it can't be read, the
  // package is empty and relative paths start at the working directory.
  fs::path program = fs::read_symlink("/proc/self/exe", error);
  std::string home = variable("HOME");
  if (home.empty()) return scratchFolders(program.parent_path());
  std::string data = variable("XDG_DATA_HOME").empty() ? home + "/.local/share" : variable("XDG_DATA_HOME");
  // With HOME=/home/u and the program /opt/app/play.bin the storage is /home/u/.local/share/play,
  // since stem() drops the extension, and the package is /opt/app.
  return {home, data + "/" + program.stem().string(), home + "/Desktop", program.parent_path().string()};
}

bool isWritable(const std::string& folder) {
  std::error_code error;
  fs::create_directories(folder, error);
  return !error && access(folder.c_str(), W_OK) == 0;
}

class File {
 public:
  File(const std::string& path, int flags, int mode = 0666) : path_(path), file_(open(path.c_str(), flags, mode)) {
    check(file_ >= 0);
  }
  ~File() {
    if (file_ >= 0) ::close(file_);
  }
  File(const File&) = delete;

  // Opening a folder for reading succeeds, so it is turned away here. Anything else that isn't a
  // regular file gets the same error.
  int64_t size() {
    struct stat status {};
    check(fstat(file_, &status) == 0);
    if (!S_ISREG(status.st_mode)) throw std::system_error(EISDIR, std::generic_category(), path_);
    return status.st_size;
  }
  size_t read(uint8_t* bytes, size_t count) {
    ssize_t done = ::read(file_, bytes, count);
    check(done >= 0);
    return done;
  }
  // The system may take fewer bytes than offered, so the loop goes on from what was really
  // written. Empty content makes no call and no report.
  void write(std::span<const uint8_t> bytes, const files::Progress& progress) {
    for (size_t done = 0; done < bytes.size();) {
      ssize_t written = ::write(file_, bytes.data() + done, std::min(chunk, bytes.size() - done));
      check(written >= 0);
      done += written;
      if (progress) progress(done, bytes.size());
    }
  }
  void sync() { check(fsync(file_) == 0); }
  void close() {  // a full disk may show only here
    // Given up before closing, so that the destructor doesn't close the same number again when
    // check() throws.
    int file = std::exchange(file_, -1);
    check(::close(file) == 0);
  }

 private:
  // Must follow the failed call directly, as another call could change errno.
  void check(bool done) {
    if (!done) throw std::system_error(errno, std::generic_category(), path_);
  }
  std::string path_;
  int file_;
};

std::span<const uint8_t> bytesOf(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// The new file lies beside its target and so on the same file system, where a rename replaces the
// old one in a single step. Whatever throws before that, the progress callback included, leaves
// the old file as it was and removes the part.
void replace(const std::string& path, std::span<const uint8_t> bytes, int mode, const files::Progress& progress) {
  std::string target = files::absolute(path), part = target + ".part";
  fs::create_directories(fs::path(target).parent_path());
  unlink(part.c_str());  // left by a program that was killed; its mode may be another
  try {
    File file(part, O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
    file.write(bytes, progress);
    file.sync();  // or a power cut may leave the new name on an empty file
    file.close();
    fs::rename(part, target);
  } catch (...) {
    unlink(part.c_str());
    throw;
  }
}
}  // namespace

Folders& folders() {
  static Folders folders = defaultFolders();
  return folders;
}

bool keepsFiles() {
  // Asking also creates both folders where they are missing.
  if (!variable("HOME").empty() && isWritable(folders().home) && isWritable(folders().storage)) return true;
  folders() = scratchFolders(folders().package);
  return false;
}

namespace files {
// An absolute path on the right replaces the left: with the package /opt/app, "a/b.txt" gives
// /opt/app/a/b.txt, while /tmp/x stays /tmp/x.
std::string absolute(const std::string& path) { return fs::absolute(fs::path(folders().package) / path).string(); }

Bytes read(const std::string& path, const Progress& progress) {
  File file(absolute(path), O_RDONLY | O_CLOEXEC);
  // The size at opening is the limit: what is appended during the read is left out.
  Bytes bytes(file.size());
  size_t loaded = 0;
  while (loaded < bytes.size()) {
    size_t count = file.read(bytes.data() + loaded, std::min(chunk, bytes.size() - loaded));
    if (!count) break;  // it has been cut meanwhile
    loaded += count;
    if (progress) progress(loaded, bytes.size());
  }
  bytes.resize(loaded);
  return bytes;
}

std::string readText(const std::string& path) {
  Bytes bytes = read(path);
  return {bytes.begin(), bytes.end()};
}

void write(const std::string& path, std::span<const uint8_t> bytes, const Progress& progress) {
  replace(path, bytes, 0666, progress);
}

void write(const std::string& path, std::string_view text) { write(path, bytesOf(text)); }

void writePrivate(const std::string& path, std::span<const uint8_t> bytes) { replace(path, bytes, 0600, {}); }

void append(const std::string& path, std::string_view text) {
  std::string target = absolute(path);
  fs::create_directories(fs::path(target).parent_path());
  File file(target, O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC);
  // Written in place, not through a part file, so a failure can leave some of the text behind.
  file.write(bytesOf(text), {});
  file.close();
}

bool exists(const std::string& path) {
  std::error_code error;  // what can't be reached isn't there
  return fs::exists(absolute(path), error);
}

void createFolder(const std::string& path) { fs::create_directories(absolute(path)); }

void remove(const std::string& path) { fs::remove_all(absolute(path)); }

void move(const std::string& from, const std::string& to) {
  fs::create_directories(fs::path(absolute(to)).parent_path());
  fs::rename(absolute(from), absolute(to));
}

void sync(const std::string& path) { File(absolute(path), O_RDONLY | O_CLOEXEC).sync(); }

std::vector<std::string> list(const std::string& folder) {
  std::vector<std::string> paths;
  // For the folder "a" the file a/b/c.txt is listed as b/c.txt. The order is whatever the file
  // system gives, and a missing folder throws.
  for (auto& entry : fs::recursive_directory_iterator(absolute(folder)))
    if (entry.is_regular_file()) paths.push_back(entry.path().lexically_relative(absolute(folder)));
  return paths;
}
}  // namespace files
