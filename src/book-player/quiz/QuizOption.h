#pragma once
#include "book-player/quiz/QuizPiece.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"

namespace Ombrel::TemplatesBookPlayer {

// Something that a child can choose in a question. It says its clip when it is touched. Its looks are images that lie
// on each other: a new look fades in over the last, which stays.
class QuizOption : public QuizPiece {
 public:
  static void Describe(Host::Description<QuizOption>& d);

  virtual void Interrupt() { _audioCancellationSource.Cancel(); }

 protected:
  static constexpr Host::Duration DefaultFadeTime{0.15};
  static constexpr Host::Color Clear{1, 1, 1, 0};

  Host::Task<> Narrate();  // until it is interrupted; it may have no clip
  Host::Tween SetImage(Host::Ref<Host::Image> selectedImage, Host::Duration fadeTime = DefaultFadeTime);
  void Enlarge(bool isEnlarged);
  void MoveUnder(const Host::Pointer& pointer);

  ClipReference _audioClip;
  Host::Ref<Host::Button> _button;
  Host::Ref<Host::Image> _currentImage;

 private:
  Host::CancelSource _audioCancellationSource;
};

// An option that is right or wrong by itself, and can be taken out of play.
class AnswerOption : public QuizOption {
 public:
  using OnSelectedDelegate = Host::Callback<Host::Ref<AnswerOption>>;

  static void Describe(Host::Description<AnswerOption>& d);

  bool IsCorrect() const { return _isCorrectAnswer; }
  bool IsInPlay() const { return _isInPlay; }

  virtual void ShowHiddenColor(Host::Duration fadeTime = DefaultFadeTime) = 0;  // that it is right, or wrong
  virtual Host::Task<> PlayWAF() { return Say(_wafAudioClip); }                 // why it is wrong

 protected:
  void Wire(Host::Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate);
  virtual void OnButtonClick() = 0;

  bool _isCorrectAnswer = false, _isInPlay = false;
  ClipReference _wafAudioClip;
  Host::Ref<Host::CanvasGroup> _canvasGroup;
  OnSelectedDelegate _onSelected;
};

// An answer with its words on a card.
class AnswerCard : public AnswerOption {
 public:
  static void Describe(Host::Description<AnswerCard>& d);

  Host::Task<> Present(Host::CancelToken cancellationToken);  // large and selected while it says its clip
  void ShowHiddenColor(Host::Duration fadeTime = DefaultFadeTime) override;
  void Select() { SetImage(_selectedImage, LookFadeTime()); }
  void Deselect() { SetImage(_defaultImage, LookFadeTime()); }

 protected:
  void BringIntoPlay();
  virtual Host::Duration LookFadeTime() const { return DefaultFadeTime; }

  Host::Ref<Host::Label> _text;
  Host::Ref<Host::Image> _defaultImage, _selectedImage, _incorrectImage, _correctImage;
};

// Calls `layOut`, and has the cards that are in play glide to the places that it gives them.
Host::Task<> CloseUp(std::vector<Host::Ref<AnswerCard>> cards, std::function<void()> layOut, Host::CancelToken token);

}  // namespace Ombrel::TemplatesBookPlayer
