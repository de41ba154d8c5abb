/*
 * Readies a card for play and handles its taps, fades and departure. Being in play is the
 * condition for everything that shows or hides it: Initialize establishes it before the first
 * toggle, and TurnOff ends it.
 */
#include "book-player/quiz/choice/MultipleChoiceOption.h"

#include "book-player/util/OwnCanvas.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void MultipleChoiceOption::Initialize(Shared<ITemplatesAudioService> audioService,
                                      OnSelectedDelegate onSelectedDelegate) {
  Wire(std::move(audioService), std::move(onSelectedDelegate));
  BringIntoPlay();
  ToggleInteractivityIfInPlay(false, true);
  PrepareLooks();
}

// Its looks take no taps: a clear image behind them does.
void MultipleChoiceOption::PrepareLooks() {
  for (auto& part : std::vector<Ref<Graphic>>{_text, _defaultImage, _selectedImage, _incorrectImage, _correctImage}) {
    GiveOwnCanvas(part->Owner());
    part->SetCatchesPointers(false);
  }
  GiveOwnTappableCanvas(Owner());
  _defaultImage->Owner().Parent()->Add<Image>()->SetAlpha(0);
}

Tween MultipleChoiceOption::ToggleInteractivityIfInPlay(bool isInteractable, bool isVisible, Duration fadeTime) {
  // Out of play there is nothing to fade, and the caller gets an empty tween.
  if (!_isInPlay) return {};
  _button->SetInteractable(isInteractable);
  return Tweens::Fade(_canvasGroup, isVisible ? 1 : 0, fadeTime);
}

Task<> MultipleChoiceOption::TurnOff() {
  co_await Watch(ToggleInteractivityIfInPlay(false, false, 0.5s));
  // Cleared only after the fade; from here on a toggle for all cards passes this one by.
  _isInPlay = false;
}

void MultipleChoiceOption::OnButtonClick() {
  // The handler interrupts the voice-over, so it must run before this card's narration starts.
  _onSelected(this);
  Select();
  Narrate().Forget();
}

}  // namespace Ombrel::TemplatesBookPlayer
