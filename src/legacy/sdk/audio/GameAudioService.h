#pragma once
#include <map>
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/sdk/audio/GameSoundBankLocator.h"
#include "legacy/sdk/audio/GameSoundPromise.h"
#include "legacy/sdk/audio/GameVolumeOutputService.h"

namespace Ombrel {
namespace Keldra::Reading::GameAudio {

// Plays a game's sounds by key, each through the mixer of its channel; using a channel that has none is an error.
// A play resolves when its sound has ended by itself. A cancel request stops and fails it; a stop leaves it pending.
//
//   return _audio->Play("narr_well_done")->Chain(this, &Round::Next);
class GameAudioService final : public Host::Object {
 public:
  using Channel = Sdk::GameAudioOutputChannel;
  static void Describe(Host::Description<GameAudioService>& d);
  void Dispose() override { StopAll(); }

  void BindAudioMixer(Channel outputChannel, Host::Shared<Host::Mixer> audioMixer);

  IPromise<> Play(const std::string& soundKey);
  IPromise<> Play(const std::string& soundKey, const std::string& soundBankKey);  // loads the bank if need be
  Host::Shared<GameSoundPromise> PlayImmediately(const std::string& soundKey);
  Host::Shared<GameSoundPromise> PlayImmediately(const std::string& soundKey, const std::string& soundBankKey);

  void Pause(const std::string& soundKey, bool toPause);
  void PauseAllInLayer(const std::string& layer, bool toPause);
  // A channel in which something was paused holds new sounds back until it is resumed.
  void PauseAllInChannel(Channel outputChannel, bool toPause);
  void PauseAll();
  void ResumeAll();
  bool IsPaused(Channel outputChannel) { return Bound(outputChannel).IsPaused; }

  void Stop(const std::string& soundKey, bool warnIfNotPlaying = true);
  void StopAll();
  void StopAllInLayer(const std::string& layer);  // after these two, a `Stop` still finds the sounds
  void StopAllInChannel(Channel outputChannel);

  void SetVolumeForChannel(Channel outputChannel, float volume) { Bound(outputChannel).SetNormalizedVolume(volume); }
  void MuteAllInChannel(Channel outputChannel, bool toMute) { Bound(outputChannel).Mute(toMute); }
  bool IsMuted(Channel outputChannel) { return Bound(outputChannel).IsMuted(); }

 private:
  using Plays = std::vector<Host::Shared<RuntimeGameSound>>;

  Host::Shared<GameSoundPromise> Start(const IGameSoundBankLocator::Bank& bank, const std::string& soundKey,
                                       const std::string& soundBankKey);
  Host::Shared<GameSoundPromise> Refuse(const std::string& reason);
  void AllowCancelling(const RuntimeGameSound& play);
  void Begin(const Host::Shared<RuntimeGameSound>& play);
  void StopEachPlay(RuntimeGameSound& last);
  RuntimeAudioChannel& Bound(Channel outputChannel);
  Plays InLayer(const std::string& layer) const;
  Plays InChannel(Channel outputChannel) const;

  std::map<Channel, RuntimeAudioChannel> _runtimeChannels;
  Host::OrderedMap<std::string, Host::Shared<RuntimeGameSound>> _currentlyPlayingSounds;  // the last play of each
  Plays _unfinishedPlays;                                                                 // the earlier ones too
  Host::Injected<Sdk::IGameAudioOutputService> _audioOutputService;
  Host::Injected<ILogService> _logService;
  Host::Injected<IGameSoundBankLocator> _soundBankLocator;
  Host::Injected<IReadingActivityService> _activityService;
};

using IGameAudioService = GameAudioService;

}  // namespace Keldra::Reading::GameAudio

using Keldra::Reading::GameAudio::IGameAudioService;
using Sdk::GameAudioOutputChannel;

}  // namespace Ombrel
