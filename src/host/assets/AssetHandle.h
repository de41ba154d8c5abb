#pragma once
#include <optional>

#include "host/assets/Asset.h"
#include "host/tasks/Waits.h"

namespace Host {

// What a load gives, as the class that was asked for.
template <class T>
Task<Shared<T>> AssetAs(Task<Shared<Asset>> load) {
  Shared<Asset> asset = co_await load;
  co_return asset.As<T>();
}

// One load of an asset, from its first moment until it is released. Copies are the same handle.
class AssetHandle {
 public:
  AssetHandle() = default;  // not valid

  bool IsValid() const { return _load && *_load; }
  void Release() const;  // a load that is under way goes on for those who wait for it

  // Of a valid one.
  bool IsDone() const { return Load().IsDone(); }
  Error Failure() const { return Load().Failure(); }  // empty while it is under way, and if it went well
  template <class T = Asset>
  Shared<T> Result() const {
    return Load().Result().As<T>();
  }
  template <class T = Asset>
  Task<Shared<T>> Loaded(CancelToken token = {}) const {  // cancelling ends the wait only
    return AssetAs<T>(WaitFor(Load(), std::move(token)));
  }

 private:
  friend class Assets;
  explicit AssetHandle(Task<Shared<Asset>> load);
  const Task<Shared<Asset>>& Load() const;

  std::shared_ptr<std::optional<Task<Shared<Asset>>>> _load;
};

}  // namespace Host
