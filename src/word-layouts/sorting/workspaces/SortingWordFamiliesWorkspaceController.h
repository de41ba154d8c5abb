#pragma once

#include "presentation/characters/AnimatedCharactersService.h"
#include "reading-kit/tiles/TileFactory.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/sorting/pieces/SortingDropzone.h"
#include "word-layouts/sorting/workspaces/ISortingWorkspace.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

struct SortingMissingMarkerException : Host::Exception {
  explicit SortingMissingMarkerException(const std::string& marker)
      : Exception(Host::Format("The sorting layout has no marker \"{0}\"", marker)) {}
};

// Cards come to the tray one at a time, and the child drags each into one of two or three bins. After a wrong answer
// the right ones stay for good, and only the others come again. As it is, it sorts tiles to Voxlings by their word
// family; the other kinds of sorting derive from it.
//
// The bins and the tray are a layout toy, whose places are character resolvers that only serve as named markers.
class SortingWordFamiliesWorkspaceController : public Templates::FeedbackWorkspace<SortingWorkspaceData>,
                                               public virtual Interfaces::ISortingWorkspace {
 public:
  static void Describe(Host::Description<SortingWordFamiliesWorkspaceController>& d);

  bool IsInputValid() final;  // every card is in some bin
  bool IsCorrect() final;
  Host::Task<> OnHighlightCorrectAnswer() final;
  Host::Task<> OnHighlightWrongAnswer() final;
  Host::Task<> OnReset() final;
  Host::Task<> ShowCorrectAnswer() final;  // the cards go into their bins hidden; `Reveal` shows them
  Host::Task<> PlayDropzoneLabels(Host::Duration pauseDurationBetweenDropzones, Host::CancelToken token) final;

 protected:
  using Keys = Globals::SortingGlobalAudioAddressableKeys;
  using Bin = Host::Ref<SortingDropzone>;

  // What a kind of sorting shows.
  struct Looks {
    const char* LayoutForTwo = "Screens_Layout_2";
    const char* LayoutForThree = "Screens_Layout_3";
    SortingDropzoneType Labels = SortingDropzoneType::Voxling;
    SortingDraggableType Cards = SortingDraggableType::Tile;
  };
  virtual Looks ItsLooks() const { return {}; }

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  // Something to say: one that every lesson has, or one that this lesson names.
  struct Line {
    Line(const char* key) : Key(key) {}
    Line(std::string key) : Key(std::move(key)), Cue(OfTheLesson) {}

    std::string Key;
    Templates::Cue Cue = Templates::SoundEffect;
  };

  // For scripts.
  std::vector<Bin> ActiveBins() const;
  Host::Task<> Say(Line line) { return _voice->Say(line.Key, line.Cue); }
  void ReturnWrongCards() { _dragAndDropService->ReturnPlacedDragItemsToOrigin(); }
  Host::Task<> Encourage(Line niceTry, Line partlyRight, Line goOn);
  Host::Task<> Reveal(Bin bin);

 private:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using Place = Host::Ref<Host::SceneObject>;

  Host::Task<> OnInit() final;
  Host::Task<> OnDeinit() final;
  Host::Task<> SetupToy();
  Host::Task<> SetupDropzones();
  Host::Task<> SetupDraggables();
  Host::Task<Card> CreateDraggableView(SortingDraggableData data);
  Place FindMarker(const std::string& name) const;
  Place RequireMarker(const std::string& name) const;
  void PutIntoItsBin(Card card);

  void SetInteractable(bool isInteractable) final;
  void ShowNextDraggable(bool isFromBin);
  void OnViewInputChange(Item item, Host::Ref<Reading::DragAndDrop::IDropZone>);
  void DragItemReturnHome(Item item);
  void OnDragItemDragBegin(Item item, Host::Ref<Host::Pointer>);
  void OnDragItemDragEnd(Item item, Host::Ref<Host::Pointer>);
  void OnBinFull(Bin bin);
  void OnDraggableVoxlingClick(Place object);
  void PutOnLayer(const Item& item, const char* layer);
  void OutlineBins(bool on);

  Host::Injected<Reading::VoxlingService::IVoxlingFactory> _voxlingFactory;
  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
  Host::Injected<AnimatedCharacters::AnimatedCharactersService> _animatedCharactersService;

  Place _layout;
  Place _tileAttachStart, _tileAttachParent;  // a card slides from the one to the other, which is the tray
  std::vector<Bin> _dropzones;
  std::vector<Card> _draggables;  // in the order in which they come
  Card _currentDraggable;         // at the tray
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
