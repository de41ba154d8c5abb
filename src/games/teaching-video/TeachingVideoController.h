#pragma once
#include "games/teaching-video/TeachingVideoReferences.h"
#include "legacy/game-kit/gameplay/GameplayController.h"
#include "legacy/screens/video/VideoPlayer.h"

namespace Ombrel::Games::Keldra::Reading::TeachingVideo {

struct TeachingVideoControllerSettings final : IGameplaySettings {};

inline namespace Payloads {
struct TeachingVideoGameDataPayload final : GameDataPayload {};
}  // namespace Payloads

// Shows one video over the whole screen, and ends the activity when that is over. The loading screen stays until the
// first frame.
class TeachingVideoController final
    : public GameplayController<TeachingVideoControllerSettings, TeachingVideoGameDataPayload> {
 public:
  static void Describe(Host::Description<TeachingVideoController>& d);

  void OnPause() override;
  void OnResume() override;
  void Dispose() override;

 private:
  IPromise<> SetupGame() override;
  IPromise<> StartGame() override { return Promise<>::Resolved(); }
  void EndGameSession(const GameEndedEventArgs& quitArgs) override;

  IPromise<> PlayUntilStarted();
  void OnVideoStarted();
  void OnVideoFinished() { OnActivityEnd(GameEndType::Complete); }

  Host::Injected<Videos::VideoPlayer> _videoPlayer;
  Host::Ref<TeachingVideoReferences> _references;
  IPromise<> _started;
};

}  // namespace Ombrel::Games::Keldra::Reading::TeachingVideo
