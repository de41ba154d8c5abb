#pragma once
#include <filesystem>
#include <string>
#include <string_view>

// Whole files. Every failure is an IOException that names the file.
namespace Host::Files {

using Path = std::filesystem::path;

bool Exists(const Path& file);  // a folder is no file
std::string Read(const Path& file);
void Replace(const Path& file, std::string_view bytes);  // whole or not at all; makes missing folders
void Delete(const Path& file);                           // a missing one is no failure
void MakeFolder(const Path& folder);                     // with all its parents

// A relative path for a name from outside, which stays below the folder that it is joined to. Ordinary
// names such as "books/cat.png" come back as they are, and different names give different paths.
Path Confined(std::string_view name);

// A file that is written piece by piece beside its target, and takes the target's place when it is whole.
// One that is dropped before leaves nothing; what a killed program left is used up by the folder's next draft.
class Draft {
 public:
  explicit Draft(Path target);  // makes missing folders
  ~Draft();
  Draft(const Draft&) = delete;
  Draft& operator=(const Draft&) = delete;

  void Append(std::string_view bytes);
  void WaitForDisk();  // slow; what was appended then outlasts a power cut too
  void PutInPlace();

 private:
  void Claim(const Path& file);  // unless another draft has it
  [[noreturn]] void Fail() const;

  Path _target, _file;
  int _descriptor = -1;
};

}  // namespace Host::Files
