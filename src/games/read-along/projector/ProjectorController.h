#pragma once
#include <vector>

#include "games/common/sound/GameSounds.h"
#include "games/read-along/ReadingWithPimm.h"
#include "games/read-along/projector/SpriteDictionary.h"
#include "host/animators/Animator.h"
#include "host/looks/SpriteRenderer.h"
#include "host/ui/Image.h"
#include "legacy/framework/ioc/Injector.h"
#include "legacy/game-kit/cameras/CameraCoordinator.h"
#include "legacy/sdk/content/IGameAssetService.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// All that shows the story: the screen with its pictures, the row of words, the looks of the two buttons, the end
// dialogue and the room's lights. Its own animator takes "Searching", "Next" and "Focus", and calls
// `SetRotatorMaterial` at the moment when the picture is to change.
class ProjectorController final : public Host::Component {
 public:
  using Animators = std::vector<Host::Ref<Host::Animator>>;
  using Picture = Host::Shared<Host::Sprite>;

  static constexpr auto OutroMusic = "ZUVUZ_IntroOutro_Music_010720";

  static void Describe(Host::Description<ProjectorController>& d);
  void SetServices(Host::Injected<Common::GameSounds> sounds, Ioc::Interfaces::IInjector& injector);

  // Pictures. These promises never fail: where one can't be had, the one before stays.
  IPromise<> SetSprites(Host::Shared<SpriteDictionary> spriteDictionary);
  void SetUpStoryMaterials();
  IPromise<Picture> SetNextMaterial(int page);  // for the next turn of the page
  void SetPimmGoodbyeImage();                   // likewise
  IPromise<Picture> SetNextDialogue(int page);
  IPromise<Picture> SetNextImageRenderer(int page);
  void ShowThatItSearches() { _animator->SetBool("Searching", true); }  // until the page turns
  void TurnStoryPage();
  void SetRotatorMaterial();
  void UnloadPreviousMaterial();

  // Words. Those beyond the row's length are not shown.
  void SetStoryText(const std::string& text, int sentenceCount);
  void SetEndText();
  void DisableAllTextObjects();
  void TurnOffAllHighlights();
  const std::vector<Host::Ref<TextController>>& TextControllers() const { return _textControllers; }
  Host::Ref<TextController> WordAt(int index) const;  // or none
  int SentenceNumber() const { return _sentenceNumber; }

  // Controls. The ear flashes only when asked, the next button whenever it is on.
  void TogglePlayButton(bool isOff);
  void ToggleFFButton(bool isOff);
  void EnablePlayButtonFlash();
  IPromise<> ToggleReadOutLoudIcon(bool isShown);
  void ActivateEndDialogue();
  void DeactivateEndDialogue();
  void ToggleEndDialogueGO(bool isShown);

  // The room.
  Host::Routine ProjectorOnSequence();
  Host::Routine PlayIntroV1();
  Host::Routine PlayProjectorOutro();
  void ToggleCamera(bool toIntroOutro) { _cameraAnimator->SetTrigger(toIntroOutro ? "toIntroOutro" : "toInGame"); }
  void PlayIntroCameraAnimation() { _cameraAnimator->SetTrigger("IntroPlay"); }
  void PlayOutroCameraAnimation() { _cameraAnimator->SetTrigger("OutroPlay"); }
  void ChangeToDarkMaterials() { _eraserRenderer->SetMaterial(_eraserDark); }
  void ChangeToLightMaterials() { _eraserRenderer->SetMaterial(_eraserLight); }

  bool EchoMode = false;
  bool AllowTaps = true;   // on single words
  bool Resetting = false;  // the slider is on its way back, and lights no word
  int SliderIndex = 0;     // of the word that its handle entered last

  Host::Ref<Host::Camera> MainCamera;
  Host::Ref<DragAndDrop> SliderScript;
  Host::Ref<ReadingWithPimm::ReadOutLoudIcon> ReadOutLoudIcon;
  Place EarButton, FFButton, Slider, SliderEndPosition;    // where the helping hand goes
  Host::Ref<Host::Animator> IntroAnimator, OutroAnimator;  // the second also moves the buttons
  Animators ShadowAnimators, OutroAnimatorsObjectTemplateArray;

  // What the second version of the world moves.
  Host::Ref<Ombrel::CameraCoordinator> CameraCoordinator;
  Host::Ref<Host::Animator> ProjectorAnimator_V2, ScreenAnimator_V2;
  Place Room, Confetti;

 private:
  void OnCreated() override;

  Picture HeldPicture(int page) const;
  void FetchAhead(int page);
  IPromise<Picture> LoadPictureOf(int page);
  IPromise<Picture> LoadPicture(const std::string& bundleName, const std::string& atlasName);  // or none
  IPromise<Picture> PanelPicture(int page);
  bool ToggleButton(const std::string& side, bool isOff, const Place& flash, const Place& off, const Place& on);
  void SwitchRoomLight(bool isOn);
  void TriggerActors(const char* trigger);

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<Sdk::IGameAssetService> _gameAssetService;
  Host::Ref<Host::Animator> _animator, _cameraAnimator;

  Host::Shared<SpriteDictionary> _spriteDictionary;
  Picture _nextMaterial, _pimmGoodbyeImg;
  int _pictureRequests = 0;  // only the last one counts
  int _pageAhead = -1;
  IPromise<Picture> _pictureAhead;
  std::string _previousAssetBundleKey, _currentAssetBundleKey;
  Host::Ref<Host::SpriteRenderer> _imageRenderer, _blurRenderer, _imageNextRenderer;

  std::vector<Host::Ref<TextController>> _textControllers;
  int _sentenceNumber = 0;

  Place _playButtonFlash, _playButtonOff, _playButtonOn, _ffButtonFlash, _ffButtonOff, _ffButtonOn;
  Place _dialoguePopUpGO;
  Host::Ref<Host::Animator> _dialoguePopUpAnimator;
  Host::Ref<Host::Image> _dialogueImg;

  Host::Ref<Host::Animator> _projectorFX, _bgFX, _screenAnimator;
  Animators _outroAnimatorsArray;
  Host::Ref<Host::Renderer> _eraserRenderer;
  Host::Shared<Host::Material> _eraserDark, _eraserLight;
  Place _wallLight, _wallDark;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
