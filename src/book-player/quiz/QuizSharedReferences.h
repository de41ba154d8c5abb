#pragma once
#include "book-player/util/BookAudio.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/CanvasGroup.h"

namespace Ombrel::TemplatesBookPlayer {

class QuickNavButton;

// A button of the quiz takes taps only while it is interactable. Its one image is all that fades.
void ToggleButton(Host::Ref<Host::Button> button, bool interactable, bool visible,
                  Host::Duration fadeTime = Host::Duration(0.35));

// On, the group's controls work; off, taps pass through it.
void ToggleGroup(Host::CanvasGroup& group, bool isOn);

// The controls, backgrounds and clips that the questions of one quiz take over in turn.
class QuizSharedReferences final : public Host::Component {
 public:
  static void Describe(Host::Description<QuizSharedReferences>& d);

  void PutAway();  // at once: nothing of it is seen or takes taps

  Host::Ref<Host::Image> BlankBackground() const { return _blankBackground; }
  Host::Ref<Host::Image> ModalBackground() const { return _modalBackground; }
  Host::Ref<Host::Image> ModalSpeechBubble() const { return _modalSpeechBubble; }
  Host::Ref<Host::Image> ModalQuestionBubble() const { return _modalQuestionBubble; }  // while it is minimized
  Host::Ref<Host::CanvasGroup> ProgressBarCanvas() const { return _progressBarCanvas; }
  Host::Ref<Host::CanvasGroup> TopUICanvasGroup() const { return _topUICanvasGroup; }
  Host::Ref<Host::Label> QuestionText() const { return _questionText; }

  Host::Ref<Host::Button> ZelviButton() const { return _zelviButton; }
  Host::Ref<Host::Button> IDKButton() const { return _idkButton; }  // "I don't know"
  Host::Ref<Host::Button> SubmitButton() const { return _submitButton; }
  Host::Ref<Host::Button> ContinueButton() const { return _continueButton; }
  Host::Ref<Host::Button> QuestionButton() const { return _questionButton; }  // the bubble in the top bar
  Host::Ref<Host::Button> MinimizeModalButton() const { return _minimizeModalButton; }
  Host::Ref<TemplatesBookPlayer::QuickNavButton> QuickNavButton() const;

  const ClipReference& NowLetsSeeWhatYouLearned() const { return _nowLetsSeeWhatYouLearned; }
  const ClipReference& GreatJobAudio() const { return _greatJobAudio; }
  const ClipReference& YouDidIt() const { return _youDidIt; }
  const ClipReference& LetsLookBackToFindTheAnswer() const { return _letsLookBackToFindTheAnswer; }
  const ClipReference& OpenSFX() const { return _openSFX; }
  const ClipReference& CloseSFX() const { return _closeSFX; }
  const ClipReference& CorrectAnswerSFX() const { return _correctAnswerSFX; }
  const ClipReference& IncorrectAnswerSFX() const { return _incorrectAnswerSFX; }
  const ClipReference& SelectionSFX() const { return _selectionSFX; }
  const ClipReference& ClickSFX() const { return _clickSFX; }
  const ClipReference& SlotInSFX() const { return _slotInSFX; }

 private:
  void OnCreated() override { PutAway(); }

  Host::Ref<Host::Image> _blankBackground, _modalBackground, _modalSpeechBubble, _modalQuestionBubble;
  Host::Ref<Host::CanvasGroup> _progressBarCanvas, _topUICanvasGroup;
  Host::Ref<Host::Button> _zelviButton, _idkButton, _submitButton, _continueButton;
  Host::Ref<Host::Button> _questionButton, _minimizeModalButton;
  Host::Ref<Host::Label> _questionText;
  ClipReference _nowLetsSeeWhatYouLearned, _greatJobAudio, _youDidIt, _letsLookBackToFindTheAnswer;
  ClipReference _openSFX, _closeSFX, _correctAnswerSFX, _incorrectAnswerSFX, _selectionSFX, _clickSFX, _slotInSFX;
  Host::Ref<TemplatesBookPlayer::QuickNavButton> _quickNavButton;
};

}  // namespace Ombrel::TemplatesBookPlayer
