#pragma once
#include <string>

#include "host/core/Files.h"
#include "host/frame/Facility.h"
#include "host/json/Json.h"

namespace Host {

// Values by key that outlast the run, in one file of the data folder. Every change is saved inside its call.
// A damaged file is logged once and set aside. One that can't be read, because its disk is away, say, is read again
// before a change, and replaced only if that fails too. A change that can't be saved is logged and holds for this run.
class StoredValues : public Facility {
 public:
  bool Has(const std::string& key) { return Values().contains(key); }
  std::string Text(const std::string& key, std::string fallback = "");
  void SetText(const std::string& key, std::string text) { Set(key, std::move(text)); }
  void Delete(const std::string& key);

 protected:
  explicit StoredValues(std::string_view fileName);

  Json Find(const std::string& key) { return Values().value(key, Json()); }
  void Set(const std::string& key, Json value);

  virtual std::string ToFile(std::string text) { return text; }
  virtual std::string FromFile(std::string bytes) { return bytes; }

 private:
  Json& Values();
  void Load();
  void TryAgain();
  void Save();

  Files::Path _file;
  Json _values;  // null until they are first asked for
  bool _isSaved = true, _isUnread = false;
};

}  // namespace Host
