/*
 * An instance is made either from a running sound, whose completion promise it shares, or from an
 * error with no sound behind it. The empty sound pointer is what marks the second kind. Property
 * accessors ask SoundFor for the sound first; without one, getters return a neutral value and
 * setters do nothing.
 */
#include "legacy/sdk/audio/GameSoundPromise.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameAudio {

// The sound must not be null, because the first initializer already reads its Completed. As that
// promise is shared and not wrapped, it stays open when the sound is stopped before its end.
GameSoundPromise::GameSoundPromise(Shared<RuntimeGameSound> runtimeGameSound, Injected<ILogService> logService,
                                   Injected<IReadingActivityService> activityService)
    : CompletedPromise(runtimeGameSound->Completed),
      _runtimeGameSound(runtimeGameSound),
      _logService(std::move(logService)),
      _activityService(std::move(activityService)) {}

// The sound pointer is left empty on purpose, since SoundFor tests it. The completion promise has
// failed from the start, so handlers can be attached in the same way as for a running sound.
GameSoundPromise::GameSoundPromise(Host::Error error, Injected<ILogService> logService,
                                   Injected<IReadingActivityService> activityService)
    : CompletedPromise(Promise<>::Failed(std::move(error))),
      _logService(std::move(logService)),
      _activityService(std::move(activityService)) {}

// The pointer is borrowed from the runtime sound that this instance holds, so it must not be kept
// longer than the instance. The property name serves the message only, and a getter and its setter
// pass the same one: Pitch() and SetPitch() both report "GameSoundPromise.Pitch".
Sdk::IGameSound* GameSoundPromise::SoundFor(std::string_view property, ErrorSeverity severity) const {
  if (_runtimeGameSound) return &_runtimeGameSound->Sound();
  LogAndReport(*_logService, *_activityService,
               Format("GameSoundPromise.{0} cannot be accessed because this is a failed instance.", property),
               severity);
  return nullptr;
}

std::string GameSoundPromise::SoundName() const {
  auto sound = SoundFor("SoundName");
  return sound ? sound->SoundName() : "";
}

std::string GameSoundPromise::Layer() const {
  auto sound = SoundFor("Layer");
  return sound ? sound->Layer() : "";
}

// False means either that the sound doesn't loop or that there is no sound; only the report or the
// state of the promise tells them apart. The same goes for the other yes-or-no properties.
bool GameSoundPromise::Loop() const {
  auto sound = SoundFor("Loop");
  return sound && sound->Loop();
}

bool GameSoundPromise::DestroyOnComplete() const {
  auto sound = SoundFor("DestroyOnComplete");
  return sound && sound->DestroyOnComplete();
}

bool GameSoundPromise::IsDestroyed() const {
  auto sound = SoundFor("IsDestroyed");
  return sound && sound->IsDestroyed();
}

bool GameSoundPromise::IsPlaying() const {
  auto sound = SoundFor("IsPlaying");
  return sound && sound->IsPlaying();
}

float GameSoundPromise::Pitch() const {
  auto sound = SoundFor("Pitch");
  return sound ? sound->Pitch() : 0;
}

Duration GameSoundPromise::Time() const {
  auto sound = SoundFor("Time");
  return sound ? sound->Time() : Duration();
}

float GameSoundPromise::Volume() const {
  auto sound = SoundFor("Volume");
  // Volume is read from the wrapped sound, whereas pitch and time come from the game sound itself.
  // SetVolume writes to the same wrapped object.
  return sound ? sound->Wrapped()->Volume() : 0;
}

Ref<AudioSource> GameSoundPromise::AudioSource() const {
  // The one property whose absence is reported as critical. The caller gets a null reference and
  // has to check it before use.
  auto sound = SoundFor("AudioSource", ErrorSeverity::CRITICAL);
  return sound ? sound->AudioSource() : nullptr;
}

void GameSoundPromise::SetSoundName(std::string name) {
  if (auto sound = SoundFor("SoundName")) sound->SetSoundName(name);
}

void GameSoundPromise::SetLayer(std::string layer) {
  if (auto sound = SoundFor("Layer")) sound->SetLayer(layer);
}

void GameSoundPromise::SetLoop(bool loop) {
  if (auto sound = SoundFor("Loop")) sound->SetLoop(loop);
}

void GameSoundPromise::SetDestroyOnComplete(bool destroy) {
  if (auto sound = SoundFor("DestroyOnComplete")) sound->SetDestroyOnComplete(destroy);
}

void GameSoundPromise::SetPitch(float pitch) {
  if (auto sound = SoundFor("Pitch")) sound->SetPitch(pitch);
}

void GameSoundPromise::SetTime(Duration time) {
  if (auto sound = SoundFor("Time")) sound->SetTime(time);
}

void GameSoundPromise::SetVolume(float volume) {
  if (auto sound = SoundFor("Volume")) sound->Wrapped()->SetVolume(volume);
}

}  // namespace Ombrel::Keldra::Reading::GameAudio
