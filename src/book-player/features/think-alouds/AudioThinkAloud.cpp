/*
 * Runs a think-aloud as one chain of awaited steps: open the panel, play the first clip, show the
 * listening picture for a while, play the second clip, close. While a clip plays, its spectrum is
 * read on each frame and drives both the mouth and the bars. Interactivity is switched off at the
 * start and comes back in EndTask, which StartTask calls itself.
 */
#include "book-player/features/think-alouds/AudioThinkAloud.h"

#include <numeric>

#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration ScaleTime = 0.25s, PimmTransitionTime = 0.7s, PimmWaitTime = 2s;
constexpr float MouthFlapThreshold = 0.0003f;
constexpr float BarMinHeight = 15, BarMaxHeight = 50, BarScaleFactor = 3, BarGrowthSpeed = 0.25f;
constexpr std::size_t SampleCount = 64;

void AudioThinkAloud::Describe(Description<AudioThinkAloud>& d) {
  using Self = AudioThinkAloud;
  d.Bases<ThinkAloud>()
      .Field("_pimmListening", &Self::_pimmListening)
      .Field("_pimmSpeaking", &Self::_pimmSpeaking)
      .Field("_pimmMouthOpen", &Self::_pimmMouthOpen)
      .Field("_pimmMouthClosed", &Self::_pimmMouthClosed)
      .Field("_bars", &Self::_bars)
      .Field("_audioClipA", &Self::_audioClipA)
      .Field("_audioClipB", &Self::_audioClipB)
      .Inject(&Self::_templatesAudioService);
}

Task<> AudioThinkAloud::StartTask() {
  co_await ThinkAloud::StartTask();
  ToggleInteractivity(false);
  BlendMusic(Snapshots::ActivityLowBG);
  // An error in the talk is logged, and the panel still closes. The check after it ends the task
  // if the feature's lifetime is over, before the music and the panel are touched again.
  if (Error error = co_await Talk().Outcome()) Log::Exception(error);
  _lifetime.Token().ThrowIfCancelled();
  BlendMusic(Snapshots::Activity);
  co_await EndTask();
}

Task<> AudioThinkAloud::Talk() {
  co_await ScalePanel(1, ScaleTime);
  co_await PlayAndVisualizeAudio(_audioClipA);
  co_await PimmWaitAndListen();
  co_await PlayAndVisualizeAudio(_audioClipB);
}

Task<> AudioThinkAloud::Cancel() {
  _soundplayInstance.Stop();
  return ThinkAloud::Cancel();
}

Task<> AudioThinkAloud::EndTask() {
  co_await ScalePanel(0, ScaleTime);
  ToggleInteractivity(true);
  co_await ThinkAloud::EndTask();
}

Task<> AudioThinkAloud::PlayAndVisualizeAudio(ClipReference clip) {
  _soundplayInstance = co_await StartSound(_templatesAudioService, clip, _lifetime);
  std::array<float, SampleCount> samples{};
  while (!_soundplayInstance.IsOver()) {
    _soundplayInstance->GetSpectrumData(samples, 0, SpectrumWindow::Rectangular);
    // The mouth opens once the mean of the 64 samples passes the threshold, that is, once their
    // sum is above 0.0192.
    UpdateMouthFlaps(std::accumulate(samples.begin(), samples.end(), 0.f) / SampleCount);
    UpdateAudioBars(samples);
    co_await NextFrame(_lifetime);
  }
  _lifetime.Token().ThrowIfCancelled();
  // The last frame may have left the mouth open, and an average of 0 shuts it.
  UpdateMouthFlaps(0);
}

void AudioThinkAloud::UpdateMouthFlaps(float sampleAverage) {
  _pimmSpeaking->SetSprite(sampleAverage > MouthFlapThreshold ? _pimmMouthOpen : _pimmMouthClosed);
}

void AudioThinkAloud::UpdateAudioBars(std::span<const float> samples) {
  for (std::size_t i = 0; i < std::min(_bars.size(), samples.size()); ++i) {
    // A sample of 0.1 aims at 15 + 0.1 * 35 * 3 = 25.5. A bar at 15 goes a quarter of the way in
    // this frame, to 17.625. Samples above a third aim beyond 50, which is why the result is
    // clamped.
    float target = BarMinHeight + samples[i] * (BarMaxHeight - BarMinHeight) * BarScaleFactor;
    float height = Lerp(_bars[i]->Height(), target, BarGrowthSpeed);
    _bars[i]->SetSize(Axis::Vertical, std::clamp(height, BarMinHeight, BarMaxHeight));
  }
}

Task<> AudioThinkAloud::PimmWaitAndListen() {
  // Neither fade is awaited, so the pictures cross-fade while the two seconds of waiting already
  // run.
  Tweens::Fade(_pimmSpeaking, 0, PimmTransitionTime);
  Tweens::Fade(_pimmListening, 1, PimmTransitionTime);
  co_await Delay(PimmWaitTime, _lifetime);
  Tweens::Fade(_pimmSpeaking, 1, PimmTransitionTime);
  co_await Tweens::Fade(_pimmListening, 0, PimmTransitionTime).Done(_lifetime);
}

}  // namespace Ombrel::TemplatesBookPlayer
