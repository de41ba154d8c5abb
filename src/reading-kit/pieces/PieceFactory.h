#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "host/scene/Template.h"

namespace Ombrel::Reading::Pieces {

// Base of the factories: it loads a piece's template, and copies it under a parent that has had to wait for that.
class PieceFactory : public Host::Object {
 public:
  using Loader = AddressableLoadingFramework::Loaders::AddressableLoader;
  explicit PieceFactory(Host::Injected<Loader> addressableLoader) : _addressableLoader(std::move(addressableLoader)) {}

 protected:
  Host::Task<Host::Shared<Host::Template>> DownloadObjectTemplate(std::string key);  // none if nothing has that key
  // If the parent has gone meanwhile, nobody wants the piece any more: that is a cancellation.
  static Host::Ref<Host::SceneObject> CopyUnder(Host::Ref<Host::SceneObject> parent,
                                                const Host::Template& objectTemplate,
                                                const Host::CopyOptions& options = {});

 private:
  Host::Injected<Loader> _addressableLoader;
};

}  // namespace Ombrel::Reading::Pieces
