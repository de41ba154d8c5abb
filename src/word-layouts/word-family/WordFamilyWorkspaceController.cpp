/*
 * Holds the tiles of one family and plays the scripts that follow an answer. The drag callbacks
 * keep the onset in _currentDragTile and pass changes on through InvokeOnInputChange, after which
 * IsInputValid tells whether there is something to judge. The feedback then works on
 * _currentDragTile and _currentCATile, so both have to be set before it starts. ShowCorrectAnswer
 * sets them itself and builds the remaining words with the same steps that a right answer uses.
 */
#include "word-layouts/word-family/WordFamilyWorkspaceController.h"

#include "word-layouts/word-family/tiles/WordFamilyDragAndDropSchema.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

using namespace Host;
using namespace Templates;
using namespace Tile;
using Keys = WordFamilyGlobalAudioAddressableKeys;

void WordFamilyWorkspaceController::Describe(Description<WordFamilyWorkspaceController>& d) {
  d.Bases<FeedbackWorkspace<WordFamilyWorkspaceData>>().Field("_view", &WordFamilyWorkspaceController::_view);
}

// Setting up

Task<> WordFamilyWorkspaceController::OnInit() {
  using Self = WordFamilyWorkspaceController;
  // Works out the onset of each word before the view and the tiles are made from _data.
  WordFamilyViewSetup::SetupAnswers(_data);
  _view->OnInit(_data);
  AddRaycaster(CameraLayers::Activity3DPerspective, PhysicsRaycasterType::Raycaster3D);
  AddRaycaster(CameraLayers::Drag3DPerspective, PhysicsRaycasterType::Raycaster3D);
  UseSchema<WordFamilyDragAndDropSchema>(CameraLayers::Drag3DPerspective, Make<WordFamilyRaycastSchemaConfiguration>());
  _dragAndDropService->RegisterInputChangedCallback({this, &Self::OnViewInputChange});
  _dragAndDropService->RegisterDragItemReturnedToOrigin({this, &Self::OnReturnedHome});

  auto setup = Make<WordFamilyViewSetup>(_cameraUtilitiesProvider, _dragAndDropService, _view, RoundToken());
  _draggables = co_await setup->SetupDraggables(_data);
  for (auto& onset : _draggables) {
    onset->RegisterOnDragBeginCallback({this, &Self::OnDragBegin});
    onset->RegisterOnDragEndCallback({this, &Self::OnDragEnd});
  }
  _caTiles = co_await setup->SetupCATiles(_data);
  _dropZone = setup->SetupDropZone();
  _dropZone->RegisterOnPointerEnterCallback({this, &Self::OnPointerEnterZone});
  _dropZone->RegisterOnPointerExitCallback({this, &Self::OnPointerExitZone});
  _familyTile = co_await setup->SetupRimeTile(_data);
  _familyTile->ClickEvent.Add({this, &Self::OnRimeTapped});

  WatchInput();
  BlockInput(true);
}

Task<> WordFamilyWorkspaceController::OnDeinit() {
  _dragAndDropService->UnregisterInputChangedCallback({this, &WordFamilyWorkspaceController::OnViewInputChange});
  _dragAndDropService->UnregisterDragItemReturnedToOrigin({this, &WordFamilyWorkspaceController::OnReturnedHome});
  co_return;
}

// Input

// A blocked zone hears no pointer leave, and a blocked drag ends without a release.
void WordFamilyWorkspaceController::SetInteractable(bool isInteractable) {
  FeedbackWorkspaceBase::SetInteractable(isInteractable);
  _familyTile->Interactable = isInteractable;
  if (isInteractable) return;
  _isDragInDropZone = false;
  _view->HighlightDropZone(false);
  for (auto& onset : _draggables) onset->TileInfo()->StopDraggedAnimation();
}

void WordFamilyWorkspaceController::OnDragBegin(Item item, Finger) { _currentDragTile = item.As<WordFamilyDragTile>(); }

void WordFamilyWorkspaceController::OnDragEnd(Item item, Finger) {
  // The onset is no longer in the hand. OnViewInputChange records it again when the zone reports a
  // change, and that makes it an answer.
  _currentDragTile = nullptr;
  _voice->Start("SFXDrop", SoundEffect).Forget();
  OnReturnedHome(item);
}

void WordFamilyWorkspaceController::OnReturnedHome(Item item) {
  // Dragging takes place on the Drag3DPerspective layer that was given to the schema, so an onset
  // has to be put back on the activity's own layer afterwards.
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(CameraLayers::Activity3DPerspective, item->Owner());
}

void WordFamilyWorkspaceController::OnViewInputChange(Item item, Zone) {
  _currentDragTile = item.As<WordFamilyDragTile>();
  InvokeOnInputChange();
}

void WordFamilyWorkspaceController::OnPointerEnterZone(Zone, Finger) {
  _view->HighlightDropZone(bool(_currentDragTile));  // a mouse also enters without a tile
  Log::Info("is input valid is = {0}", IsInputValid());
  _isDragInDropZone = true;
  // Not an answer yet, as IsInputValid also asks for a full zone. The round uses the change to
  // bring its replay button up to date.
  InvokeOnInputChange();
}

void WordFamilyWorkspaceController::OnPointerExitZone(Zone, Finger) {
  // Cleared before the change is announced, so that listeners no longer see a drag over the zone.
  _isDragInDropZone = false;
  InvokeOnInputChange();
  _view->HighlightDropZone(false);
}

// While one onset is still on its way into the zone, another may be in the hand already.
bool WordFamilyWorkspaceController::IsInputValid() {
  // IsFull is tested before front(), which must not be called on an empty list.
  return _currentDragTile && _dropZone->IsFull() && _dropZone->GetDragItems().front() == Item(_currentDragTile);
}

// Dereferences the onset without a test, so IsInputValid should hold first. Values are compared,
// not tiles: with two onsets "c", either is right for "cat".
bool WordFamilyWorkspaceController::IsCorrect() { return _currentDragTile->Value() == _currentCATile->CorrectAnswer; }

// Sub-rounds

Task<> WordFamilyWorkspaceController::PlaySubRoundPrompt(CancelToken token) {
  co_await _voice->Say(Keys::BUILD, {}, token);
  co_await _voice->Say(_currentCATile->NarratorVO, {}, token);
}

bool WordFamilyWorkspaceController::IsFinalQuestion() const {
  // The index serves the log line. The result rests on whether the current tile is the last one,
  // which needs at least one word.
  auto index = std::find(_caTiles.begin(), _caTiles.end(), _currentCATile) - _caTiles.begin();
  Log::Info("final answer check - {0} of {1}", index, _caTiles.size() - 1);
  return _currentCATile == _caTiles.back();
}

void WordFamilyWorkspaceController::OnContinueRound() {
  ClearZone();
  _view->ShowDropZoneAndRime(true);
  _currentDragTile = nullptr;
}

Task<> WordFamilyWorkspaceController::OnReset() {
  ClearZone();
  _dragAndDropService->CancelActiveDrags();
  _view->ShowDropZoneAndRime(true);
  _familyTile->Owner().SetLocalPosition(Vector3(0));
  co_return;
}

void WordFamilyWorkspaceController::ClearZone() {
  _dragAndDropService->ReturnPlacedDragItemsToOrigin();
  _view->HighlightDropZone(false);
}

// Feedback

Task<> WordFamilyWorkspaceController::CorrectAnswerFeedback() {
  // Ends with the whole word being spoken, so the submit sound and the cheering come after it.
  co_await BuildWord();
  _voice->Start("SFXCorrectSubmit").Forget();
  OnCorrectAnswer.Raise();
  co_await PlayCorrectAnswerAnimations();
  co_await FlyIntoTray();
  co_await Wait(1s);
  if (!IsFinalQuestion()) co_return;

  // After the last word the round goes straight to its celebration without calling
  // OnContinueRound, so the zone is emptied here.
  ClearZone();
  _currentDragTile = nullptr;
  _view->FadeInRimeBanner(_familyTile->Label).Forget();
  _voice->Start("SFXCorrectSubmit").Forget();
  // The current word is built by now and is read along with the others, unlike after a third wrong
  // answer.
  co_await ReadFamily(_caTileIt);
}

Task<> WordFamilyWorkspaceController::WrongAnswerFeedbackOne() {
  co_await TurnDown(Keys::WAFB1);
  co_await PlaySubRoundPrompt();
}

Task<> WordFamilyWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await TurnDown(Keys::WAFB2);
  co_await PlaySubRoundPrompt();
}

Task<> WordFamilyWorkspaceController::WrongAnswerFeedbackThree() {
  co_await TurnDown(Keys::WAFB3);
  co_await Wait(1s);
  // _caTileIt also counts the current word, which has not been built. If the third word fails, it
  // is 3 and the first two words are read.
  co_await ReadFamily(_caTileIt - 1);
}

Task<> WordFamilyWorkspaceController::ShowCorrectAnswer() {
  co_await Wait(1s);
  // Begins with the word that the child did not get: with _caTileIt at 2, that is index 1, and the
  // loop runs on to the last word.
  for (auto index = _caTileIt - 1; index < _caTiles.size(); ++index) {
    _currentCATile = _caTiles[index];
    // Stands in for a drag by the child, so that BuildWord finds its onset in the usual field.
    _currentDragTile = FreeOnsetOf(*_currentCATile);
    co_await Await(_view->TweenTileToLocation(_currentDragTile->Owner(), _view->DropZone()->Position(), 0.5s));
    co_await BuildWord();
    co_await Wait(1s);
    co_await FlyIntoTray();
    // Left out after the last word, so the zone and the rime stay hidden once the family is
    // complete.
    if (_currentCATile != _caTiles.back()) OnContinueRound();
  }
}

// Lines for those scripts

Task<> WordFamilyWorkspaceController::Say(WordFamilyTileBase& tile) {
  // The animation runs alongside. What the caller awaits is the voice, so tiles read in a row do
  // not talk over each other.
  tile.PlaySayWordAnimation().Forget();
  return _voice->Say(tile.AudioVO);
}

Task<> WordFamilyWorkspaceController::ReadSubmittedSegment() {
  co_await Say(*_currentDragTile->TileInfo());
  co_await Say(*_familyTile);
}

Task<> WordFamilyWorkspaceController::BuildWord() {
  co_await ReadSubmittedSegment();
  co_await PoofCorrectAnswer();
  co_await Say(*_currentCATile);
}

Task<> WordFamilyWorkspaceController::PoofCorrectAnswer() {
  co_await Await(_view->TweenTileMerge(_currentDragTile->Owner(), _familyTile->Owner()));
  // An inactive onset counts as used up, and FreeOnsetOf passes over it.
  _currentDragTile->Owner().SetActive(false);
  _view->ShowDropZoneAndRime(false);
  // The rime tile is put back in its place while it is hidden, ready for the next word.
  _familyTile->Owner().SetLocalPosition(Vector3(0));
  _voice->Start(Keys::Join_Tiles).Forget();
  _currentCATile->Owner().SetActive(true);
  co_await Await(_view->MorphEffectActivation());
}

Task<> WordFamilyWorkspaceController::PlayCorrectAnswerAnimations() {
  for (auto& word : _caTiles) word->PlayCorrectAnswerAnimation().Forget();
  _currentDragTile->TileInfo()->PlayCorrectAnswerAnimation().Forget();
  // The other animations are started and left to run. The one of the rime tile decides when the
  // script goes on.
  return Await(_familyTile->PlayCorrectAnswerAnimation());
}

Task<> WordFamilyWorkspaceController::TurnDown(std::string line) {
  co_await ReadSubmittedSegment();
  _voice->Start("SFXIncorrectSubmit").Forget();
  _currentDragTile->TileInfo()->PlayWrongAnswerAnimation().Forget();
  _familyTile->PlayWrongAnswerAnimation().Forget();
  // The onset stays in the zone for these 3 s, next to the rime it was tried with, before
  // ClearZone sends it back.
  co_await Wait(3s);
  ClearZone();
  co_await _voice->Say(line);
}

// Names the family, and reads the first words of the tray.
Task<> WordFamilyWorkspaceController::ReadFamily(std::size_t wordCount) {
  co_await _voice->Say(Keys::WAFB3_FirstHalf);
  co_await _voice->Say(NarratorRimeVO());
  co_await _voice->Say(Keys::WAFB3_LastHalf);
  // wordCount must not exceed the number of tiles, as the index is not checked.
  for (std::size_t i = 0; i < wordCount; ++i) co_await Say(*_caTiles[i]);
}

// Of two onsets that read the same, one may have been used up.
Ref<WordFamilyDragTile> WordFamilyWorkspaceController::FreeOnsetOf(const WordFamilyCATileInfo& word) const {
  for (auto& onset : _draggables)
    if (onset->Owner().IsActive() && onset->Value() == word.CorrectAnswer) return onset;
  // Throws instead of returning null, because ShowCorrectAnswer dereferences the result at once.
  throw InvalidOperationException(Format("No onset is left for \"{0}\"", word.Label));
}

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
