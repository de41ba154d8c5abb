#pragma once
#include <map>

#include "app/asset-loader/AddressableLoader.h"

namespace Ombrel::Toadsnack {

using AddressableLoadingFramework::Loaders::AddressableLoader;

// Assets that are loaded before the game begins, by their keys.
template <class T>
class Preloaded : public Host::Object {
 public:
  explicit Preloaded(Host::Injected<AddressableLoader> loader) : _addressableLoader(std::move(loader)) {}

  // Those that it lacks, side by side. If one fails, so does the task once all have ended, and none is kept.
  Host::Task<> Load(std::vector<std::string> keys) {
    std::erase_if(keys, [&](auto& key) { return _assets.contains(key); });
    std::vector<Host::Task<Host::Shared<T>>> loads;
    for (auto& key : keys) loads.push_back(_addressableLoader->template LoadAssetAsync<T>(key));

    Host::Error failure;
    for (auto& load : loads)
      if (Host::Error error = co_await load.Outcome(); error && !failure) failure = error;
    if (failure) failure.Throw();
    for (std::size_t i = 0; i < keys.size(); ++i) _assets.emplace(keys[i], Prepare(loads[i].Result()));
  }

  Host::Shared<T> Find(const std::string& key) const { return _assets.contains(key) ? _assets.at(key) : nullptr; }

 private:
  virtual Host::Shared<T> Prepare(Host::Shared<T> loaded) const { return loaded; }

  Host::Injected<AddressableLoader> _addressableLoader;
  std::map<std::string, Host::Shared<T>> _assets;
};

}  // namespace Ombrel::Toadsnack
