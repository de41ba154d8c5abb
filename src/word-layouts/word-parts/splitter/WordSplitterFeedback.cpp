#include "word-layouts/word-parts/splitter/WordSplitterWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::WordSplitter {
using namespace Host;

Task<> WordSplitterWorkspaceController::CorrectAnswerFeedback() {
  CAFBTiles();
  co_await _voice->Replace("SFXCorrectSubmit");
  co_await _voice->Say("SyllableSplitter_CAF_Global");
  co_await Wait(500ms);
  co_await ReadTheWord(GetDividerPosition(), 650ms);
}

Task<> WordSplitterWorkspaceController::WrongAnswerFeedbackOne() {
  WAFBTiles();
  co_await _voice->Replace("SFXIncorrectSubmit");
  co_await _voice->Say("SyllableSplitter_WAF1_Global");
}

Task<> WordSplitterWorkspaceController::WrongAnswerFeedbackTwo() {
  WAFBTiles();
  co_await _voice->Replace("SFXIncorrectSubmit");
  ResetDivider();
  co_await _voice->Say("GlobalVo_NotQuite");
  SetCVHighlight(true);
  co_await _voice->Say("SyllableSplitter_WAF2_Global");
  SetCVHighlight(false);
  co_await _voice->Say("stu_tryAgain");
}

Task<> WordSplitterWorkspaceController::WrongAnswerFeedbackThree() {
  WAFBTiles();
  co_await _voice->Replace("SFXIncorrectSubmit");
  co_await _voice->Say("SyllableSplitter_WAF3_Global");
  ResetDivider();
  co_await _voice->Say(_data.WAFB3);
  co_await _voice->Say("SyllableSplitter_WAF3_Global2");
  co_await CorrectAnswerAnimation();
  co_await ReadTheWord(_correctAnswerIndex, 500ms);
}

// The divider is only shown there: its zone stays empty.
Task<> WordSplitterWorkspaceController::CorrectAnswerAnimation() {
  co_await Wait(250ms);
  Ref<SceneObject> divider = _containerView->UsedAnswerContainers.front()->Owner();
  Ref<SceneObject> zone = _containerView->SplitDropZones[_correctAnswerIndex]->Owner();
  if (auto stand = divider->Parent()->Parent()->Get<RectTransform>()) stand->SetSize({OriginalWidth, 100});
  divider->SetParent(zone);
  divider->SetLocalPosition(Vector3(0));
  OpenGap(zone);
  co_await Wait(1500ms);
}

Task<> WordSplitterWorkspaceController::ReadTheWord(int gap, Duration pauseBetweenSyllables) {
  co_await SaySyllable(Part::First, gap);
  co_await Wait(pauseBetweenSyllables);
  co_await SaySyllable(Part::Second, gap);
  co_await Wait(500ms);
  co_await _voice->Say(_data.WordAudio);
  CAFBTiles();
  co_await Wait(1s);
}

Task<> WordSplitterWorkspaceController::SaySyllable(Part part, int gap) {
  HighlightTile(part, gap).Forget();
  std::size_t index = part == Part::First ? 0 : 1;
  return index < _data.SyllableAudios.size() ? _voice->Say(_data.SyllableAudios[index].Audio) : Task<>();
}

Task<> WordSplitterWorkspaceController::HighlightTile(Part part, int gap) {
  int first = part == Part::First ? 0 : gap + 1;
  int end = part == Part::First ? gap + 1 : std::ssize(_splitWord);
  AnimateTiles(TilesAnimationType::PersistentSelectNoJump, first, end);
  co_await Wait(1s);
  AnimateTiles(TilesAnimationType::Idle, first, end);
}

void WordSplitterWorkspaceController::AnimateTiles(TilesAnimationType animation, int first, int end) {
  for (int i = first; i < end; ++i) _availableTiles[i]->InstancedTile()->PlayAnimation(animation).Forget();
}

void WordSplitterWorkspaceController::CAFBTiles() {
  AnimateTiles(TilesAnimationType::CorrectAnswer, 0, std::ssize(_splitWord));
  _onlookers->Cheer();
}

void WordSplitterWorkspaceController::WAFBTiles() {
  AnimateTiles(TilesAnimationType::WrongAnswer, 0, std::ssize(_splitWord));
  _onlookers->Wonder();
}

void WordSplitterWorkspaceController::ResetDivider() {
  _readAlongButtonSceneObject->SetActive(false);
  _dragAndDropService->ReturnPlacedDragItemsToOrigin();
}

void WordSplitterWorkspaceController::SetCVHighlight(bool highlight) {
  for (auto& place : _dropzoneRefCarriers) place->Image()->SetEnabled(highlight);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordSplitter
