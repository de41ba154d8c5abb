#pragma once
#include "games/carousel/ride/Carousel.h"
#include "host/looks/SpriteRenderer.h"
#include "legacy/sdk/content/DataTables.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// The finale of an identify round. Behind three flashes the mascots make room for a photo for each word that was
// found, and the child taps through them. A perfect bonus phase earns one more, which comes last.
class SpinnertextPhotoController final : public Host::Component {
 public:
  static constexpr int MostPhotos = 6;  // the holder after these is the bonus photo's
  static void Describe(Host::Description<SpinnertextPhotoController>& d);

  // For each round. It forgets the last round's pictures; a holder for which none has come stays plain.
  void Setup();
  void SetPhotoData(Host::Shared<Sdk::TextureDataObject> photos) { _currentPhotoData = std::move(photos); }
  void SetTextData(Host::Shared<Sdk::SpriteDataObject> captions) { _currentTextData = std::move(captions); }
  void Reset();

  IPromise<> PlayPhotoSequence(int photoCount, bool includeBonus, Host::Ref<Carousel> carousel,
                               Host::Ref<Host::Camera> camera, bool isLastRound);

 private:
  void OnStart() override { Reset(); }

  IPromise<> FlashAfter(Host::Duration pause);
  IPromise<> Flash(bool fadeOut);  // resolves at full white
  void StartPhotoSequence(int photoCount);
  void SetPhotos(int photoCount);
  void PlayRotateAnim();

  IPromise<> TapThroughPhotos(int photoCount);
  IPromise<> ChangeToPhoto(int index);
  IPromise<> ChangeToBonusPhoto();
  IPromise<> HandleNextPhoto(int index, Host::Ease ease, Host::Duration time);
  void SwapInBonusPhoto();
  IPromise<> WaitForTap();
  void OnPhotoTapped(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs>);
  void EndPhotoSequence();

  std::vector<Host::Ref<Host::SceneObject>> _photoRigs;  // these three by holder
  std::vector<Host::Ref<Host::Renderer>> _renderers;
  std::vector<Host::Ref<Host::SpriteRenderer>> _text;
  Host::Ref<Host::Renderer> _flashRenderer, _bonusFrameRenderer;
  Host::Ref<Host::SceneObject> _photoButton, _helpingHandPointer;
  std::vector<Host::Shared<Host::Texture>> _bonusTextures, _bonusFrameTextures;  // in pairs

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<ISpinnertextInactivityService> _inactivityService;
  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<GameAudioData> _gameAudioData;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;

  Host::Shared<Sdk::TextureDataObject> _currentPhotoData;
  Host::Shared<Sdk::SpriteDataObject> _currentTextData;
  std::vector<Host::Ref<Host::Animator>> _animators;
  Host::Shared<IClickableController> _photoClickable;
  Host::Ref<Carousel> _carousel;
  Host::Ref<Host::Camera> _camera;
  int _resultCount = 0;
  bool _includeBonus = false;
  IPromise<> _photoTapPromise;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
