/*
 * Plays the reactions to a correct answer and to three grades of wrong ones, as coroutines that
 * put sounds, tile animations and pauses in order. The first two wrong ones end by replaying the
 * prompt. The third shows the solution: it joins the word, moves the splitter to the right gap and
 * breaks the word there, then presents the halves as after a correct answer.
 */
#include "word-layouts/word-parts/breaker/WordBreakerWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {
using namespace Host;
using namespace Templates;

// Some rounds let the child play on during the praise, so a half may be gone at any step.
static Task<> Animate(Ref<ITile> half, Reading::TileService::TilesAnimationType animation) {
  return half ? half->PlayAnimation(animation) : Task<>();
}

Task<> WordBreakerWorkspaceController::CorrectAnswerFeedback() {
  _onlookers->Cheer();
  co_await _voice->Say("SFXCorrectSubmit", SoundEffect);
  co_await PresentHalves(_data.CorrectAnswerFeedbackAudioAddressableKey);
}

Task<> WordBreakerWorkspaceController::WrongAnswerFeedbackOne() {
  ShakeHalves().Forget();
  co_await _voice->Say("SFXIncorrectSubmit", SoundEffect);
  co_await _voice->Say("GlobalVo_NiceTryTryAgain");
  ReplayPromptVo();
}

Task<> WordBreakerWorkspaceController::WrongAnswerFeedbackTwo() {
  ShakeHalves().Forget();
  co_await _voice->Say("SFXIncorrectSubmit", SoundEffect);
  co_await _voice->Say("GlobalVo_NotQuite");
  co_await _voice->Say(_data.WrongAnswerFeedbackTwoAudioAddressableKey);
  ReplayPromptVo();
}

Task<> WordBreakerWorkspaceController::WrongAnswerFeedbackThree() {
  _voice->Say("SFXIncorrectSubmit", SoundEffect).Forget();
  // Waited for here, unlike in the first two, because JoinAtTheStart puts the shaken halves away.
  co_await ShakeHalves();
  // False leaves the splitter locked once it is home, so it can't be dragged during the
  // demonstration.
  ReturnSplitterToOrigin(false);
  _word->JoinAtTheStart();
  co_await _voice->Say("GlobalVo_LetsDoThisTogether");
  co_await _voice->Say("GlobalVo_WeNeedToDivideTheWordHere");
  co_await MoveSplitterToCorrectPosition();
  co_await PresentHalves(_data.WrongAnswerFeedbackThreeAudioAddressableKey);
}

Task<> WordBreakerWorkspaceController::ShakeHalves() {
  _onlookers->Wonder();
  Animate(_word->LeftTile(), Animation::WrongAnswer).Forget();
  return Await(Animate(_word->RightTile(), Animation::WrongAnswer));
}

Task<> WordBreakerWorkspaceController::PresentHalves(std::string voiceOver) {
  Duration length = co_await _voice->Start(voiceOver);
  for (auto half : {_word->LeftTile(), _word->RightTile()}) {
    Animate(half, Animation::Attract).Forget();
    // Each half gets half of the clip's length: 1.5 seconds each for a clip of 3.
    co_await Wait(length / 2);
    Animate(half, Animation::Idle).Forget();
  }
}

Task<> WordBreakerWorkspaceController::MoveSplitterToCorrectPosition() {
  auto camera = _cameraUtilitiesProvider->GetStackOverlayCameraForCameraLayer(CameraLayers::Activity3DPerspective);
  Item splitter = _breakerSplitterDragItem;
  Duration step = _dragConfiguration->TweenTime;

  splitter->TweenScale(step, _dragConfiguration->DragScale);
  // The tween itself isn't awaited, so each step waits for its own duration; three steps of 0.2
  // seconds make 0.6.
  co_await Wait(step);

  Vector3 gap = camera->WorldToScreen(splitter->Owner().Position());
  // Measured on the question tile where it is now, so the word must already be back in its place.
  // Height and depth stay the splitter's.
  gap.x = _word->MiddleOfGapAfter(_data.CorrectAnswers[0]);
  _wafb3SplitTransform->SetPosition(camera->ScreenToWorld(gap));
  splitter->TweenTo(step, _wafb3SplitTransform);
  co_await Wait(step);

  splitter->TweenScale(step, _dragConfiguration->DefaultScale);
  co_await Wait(step);
  _word->BreakInto(_data.CorrectAnswers[0], _data.CorrectAnswers[1], gap.x);
}

void WordBreakerWorkspaceController::ReplayPromptVo() {
  std::string prompt = _runtimeDataService->RuntimeData()->RoundData().PromptAudio;
  // Not awaited, so the feedback can end while the prompt still plays; IsCorrect cancels the token
  // at the next answer.
  if (!prompt.empty()) _voice->Say(prompt, {}, _promptVo.Renew()).Forget();
}

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
