#include "word-layouts/builders/rounds/SentenceBuilderRoundController.h"

#include "app/asset-loader/DoWithout.h"
#include "host/json/DataReader.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using AddressableLoadingFramework::Loaders::DoWithout;
using namespace Templates;

void SentenceBuilderRoundController::Describe(Description<SentenceBuilderRoundController>& d) {
  using Self = SentenceBuilderRoundController;
  d.Bases<BuilderRoundController>()
      .Inject(&Self::_themeService, &Self::_addressableLoader)
      .Inject(&Self::SetInputHold)
      .Mark(Reads<SentenceBuilderRoundData>());
}

ActivityValidationData SentenceBuilderRoundController::GetRoundValidationData(const Json& data) const {
  auto record = Read<SentenceBuilderRoundData>(data);
  ActivityValidationData keys;
  keys.AddAudioClip(record.NarratorNormalReadAddressableKey);
  keys.AddAudioClip(record.NarratorSegmentedReadAddressableKey);
  keys.AddTexture(record.PromptImageAddressableKey);
  return keys;
}

void SentenceBuilderRoundController::ReadRoundRecord(const std::string& settings, int round) {
  _record = SentenceBuilderRoundData::DeserializeRoundData(settings, round).value_or(SentenceBuilderRoundData{});
}

// The tablet

Task<> SentenceBuilderRoundController::LoadToys() {
  co_await BuilderRoundController::LoadToys();
  if (_tabletMaterial) _tabletMaterial->MapOf(BaseMap).Texture = nullptr;  // the last round's picture would mislead
  if (IsBlank(_record.PromptImageAddressableKey)) co_return Log::Error("addressable key is null or empty");
  if (!_isTabletLoaded)
    co_await LoadTablet();
  else if (!_tabletMaterial)
    co_return Log::Info("Tablet Material is null or missing");
  co_await ShowPicture();
  HearTablet();
}

Task<> SentenceBuilderRoundController::LoadTablet() {
  _toyTabletDirector = co_await LoadCharacter(ToyTabletAddressableKey);
  _isTabletLoaded = true;
  auto material = _themeService->LoadAssetAsync<Material>(ToyTabletMaterialAddressableKey);
  _tabletMaterial = co_await WaitFor(material, RoundToken());
}

Task<> SentenceBuilderRoundController::ShowPicture() {
  auto load = _addressableLoader->LoadAssetAsync<Texture>(_record.PromptImageAddressableKey);
  _tabletMaterial->MapOf(BaseMap).Texture = co_await DoWithout(WaitFor(load, RoundToken()));
}

void SentenceBuilderRoundController::HearTablet() {
  _tabletButtonComponent = _toyRoot ? _toyRoot->GetBelow<Button>(Inactive::Included) : nullptr;
  if (!_tabletButtonComponent) return Log::Error("Not able to get component");
  _cameraUtilitiesProvider->AddPhysicsRaycasterToCameraByLayer(CameraLayers::Activity3DPerspective,
                                                               PhysicsRaycasterType::Raycaster3D);
  _tabletButtonComponent->Clicked.Add({this, &SentenceBuilderRoundController::OnPromptClicked});
  _tabletButtonComponent->SetInteractable(true);
}

Task<> SentenceBuilderRoundController::MoveTablet(std::string sequenceName) {
  return _toyTabletDirector ? _toyTabletDirector->ActivateSequence(std::move(sequenceName), RoundToken()) : Task<>();
}

void SentenceBuilderRoundController::OnPromptClicked() {
  if (IsRoundRunning() && !_isHandlingAnswer) PlayPromptVO(_askedPrompt.Renew()).Forget();
}

// The round

Task<> SentenceBuilderRoundController::OnStartRound() {
  DisableSubmit();
  co_await MoveTablet(ToyTabletUpAnimationKey);
  co_await PlayPromptVO();
}

Task<> SentenceBuilderRoundController::OnDeinit() {
  if (auto button = std::exchange(_tabletButtonComponent, nullptr)) {
    button->SetInteractable(false);
    button->Clicked.Remove({this, &SentenceBuilderRoundController::OnPromptClicked});
  }
  return BuilderRoundController::OnDeinit();
}

Task<> SentenceBuilderRoundController::PlayPromptVO(CancelToken token, Duration preDelay) {
  if (_record.PromptImageAddressableKey.empty()) co_return;
  co_await _inputHold->During([&] { return SayPrompt(token, preDelay); });
}

Task<> SentenceBuilderRoundController::SayPrompt(CancelToken token, Duration preDelay) {
  co_await WaitFor(Wait(preDelay), token);
  co_await _voice->Say(PromptKey, {}, token);
  co_await _voice->Say(_record.NarratorNormalReadAddressableKey, {}, token);
}

Task<> SentenceBuilderRoundController::BeforeJudging() {
  _askedPrompt.Cancel();
  return Wait(2s);
}

}  // namespace Ombrel::WordLayouts::Builders
