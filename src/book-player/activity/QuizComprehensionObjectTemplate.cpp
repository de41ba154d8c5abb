/*
 * Puts a yes-or-no question on the screen and hands the answer to the coroutine that awaits it.
 * Initialize has to run first, as it supplies the audio and connects the buttons. A request shows
 * the container, starts the cue loop beside itself and then polls a flag. A click ends in Answer,
 * which hides the question, stops the cues, lowers the flag and stores the result for the waiting
 * coroutine to return.
 */
#include "book-player/activity/QuizComprehensionObjectTemplate.h"

#include "app/util/Patience.h"
#include "book-player/util/TweenAnimationExtensions.h"
#include "host/cameras/Cameras.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration WiggleTime = 1s;
constexpr float Turbulence = 4;

void QuizComprehensionObjectTemplate::Describe(Description<QuizComprehensionObjectTemplate>& d) {
  using Self = QuizComprehensionObjectTemplate;
  d.Field("_container", &Self::_container)
      .Field("_yesButton", &Self::_yesButton)
      .Field("_noButton", &Self::_noButton)
      .Field("_yesAudioReference", &Self::_yesAudioReference)
      .Field("_noAudioReference", &Self::_noAudioReference);
}

void QuizComprehensionObjectTemplate::Initialize(Shared<ITemplatesAudioService> audioService) {
  Hide();
  _templatesAudioService = std::move(audioService);
  for (auto& button : {_yesButton, _noButton}) button->TargetGraphic()->SetCatchesPointers(false);
  _yesButton->Clicked.Add({this, &QuizComprehensionObjectTemplate::OnYes});
  _noButton->Clicked.Add({this, &QuizComprehensionObjectTemplate::OnNo});
}

Task<bool> QuizComprehensionObjectTemplate::GetComprehensionQuestionResponse(CancelToken token) {
  Show();
  _isWaitingForResponse = true;
  // The cues end with the caller's token, with this component, or when Answer cancels them,
  // whichever comes first.
  _cues = CancelSource::LinkedTo({token, _lifetime});
  IntroduceButtons(_cues).Forget();
  for (auto& button : {_yesButton, _noButton}) button->TargetGraphic()->SetCatchesPointers(true);
  co_await Until([this] { return !_isWaitingForResponse; }, token);
  co_return _questionResponse;
}

Task<> QuizComprehensionObjectTemplate::IntroduceButtons(CancelToken token) {
  // The loop has no exit of its own and runs until its token is cancelled. The one Patience object
  // lasts through all rounds.
  for (Shell::Patience patience;;) {
    StartSound(_templatesAudioService, _yesAudioReference, token).Forget();
    // Awaited, so that the no button starts its sound and wiggle only after the yes button has
    // finished.
    co_await TweenAnimationExtensions::Wiggle(_yesButton->Owner(), WiggleTime, Turbulence).Done(token);
    StartSound(_templatesAudioService, _noAudioReference, token).Forget();
    TweenAnimationExtensions::Wiggle(_noButton->Owner(), WiggleTime, Turbulence);
    co_await patience.End(token);
  }
}

void QuizComprehensionObjectTemplate::Answer(bool isYes) {
  Hide();
  _cues.Cancel();
  _isWaitingForResponse = false;
  _questionResponse = isYes;
}

void QuizComprehensionObjectTemplate::Show() {
  MoveCameraToEndOfStack(Owner().Get<Canvas>()->WorldCamera());
  _toggledGraphicRaycasters = Owner().Parent()->GetAllBelow<CanvasRaycaster>();
  // Raycasters that were already off are left out, or Hide would turn them on. The question's own
  // is left out to keep its buttons working.
  std::erase_if(_toggledGraphicRaycasters,
                [this](auto& raycaster) { return !raycaster->IsEnabled() || &raycaster->Owner() == &Owner(); });
  for (auto& raycaster : _toggledGraphicRaycasters) raycaster->SetEnabled(false);
  _container->SetActive(true);
}

void QuizComprehensionObjectTemplate::Hide() {
  // Taking the list leaves it empty, so a further Hide, or the one in Initialize, switches nothing
  // on. An entry may have been destroyed in the meantime, hence the check.
  for (auto& raycaster : std::exchange(_toggledGraphicRaycasters, {}))
    if (raycaster) raycaster->SetEnabled(true);
  _container->SetActive(false);
}

void QuizComprehensionObjectTemplate::MoveCameraToEndOfStack(Ref<Camera> moveCamera) {
  auto base = The<Cameras>().Main();
  // A camera that is not yet an overlay of the main one is left alone; this only reorders.
  if (base && moveCamera && base->HasOverlay(moveCamera)) base->AddOverlay(moveCamera);
}

}  // namespace Ombrel::TemplatesBookPlayer
