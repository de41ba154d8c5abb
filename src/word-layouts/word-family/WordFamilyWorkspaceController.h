#pragma once

#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/word-family/views/WordFamilyViewSetup.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

// The child hears a word and drags its onset beside the family's rime. A right one merges with it, and the word flies
// into the tray; so it goes for each word of the family. The round controller says when, and this what happens.
class WordFamilyWorkspaceController final : public Templates::FeedbackWorkspace<WordFamilyWorkspaceData> {
 public:
  static void Describe(Host::Description<WordFamilyWorkspaceController>& d);

  Host::Event<> OnCorrectAnswer;  // for each word that the child has built

  const std::string& NarratorRimeVO() const { return _data.NarratorRimeTileVO; }
  const std::string& CurrentCATileAudio() const { return _currentCATile->AudioVO; }

  // A sub-round is one word.
  void StartNewSubRound() { _currentCATile = _caTiles.at(_caTileIt++); }
  Host::Task<> PlaySubRoundPrompt(Host::CancelToken token = {});
  bool IsFinalQuestion() const;
  void OnContinueRound();  // between two of them

  bool IsInputValid() override;                                               // an onset has come to rest in the zone
  bool IsDragValid() const { return _isDragInDropZone && _currentDragTile; }  // one is held over it
  bool IsCorrect() override;
  Host::Task<> OnReset() override;
  Host::Task<> ShowCorrectAnswer() override;  // builds all the words that are left

 private:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using Zone = Host::Ref<Reading::DragAndDrop::IDropZone>;
  using Finger = Host::Ref<Host::Pointer>;

  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;

  void SetInteractable(bool isInteractable) override;
  void OnDragBegin(Item item, Finger);
  void OnDragEnd(Item item, Finger);
  void OnReturnedHome(Item item);
  void OnViewInputChange(Item item, Zone);
  void OnPointerEnterZone(Zone, Finger);
  void OnPointerExitZone(Zone, Finger);
  void OnRimeTapped() { Say(*_familyTile).Forget(); }

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  Host::Task<> Say(Tile::WordFamilyTileBase& tile);
  Host::Task<> ReadSubmittedSegment();
  Host::Task<> BuildWord();
  Host::Task<> PoofCorrectAnswer();
  Host::Task<> PlayCorrectAnswerAnimations();
  Host::Task<> FlyIntoTray() { return Await(_view->CATileTray()->AssignToTray(_currentCATile->Owner())); }
  Host::Task<> TurnDown(std::string line);
  Host::Task<> ReadFamily(std::size_t wordCount);
  Host::Ref<Tile::WordFamilyDragTile> FreeOnsetOf(const Tile::WordFamilyCATileInfo& word) const;
  void ClearZone();

  Host::Ref<WordFamilyWorkspaceView> _view;
  WordFamilyViewSetup::Onsets _draggables;
  WordFamilyViewSetup::Words _caTiles;  // in the order of the sub-rounds
  std::size_t _caTileIt = 0;            // of the next one
  Host::Ref<Tile::WordFamilyCATileInfo> _currentCATile;
  Host::Ref<Tile::WordFamilyRimeTile> _familyTile;
  Zone _dropZone;
  Host::Ref<Tile::WordFamilyDragTile> _currentDragTile;  // in the hand, or at rest in the zone; none on its way there
  bool _isDragInDropZone = false;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
