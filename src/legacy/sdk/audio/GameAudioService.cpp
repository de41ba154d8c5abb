/*
 * Turns a sound key into a running play: it finds the bank, takes the sound and its config from
 * it, and gives the caller a promise that follows the play. Loading and immediate plays meet in
 * Start, which makes the play, wires its cancelling and lets Begin put it on its channel. A
 * channel needs its mixer from BindAudioMixer before a sound of it is started. Pausing and
 * stopping look plays up in _currentlyPlayingSounds, which holds one play for each key, while
 * _unfinishedPlays lets a stop reach the earlier plays of that key.
 */
#include "legacy/sdk/audio/GameAudioService.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameAudio {

void GameAudioService::Describe(Description<GameAudioService>& d) {
  using Self = GameAudioService;
  d.Mark(Injects<&Self::_audioOutputService, &Self::_logService, &Self::_soundBankLocator, &Self::_activityService>());
}

// Channels

void GameAudioService::BindAudioMixer(Channel outputChannel, Shared<Mixer> audioMixer) {
  auto name = NameOf(outputChannel);
  // A null mixer changes nothing: a mixer bound earlier stays in use.
  if (!audioMixer)
    return LogAndReport(*_logService, *_activityService,
                        Format("A null audio-mixer cannot be bound to output-channel {0}", name),
                        ErrorSeverity::CRITICAL);
  if (_runtimeChannels.contains(outputChannel))
    _logService->Warn(Format("Rebinding audio-mixer bound to output-channel {0}", name));

  // A rebinding replaces the channel's whole record, so a pause set on the old one is not carried
  // over.
  _runtimeChannels.insert_or_assign(outputChannel, RuntimeAudioChannel(outputChannel, audioMixer));
  _audioOutputService->OutputAudioMixerToChannel(audioMixer, outputChannel);
}

RuntimeAudioChannel& GameAudioService::Bound(Channel outputChannel) {
  if (auto bound = _runtimeChannels.find(outputChannel); bound != _runtimeChannels.end()) return bound->second;
  throw KeyNotFoundException(Format("GameAudioService: No mixer is bound to the channel {0}", NameOf(outputChannel)));
}

// Playing

IPromise<> GameAudioService::Play(const std::string& soundKey) {
  return Play(soundKey, _soundBankLocator->GetBankWithSound(soundKey));
}

IPromise<> GameAudioService::Play(const std::string& soundKey, const std::string& soundBankKey) {
  auto report = [this](const Error& error) {
    LogAndReport(*_logService, *_activityService, "Failed to get SoundBank: " + error.Text(), ErrorSeverity::CRITICAL);
  };
  // The keys are captured by value, because the bank may arrive after the caller's strings are
  // gone.
  auto start = [=, this](const IGameSoundBankLocator::Bank& bank) -> IPromise<> {
    return Start(bank, soundKey, soundBankKey)->CompletedPromise;
  };
  return _soundBankLocator->LoadBank(soundBankKey)->Catch(this, report)->Chain(this, start);
}

Shared<GameSoundPromise> GameAudioService::PlayImmediately(const std::string& soundKey) {
  return PlayImmediately(soundKey, _soundBankLocator->GetBankWithSound(soundKey));
}

Shared<GameSoundPromise> GameAudioService::PlayImmediately(const std::string& soundKey,
                                                           const std::string& soundBankKey) {
  // Nothing is loaded here. A missing bank comes back as a failed handle through the null check in
  // Start.
  return Start(_soundBankLocator->GetLoadedBank(soundBankKey), soundKey, soundBankKey);
}

Shared<GameSoundPromise> GameAudioService::Start(const IGameSoundBankLocator::Bank& bank, const std::string& soundKey,
                                                 const std::string& soundBankKey) {
  if (!bank) return Refuse("GameAudioService: SoundBank with name: " + soundBankKey + " not found.");
  Shared<Sdk::IGameSoundConfig> config;
  auto sound = bank->GetSound(soundKey, config);
  if (!sound || !config) return Refuse("GameAudioService: Sound with key: " + soundKey + " not found in SoundBank.");

  // The bank gives the same sound for the same key, so two plays of one key are two objects around
  // one sound.
  auto play = Make<RuntimeGameSound>(sound, config);
  AllowCancelling(*play);
  Begin(play);
  return Make<GameSoundPromise>(play, _logService, _activityService);
}

Shared<GameSoundPromise> GameAudioService::Refuse(const std::string& reason) {
  return Make<GameSoundPromise>(Error(Exception(reason)), _logService, _activityService);
}

void GameAudioService::AllowCancelling(const RuntimeGameSound& play) {
  // The stop comes before the failure. Failing first could let the Catch below take the key off
  // the list, and Stop would then find nothing to stop. As Stop goes by key, cancelling one play
  // also stops the others of its key, whose promises stay pending.
  play.Completed->CancelRequested.Add([self = Ref(this), key = play.Key(), promise = Ref(&*play.Completed)](auto&&...) {
    if (self) self->Stop(key, /*warnIfNotPlaying=*/true);
    promise->Fail(Exception("Audio was requested to be cancelled."));
  });
  play.Completed->Catch(this, [this, key = play.Key()](const Error&) { _currentlyPlayingSounds.erase(key); });
}

void GameAudioService::Begin(const Shared<RuntimeGameSound>& play) {
  // Bound throws when the channel has no mixer. It runs before the lists are touched, so such a
  // play leaves no trace in them.
  auto& channel = Bound(play->Config->OutputChannel);
  play->SetRuntimeAudioChannel(channel);
  _currentlyPlayingSounds[play->Key()] = play;
  // This is where the list shrinks: plays that can no longer complete are dropped before the new
  // one is added.
  std::erase_if(_unfinishedPlays, [](auto& each) { return !each->MayComplete(); });
  _unfinishedPlays.push_back(play);

  // A play held back by a paused channel is listed all the same, and that is how the later resume
  // reaches it.
  if (!channel.IsPaused) play->Play();
  // Attached before the caller gets the promise, so the key is off the list when the caller's own
  // handler runs. A looping sound stays listed, and Stop can still find it.
  play->Completed->Then(this, [this, finished = Ref(&*play)] {
    if (!finished->IsLooping()) _currentlyPlayingSounds.erase(finished->Key());
  });
}

// Pausing

void GameAudioService::Pause(const std::string& soundKey, bool toPause) {
  if (_currentlyPlayingSounds.contains(soundKey)) return _currentlyPlayingSounds[soundKey]->Pause(toPause);
  Log::Warning("GameAudioService: Sound with key: {0} is not currently playing, and so cannot be paused/unpaused.",
               soundKey);
}

void GameAudioService::PauseAllInLayer(const std::string& layer, bool toPause) {
  for (auto& play : InLayer(layer)) play->Pause(toPause);
}

void GameAudioService::PauseAllInChannel(Channel outputChannel, bool toPause) {
  auto plays = InChannel(outputChannel);
  for (auto& play : plays) play->Pause(toPause);
  // A pause marks the channel only if something was playing in it. A resume clears the mark on any
  // bound channel, even an empty one, since its paused sound may have been stopped meanwhile.
  bool changes = toPause ? !plays.empty() : _runtimeChannels.contains(outputChannel);
  if (changes) Bound(outputChannel).IsPaused = toPause;
}

void GameAudioService::PauseAll() {
  for (auto& [outputChannel, channel] : _runtimeChannels) PauseAllInChannel(outputChannel, true);
}

void GameAudioService::ResumeAll() {
  for (auto& [outputChannel, channel] : _runtimeChannels) PauseAllInChannel(outputChannel, false);
}

// Stopping

void GameAudioService::Stop(const std::string& soundKey, bool warnIfNotPlaying) {
  if (_currentlyPlayingSounds.contains(soundKey)) {
    StopEachPlay(*_currentlyPlayingSounds[soundKey]);
    _currentlyPlayingSounds.erase(soundKey);
  } else if (warnIfNotPlaying) {
    _logService->Warn("GameAudioService: Audio with key: " + soundKey +
                      " is not currently playing, and so cannot be stopped.");
  }
}

void GameAudioService::StopAll() {
  for (auto& [key, play] : _currentlyPlayingSounds) StopEachPlay(*play);
  _currentlyPlayingSounds.clear();
}

void GameAudioService::StopAllInLayer(const std::string& layer) {
  for (auto& play : InLayer(layer)) StopEachPlay(*play);
}

void GameAudioService::StopAllInChannel(Channel outputChannel) {
  auto plays = InChannel(outputChannel);
  for (auto& play : plays) StopEachPlay(*play);
  // Without this, a channel whose paused sounds were all stopped would go on holding new ones
  // back.
  if (!plays.empty()) Bound(outputChannel).IsPaused = false;
}

// The earlier ones too. They share its sound, and would resolve when that is played again.
void GameAudioService::StopEachPlay(RuntimeGameSound& last) {
  last.Stop();
  // The loop walks a copy, so a play started in response to a stop cannot upset it.
  for (auto& play : Plays(_unfinishedPlays))
    if (play->Key() == last.Key()) play->Stop();
}

auto GameAudioService::InLayer(const std::string& layer) const -> Plays {
  Plays plays;
  // An empty layer matches nothing, so sounds without a layer are not taken for a group.
  for (auto& [key, play] : _currentlyPlayingSounds)
    if (!layer.empty() && play->Config->Layer == layer) plays.push_back(play);
  return plays;
}

auto GameAudioService::InChannel(Channel outputChannel) const -> Plays {
  Plays plays;
  for (auto& [key, play] : _currentlyPlayingSounds)
    if (play->Config->OutputChannel == outputChannel) plays.push_back(play);
  return plays;
}

}  // namespace Ombrel::Keldra::Reading::GameAudio
