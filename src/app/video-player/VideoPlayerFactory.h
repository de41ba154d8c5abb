#pragma once
#include <string>

#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/video-player/IVideoPlayer.h"
#include "app/video-player/VideoPlayerSettings.h"

namespace Ombrel::VideoPlayerService {

class VideoPlayerBase;

struct VideoPlayerConstants {
  static constexpr auto FullScreenVideoPlayerAddressableKey = "FullScreenVideoPlayerPrefab";
  static constexpr auto EmbeddedVideoPlayerAddressableKey = "EmbeddedVideoPlayerPrefab";
};

// Makes video players, and keeps for the whole run the spinner that they show while they wait for the network.
class VideoPlayerFactory final : public Host::Object {
 public:
  using Player = Host::Shared<IVideoPlayer>;

  static void Describe(Host::Description<VideoPlayerFactory>& d);

  Host::Task<> Initialize(std::string canvasLoadSpinnerAddressableKey);

  Host::Task<Player> CreateFullScreenVideoPlayer(VideoPlayerSettings videoPlayerSettings,
                                                 Host::Ref<Host::SceneObject> parentTransform);
  Host::Task<Player> CreateEmbeddedVideoPlayer(VideoPlayerSettings videoPlayerSettings,
                                               Host::Ref<Host::SceneObject> parentTransform);  // in a canvas

 private:
  template <class TPlayer>
  Host::Task<Player> Create(std::string key, VideoPlayerSettings settings, Host::Ref<Host::SceneObject> parent);
  void CreateCanvasLoadSpinnerInstanceOntoPlayer(VideoPlayerBase& player) const;

  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Shared<Host::Template> _canvasLoadSpinnerObjectTemplate;
};

}  // namespace Ombrel::VideoPlayerService
