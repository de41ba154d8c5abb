#include "word-layouts/sound-boxes/ElkoninRoundController.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace Templates;

static constexpr auto ToyTabletTopPath = "ToyPosition/Reposition/Tablet_Top",
                      TabletHighlightPathTransform =
                          "ToyPosition/Reposition/Tablet_Top/Tablet_Rig/Tablet/Tablet_Highlight",
                      SeatsPathTransform = "Seats", SeatsParentPathTransform = "Seats/Parent";

void ElkoninRoundController::Describe(Description<ElkoninRoundController>& d) {
  d.Bases<WorkspaceRoundController>()
      .Field("_maxRetries", &ElkoninRoundController::_maxRetries)
      .Field("_seatName", &ElkoninRoundController::_seatName);
}

RoundRules ElkoninRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity2DOrthographic,
          .Right = BlockedFromNowOn,
          .Wrong = BlockedMeanwhile,
          .Ladder = BlockedFromNowOn,
          .OnlookersJoinIn = true};
}

Task<> ElkoninRoundController::OnInit() {
  SetCanvasCamera();
  DisableSubmit();
  co_await AddWidgetsToTemplate(Owner());
  ToggleTabletTop();
  if (_mainResolverComponent) co_await SetUpToy();
  co_await NextFrame(RoundToken());
}

Task<> ElkoninRoundController::SetUpToy() {
  co_await LoadToy();
  ToggleTabletTop();
  co_await EndOfFrame(RoundToken());
  auto seat = PartOfToy(SeatsPathTransform)->Find(_seatName);
  seat->SetParent(*PartOfToy(SeatsParentPathTransform));
  seat->SetLocalPosition(Vector3(0));
  PartOfToy(TabletHighlightPathTransform)->SetActive(true);
}

void ElkoninRoundController::ToggleTabletTop() {
  if (auto top = _toyRoot ? PartOfToy(ToyTabletTopPath) : nullptr) top->SetActive(Workspace().IsTabletTopRequired());
}

Task<> ElkoninRoundController::OnStartRound() {
  DisableSubmit();
  co_await Await(Workspace().PlayInitialVO());
  co_await PlayPromptVO();
}

Task<bool> ElkoninRoundController::Judge() {
  bool isCorrect = Workspace().IsCorrect();
  PlaySubmissionSound().Forget();
  co_return isCorrect;
}

Task<> ElkoninRoundController::OnCorrectAnswer() {
  co_await Wait(1s);
  co_await Highlight(true);
  co_await Wait(1s);
  co_await Feedback(FeedbackEvents::Correct);
  co_await Wait(1s);
}

Task<> ElkoninRoundController::PlayRung(int count) {
  co_await Feedback(FeedbackEvents::ForWrongAnswer(count));
  if (count > 2) co_return;
  co_await Wait(1s);
  if (count == 1 || count < _maxRetries) co_await PlayPromptVO();
}

}  // namespace Ombrel::WordLayouts
