#pragma once

#include "reading-kit/drag-and-drop/DragItemBase.h"
#include "reading-kit/tiles/Tile.h"
#include "reading-kit/voxlings/Voxling.h"
#include "templates/audio/RoundVoice.h"
#include "word-layouts/sorting/SortingWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

class SortingDropzone;

enum class SortingDraggableType { Voxling, Tile };

// How the lines that a lesson names are played.
inline constexpr Templates::Cue OfTheLesson{.Group = Templates::MixerGroupNames::UiSFX, .OfRound = true};

// A word to be sorted: the tile or the Voxling below it, with its tags, its sound and its reactions.
class SortingDraggable final : public Reading::DragAndDrop::DragItemBase {
 public:
  void Setup(SortingDraggableData data, SortingDraggableType type, Host::Shared<Templates::RoundVoice> voice);

  SortingDraggableType CardType() const { return _type; }
  TagList Tags() const { return NormalizeTags(_data.Tags); }
  const std::string& AudioAddressableKey() const { return _data.AudioAddressableKey; }

  // One that persists lies in its bin for the rest of the round.
  bool IsPersist() const { return _data.IsPersist; }
  void MakePersist() { _data.IsPersist = true; }
  bool IsPlaced() const { return IsPersist() || _bin; }
  Host::Ref<SortingDropzone> CurrentSortingDropzone() const { return _bin; }
  void SetCurrentDropzone(Host::Ref<SortingDropzone> bin) { _bin = std::move(bin); }

  // Only its look goes, so a hidden card still takes its slot.
  void Hide(bool hide) { _look->SetActive(!hide); }
  bool IsHidden() const { return !_look->IsActive(); }

  // To the origin of its parent. Whoever gives it another parent stops that first.
  Host::Tween GlideToParent(Host::Duration duration);
  void StopGliding() { _glide.Kill(); }

  // For a drag that ends without a release.
  void RegisterOnForceResetCallback(Reading::DragAndDrop::DragItemListener callback);
  void UnregisterOnForceResetCallback(const Reading::DragAndDrop::DragItemListener& callback);
  void ForceReset();

  void PlayLabelSound();  // unless it is being said
  void CorrectHighlight();
  void WrongHighlight();
  void DragAnimation(bool dragBegin);
  void HoverAnimation(bool enter);
  void UnableToDragAnimation();
  Host::Task<> TapAnimation();

 private:
  using TileAnimation = Reading::TileService::TilesAnimationType;
  using VoxlingAction = Reading::VoxlingService::VoxlingAction;

  void OnInit() override {}
  void React(TileAnimation ofTile, VoxlingAction ofVoxling);
  void PlayEffect(std::string key) { _voice->Start(std::move(key), Templates::SoundEffect).Forget(); }
  bool IsSayingWord() const { return _tile && _tile->CurrentAnimationType() == TileAnimation::SayWord; }

  SortingDraggableData _data;
  SortingDraggableType _type = SortingDraggableType::Tile;
  Host::Shared<Templates::RoundVoice> _voice;
  Host::Ref<Reading::TileService::ITile> _tile;  // it has one of these two
  Host::Ref<Reading::VoxlingService::Voxling3d> _voxling;
  Host::Ref<Host::SceneObject> _look;
  Host::Ref<SortingDropzone> _bin;
  Host::Tween _glide;
  Host::UniqueEvent<Host::Ref<Reading::DragAndDrop::IDragItem>, Host::Ref<Host::Pointer>> _onForceReset;
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
