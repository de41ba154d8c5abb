#pragma once
#include "book-player/quiz/QuizOption.h"
#include "book-player/quiz/QuizQuestion.h"

namespace Ombrel::TemplatesBookPlayer {

// A question that is answered by tapping one of its options, and then the submit button.
template <class Option>
class ChoiceQuestion : public QuizQuestion {
 protected:
  // Without listed options it takes those below its object.
  void Setup() override {
    if (_answerOptions.empty()) _answerOptions = Owner().template GetAllBelow<Option>();
    for (auto& option : _answerOptions)
      option->Initialize(_audioService, {this, &ChoiceQuestion::HandleAnswerSelectionClicked});
  }

  bool IsCurrentAnswerCorrect() const override { return _currentSelection->IsCorrect(); }

  virtual void HandleAnswerSelectionClicked(Host::Ref<AnswerOption> answerSelection) {
    InterruptVO();
    ToggleSubmit(true);
    ToggleHelp(true);
    _currentSelection = answerSelection.As<Option>();
    Play(_sharedReferences->SelectionSFX());
    for (auto& option : _answerOptions)
      if (option != _currentSelection) option->Deselect();
  }

  void ToggleOptions(bool isInteractable, bool isVisible) {
    for (auto& option : _answerOptions) option->ToggleInteractivityIfInPlay(isInteractable, isVisible);
  }

  std::vector<Host::Ref<Option>> _answerOptions;
  Host::Ref<Option> _currentSelection;
};

}  // namespace Ombrel::TemplatesBookPlayer
