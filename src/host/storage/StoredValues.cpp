#include "host/storage/StoredValues.h"

#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>

#include "host/core/FolderLock.h"
#include "host/core/Log.h"
#include "host/frame/Application.h"

namespace Host {

static constexpr std::size_t LargestStore = 4 << 20;

// Left by a run as another user, and closed to this one for ever.
static bool IsForeign(const Files::Path& file) {
  struct stat found;
  return stat(file.c_str(), &found) == 0 && found.st_uid != geteuid() && access(file.c_str(), R_OK) != 0;
}

StoredValues::StoredValues(std::string_view fileName) : _file(The<Application>().DataFolder / fileName) {}

std::string StoredValues::Text(const std::string& key, std::string fallback) {
  auto value = Find(key);
  return value.is_string() ? value.get<std::string>() : fallback;
}

void StoredValues::Set(const std::string& key, const Json& value) {
  Values()[key] = _unsaved[key] = value;
  Save();
}

void StoredValues::Delete(const std::string& key) {
  Values().erase(key);
  _unsaved[key] = nullptr;
  Save();
}

Json& StoredValues::Values() {
  if (_values.is_null()) _values = Stored();
  if (_values.is_null()) _values = Json::object();
  return _values;
}

// Null as long as the file can't be read.
Json StoredValues::Stored() {
  std::error_code isUnknown;
  if (std::filesystem::status(_file, isUnknown).type() == std::filesystem::file_type::not_found) return Json::object();
  try {
    if (IsForeign(_file)) throw FormatException("It belongs to another user");
    auto bytes = Files::Read(_file);
    if (bytes.size() > LargestStore) throw FormatException("It is too big");
    auto stored = ParseJson(FromFile(std::move(bytes)));
    if (!stored.is_object()) throw FormatException("It holds no keys");
    return stored;
  } catch (const IOException& error) {
    if (!std::exchange(_isUnread, true)) Log::Error("{0} is left for later: {1}", _file.string(), error.what());
    return nullptr;
  } catch (const Exception& error) {
    Log::Error("{0} is damaged and was set aside: {1}", _file.string(), error.what());
    std::error_code ignored;  // the next change replaces it anyway
    std::filesystem::rename(_file, _file.string() + ".damaged", ignored);
    if (!_values.is_null()) _unsaved.update(_values);  // this run still knows them
    return Json::object();
  }
}

void StoredValues::Save() {
  FolderLock turn(_file.parent_path());
  auto stored = Stored();
  if (stored.is_null()) return;
  auto wanted = stored;
  wanted.merge_patch(_unsaved);
  if (std::exchange(_isUnread, false)) _values = wanted;

  bool isSaved = wanted == stored || Replace(wanted);
  bool isDeletion = std::ranges::any_of(stored.items(), [&](auto& each) { return !wanted.contains(each.key()); });
  if (!isSaved && isDeletion && Guarded([&] { Files::Delete(_file); })) {
    _unsaved = wanted;
    isSaved = Replace(wanted);  // on a full disk there is room now
  }
  if (isSaved) _unsaved = Json::object();
}

bool StoredValues::Replace(const Json& values) {
  return Guarded([&] { Files::Replace(_file, ToFile(JsonText(values, JsonLayout::Indented))); });
}

}  // namespace Host
