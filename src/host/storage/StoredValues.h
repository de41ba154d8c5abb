#pragma once
#include <string>

#include "host/core/Files.h"
#include "host/frame/Facility.h"
#include "host/json/Json.h"

namespace Host {

// Values by key that outlast the run, in one file of the data folder. Every change is saved inside its call, and only
// that: another copy of the app may have changed other values meanwhile, which this run doesn't see. A damaged file is
// logged once and set aside. One that can't be read, because its disk is away, say, is left alone. A change that can't
// be saved is logged, holds for this run, and is saved with the next one. What was deleted never comes back, even if
// the whole file has to go.
class StoredValues : public Facility {
 public:
  bool Has(const std::string& key) { return Values().contains(key); }
  std::string Text(const std::string& key, std::string fallback = "");
  void SetText(const std::string& key, std::string text) { Set(key, std::move(text)); }
  void Delete(const std::string& key);

 protected:
  explicit StoredValues(std::string_view fileName);

  Json Find(const std::string& key) { return Values().value(key, Json()); }
  void Set(const std::string& key, const Json& value);

  virtual std::string ToFile(std::string text) { return text; }
  virtual std::string FromFile(std::string bytes) { return bytes; }

 private:
  Json& Values();
  Json Stored();
  void Save();
  bool Replace(const Json& values);

  Files::Path _file;
  Json _values;                    // as this run knows them; null until they are first asked for
  Json _unsaved = Json::object();  // its changes that the file lacks; null for what was deleted
  bool _isUnread = false;
};

}  // namespace Host
