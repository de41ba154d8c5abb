#pragma once
#include <string>

#include "app/asset-loader/AddressableLoader.h"
#include "host/scene/Template.h"

namespace Ombrel::VideoPlayerService {

// Keeps, for the whole run, the spinner that a video player shows while it waits for the network.
class VideoPlayerFactory final : public Host::Object {
 public:
  static void Describe(Host::Description<VideoPlayerFactory>& d);

  Host::Task<> Initialize(std::string canvasLoadSpinnerAddressableKey);

 private:
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Shared<Host::Template> _canvasLoadSpinnerObjectTemplate;
};

}  // namespace Ombrel::VideoPlayerService
