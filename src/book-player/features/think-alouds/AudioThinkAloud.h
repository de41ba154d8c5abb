#pragma once
#include <span>

#include "book-player/features/think-alouds/ThinkAloud.h"

namespace Ombrel::TemplatesBookPlayer {

// Pimm asks something, listens to the child for a moment, and answers. A clip that is missing or stopped is passed
// over.
class AudioThinkAloud final : public ThinkAloud {
 public:
  static void Describe(Host::Description<AudioThinkAloud>& d);

  Host::Task<> StartTask() override;  // ends when the panel has closed again
  void Pause() override { _soundplayInstance.Pause(); }
  void Resume() override { _soundplayInstance.Resume(); }
  Host::Task<> Cancel() override;
  Host::Task<> EndTask() override;

 private:
  Host::Task<> Talk();
  Host::Task<> PlayAndVisualizeAudio(ClipReference clip);
  Host::Task<> PimmWaitAndListen();
  void UpdateMouthFlaps(float sampleAverage);
  void UpdateAudioBars(std::span<const float> samples);

  Host::Injected<ITemplatesAudioService> _templatesAudioService;
  Host::Ref<Host::Image> _pimmListening, _pimmSpeaking;
  Host::Shared<Host::Sprite> _pimmMouthOpen, _pimmMouthClosed;
  std::vector<Host::Ref<Host::RectTransform>> _bars;
  ClipReference _audioClipA, _audioClipB;
  FeatureSound _soundplayInstance;
};

}  // namespace Ombrel::TemplatesBookPlayer
