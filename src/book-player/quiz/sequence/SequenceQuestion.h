#pragma once
#include "book-player/quiz/QuizQuestion.h"
#include "book-player/quiz/sequence/SequenceDropSlot.h"

namespace Ombrel::TemplatesBookPlayer {

// The child drags the events of the story from a bank into a row, in their order. A first wrong row is emptied from its
// first mistake on; after a second, the cards tell the story themselves.
class SequenceQuestion final : public QuizQuestion {
 public:
  static void Describe(Host::Description<SequenceQuestion>& d);

  QuizPresentationType PresentationType() const override { return QuizPresentationType::FullScreen; }

 private:
  using Option = Host::Ref<SequenceOption>;

  void Setup() override;  // lists that are left empty are filled with what lies below its object
  void ShuffleAnswerBank();
  Host::Task<> StartQuestion() override;

  void HandleAnswerSelectionSelected(Option answerSelection);
  void HandleAnswerSelectionBeginDrag(Option answerSelection);
  void HandleAnswerSelectionReleased(Option answerSelection, bool isOverDropSlot);
  Host::Task<> HandleAnswerSelectionDropped(Option answerSelection, Option previousSelection,
                                            Host::Ref<SequenceDropSlot> dropZone);
  Host::Task<> OnSubmitClick() override;
  Host::Task<> OnIDKClick() override;
  void ToggleOptions(bool isInteractable);

  bool IsCurrentAnswerCorrect() const override { return CheckSequence(); }
  bool CheckSequence() const;
  bool AllSlotsFilled() const;

  Host::Task<> CorrectSequence() override;
  Host::Task<> WAF1Sequence() override;
  Host::Task<> WAF2Sequence() override;
  Host::Task<> RejectRow();
  void DismissIncorrectSequence();

  ClipReference _wafbAudioClip;            // to any wrong row
  ClipReference _wafb2Sequence1AudioClip;  // before the right order is shown
  std::vector<Option> _answerOptions;
  std::vector<Host::Ref<Host::SceneObject>> _answerBank;  // the cards' homes
  std::vector<Host::Ref<SequenceDropSlot>> _dropSlots;    // in the story's order
  Host::Ref<Host::SceneObject> _dragZone;
};

}  // namespace Ombrel::TemplatesBookPlayer
