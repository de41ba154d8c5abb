#include "host/storage/StoredValues.h"

#include "host/core/Log.h"
#include "host/frame/Application.h"

namespace Host {

static constexpr std::size_t LargestStore = 4 << 20;

StoredValues::StoredValues(std::string_view fileName) : _file(The<Application>().DataFolder / fileName) {}

std::string StoredValues::Text(const std::string& key, std::string fallback) {
  auto value = Find(key);
  return value.is_string() ? value.get<std::string>() : fallback;
}

void StoredValues::Set(const std::string& key, Json value) {
  if (_isSaved && Find(key) == value) return;
  TryAgain();
  Values()[key] = std::move(value);
  Save();
}

void StoredValues::Delete(const std::string& key) {
  TryAgain();
  if (Values().erase(key) || !_isSaved) Save();
}

Json& StoredValues::Values() {
  if (_values.is_null()) Load();
  return _values;
}

// Before a change replaces a file that could not be read.
void StoredValues::TryAgain() {
  if (!_isUnread) return;
  Load();
  _isUnread = false;
}

void StoredValues::Load() {
  _values = Json::object();
  _isSaved = true;
  std::error_code isUnknown;
  if (std::filesystem::status(_file, isUnknown).type() == std::filesystem::file_type::not_found) return;
  try {
    auto bytes = Files::Read(_file);
    if (bytes.size() > LargestStore) throw FormatException("It is too big");
    auto stored = ParseJson(FromFile(std::move(bytes)));
    if (!stored.is_object()) throw FormatException("It holds no keys");
    _values = std::move(stored);
  } catch (const IOException& error) {
    Log::Error("{0} is left for later: {1}", _file.string(), error.what());
    _isUnread = true;
    _isSaved = false;
  } catch (const Exception& error) {
    Log::Error("{0} is damaged and was set aside: {1}", _file.string(), error.what());
    std::error_code ignored;  // the next change replaces it anyway
    std::filesystem::rename(_file, _file.string() + ".damaged", ignored);
  }
}

void StoredValues::Save() {
  _isSaved = Guarded([&] { Files::Replace(_file, ToFile(JsonText(_values, JsonLayout::Indented))); });
}

}  // namespace Host
