#pragma once
#include "reading-kit/drag-and-drop/DragItemBase.h"
#include "reading-kit/voxlings/VoxlingFactory.h"
#include "templates/audio/TemplatesAudioService.h"
#include "templates/hierarchy/CameraLayers.h"
#include "word-layouts/sound-boxes/voxlings/VoxlingTextData.h"

namespace Ombrel::WordLayouts {

using Reading::DragAndDrop::IDragItem;
using Reading::VoxlingService::VoxlingAction;
using Reading::VoxlingService::VoxlingType3d;

// A place in a layout that makes and owns one Voxling, which says its sound when it is pressed.
class VoxlingAnchorBase : public Host::Component, public Host::IPointerDownHandler {
 public:
  using Record = Host::Shared<WordLayouts::VoxlingTextData>;
  static void Describe(Host::Description<VoxlingAnchorBase>& d);

  Host::Ref<Reading::VoxlingService::Voxling3d> InstancedVoxling() const { return _instancedVoxling; }
  Record VoxlingTextData() const { return _record; }  // none before its first Voxling
  Host::Ref<IDragItem> GetDragComponent() const { return Owner().Get<IDragItem>(); }

  // Replaces the Voxling, and shows the anchor when the new one is there.
  virtual Host::Task<> CreateVoxling3D(Record record, VoxlingType3d voxlingType, bool playAudioOnClick,
                                       float voxlingSizeMultiplier);
  // Until the sound is over. Without one, or if it was made mute, there is no animation either.
  Host::Task<> PlayAudioClip(VoxlingAction voxlingAction);
  void Clear();  // hides the anchor and destroys its Voxling

  void OnPointerDown(Host::Pointer&) override { PlayAudioClip(VoxlingAction::Tap).Forget(); }

 protected:
  virtual const char* Layer() const = 0;
  virtual Reading::Phonemes::PhonemeType PhonemeOf(const Record& record) const = 0;  // throws if it is of no use
  virtual Record EmptyRecord() const = 0;

 private:
  Host::Injected<Reading::VoxlingService::IVoxlingFactory> _voxlingFactory;
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
  Host::Injected<Templates::ITemplatesAudioService> _templatesAudioService;
  Host::Ref<Reading::VoxlingService::Voxling3d> _instancedVoxling;
  Record _record;
  bool _playAudioOnClick = false;
};
using IVoxlingAnchor = VoxlingAnchorBase;

// The plain anchor, for rounds in perspective. Its Voxling mouths the phoneme that the record's text names.
class TextVoxlingAnchor final : public VoxlingAnchorBase {
 private:
  const char* Layer() const override { return Templates::CameraLayers::Activity3DPerspective; }
  Reading::Phonemes::PhonemeType PhonemeOf(const Record& record) const override;
  Record EmptyRecord() const override { return Host::Make<WordLayouts::VoxlingTextData>(); }
};

// The anchor of the sound boxes. It decides whether its drag item may be dragged, and shows whether its Voxling is the
// one on offer or known to be right.
class ElkoninVoxlingAnchor final : public VoxlingAnchorBase {
 public:
  static void Describe(Host::Description<ElkoninVoxlingAnchor>& d);

  int StartPositionIndex = -1;  // the box in which it began the round, if any

  // Afterwards it is not interactable.
  Host::Task<> CreateVoxling3D(Record record, VoxlingType3d voxlingType, bool playAudioOnClick,
                               float voxlingSizeMultiplier) override;
  Host::Shared<WordLayouts::VoxlingElkoninData> VoxlingElkoninData() const;
  const std::string& Phoneme() const { return VoxlingTextData()->Phoneme; }
  Host::Shared<Host::AudioClip> PhonemeAudioClip() const { return _phonemeAudioClip; }

  bool Interactable() const { return _interactable; }
  bool IsLocked() const { return _isLocked; }
  bool IsInputCorrect() const { return _isInputCorrect; }
  bool IsCorrectSubstitution() const { return _isCorrectSubstitution; }
  void SetInteractable(bool interactable);
  void SetIsLocked(bool isLocked);
  void SetIsInputCorrect(bool isInputCorrect);
  void SetIsCorrectSubstitution(bool isCorrectSubstitution);

  void OnPointerDown(Host::Pointer& pointer) override;

 private:
  const char* Layer() const override { return Templates::CameraLayers::Activity2DOrthographic; }
  Reading::Phonemes::PhonemeType PhonemeOf(const Record& record) const override;
  Record EmptyRecord() const override { return Host::Make<WordLayouts::VoxlingElkoninData>(); }
  void ToggleDraggableInteractivity();
  void UpdateVoxlingState();

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Shared<Host::AudioClip> _phonemeAudioClip;
  bool _interactable = false, _isLocked = false, _isInputCorrect = false, _isCorrectSubstitution = false;
};

}  // namespace Ombrel::WordLayouts
