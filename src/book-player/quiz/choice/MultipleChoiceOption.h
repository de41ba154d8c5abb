#pragma once
#include "book-player/quiz/QuizOption.h"

namespace Ombrel::TemplatesBookPlayer {

// A card of a multiple-choice question. A tap selects it, and has it say its words from their beginning.
class MultipleChoiceOption final : public AnswerCard {
 public:
  void Initialize(Host::Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate);
  Host::Tween ToggleInteractivityIfInPlay(bool isInteractable, bool isVisible,
                                          Host::Duration fadeTime = DefaultFadeTime);
  Host::Task<> TurnOff();  // it fades out, and is out of play for good

  Host::Ref<Host::Button> Button() const { return _button; }

 private:
  void PrepareLooks();
  void OnButtonClick() override;
};

}  // namespace Ombrel::TemplatesBookPlayer
