#pragma once
#include <string>

#include "legacy/sdk/ErrorReporting.h"
#include "legacy/sdk/audio/RuntimeGameSound.h"

namespace Ombrel {
namespace Keldra::Reading::GameAudio {

// A sound that has just been started: its properties, and the promise of its end. If it could not be played the promise
// has failed, and every use of a property is logged, reported and answered with a default.
class GameSoundPromise final : public Host::Object {
 public:
  GameSoundPromise(Host::Shared<RuntimeGameSound> runtimeGameSound, Host::Injected<ILogService> logService,
                   Host::Injected<IReadingActivityService> activityService);
  GameSoundPromise(Host::Error error, Host::Injected<ILogService> logService,
                   Host::Injected<IReadingActivityService> activityService);

  const IPromise<> CompletedPromise;

  std::string SoundName() const;
  std::string Layer() const;
  bool Loop() const;
  bool DestroyOnComplete() const;
  bool IsDestroyed() const;
  bool IsPlaying() const;
  float Pitch() const;
  Host::Duration Time() const;
  float Volume() const;
  Host::Ref<Host::AudioSource> AudioSource() const;

  void SetSoundName(std::string name);
  void SetLayer(std::string layer);
  void SetLoop(bool loop);
  void SetDestroyOnComplete(bool destroy);
  void SetPitch(float pitch);
  void SetTime(Host::Duration time);
  void SetVolume(float volume);

  // As those of the promise.
  auto Then(auto... step) { return CompletedPromise->Then(std::move(step)...); }
  auto Chain(auto... step) { return CompletedPromise->Chain(std::move(step)...); }
  IPromise<> Catch(auto... step) { return CompletedPromise->Catch(std::move(step)...); }
  template <class TException>
  IPromise<> Catch(std::type_identity_t<Host::Callback<const TException&>> callback) {
    return CompletedPromise->Catch<TException>(std::move(callback));
  }
  IPromise<> Finally(auto... step) { return CompletedPromise->Finally(std::move(step)...); }
  void RequestCancel() { CompletedPromise->RequestCancel(); }
  auto& CancelRequested() { return CompletedPromise->CancelRequested; }
  PromiseState State() const { return CompletedPromise->State(); }
  const Host::Error& Error() const { return CompletedPromise->Error(); }

 private:
  Sdk::IGameSound* SoundFor(std::string_view property, ErrorSeverity severity = ErrorSeverity::ERROR) const;

  Host::Shared<RuntimeGameSound> _runtimeGameSound;
  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingActivityService> _activityService;
};

}  // namespace Keldra::Reading::GameAudio

using Keldra::Reading::GameAudio::GameSoundPromise;

}  // namespace Ombrel
