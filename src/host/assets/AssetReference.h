#pragma once
#include <memory>
#include <string>

#include "host/assets/Assets.h"

namespace Host {

// A field that names an asset without loading it; content writes the key. What is loaded through it stays
// until it is released or goes itself.
template <class T>
class AssetReference {
 public:
  AssetReference(std::string key = {}) : _key(std::move(key)) {}

  const std::string& Key() const { return _key; }
  bool IsKeyValid() const { return !IsBlank(_key); }  // whether or not a catalogue has it
  Shared<T> Loaded() const { return *_loaded; }       // none until a load has gone well

  Task<Shared<T>> Load(CancelToken token = {}) const { return Load(_key, _loaded, std::move(token)); }
  void Release() { _loaded = std::make_shared<Shared<T>>(); }

  // Fetches the bundles that it needs.
  Task<> Download(Assets::Progress progress = nullptr, CancelToken token = {}) const {
    return Download(_key, std::move(progress), std::move(token));
  }

 private:
  static Task<Shared<T>> Load(std::string key, std::shared_ptr<Shared<T>> loaded, CancelToken token) {
    if (!*loaded) {
      AssetHandle handle = The<Assets>().Load<T>(key);
      auto load = handle.Loaded<T>(token);
      handle.Release();
      *loaded = co_await load;
    }
    co_return *loaded;
  }
  static Task<> Download(std::string key, Assets::Progress progress, CancelToken token) {
    auto location = The<Assets>().Locate(key, TypeInfo::Of<T>());
    if (!location) throw UnknownKeyException(key, TypeInfo::Of<T>());
    co_await The<Assets>().Download({location}, progress, token);
  }

  std::string _key;
  std::shared_ptr<Shared<T>> _loaded = std::make_shared<Shared<T>>();
};

template <class T>
struct Value<AssetReference<T>> {
  static void Read(AssetReference<T>& value, const Json& json, JsonReader& reader) {
    std::string key;
    reader.Read(key, json);
    value = key;
  }
  static Json Write(const AssetReference<T>& value, JsonWriter&) { return value.Key(); }
  static void Copy(AssetReference<T>& value, const AssetReference<T>& original, const Copies&) {
    value = original.Key();
  }
};

}  // namespace Host
