#include "host/assets/AssetHandle.h"

namespace Host {

AssetHandle::AssetHandle(Task<Shared<Asset>> load)
    : _load(std::make_shared<std::optional<Task<Shared<Asset>>>>(std::move(load))) {}

void AssetHandle::Release() const {
  if (_load) _load->reset();
}

const Task<Shared<Asset>>& AssetHandle::Load() const {
  if (!IsValid()) throw InvalidOperationException("The asset handle has been released, or never had a load");
  return **_load;
}

}  // namespace Host
