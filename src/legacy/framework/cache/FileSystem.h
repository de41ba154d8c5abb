#pragma once
#include <filesystem>
#include <string>
#include <string_view>

// What the cache needs of the file system. Its failures are IOExceptions.
namespace Ombrel::CacheServices::V1::Interfaces {

// Where the app may keep files.
class IApplication {
 public:
  virtual ~IApplication() = default;
  virtual std::string persistentDataPath() const = 0;
};

// Finds, makes and empties folders.
class IDirectoryIO {
 public:
  virtual ~IDirectoryIO() = default;
  virtual bool Exists(const std::string& path) = 0;
  virtual void CreateDirectory(const std::string& path) = 0;  // with all its parents
  virtual void CreateDirectory(const std::string& path, std::filesystem::perms securitySettings) = 0;
  virtual void Clear(const std::string& path, const std::string& exceptFor) = 0;  // follows no links
};

// A file is written whole or not at all. Its text is UTF-8, unless an encoding is named ("UTF-16LE"); text that
// does not fit the encoding is a FormatException.
class IFileIO {
 public:
  virtual ~IFileIO() = default;
  virtual bool Exists(const std::string& path) = 0;
  virtual std::string ReadAllBytes(const std::string& path) = 0;
  virtual std::string ReadAllText(const std::string& path) = 0;
  virtual std::string ReadAllText(const std::string& path, const std::string& encoding) = 0;
  virtual void WriteAllBytes(const std::string& path, std::string_view bytes) = 0;
  virtual void WriteAllText(const std::string& path, std::string_view contents) = 0;
  virtual void WriteAllText(const std::string& path, std::string_view contents, const std::string& encoding) = 0;
  virtual void Delete(const std::string& path) = 0;
};

// Takes paths apart.
class IPathIO {
 public:
  virtual ~IPathIO() = default;
  virtual std::string GetDirectoryName(const std::string& path) = 0;
};

}  // namespace Ombrel::CacheServices::V1::Interfaces
