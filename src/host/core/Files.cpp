#include "host/core/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <fstream>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host::Files {

static constexpr std::uintmax_t LargestRead = 1 << 30;

bool Exists(const Path& file) {
  std::error_code error;
  return std::filesystem::is_regular_file(file, error);
}

std::string Read(const Path& file) {
  std::error_code error;
  auto size = std::filesystem::file_size(file, error);
  if (error) throw IOException(Format("{0} can't be read: {1}", file.string(), error.message()));
  if (size > LargestRead) throw IOException(Format("{0} can't be read: it is too big", file.string()));
  std::string bytes(size, '\0');
  if (!std::ifstream(file, std::ios::binary).read(bytes.data(), static_cast<std::streamsize>(size)))
    throw IOException(Format("{0} can't be read", file.string()));
  return bytes;
}

void Replace(const Path& file, std::string_view bytes) {
  Draft draft(file);
  draft.Append(bytes);
  draft.WaitForDisk();
  draft.PutInPlace();
}

void Delete(const Path& file) {
  std::error_code error;
  std::filesystem::remove(file, error);
  if (error) throw IOException(Format("{0} can't be deleted: {1}", file.string(), error.message()));
}

void MakeFolder(const Path& folder) {
  std::error_code error;
  std::filesystem::create_directories(folder, error);
  if (error) throw IOException(Format("{0} can't be made: {1}", folder.string(), error.message()));
}

// A leading dot is escaped: that covers ".", ".." and the names of drafts.
static std::string ConfinedSegment(std::string_view segment) {
  if (segment.empty()) return "%";
  std::string safe;
  for (unsigned char c : segment) {
    if (c < ' ' || c == '%' || c == '\\' || (c == '.' && safe.empty()))
      safe += Format("%{0:02X}", c);
    else
      safe += static_cast<char>(c);
  }
  return safe;
}

Path Confined(std::string_view name) {
  Path path;
  for (auto& segment : Split(name, '/')) path /= ConfinedSegment(segment);
  return path;
}

Draft::Draft(Path target) : _target(std::move(target)) {
  if (_target.has_parent_path()) MakeFolder(_target.parent_path());
  for (int number = 0; _descriptor < 0; ++number) Claim(_target.parent_path() / Format(".draft-{0}", number));
}

Draft::~Draft() {
  if (!_file.empty()) unlink(_file.c_str());
  close(_descriptor);
}

// A draft in use is locked. Its owner may have put it in place between our opening and our locking. One that can't even
// be opened is another user's.
void Draft::Claim(const Path& file) {
  struct stat opened, named;
  int descriptor = open(file.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | O_NOFOLLOW, S_IRUSR | S_IWUSR);
  if (descriptor < 0) {
    int reason = errno;
    if (lstat(file.c_str(), &named) == 0) return;
    errno = reason;
    Fail();
  }
  bool isTaken = flock(descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
  if (isTaken || fstat(descriptor, &opened) != 0 || stat(file.c_str(), &named) != 0 || opened.st_ino != named.st_ino ||
      (opened.st_size > 0 && ftruncate(descriptor, 0) != 0)) {
    close(descriptor);
    return;
  }
  _file = file;
  _descriptor = descriptor;
}

void Draft::Append(std::string_view bytes) {
  while (!bytes.empty()) {
    auto written = write(_descriptor, bytes.data(), bytes.size());
    if (written >= 0)
      bytes.remove_prefix(static_cast<std::size_t>(written));
    else if (errno != EINTR)
      Fail();
  }
}

void Draft::WaitForDisk() {
  if (fdatasync(_descriptor) != 0) Fail();
}

void Draft::PutInPlace() {
  if (rename(_file.c_str(), _target.c_str()) != 0) Fail();
  _file.clear();
}

void Draft::Fail() const {
  auto reason = std::generic_category().message(errno);
  throw IOException(Format("{0} can't be written: {1}", _target.string(), reason));
}

}  // namespace Host::Files
