#pragma once
#include "games/alphabet-song/SongReferences.h"
#include "legacy/game-kit/gameplay/GameplayController.h"
#include "legacy/screens/video/VideoPlayer.h"

namespace Ombrel::Games::Keldra::Reading::Song {

struct SongControllerSettings final : IGameplaySettings {};
struct SongGameDataPayload final : GameDataPayload {};

// Shows the intro and then the song over the whole screen, and ends the activity when the song is over. The loading
// screen stays until the intro's first frame.
class SongController final : public GameplayController<SongControllerSettings, SongGameDataPayload> {
 public:
  static void Describe(Host::Description<SongController>& d);

  void OnPause() override;
  void OnResume() override;
  void Dispose() override;

  // Plays a video after which the child may choose to see it again, and lasts until the child goes on.
  Host::Routine PlayVideo(std::string videoID, Host::Ref<Host::Component> screen,
                          std::optional<Host::Vector2> frameSize, Host::Callback<> started, bool adjustAspectRatio);

 private:
  IPromise<> SetupGame() override;
  IPromise<> StartGame() override { return Promise<>::Resolved(); }
  void EndGameSession(const GameEndedEventArgs& quitArgs) override;

  IPromise<> Initialize();
  void PlaySong();
  IPromise<> PlayFullScreen(const std::string& videoID, Host::Callback<> finished);  // resolves when it has started
  void VideoStart(const IPromise<>& started);
  void VideoComplete(const IPromise<>& finished) { finished->Resolve(); }
  void OnSongFinished() { OnActivityEnd(GameEndType::Complete); }
  void LetterBox(const Host::Component& screen);

  Host::Injected<Videos::VideoPlayer> _videoPlayer;
  Host::Ref<SongReferences> _references;
};

}  // namespace Ombrel::Games::Keldra::Reading::Song
