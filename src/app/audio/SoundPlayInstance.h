#pragma once
#include <span>

#include "app/audio/SoundConfig.h"
#include "host/core/Event.h"
#include "host/sound/Spectrum.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::AudioService {

class AudioMixerGroupHandler;
class TimelineSound;

enum class SoundState { StandBy, Stopped, Restarting, Playing, Complete, Paused };

// The handle of one sound that the audio service plays. It may be kept for ever: when the sound has ended,
// its scene object goes on to play others, but the handle stays `Complete` or `Stopped` and does nothing more.
class SoundPlayInstance final : public Host::Object {
 public:
  using Listener = Host::Callback<Host::Shared<SoundPlayInstance>>;

  // Starts at once, in no group.
  SoundPlayInstance(Host::Shared<Ombrel::AudioService::SoundConfig> soundConfig, Host::Shared<TimelineSound> sound);
  ~SoundPlayInstance() override;

  void Stop();  // the stopped listeners run inside the call, the complete listeners never
  void Pause();
  void UnPause();
  void Restart(bool recalculatePitch);

  // Each listener is held once, and called at once if the sound is complete, stopped or playing by then.
  SoundPlayInstance& AddSoundCompleteListener(Listener listener);  // a loop completes at the end of every round
  SoundPlayInstance& AddSoundStoppedListener(Listener listener);
  SoundPlayInstance& AddSoundStartedListener(const Listener& listener);
  void AddSoundFreedUpListener(Listener listener);  // after either end

  const Host::Shared<Ombrel::AudioService::SoundConfig>& SoundConfig() const { return _soundConfig; }
  ::LoopType LoopType() const { return _soundConfig->LoopType(); }
  SoundState State() const { return _soundState; }
  bool HasEnded() const;  // for good

  float Volume() const { return _volume; }
  void SetVolume(float volume);
  float CurrentPitch() const;
  void SetCurrentPitch(float pitch);

  // With the delay. Once it is freed both are 0, and the spectrum is silence.
  Host::Duration Time() const;
  Host::Duration Duration() const;
  void GetSpectrumData(std::span<float> samples, int channel, Host::SpectrumWindow window) const;

  // For the service.
  void BindToGroup(Host::Shared<AudioMixerGroupHandler> group);
  void Dispose() override;  // ends it without telling anybody

 private:
  using Listeners = Host::UniqueEvent<Host::Shared<SoundPlayInstance>>;
  SoundPlayInstance& AddListener(Listeners& listeners, Listener listener, SoundState calledAtOnceIn);
  float ChoosePitch() const;
  void UpdateSourceVolume();
  void OnTimelineStopped(Host::Ref<Host::TimelinePlayer> player);
  void Clear();
  void DropSoundAndListeners();

  Host::Shared<Ombrel::AudioService::SoundConfig> _soundConfig;
  Host::Shared<TimelineSound> _sound;  // until it is freed
  Host::Shared<AudioMixerGroupHandler> _currentAudioMixerGroupHandler;
  SoundState _soundState = SoundState::StandBy;
  float _volume = 1;
  Listeners _onSoundPlayComplete, _onSoundStopped, _onSoundFreedUp;
};

}  // namespace Ombrel::AudioService
