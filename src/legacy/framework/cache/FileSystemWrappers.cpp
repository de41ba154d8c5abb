/*
 * Carries out the cache's file interfaces with the host's Files helpers and std::filesystem. Bytes
 * and UTF-8 text pass straight through, while text in a named encoding goes through iconv on its
 * way in or out. Errors of std::filesystem are turned into IOExceptions here, since callers of the
 * interfaces expect no other kind.
 */
#include "legacy/framework/cache/FileSystemWrappers.h"

#include <iconv.h>

#include "host/core/Errors.h"
#include "host/core/Files.h"
#include "host/core/Text.h"
#include "host/frame/Application.h"

using namespace Host;

namespace Ombrel::CacheServices::V1::Core {

// Empty text comes back empty without a call to iconv, but an unknown encoding is an
// ArgumentException even then, as the converter is opened first.
static std::string Recoded(std::string text, const std::string& from, const std::string& to) {
  const iconv_t opened = iconv_open(to.c_str(), from.c_str());
  if (opened == iconv_t(-1)) throw ArgumentException(Format("{0} can't be turned into {1}", from, to));
  const std::unique_ptr<void, decltype(&iconv_close)> converter(opened, iconv_close);

  std::string recoded;
  char* input = text.data();
  for (std::size_t left = text.size(); left > 0;) {
    char buffer[1024], *output = buffer;
    std::size_t room = sizeof buffer;
    // E2BIG only says that the buffer is full: iconv has moved input and left past what it
    // converted, and the loop goes on from there. 2001 bytes of output take two passes, of 1024
    // and 977 bytes.
    if (iconv(converter.get(), &input, &left, &output, &room) == std::size_t(-1) && errno != E2BIG)
      throw FormatException(Format("The text can't be turned from {0} into {1}", from, to));
    recoded.append(buffer, output);
  }
  return recoded;
}

std::string ApplicationWrapper::persistentDataPath() const { return The<Application>().DataFolder; }

bool DirectoryWrapper::Exists(const std::string& path) {
  std::error_code ignored;
  return std::filesystem::is_directory(path, ignored);
}

void DirectoryWrapper::CreateDirectory(const std::string& path) { Files::MakeFolder(path); }

// A folder that is already there keeps its rights. In a new path only the last folder gets them,
// not the parents made along with it.
void DirectoryWrapper::CreateDirectory(const std::string& path, std::filesystem::perms securitySettings) {
  if (Exists(path)) return;
  CreateDirectory(path);
  std::error_code error;
  std::filesystem::permissions(path, securitySettings, error);
  if (error) throw IOException(Format("{0} can't be protected: {1}", path, error.message()));
}

void DirectoryWrapper::Clear(const std::string& path, const std::string& exceptFor) {
  try {
    // The iterator would follow a link and empty the folder behind it. Links inside the folder
    // need no such check, as remove_all deletes the link itself.
    if (std::filesystem::is_symlink(path)) return;
    for (auto& entry : std::filesystem::directory_iterator(path))
      if (entry.path().filename() != exceptFor) std::filesystem::remove_all(entry.path());
  } catch (const std::filesystem::filesystem_error& error) {
    throw IOException(Format("{0} can't be cleared: {1}", path, error.code().message()));
  }
}

bool FileWrapper::Exists(const std::string& path) { return Files::Exists(path); }

std::string FileWrapper::ReadAllBytes(const std::string& path) { return Files::Read(path); }

std::string FileWrapper::ReadAllText(const std::string& path) { return Files::Read(path); }

std::string FileWrapper::ReadAllText(const std::string& path, const std::string& encoding) {
  return Recoded(Files::Read(path), encoding, "UTF-8");
}

void FileWrapper::WriteAllBytes(const std::string& path, std::string_view bytes) { Files::Replace(path, bytes); }

void FileWrapper::WriteAllText(const std::string& path, std::string_view contents) { Files::Replace(path, contents); }

// The conversion ends before Replace begins, so text that doesn't fit the encoding leaves the old
// file as it was.
void FileWrapper::WriteAllText(const std::string& path, std::string_view contents, const std::string& encoding) {
  Files::Replace(path, Recoded(std::string(contents), "UTF-8", encoding));
}

void FileWrapper::Delete(const std::string& path) { Files::Delete(path); }

std::string PathWrapper::GetDirectoryName(const std::string& path) { return Files::Path(path).parent_path(); }

}  // namespace Ombrel::CacheServices::V1::Core
