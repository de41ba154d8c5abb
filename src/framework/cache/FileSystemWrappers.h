/*
 * Passes the cache's requests on to the host's file helpers and the standard library. The wrappers
 * hold no state, so each call asks the application or the disk anew.
 */
#pragma once
#include "framework/cache/FileSystem.h"
#include "host/core/Files.h"
#include "host/frame/Application.h"

// The real file system behind the cache's interfaces.
namespace Ombrel::CacheServices::V1::Core {

class ApplicationWrapper : public Host::Object, public virtual Interfaces::IApplication {
 public:
  // Needs a running `Application`, whose data folder is looked up at each call.
  std::string persistentDataPath() const override { return Host::The<Host::Application>().DataFolder; }
};

class DirectoryWrapper : public Host::Object, public virtual Interfaces::IDirectoryIO {
 public:
  // False for a plain file, and also for a path that can't be examined, since the error is dropped
  // and not thrown.
  bool Exists(const std::string& path) override {
    std::error_code ignored;
    return std::filesystem::is_directory(path, ignored);
  }
  void CreateDirectory(const std::string& path) override { Host::Files::MakeFolder(path); }
};

class FileWrapper : public Host::Object, public virtual Interfaces::IFileIO {
 public:
  bool Exists(const std::string& path) override { return Host::Files::Exists(path); }
  std::string ReadAllBytes(const std::string& path) override { return Host::Files::Read(path); }
  // The same read as for bytes: the text comes back as it is stored, with no conversion here.
  std::string ReadAllText(const std::string& path) override { return Host::Files::Read(path); }
  void WriteAllBytes(const std::string& path, std::string_view bytes) override { Host::Files::Replace(path, bytes); }
  void WriteAllText(const std::string& path, std::string_view contents) override {
    Host::Files::Replace(path, contents);
  }
  void Delete(const std::string& path) override { Host::Files::Delete(path); }
};

class PathWrapper : public Host::Object, public virtual Interfaces::IPathIO {
 public:
  // "saves/a.json" gives "saves", while a bare "a.json" gives an empty text.
  std::string GetDirectoryName(const std::string& path) override { return Host::Files::Path(path).parent_path(); }
};

}  // namespace Ombrel::CacheServices::V1::Core
