/*
 * Runs an answer whose four looks are parallel lists of images, where the same index in each list
 * is the same area of the page. An option starts hidden and deaf to toggles; Reveal brings it into
 * play, and TurnOff takes it out again. In between, the canvas group governs whether it is seen
 * and tapped, while SetImages changes its look.
 */
#include "book-player/quiz/choice/EmbeddedMultipleChoiceOption.h"

#include "book-player/quiz/QuizSharedReferences.h"
#include "book-player/util/OwnCanvas.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void EmbeddedMultipleChoiceOption::Describe(Description<EmbeddedMultipleChoiceOption>& d) {
  using Self = EmbeddedMultipleChoiceOption;
  d.Bases<AnswerOption>()
      .Field("_defaultImages", &Self::_defaultImages)
      .Field("_selectedImages", &Self::_selectedImages)
      .Field("_incorrectImages", &Self::_incorrectImages)
      .Field("_correctImages", &Self::_correctImages);
}

// Of each other option only the first image per look is taken, and at(0) throws if a look has
// none. An option with one image per look that takes in two others ends with three in each list,
// still in matching order.
void EmbeddedMultipleChoiceOption::Setup(bool isCorrectAnswer, ClipReference audioClipReference,
                                         ClipReference wafAudioClipReference,
                                         const std::vector<Ref<EmbeddedMultipleChoiceOption>>& additionalHighlights) {
  _isCorrectAnswer = isCorrectAnswer;
  _audioClip = std::move(audioClipReference);
  _wafAudioClip = std::move(wafAudioClipReference);
  for (auto& other : additionalHighlights) {
    for (std::size_t look = 0; look < Looks().size(); ++look) {
      auto image = other->Looks()[look]->at(0);
      // The size is read before the change of parent and written back after it, so the move cannot
      // alter the area. The images must move before their old option is destroyed below.
      Vector2 size = image->Rectangle().Size();
      image->Owner().SetParent(Owner());
      image->Rectangle().SetSize(size);
      Looks()[look]->push_back(image);
    }
    other->Owner().DestroyNow();
  }
}

void EmbeddedMultipleChoiceOption::Initialize(Shared<ITemplatesAudioService> audioService,
                                              OnSelectedDelegate onSelectedDelegate) {
  Wire(std::move(audioService), std::move(onSelectedDelegate));
  _canvasGroup->SetAlpha(0);
  ToggleGroup(*_canvasGroup, false);
  for (Images* look : Looks())
    for (auto& image : *look) GiveOwnTappableCanvas(image->Owner());
}

Task<> EmbeddedMultipleChoiceOption::Reveal(CancelToken cancellationToken) {
  // This has to come before the toggle, which returns at once for an option out of play.
  _isInPlay = true;
  SetImages(_defaultImages, 0s);
  ToggleInteractivityIfInPlay(true, true);
  if (!cancellationToken.IsCancelled()) co_await Say(_audioClip, cancellationToken);
}

void EmbeddedMultipleChoiceOption::ToggleInteractivityIfInPlay(bool isInteractable, bool visible) {
  // Lets the question toggle its whole list without bringing back an option that was turned off.
  if (!_isInPlay) return;
  ToggleGroup(*_canvasGroup, isInteractable);
  Tweens::Fade(_canvasGroup, visible ? 1 : 0, DefaultFadeTime);
}

void EmbeddedMultipleChoiceOption::SetImages(const Images& selectedImages, Duration fadeTime) {
  for (auto& image : selectedImages) SetImage(image, fadeTime);
}

void EmbeddedMultipleChoiceOption::ShowHiddenColor(Duration fadeTime) {
  SetImages(_isCorrectAnswer ? _correctImages : _incorrectImages, fadeTime);
}

Task<> EmbeddedMultipleChoiceOption::PlayWAF() {
  co_await AnswerOption::PlayWAF();
  TurnOff();
}

void EmbeddedMultipleChoiceOption::TurnOff() {
  // Hide first, then clear the flag: the other way round, the guard would skip the fade and leave
  // the option on the page.
  ToggleInteractivityIfInPlay(false, false);
  _isInPlay = false;
}

void EmbeddedMultipleChoiceOption::OnButtonClick() {
  // The question's handler comes first because it interrupts the voice-over, which could cut off a
  // narration begun before it.
  _onSelected(this);
  Narrate().Forget();
  SetImages(_selectedImages);
}

}  // namespace Ombrel::TemplatesBookPlayer
