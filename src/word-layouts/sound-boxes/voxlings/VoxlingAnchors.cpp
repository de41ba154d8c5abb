/*
 * Makes a Voxling for an anchor from a record, plays its sound when it is pressed, and, for the
 * sound boxes, turns the anchor's flags into drag permission and a look. The base class does the
 * creation and asks the derived class for the phoneme, the camera layer and the empty record.
 * Creation has to finish before the setters that change the look are called, as they act on the
 * Voxling itself.
 */
#include "word-layouts/sound-boxes/voxlings/VoxlingAnchors.h"

#include "app/asset-loader/DoWithout.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using AddressableLoadingFramework::Loaders::DoWithout;
using namespace Reading::Phonemes;
using namespace Reading::VoxlingService;

void VoxlingAnchorBase::Describe(Description<VoxlingAnchorBase>& d) {
  d.Inject(&VoxlingAnchorBase::_voxlingFactory, &VoxlingAnchorBase::_templateCameraUtilitiesProvider,
           &VoxlingAnchorBase::_templatesAudioService);
}

Task<> VoxlingAnchorBase::CreateVoxling3D(Record record, VoxlingType3d voxlingType, bool playAudioOnClick,
                                          float voxlingSizeMultiplier) {
  // The reference is cleared along with the old Voxling, so InstancedVoxling gives none while the
  // factory is at work.
  if (auto previous = std::exchange(_instancedVoxling, nullptr)) previous->Owner().DestroyNow();
  _playAudioOnClick = playAudioOnClick;
  auto data = Make<VoxlingData3D>(voxlingType);
  // PhonemeOf may throw, so it is called before the record is stored and the factory is asked.
  data->PhonemeType = PhonemeOf(record);
  data->Scale = Vector3(voxlingSizeMultiplier);
  _record = record;
  _instancedVoxling = co_await _voxlingFactory->CreateVoxling3d(Owner(), data);

  auto& creature = _instancedVoxling->Owner();
  creature.SetLocalPosition(Vector3(0));
  creature.SetLocalRotation(NoRotation);
  // The size multiplier goes to the factory in data->Scale; the creature's own root is set to 1
  // here and does not carry it.
  creature.SetLocalScale(Vector3(1));
  _templateCameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(Layer(), creature);
  Owner().SetActive(true);
}

Task<> VoxlingAnchorBase::PlayAudioClip(VoxlingAction voxlingAction) {
  // The flag is tested first because it is false until the first Voxling is made, when there is no
  // record to read yet.
  if (!_playAudioOnClick || IsBlank(_record->AudioAddressableKey)) return {};
  // The animation is started but not awaited, so the returned task follows the sound alone.
  _instancedVoxling->PlayAnimation(voxlingAction).Forget();
  return _templatesAudioService->PlayAudioUntilDone(_record->AudioAddressableKey, {},
                                                    Templates::MixerGroupNames::Characters);
}

void VoxlingAnchorBase::Clear() {
  Owner().SetActive(false);
  if (auto voxling = std::exchange(_instancedVoxling, nullptr)) voxling->Owner().Destroy();
  // An empty record instead of null lets callers go on reading fields, such as Phoneme, from a
  // cleared anchor.
  _record = EmptyRecord();
}

PhonemeType TextVoxlingAnchor::PhonemeOf(const Record& record) const {
  return PhonemeSettings::GetPhonemeTypeFromText(record->Text);
}

// The anchor of the sound boxes

void ElkoninVoxlingAnchor::Describe(Description<ElkoninVoxlingAnchor>& d) {
  d.Bases<VoxlingAnchorBase>().Inject(&ElkoninVoxlingAnchor::_addressableLoader);
}

PhonemeType ElkoninVoxlingAnchor::PhonemeOf(const Record& record) const {
  // The base class calls this during creation, so a record of the wrong kind stops it there, and
  // CreateVoxling3D can later read IsLocked without a check.
  if (!record.As<WordLayouts::VoxlingElkoninData>()) throw InvalidCastException("The record is no VoxlingElkoninData");
  return record->PhonemeMouthShapeMouthShape().PhonemeType();
}

Shared<VoxlingElkoninData> ElkoninVoxlingAnchor::VoxlingElkoninData() const {
  return VoxlingTextData().As<WordLayouts::VoxlingElkoninData>();
}

Task<> ElkoninVoxlingAnchor::CreateVoxling3D(Record record, VoxlingType3d voxlingType, bool playAudioOnClick,
                                             float voxlingSizeMultiplier) {
  co_await VoxlingAnchorBase::CreateVoxling3D(record, voxlingType, playAudioOnClick, voxlingSizeMultiplier);
  Owner().SetName("Voxling_" + record->Phoneme);
  // Cleared first, so that a record without an audio key does not keep the clip of the previous
  // Voxling.
  _phonemeAudioClip = nullptr;
  if (!IsBlank(record->AudioAddressableKey))
    _phonemeAudioClip = co_await DoWithout(
        WaitFor(_addressableLoader->LoadAssetAsync<AudioClip>(record->AudioAddressableKey), _lifetime));
  // The drag item stays off until SetInteractable(true) is called, whatever the record says about
  // the lock.
  SetInteractable(false);
  SetIsLocked(VoxlingElkoninData()->IsLocked);
}

void ElkoninVoxlingAnchor::SetInteractable(bool interactable) {
  _interactable = interactable;
  ToggleDraggableInteractivity();
}

void ElkoninVoxlingAnchor::SetIsLocked(bool isLocked) {
  _isLocked = isLocked;
  ToggleDraggableInteractivity();
}

void ElkoninVoxlingAnchor::SetIsInputCorrect(bool isInputCorrect) {
  _isInputCorrect = isInputCorrect;
  UpdateVoxlingState();
}

void ElkoninVoxlingAnchor::SetIsCorrectSubstitution(bool isCorrectSubstitution) {
  _isCorrectSubstitution = isCorrectSubstitution;
  UpdateVoxlingState();
}

void ElkoninVoxlingAnchor::ToggleDraggableInteractivity() {
  // Both flags decide: a locked Voxling stays undraggable even after SetInteractable(true). An
  // anchor without a drag item just keeps the flags.
  if (auto item = GetDragComponent()) item->SetInteractable(_interactable && !_isLocked);
}

void ElkoninVoxlingAnchor::UpdateVoxlingState() {
  using enum VoxlingState;
  // Correct outranks Selected. With both flags set the Voxling looks correct, and once
  // _isInputCorrect is cleared it falls back to Selected.
  InstancedVoxling()->SetState(_isInputCorrect ? Correct : _isCorrectSubstitution ? Selected : Default);
}

void ElkoninVoxlingAnchor::OnPointerDown(Pointer& pointer) {
  // While not interactable, a press does nothing at all. A locked Voxling answers with the
  // animation of a failed drag and no sound from here; a free one gets the base class's tap with
  // its sound.
  if (!_interactable) return;
  if (_isLocked)
    InstancedVoxling()->PlayAnimation(VoxlingAction::FailedDragAttempt).Forget();
  else
    VoxlingAnchorBase::OnPointerDown(pointer);
}

}  // namespace Ombrel::WordLayouts
