#include "book-player/quiz/QuizSharedReferences.h"

#include "book-player/features/navigation/QuickNavButton.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void ToggleButton(Ref<Button> button, bool interactable, bool visible, Duration fadeTime) {
  auto image = button->TargetGraphic();
  button->SetInteractable(interactable);
  image->SetCatchesPointers(interactable);
  Tweens::KillAllOf(image);
  Tweens::Fade(image, visible ? 1 : 0, fadeTime);
}

void ToggleGroup(CanvasGroup& group, bool isOn) {
  group.SetInteractable(isOn);
  group.SetCatchesPointers(isOn);
}

void QuizSharedReferences::Describe(Description<QuizSharedReferences>& d) {
  using Self = QuizSharedReferences;
  d.Field("_blankBackground", &Self::_blankBackground)
      .Field("_modalBackground", &Self::_modalBackground)
      .Field("_modalSpeechBubble", &Self::_modalSpeechBubble)
      .Field("_modalQuestionBubble", &Self::_modalQuestionBubble)
      .Field("_progressBarCanvas", &Self::_progressBarCanvas)
      .Field("_topUICanvasGroup", &Self::_topUICanvasGroup)
      .Field("_zelviButton", &Self::_zelviButton)
      .Field("_idkButton", &Self::_idkButton)
      .Field("_submitButton", &Self::_submitButton)
      .Field("_continueButton", &Self::_continueButton)
      .Field("_questionButton", &Self::_questionButton)
      .Field("_minimizeModalButton", &Self::_minimizeModalButton)
      .Field("_questionText", &Self::_questionText)
      .Field("_nowLetsSeeWhatYouLearned", &Self::_nowLetsSeeWhatYouLearned)
      .Field("_greatJobAudio", &Self::_greatJobAudio)
      .Field("_youDidIt", &Self::_youDidIt)
      .Field("_letsLookBackToFindTheAnswer", &Self::_letsLookBackToFindTheAnswer)
      .Field("_openSFX", &Self::_openSFX)
      .Field("_closeSFX", &Self::_closeSFX)
      .Field("_correctAnswerSFX", &Self::_correctAnswerSFX)
      .Field("_incorrectAnswerSFX", &Self::_incorrectAnswerSFX)
      .Field("_selectionSFX", &Self::_selectionSFX)
      .Field("_clickSFX", &Self::_clickSFX)
      .Field("_slotInSFX", &Self::_slotInSFX)
      .Field("_quickNavButton", &Self::_quickNavButton);
}

Ref<QuickNavButton> QuizSharedReferences::QuickNavButton() const { return _quickNavButton; }

void QuizSharedReferences::PutAway() {
  for (auto& image : {_blankBackground, _modalBackground, _modalSpeechBubble, _modalQuestionBubble}) {
    Tweens::KillAllOf(image);
    image->SetAlpha(0);
    image->SetCatchesPointers(false);
  }
  _modalSpeechBubble->Owner().SetLocalScale(Vector3(0));

  for (auto& group : {_topUICanvasGroup, _progressBarCanvas}) {
    Tweens::KillAllOf(group);
    group->SetAlpha(0);
    ToggleGroup(*group, false);
  }
  for (auto& button : {_submitButton, _continueButton, _idkButton, _zelviButton})
    ToggleButton(button, false, false, 0s);
}

}  // namespace Ombrel::TemplatesBookPlayer
