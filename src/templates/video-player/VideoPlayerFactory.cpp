/*
 * Loads the spinner template through the addressable loader as a persistent asset and holds on to
 * it, or throws an error of its own kind.
 */
#include "templates/video-player/VideoPlayerFactory.h"

#include "templates/video-player/VideoPlayerExceptions.h"

namespace Ombrel::VideoPlayerService {

using namespace Host;

void VideoPlayerFactory::Describe(Description<VideoPlayerFactory>& d) {
  d.Inject(&VideoPlayerFactory::_addressableLoader);
}

Task<> VideoPlayerFactory::Initialize(std::string canvasLoadSpinnerAddressableKey) {
  if (canvasLoadSpinnerAddressableKey.empty()) throw VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException();
  auto load = _addressableLoader->LoadAssetAsyncAndPersist<Template>(canvasLoadSpinnerAddressableKey);
  // The outcome comes back as a value, so the loader's error can be wrapped together with the key.
  Error error = co_await load.Outcome();
  if (error) throw VideoPlayerLoadSpinnerLoadException(canvasLoadSpinnerAddressableKey, error);
  _canvasLoadSpinnerObjectTemplate = load.Result();
}

}  // namespace Ombrel::VideoPlayerService
