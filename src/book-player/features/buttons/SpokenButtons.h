#pragma once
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

// A word of the text that can be heard slowly, sound by sound.
class StretchWordButton final : public SpokenButton {
 public:
  static void Describe(Host::Description<StretchWordButton>& d);

  void SetWord(std::string word, ClipReference audioClip);
  void Pause() override { _soundplayInstance.Pause(); }
  void Resume() override { _soundplayInstance.Resume(); }

 private:
  std::string _word;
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
