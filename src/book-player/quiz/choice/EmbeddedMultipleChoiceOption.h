#pragma once
#include "book-player/quiz/QuizOption.h"

namespace Ombrel::TemplatesBookPlayer {

// An answer that is a region of the page. Each of its looks has an image for each area that it covers. It is unseen
// and out of play until it is revealed.
class EmbeddedMultipleChoiceOption final : public AnswerOption {
 public:
  static void Describe(Host::Description<EmbeddedMultipleChoiceOption>& d);

  // For code that builds a question: the other options become further areas of this one.
  void Setup(bool isCorrectAnswer, ClipReference audioClipReference, ClipReference wafAudioClipReference,
             const std::vector<Host::Ref<EmbeddedMultipleChoiceOption>>& additionalHighlights);

  void Initialize(Host::Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate);
  Host::Task<> Reveal(Host::CancelToken cancellationToken);  // cancelled, it comes without its voice
  void ToggleInteractivityIfInPlay(bool isInteractable, bool visible);
  void ShowHiddenColor(Host::Duration fadeTime = DefaultFadeTime) override;
  void Deselect() { SetImages(_defaultImages); }
  Host::Task<> PlayWAF() override;  // and then it is turned off
  void TurnOff();

 private:
  using Images = std::vector<Host::Ref<Host::Image>>;

  std::array<Images*, 4> Looks() { return {&_defaultImages, &_selectedImages, &_incorrectImages, &_correctImages}; }
  void SetImages(const Images& selectedImages, Host::Duration fadeTime = DefaultFadeTime);
  void OnButtonClick() override;

  Images _defaultImages, _selectedImages, _incorrectImages, _correctImages;
};

}  // namespace Ombrel::TemplatesBookPlayer
