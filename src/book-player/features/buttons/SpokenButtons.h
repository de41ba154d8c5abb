#pragma once
#include "book-player/features/text/ReadingHighlight.h"
#include "book-player/page/PageFeature.h"
#include "book-player/util/BookAudio.h"
#include "book-player/widgets/FloatingPointer.h"
#include "host/text/Label.h"

namespace Ombrel::TemplatesBookPlayer {

// A button that says its clip, and ends with it: at once, if the clip is missing.
class SpokenButton : public InteractablePageFeature {
 public:
  static void Describe(Host::Description<SpokenButton>& d);

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // returns as the sound begins
  Host::Task<> Cancel() override;
  bool ShouldHideOtherFeaturesWhenTapped() const override { return false; }

 protected:
  ClipReference _audioClip;
  FeatureSound _soundplayInstance;

 private:
  void OnSpoken(ITemplatesAudioService::Sound) { EndTask().Forget(); }

  Host::Injected<ITemplatesAudioService> _audioService;
};

// A word of the text that can be heard slowly, sound by sound. It is lit up while it speaks.
class StretchWordButton final : public SpokenButton {
 public:
  static void Describe(Host::Description<StretchWordButton>& d);

  void SetWord(std::string word, ClipReference audioClip, Host::Ref<ReadingHighlight> highlight);

  Host::Task<> StartTask() override;
  void Pause() override { _soundplayInstance.Pause(); }
  void Resume() override { _soundplayInstance.Resume(); }
  Host::Task<> Cancel() override;
  Host::Task<> EndTask() override;

 private:
  void FadeHighlight();

  std::string _word;
  Host::Ref<ReadingHighlight> _highlight;  // behind the word; its line uses it too
  bool _isLit = false;
};

// A name in the picture. It never fades away: while it can't be tapped it is plain, else bold and bright.
class LabelButton final : public SpokenButton {
 public:
  static void Describe(Host::Description<LabelButton>& d);

  int LabelId() const { return _labelId; }
  void TogglePointer(bool turnOn);  // for a quiz that looks back at it

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;
  Host::Task<> Show(bool fadeOn) override;
  Host::Task<> Hide(bool fadeOff) override;

 private:
  void RebuildLayout();

  int _labelId = 0;
  Host::Ref<Host::Label> _text;
  Host::Ref<FloatingPointer> _pointer;
};

}  // namespace Ombrel::TemplatesBookPlayer
