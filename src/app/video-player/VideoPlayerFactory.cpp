#include "app/video-player/VideoPlayerFactory.h"

#include "app/video-player/EmbeddedVideoPlayer.h"
#include "app/video-player/FullScreenVideoPlayer.h"
#include "app/video-player/VideoPlayerExceptions.h"

namespace Ombrel::VideoPlayerService {

using namespace Host;
using Player = VideoPlayerFactory::Player;

void VideoPlayerFactory::Describe(Description<VideoPlayerFactory>& d) {
  d.Inject(&VideoPlayerFactory::_sceneObjectFactory, &VideoPlayerFactory::_addressableLoader);
}

Task<> VideoPlayerFactory::Initialize(std::string canvasLoadSpinnerAddressableKey) {
  if (canvasLoadSpinnerAddressableKey.empty()) throw VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException();
  auto load = _addressableLoader->LoadAssetAsyncAndPersist<Template>(canvasLoadSpinnerAddressableKey);
  Error error = co_await load.Outcome();
  if (error) throw VideoPlayerLoadSpinnerLoadException(canvasLoadSpinnerAddressableKey, error);
  _canvasLoadSpinnerObjectTemplate = load.Result();
}

template <class TPlayer>
Task<Player> VideoPlayerFactory::Create(std::string key, VideoPlayerSettings settings, Ref<SceneObject> parent) {
  auto objectTemplate = co_await _addressableLoader->LoadAssetAsync<Template>(key);
  if (parent.IsSet() && !parent) throw OperationCancelledException();  // it has gone during the load
  Ref<TPlayer> player = _sceneObjectFactory->Create(objectTemplate, parent)->template Get<TPlayer>();
  CreateCanvasLoadSpinnerInstanceOntoPlayer(*player);
  player->Setup(settings);
  co_return player;
}

Task<Player> VideoPlayerFactory::CreateFullScreenVideoPlayer(VideoPlayerSettings videoPlayerSettings,
                                                             Ref<SceneObject> parentTransform) {
  return Create<FullScreenVideoPlayer>(VideoPlayerConstants::FullScreenVideoPlayerAddressableKey, videoPlayerSettings,
                                       parentTransform);
}

Task<Player> VideoPlayerFactory::CreateEmbeddedVideoPlayer(VideoPlayerSettings videoPlayerSettings,
                                                           Ref<SceneObject> parentTransform) {
  return Create<EmbeddedVideoPlayer>(VideoPlayerConstants::EmbeddedVideoPlayerAddressableKey, videoPlayerSettings,
                                     parentTransform);
}

void VideoPlayerFactory::CreateCanvasLoadSpinnerInstanceOntoPlayer(VideoPlayerBase& player) const {
  if (_canvasLoadSpinnerObjectTemplate)
    _sceneObjectFactory->Create(_canvasLoadSpinnerObjectTemplate, player.BufferSpinnerBase);
  else
    Log::Warning(
        "This VideoPlayerFactory was not properly Initialized. Please make sure Initialize() is called. The Buffering "
        "Icon will not display properly.");
}

}  // namespace Ombrel::VideoPlayerService
