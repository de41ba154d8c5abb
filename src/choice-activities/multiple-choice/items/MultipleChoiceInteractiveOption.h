#pragma once
#include "choice-activities/multiple-choice/items/MultipleChoiceOption.h"
#include "host/animators/ClipPlayer.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"
#include "reading-kit/manipulatives/IManipulativeRegistrationService.h"

namespace Ombrel::MultipleChoice {

struct MultipleChoiceItemSpawnData {
  Host::Ref<Host::SceneObject> SpawnParent;
  std::string CameraLayer;
  int Index = 0;                                    // among the lesson's options
  Host::Ref<Host::SceneObject> AdditionalChildren;  // its Voxling or tile, if it has one
  MultipleChoice::MultipleChoiceOption MultipleChoiceOption;
};

// An answer on the screen, which the child can tap: a picture card, or a place for a Voxling or a tile.
class MultipleChoiceInteractiveOption final : public Host::Component {
 public:
  static void Describe(Host::Description<MultipleChoiceInteractiveOption>& d);

  void Init(MultipleChoiceItemSpawnData spawnData, Host::Shared<Host::Sprite> sprite);  // without a sprite, no card

  const MultipleChoiceItemSpawnData& SpawnData() const { return _spawnData; }
  const MultipleChoiceOption& Option() const { return _spawnData.MultipleChoiceOption; }
  Host::Ref<Host::SceneObject> AdditionalChildrenTransform() const { return _additionalChildrenTransform; }

  bool IsSelected() const { return _isSelected; }
  void SelectItem() { SetSelected(true); }
  void ClearSelectItem() { SetSelected(false); }
  Host::Task<> MoveCard(std::string clip);  // until it has moved, if there is one

  bool Interactable() const { return _manipulativeObject->Interactable(); }
  void SetInteractable(bool isInteractable) { _manipulativeObject->SetInteractable(isInteractable); }

  Host::Event<Host::Ref<MultipleChoiceInteractiveOption>> ClickButtonEvent;

 private:
  void AssignSprite(Host::Shared<Host::Sprite> sprite);
  void AddColliderToMeshRenderer();
  void SetSelected(bool isSelected);
  void OnClick(Host::Ref<Host::SceneObject>) { ClickButtonEvent.Raise(this); }

  Host::Ref<Host::SceneObject> _additionalChildrenTransform, _imageRootTransform;
  Host::Ref<Host::SpriteRenderer> _imageHighlight;
  Host::Ref<Host::MeshRenderer> _imageMeshRenderer;
  Host::Ref<Host::ClipPlayer> _imageMoves;
  Host::Injected<Reading::Manipulatives::IManipulativeRegistrationService> _manipulativeRegistrationService;

  Host::Ref<Reading::Manipulatives::IManipulativeObject> _manipulativeObject;
  MultipleChoiceItemSpawnData _spawnData;
  bool _isSelected = false;
};

using Item = Host::Ref<MultipleChoiceInteractiveOption>;

}  // namespace Ombrel::MultipleChoice
