#pragma once
#include <string>
#include <string_view>

// What the cache needs of the file system. Its failures are IOExceptions, its texts UTF-8.
namespace Ombrel::CacheServices::V1::Interfaces {

class IApplication {
 public:
  virtual ~IApplication() = default;
  virtual std::string persistentDataPath() const = 0;
};

class IDirectoryIO {
 public:
  virtual ~IDirectoryIO() = default;
  virtual bool Exists(const std::string& path) = 0;
  virtual void CreateDirectory(const std::string& path) = 0;  // with all its parents
};

// A file is written whole or not at all.
class IFileIO {
 public:
  virtual ~IFileIO() = default;
  virtual bool Exists(const std::string& path) = 0;
  virtual std::string ReadAllBytes(const std::string& path) = 0;
  virtual std::string ReadAllText(const std::string& path) = 0;
  virtual void WriteAllBytes(const std::string& path, std::string_view bytes) = 0;
  virtual void WriteAllText(const std::string& path, std::string_view contents) = 0;
  virtual void Delete(const std::string& path) = 0;
};

class IPathIO {
 public:
  virtual ~IPathIO() = default;
  virtual std::string GetDirectoryName(const std::string& path) = 0;
};

}  // namespace Ombrel::CacheServices::V1::Interfaces
