#pragma once
#include "host/ui/RectTransform.h"
#include "templates/feedback/Onlookers.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/word-parts/labeler/WordLabelerWorkspaceView.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {

struct WordLabelerWorkspaceData {
  static void Describe(Host::Description<WordLabelerWorkspaceData>& d) {
    d.Field("Prompt", &WordLabelerWorkspaceData::Prompt)
        .Field("CorrectAnswer", &WordLabelerWorkspaceData::CorrectAnswer);
  }

  std::string Prompt;         // a word, or its author's cut: "s, (t), <o>, (p)"
  std::string CorrectAnswer;  // only for those who read the lesson
};

// The child labels the letter teams of a word as consonants and vowels. Whenever a finger comes to one of the bank's
// two tokens, a pooled one is laid on top, and that is what it drags.
class WordLabelerWorkspaceController final : public Templates::FeedbackWorkspace<WordLabelerWorkspaceData> {
 public:
  static void Describe(Host::Description<WordLabelerWorkspaceController>& d);

  bool IsInputValid() override { return _containerView->IsInputValid(); }
  bool IsCorrect() override { return _containerView->IsCorrect(); }
  Host::Task<> OnHighlightCorrectAnswer() override;
  Host::Task<> OnHighlightWrongAnswer() override;
  Host::Task<> OnReset() override;

 private:
  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;
  Host::Task<> SetupDropZones();
  void SetupDragItems();
  void SetInteractable(bool isInteractable) override;

  void OnPointerEnterCallback(const CVToken& cvToken);
  void OnManipulativeObjectClick(Host::Ref<SceneObject> clicked);
  void OnDragBegin(Host::Ref<IDragItem> dragItem, Host::Ref<Host::Pointer>);
  void OnDragEnd(Host::Ref<IDragItem>, Host::Ref<Host::Pointer>) { LetGo(); }
  void LetGo();
  void OnViewInputChange(Host::Ref<IDragItem>, Host::Ref<IDropZone>);
  void PlayPickupDropSound();
  void OnReturnedToOrigin(Host::Ref<IDragItem> dragItem);

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
  Host::Task<> ReturnWrongAnswers();  // the right ones are locked first

  Host::Ref<WordLabelerWorkspaceView> _containerView;
  Host::Ref<Host::RectTransform> _tileLayoutGroup;
  Host::Ref<Templates::Onlookers> _onlookers;

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _contentLoaderService;
  std::vector<Host::Ref<Reading::Manipulatives::IManipulativeObject>> _manipulativeObjects;
  Host::Ref<CVToken> _heldToken;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
