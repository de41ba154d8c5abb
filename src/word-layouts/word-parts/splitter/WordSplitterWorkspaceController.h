#pragma once
#include "host/ui/RectTransform.h"
#include "templates/feedback/Onlookers.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/core/letters/LetterTeamSplitter.h"
#include "word-layouts/core/tiles/TileAnchors.h"
#include "word-layouts/core/views/ClickView.h"
#include "word-layouts/word-parts/splitter/WordSplitterWorkspaceData.h"
#include "word-layouts/word-parts/splitter/WordSplitterWorkspaceView.h"

namespace Ombrel::WordLayouts::Widgets::WordSplitter {

// The child puts a divider between the syllables of a word whose vowels and consonants are labelled, and reads the two
// parts along once before it may submit. Gap i lies between the tiles i and i + 1.
class WordSplitterWorkspaceController final : public Templates::FeedbackWorkspace<WordSplitterWorkspaceData> {
 public:
  static void Describe(Host::Description<WordSplitterWorkspaceController>& d);
  static void SetLayerRecursively(SceneObject& object, Host::Layer layer) { object.SetLayerOfTree(layer); }

  bool IsInputValid() override { return _playedReadAlong && ShouldShowReadAlong(); }
  std::string StepBeforeSubmitVoKey() override;
  bool IsCorrect() override;
  Host::Task<> OnHighlightWrongAnswer() override;
  Host::Task<> OnReset() override;

 private:
  enum class SyllableSplitterState { Default, Dragging };
  enum class Part { First, Second };
  static constexpr float OriginalWidth = 10, SplitWidth = 100;  // of a gap, closed and open

  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;
  void TakeWord(std::vector<LetterTeam> teams);
  Host::Task<> SetupTiles();
  void SetupTokens();
  void SetupDropZones();
  void SetupDragItems();
  void SetupReadAlongButton();
  void SetInteractable(bool isInteractable) override;

  void OnDragItemDragBegin(Host::Ref<IDragItem>, Host::Ref<Host::Pointer>);
  void OnDragItemDragEnd(Host::Ref<IDragItem>, Host::Ref<Host::Pointer>);
  void OnDropZoneEnter(Host::Ref<IDropZone> dropZone, Host::Ref<Host::Pointer>);
  void OnDragItemAdded(Host::Ref<IDropZone> dropZone, Host::Ref<IDragItem>);
  void OnDragItemRemoved(Host::Ref<IDropZone> dropZone, Host::Ref<IDragItem>);
  void OnReturnedToOrigin(Host::Ref<IDragItem>);
  void OnViewInputChange(Host::Ref<IDragItem>, Host::Ref<IDropZone>);
  void OpenGap(Host::Ref<SceneObject> zone);  // after closing the one before; without a zone it only closes
  void RebuildHorizontalLayout();
  bool ShouldShowReadAlong() const;
  int GetDividerPosition() const;  // its gap; 0 if it is in none

  void OnManipulativeObjectClick(Host::Ref<SceneObject> clickedObject);
  Host::Task<> OnReadAlongButtonPressed(Host::Ref<Host::Pointer>);

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
  Host::Task<> CorrectAnswerAnimation();
  Host::Task<> ReadTheWord(int gap, Host::Duration pauseBetweenSyllables);
  Host::Task<> SaySyllable(Part part, int gap);
  Host::Task<> HighlightTile(Part part, int gap);
  void AnimateTiles(TilesAnimationType animation, int first, int end);
  void CAFBTiles();
  void WAFBTiles();
  void ResetDivider();
  void SetCVHighlight(bool highlight);

  Host::Ref<WordSplitterWorkspaceView> _containerView;
  Host::Ref<Host::RectTransform> _tileGroupRectTransform;
  Host::Ref<SceneObject> _readAlongButtonSceneObject;
  std::vector<Host::Ref<WordTileAnchor>> _availableTiles;  // each in a cell of that row
  Host::Ref<Templates::Onlookers> _onlookers;

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _contentLoaderService;
  std::vector<LetterTeam> _splitWord;  // without the mark
  int _correctAnswerIndex = 0;
  std::vector<Host::Ref<IDropZone>> _dropZones;
  std::vector<Host::Ref<RefCarrier>> _dropzoneRefCarriers;  // the places that have a token
  std::vector<Host::Ref<Reading::Manipulatives::IManipulativeObject>> _manipulativeObjects;

  SyllableSplitterState _inputState = SyllableSplitterState::Default;
  Host::Ref<Host::RectTransform> _prevDropzone;  // the cell of the open gap
  Host::Ref<ClickView> _readAlongButton;
  Host::CancelSource _readAlong;
  bool _playedReadAlong = false;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordSplitter
