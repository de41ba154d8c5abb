#pragma once
#include "book-player/features/text/TextBox.h"
#include "book-player/util/BookAudio.h"

namespace Ombrel::TemplatesBookPlayer {

// A box that reads itself aloud. Each word lights up as the voice reaches it, and stays lit until the box is ended.
class AutoHighlightTextBox final : public TextBox {
 public:
  static void Describe(Host::Description<AutoHighlightTextBox>& d);

  void SetNarration(ClipReference audioClip, Highlights highlights);  // in the order of their time stamps

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // ends with the narration
  void Pause() override { _soundplayInstance.Pause(); }
  void Resume() override { _soundplayInstance.Resume(); }
  Host::Task<> Cancel() override;
  Host::Task<> EndTask() override;
  void Dispose() override;

  Host::Task<> HideHighlights();

 private:
  Host::Task<> Narrate(Host::CancelToken token);

  Host::Injected<ITemplatesAudioService> _audioService;
  ClipReference _audioClip;
  Highlights _highlights;
  FeatureSound _soundplayInstance;
};

}  // namespace Ombrel::TemplatesBookPlayer
