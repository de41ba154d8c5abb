#include "word-layouts/sorting/pieces/SortingLabel.h"

#include <regex>

#include "app/asset-loader/DoWithout.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

using namespace Host;
using AddressableLoadingFramework::Loaders::DoWithout;
using namespace Reading::VoxlingService;

constexpr float LabelVoxlingScale = 1.5f;
constexpr auto AttachPath = "AttachPoints/AttachPoint01", PlanePath = "ScaleRoot/CircuitBreaker_Label_Image_Plane";

void SortingLabel::Describe(Description<SortingLabel>& d) {
  using Self = SortingLabel;
  d.Inject(&Self::_addressableLoader, &Self::_themeService, &Self::_voxlingFactory,
           &Self::_manipulativeRegistrationService, &Self::_cameraUtilitiesProvider, &Self::_runtimeDataService);
}

std::string SortingLabel::LinesOf(const std::string& label, bool labelLeadingDash) {
  static const std::regex lineBreak("-|,|<br>"), wordShort("short", std::regex::icase);
  std::string lines;
  bool isFirst = true;
  for (std::sregex_token_iterator piece(label.begin(), label.end(), lineBreak, -1), end; piece != end; ++piece) {
    if (piece->length() == 0) continue;
    if (!std::exchange(isFirst, false)) lines += "<br>";
    if (labelLeadingDash) lines += "-";
    lines += Trim(std::regex_replace(piece->str(), wordShort, ""));
  }
  return lines;
}

// Setting up

Task<> SortingLabel::Setup(SortingDropzoneData data, SortingDropzoneType type, Place backPanel, bool labelLeadingDash,
                           Shared<Templates::RoundVoice> voice) {
  _data = std::move(data);
  _backPanel = std::move(backPanel);
  _voice = std::move(voice);
  _text = Owner().GetBelow<Lettering>();
  if (_text && !_data.Label.empty()) _text->SetText(LinesOf(_data.Label, labelLeadingDash));
  LightUp(false);

  auto attachPoint = Owner().Find(AttachPath);
  if (!attachPoint) return {};
  return type == SortingDropzoneType::Voxling ? SetupVoxling(attachPoint) : SetupPicture(attachPoint);
}

Task<> SortingLabel::SetupVoxling(Place attachPoint) {
  auto look = Make<VoxlingData3D>();
  look->PhonemeType = _data.Phoneme.value_or(PhonemeData()).PhonemeType();
  _voxling = co_await _voxlingFactory->CreateVoxling3d(attachPoint, look, Lifetime());
  _voxling->Owner().SetLocalPosition(Vector3(0));
  _voxling->Owner().SetLocalScale(Vector3(LabelVoxlingScale));
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(Templates::CameraLayers::Activity3DPerspective,
                                                            _voxling->Owner());
  MakeTapTarget(_voxling->Owner());
  _tapTarget->AddPointerEnterListener({this, &SortingLabel::OnPointedAt});
}

Task<> SortingLabel::SetupPicture(Place attachPoint) {
  auto frame = co_await WaitFor(_addressableLoader->LoadAssetAsync<Template>("FeedbackObject"), Lifetime());
  auto plane = frame->Copy(attachPoint)->Find(PlanePath);
  _plane = plane->Get<Renderer>();
  plane->SetActive(false);

  if ((_normalMaterial = co_await LoadMaterialForImage(_data.ImageAddressableKey))) {
    _plane->SetMaterial(_normalMaterial);
    plane->SetActive(true);
    plane->Add<BoxCollider>();
    MakeTapTarget(plane);
  }
  _highlightMaterial = co_await LoadMaterialForImage(_data.HighlightImageAddressableKey);
}

Task<Shared<Material>> SortingLabel::LoadMaterialForImage(std::string key) {
  if (key.empty()) co_return nullptr;
  Labels ofRound{_runtimeDataService->RuntimeData()->AddressableRoundLabel()};
  auto themed = co_await WaitFor(_themeService->LoadAssetAsync<Material>("FeedbackImage"), Lifetime());
  if (!themed) throw InvalidOperationException("The theme has no material \"FeedbackImage\"");
  auto material = themed->Copy();
  auto texture = co_await DoWithout(WaitFor(_addressableLoader->LoadAssetAsync<Texture>(key, ofRound), Lifetime()));
  if (!texture) co_return nullptr;
  material->MapOf("_BaseMap").Texture = texture;
  co_return material;
}

void SortingLabel::MakeTapTarget(Place object) {
  _tapTarget = _manipulativeRegistrationService->RegisterSceneObjectAsManipulative(object);
  _tapTarget->AddClickListener({this, &SortingLabel::OnTapped});
}

void SortingLabel::SetInteractable(bool isInteractable) {
  if (_tapTarget) _tapTarget->SetInteractable(isInteractable);
}

// Showing and speaking

void SortingLabel::OnPointedAt(Place) {
  if (!_data.AudioAddressablekey.empty()) Act(VoxlingAction::Attract);
}

void SortingLabel::ShowLabel(bool show) {
  if (!_text) return;
  _text.As<Component>()->Owner().SetActive(show);
  if (auto animator = Owner().Get<Animator>(); animator && show) animator->SetTrigger("MoveApart");
}

void SortingLabel::LabelHighlight(bool on) {
  LightUp(on);
  Act(VoxlingAction::Tap);
}

void SortingLabel::Act(VoxlingAction action) {
  if (_voxling) _voxling->PlayAnimation(action).Forget();
}

Task<> SortingLabel::PlayLabelSound(CancelToken token) {
  auto either = CancelSource::LinkedTo({_labelSound.Renew(), token, Lifetime()});
  auto key = _voxling ? _data.VoxlingAudioAddressableKey : _plane ? _data.AudioAddressablekey : "";
  if (!key.empty()) {
    LightUp(true);
    Act(VoxlingAction::SayWordLinkedUnison);
    co_await _voice->Say(key, OfTheLesson, either);
  }
  LightUp(false);
}

void SortingLabel::LightUp(bool on) {
  if (_backPanel) _backPanel->SetActive(on);
  if (_highlightMaterial) _plane->SetMaterial(on ? _highlightMaterial : _normalMaterial);
}

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
