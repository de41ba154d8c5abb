#include "games/read-along/projector/ProjectorController.h"

#include "games/common/world/NamedAnimator.h"
#include "games/read-along/projector/DragAndDrop.h"
#include "games/read-along/projector/ReadOutLoudIcon.h"
#include "games/read-along/projector/TextController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

void ProjectorController::Describe(Description<ProjectorController>& d) {
  using Self = ProjectorController;
  d.Mark(Injects<&Self::_gameAssetService>())
      .Method("SetRotatorMaterial", &Self::SetRotatorMaterial)
      .Method("SetPimmGoodbyeImage", &Self::SetPimmGoodbyeImage)
      .Field("MainCamera", &Self::MainCamera)
      .Field("CameraCoordinator", &Self::CameraCoordinator)
      .Field("SliderScript", &Self::SliderScript)
      .Field("ReadOutLoudIcon", &Self::ReadOutLoudIcon)
      .Field("EarButton", &Self::EarButton)
      .Field("FFButton", &Self::FFButton)
      .Field("Slider", &Self::Slider)
      .Field("SliderEndPosition", &Self::SliderEndPosition)
      .Field("IntroAnimator", &Self::IntroAnimator)
      .Field("OutroAnimator", &Self::OutroAnimator)
      .Field("ShadowAnimators", &Self::ShadowAnimators)
      .Field("ProjectorAnimator_V2", &Self::ProjectorAnimator_V2)
      .Field("ScreenAnimator_V2", &Self::ScreenAnimator_V2)
      .Field("Room", &Self::Room)
      .Field("Confetti", &Self::Confetti)
      .Field("_pimmGoodbyeImg", &Self::_pimmGoodbyeImg)
      .Field("_imageRenderer", &Self::_imageRenderer)
      .Field("_blurRenderer", &Self::_blurRenderer)
      .Field("_imageNextRenderer", &Self::_imageNextRenderer)
      .Field("_textControllers", &Self::_textControllers)
      .Field("_playButtonFlash", &Self::_playButtonFlash)
      .Field("_playButtonOff", &Self::_playButtonOff)
      .Field("_playButtonOn", &Self::_playButtonOn)
      .Field("_ffButtonFlash", &Self::_ffButtonFlash)
      .Field("_ffButtonOff", &Self::_ffButtonOff)
      .Field("_ffButtonOn", &Self::_ffButtonOn)
      .Field("_dialoguePopUpGO", &Self::_dialoguePopUpGO)
      .Field("_dialoguePopUpAnimator", &Self::_dialoguePopUpAnimator)
      .Field("_dialogueImg", &Self::_dialogueImg)
      .Field("_projectorFX", &Self::_projectorFX)
      .Field("_bgFX", &Self::_bgFX)
      .Field("_screenAnimator", &Self::_screenAnimator)
      .Field("_outroAnimatorsArray", &Self::_outroAnimatorsArray)
      .Field("_eraserRenderer", &Self::_eraserRenderer)
      .Field("_eraserDark", &Self::_eraserDark)
      .Field("_eraserLight", &Self::_eraserLight)
      .Field("_wallLight", &Self::_wallLight)
      .Field("_wallDark", &Self::_wallDark);
}

void ProjectorController::OnCreated() {
  _animator = Owner().Get<Animator>();
  _cameraAnimator = MainCamera->Owner().Get<Animator>();
  SliderScript->GameCamera = MainCamera;
}

void ProjectorController::SetServices(Injected<Common::GameSounds> sounds, Ioc::Interfaces::IInjector& injector) {
  _sounds = std::move(sounds);
  injector.Inject(ReadOutLoudIcon);
}

// Words

void ProjectorController::SetStoryText(const std::string& text, int sentenceCount) {
  _sentenceNumber = sentenceCount;
  Resetting = false;
  auto words = Split(text, ' ');
  for (std::size_t index = 0; auto& word : _textControllers) {
    word->SetWord(index < words.size() ? words[index] : "");
    word->LastWord = word->WordIndex() == std::ssize(words) - 1;
    ++index;
  }
}

void ProjectorController::SetEndText() {
  for (auto& word : _textControllers) word->SetWord("");
}

void ProjectorController::DisableAllTextObjects() {
  for (auto& word : _textControllers) word->Owner().SetActive(false);
}

void ProjectorController::TurnOffAllHighlights() {
  for (auto& word : _textControllers) word->TurnHighlightOff();
}

Ref<TextController> ProjectorController::WordAt(int index) const {
  return index < std::ssize(_textControllers) ? _textControllers[index] : nullptr;
}

// Controls

void ProjectorController::TogglePlayButton(bool isOff) {
  ToggleButton("BtnLeft", isOff, _playButtonFlash, _playButtonOff, _playButtonOn);
}

void ProjectorController::ToggleFFButton(bool isOff) {
  if (ToggleButton("BtnRight", isOff, _ffButtonFlash, _ffButtonOff, _ffButtonOn)) _ffButtonFlash->SetActive(!isOff);
}

bool ProjectorController::ToggleButton(const std::string& side, bool isOff, const Place& flash, const Place& off,
                                       const Place& on) {
  if (!flash || !off || !on || !OutroAnimator) return false;
  if (isOff) flash->SetActive(false);
  off->SetActive(isOff);
  on->SetActive(!isOff);
  OutroAnimator->ResetTrigger(side + (isOff ? "_On" : "_Off"));
  OutroAnimator->SetTrigger(side + (isOff ? "_Off" : "_On"));
  return true;
}

void ProjectorController::EnablePlayButtonFlash() {
  if (_playButtonFlash) _playButtonFlash->SetActive(true);
}

IPromise<> ProjectorController::ToggleReadOutLoudIcon(bool isShown) {
  return ReadOutLoudIcon->ToggleReadOutLoudIcon(isShown);
}

void ProjectorController::ActivateEndDialogue() {
  if (!_dialoguePopUpAnimator) return;
  ToggleEndDialogueGO(true);
  _dialoguePopUpAnimator->SetTrigger("Activate");
}

void ProjectorController::DeactivateEndDialogue() {
  if (_dialoguePopUpAnimator) _dialoguePopUpAnimator->SetTrigger("Deactivate");
}

void ProjectorController::ToggleEndDialogueGO(bool isShown) {
  if (_dialoguePopUpGO) _dialoguePopUpGO->SetActive(isShown);
}

// The room

Routine ProjectorController::PlayIntroV1() {
  DisableAllTextObjects();
  for (auto& shadow : ShadowAnimators) shadow->SetTrigger("Intro");
  TriggerActors("Intro");
  IntroAnimator->SetTrigger("Intro");
  PlayIntroCameraAnimation();
  _sounds->PlaySound("ZUVUZ_Intro_Short_SFX");
  co_yield Common::UntilTag(IntroAnimator, "Finished");
}

Routine ProjectorController::ProjectorOnSequence() {
  _sounds->PlaySound("ZUVUZ_Intro_LightOff_SFX_010720");
  SwitchRoomLight(false);
  co_yield 1.2s;

  _projectorFX->SetTrigger("On");
  _screenAnimator->SetTrigger("On");
  auto cover = SetNextImageRenderer(0)->Finally(this, [this] { _animator->SetTrigger("Focus"); });
  do {
    co_yield 0.1s;
  } while (cover->State() == PromiseState::Pending);
}

Routine ProjectorController::PlayProjectorOutro() {
  SwitchRoomLight(true);
  ToggleCamera(true);
  PlayOutroCameraAnimation();
  _projectorFX->SetTrigger("Off");
  _screenAnimator->SetTrigger("Off");
  TriggerActors("Outro");
  _sounds->PlaySound(OutroMusic);
  co_yield Common::UntilTag(_cameraAnimator, "Finished");
}

void ProjectorController::SwitchRoomLight(bool isOn) {
  _bgFX->SetTrigger(isOn ? "On" : "Off");
  _wallLight->SetActive(isOn);
  _wallDark->SetActive(!isOn);
  isOn ? ChangeToLightMaterials() : ChangeToDarkMaterials();
}

void ProjectorController::TriggerActors(const char* trigger) {
  for (auto actors : {&OutroAnimatorsObjectTemplateArray, &_outroAnimatorsArray})
    for (auto& actor : *actors) actor->SetTrigger(trigger);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
