#pragma once
#include "book-player/page/PageFeature.h"
#include "book-player/util/BookAudio.h"

namespace Ombrel::TemplatesBookPlayer {

// Passes on the presses and releases of its object, while somebody wants them.
class InteractableHandler final : public Host::Component,
                                  public virtual Host::IPointerDownHandler,
                                  public virtual Host::IPointerUpHandler {
 public:
  void OnPointerDown(Host::Pointer&) override {
    if (CanCheckInteraction) PointerDown();
  }
  void OnPointerUp(Host::Pointer&) override {
    if (CanCheckInteraction) PointerUp();
  }

  Host::Callback<> PointerDown, PointerUp;
  bool CanCheckInteraction = false;
};

// A card that explains a word over the dimmed page. It closes with its sound unless a finger holds it, and at once
// when that finger lets go or the page is tapped. Cancelling closes it too, so that it always ends.
class VocabPopOverContent final : public PageFeature {
 public:
  static void Describe(Host::Description<VocabPopOverContent>& d);

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // returns as the sound begins
  void Pause() override { _soundplayInstance.Pause(); }
  void Resume() override { _soundplayInstance.Resume(); }
  Host::Task<> Cancel() override;
  Host::Task<> EndTask() override;

 private:
  void SetOpen(bool isOpen);
  void OnPressed() { _isHeldDown = true; }
  void OnReleased();
  void OnSpoken(ITemplatesAudioService::Sound);

  Host::Injected<ITemplatesAudioService> _audioService;
  Host::Ref<Host::Image> _popUp;
  Host::Ref<Host::Button> _dimmingBackground;
  Host::Ref<InteractableHandler> _interactableHandler;
  ClipReference _audioClip;
  FeatureSound _soundplayInstance;
  bool _isHeldDown = false, _isClosing = false;
};

// The place over a word that opens its card. It ends when the card has closed, and its page then offers it again.
class VocabPopOverButton final : public InteractablePageFeature {
 public:
  static void Describe(Host::Description<VocabPopOverButton>& d);

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;
  bool ShouldHideOtherFeaturesWhenTapped() const override { return false; }

 private:
  void OnPopupContentEnded(Host::Ref<PageFeature>) { EndTask().Forget(); }

  Host::Ref<VocabPopOverContent> _popUpContent;
};

}  // namespace Ombrel::TemplatesBookPlayer
