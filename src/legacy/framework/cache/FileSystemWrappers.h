/*
 * Declares the cache's file interfaces as host objects over the real file system. The classes hold
 * no state of their own, so several instances can work on the same folder, and a test can derive
 * from one to change single methods.
 */
#pragma once
#include "host/core/Object.h"
#include "legacy/framework/cache/FileSystem.h"

namespace Ombrel::CacheServices::V1::Core {

// The host's data folder.
class ApplicationWrapper : public Host::Object, public virtual Interfaces::IApplication {
 public:
  std::string persistentDataPath() const override;
};

// The real folders.
class DirectoryWrapper : public Host::Object, public virtual Interfaces::IDirectoryIO {
 public:
  bool Exists(const std::string& path) override;
  void CreateDirectory(const std::string& path) override;
  void CreateDirectory(const std::string& path, std::filesystem::perms securitySettings) override;
  // Only names directly in the folder are compared with exceptFor; a file of that name further
  // down goes with its folder.
  void Clear(const std::string& path, const std::string& exceptFor) override;
};

// The real files.
class FileWrapper : public Host::Object, public virtual Interfaces::IFileIO {
 public:
  bool Exists(const std::string& path) override;
  std::string ReadAllBytes(const std::string& path) override;
  std::string ReadAllText(const std::string& path) override;
  std::string ReadAllText(const std::string& path, const std::string& encoding) override;
  void WriteAllBytes(const std::string& path, std::string_view bytes) override;
  void WriteAllText(const std::string& path, std::string_view contents) override;
  void WriteAllText(const std::string& path, std::string_view contents, const std::string& encoding) override;
  void Delete(const std::string& path) override;
};

// Paths as this system writes them.
class PathWrapper : public Host::Object, public virtual Interfaces::IPathIO {
 public:
  // Works on the text alone: "books/cat" gives "books", and a bare "cat" gives an empty string.
  std::string GetDirectoryName(const std::string& path) override;
};

}  // namespace Ombrel::CacheServices::V1::Core
