#pragma once
#include "book-player/quiz/QuizOption.h"

namespace Ombrel::TemplatesBookPlayer {

// A card of a topic-and-retell question. A tap has it say its words; a drop on the question's panel submits it, once
// and for good, and from anywhere else it flies back to the bank.
class TopicAndRetellOption final : public AnswerCard,
                                   public virtual Host::IBeginDragHandler,
                                   public virtual Host::IDragHandler,
                                   public virtual Host::IEndDragHandler {
 public:
  using DidDropOnTargetDropzoneDelegate = std::function<bool(const Host::Pointer&)>;
  using OnSubmitAnswerDelegate = Host::Callback<Host::Ref<TopicAndRetellOption>>;

  static void Describe(Host::Description<TopicAndRetellOption>& d);

  // For code that builds a question: a topic's card, and a detail's.
  void Build(bool isCorrectAnswer, ClipReference audioClipReference, ClipReference wafAudioClipReference,
             std::string text, std::string capitalizedText);
  void Build(bool isCorrectAnswer, ClipReference audioClipReference, std::string text);

  // It fades in, but can't be touched yet.
  void Initialize(Host::Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate,
                  DidDropOnTargetDropzoneDelegate didDropOnTargetDropzone, OnSubmitAnswerDelegate onSubmitAnswer);
  void SaveListingPosition() { _answerBankPosition = Owner().LocalPosition(); }
  Host::Tween ToggleInteractivityIfInPlay(bool isInteractable, bool visible, Host::Duration fadeTime = DefaultFadeTime);
  Host::Task<> TurnOff();

  Host::Task<> MoveToDropzoneSlot(Host::Ref<Host::SceneObject> slot, bool wasDragging);
  Host::Task<> LockIn(bool isAssessment);  // a topic then grows into the heading

  void OnBeginDrag(Host::Pointer& pointer) override;
  void OnDrag(Host::Pointer& pointer) override;
  void OnEndDrag(Host::Pointer& pointer) override;

 private:
  Host::Duration LookFadeTime() const override { return Host::Duration(0.25); }
  void OnButtonClick() override;
  void LetGo();
  void ReturnToAnswerBank();

  bool _isTopic = false;
  Host::Ref<Host::Image> _lockedImage;
  std::string _capitalizedText;  // a topic's words as the heading

  DidDropOnTargetDropzoneDelegate _didDropOnTargetDropzone;
  OnSubmitAnswerDelegate _onSubmitAnswer;
  bool _isDraggable = false, _isDragging = false, _isSubmitted = false;
  Host::Vector3 _answerBankPosition{0};
  Host::Tween _returnToAnswerBankTween;
};

}  // namespace Ombrel::TemplatesBookPlayer
