#pragma once
#include "choice-activities/multiple-choice/MultipleChoiceAudio.h"
#include "choice-activities/multiple-choice/items/BaseMultipleChoiceItemController.h"
#include "choice-activities/multiple-choice/widgets/IMultipleChoiceWidgetController.h"
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetLayoutManager.h"
#include "templates/widgets/FeedbackWorkspace.h"

namespace Ombrel::MultipleChoice {

// A question. Its lines carry the round's label; one that is left out is not said.
struct MultipleChoiceWidgetData {
  static void Describe(Host::Description<MultipleChoiceWidgetData>& d);

  MultipleChoice::ManipulativeType ManipulativeType{};
  MultipleChoice::ManipulativeSpawnOrder ManipulativeSpawnOrder{};
  std::optional<std::string> CorrectAnswer;  // an option's `AnswerValue`
  std::string WrongAnswerFeedbackOneAudioAddressableKey;
  std::string WrongAnswerFeedbackTwoAudioAddressableKey;  // unless the chosen option has its own
  std::string WrongAnswerFeedbackThreeAudioAddressableKey;
  std::string CorrectAnswerFeedbackAudioAddressableKey;
  std::vector<MultipleChoiceOption> MultipleChoiceOptions;
};

// A workspace in which the child picks one of a few options. Each feedback is a line that is always the same, and
// then the question's own. A layout adds its prompt, and may change the items' size, some sounds and the last help.
class MultipleChoiceWidgetBase : public Templates::FeedbackWorkspaceBase,
                                 public virtual IMultipleChoiceWidgetController {
 public:
  static void Describe(Host::Description<MultipleChoiceWidgetBase>& d);

  bool IsInputValid() final { return true; }
  bool IsCorrect() final;
  Host::Task<> OnHighlightCorrectAnswer() final;
  Host::Task<> OnHighlightWrongAnswer() final;
  Host::Task<> ShowCorrectAnswer() final;
  Host::Task<> TriggerEvent(std::string eventName) final;

  Host::Event<>& InteruptPromptVOEvent() final { return _interruptPromptVOEvent; }
  int GetMaxRetries() const final { return HasManyOptions() ? RetryCountNormal : RetryCountShort; }
  Host::Task<> OnStartRound() override { return {}; }
  void ResetHighlightAnimations() final { _itemController->ResetTheAnimations(); }

 protected:
  virtual const MultipleChoiceWidgetData& Question() const = 0;
  bool HasManyOptions() const { return Question().MultipleChoiceOptions.size() > 3; }

  virtual Host::Vector3 ItemScale() const { return Host::Vector3(1); }  // of Voxlings and tiles
  virtual const char* CorrectAnswerSfxKey() const { return GlobalAudioAddressableKeys::CorrectAnswerSfx; }
  virtual const char* WrongAnswerSfxKey() const { return GlobalAudioAddressableKeys::WrongAnswerSfx; }
  virtual const char* GetWafbVoThree() const { return GlobalAudioAddressableKeys::WrongAnswerFeedback3; }

  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() final;
  Host::Task<> WrongAnswerFeedbackThree() override;

 private:
  static constexpr int RetryCountNormal = 3, RetryCountShort = 2;

  Host::Shared<IMultipleChoiceItemController> MakeItemController();
  Host::Task<> InitItemController();
  Host::Task<> CreateHiddenItem(MultipleChoiceOption option, int index);

  void SetInteractable(bool isInteractable) final { _itemController->EnableButtons(isInteractable); }
  void OnItemClicked(Item item);
  void UnselectUnlessPicture();

  Host::Task<> CorrectAnswerFeedback() final;
  Host::Task<> WrongAnswerFeedbackOne() final;
  Host::Task<> WrongAnswerFeedbackTwo() final;
  Host::Task<> SayRoundLine(std::string key, Host::CancelToken token = {});

  Host::Ref<MultipleChoiceWidgetLayoutManager> _multipleChoiceWidgetLayoutManager;
  Host::Shared<IMultipleChoiceItemController> _itemController;
  Host::Event<> _interruptPromptVOEvent;
  Item _selectedOption;                // the last one tapped, also when it no longer looks selected
  Host::CancelSource _selectionSound;  // of that tap
};

template <class T>
class MultipleChoiceWidgetController : public Templates::WithWidgetData<MultipleChoiceWidgetBase, T> {
 public:
  static void Describe(Host::Description<MultipleChoiceWidgetController>& d) {
    d.template Bases<Templates::WithWidgetData<MultipleChoiceWidgetBase, T>>();
  }

 private:
  const MultipleChoiceWidgetData& Question() const final { return this->_data; }
};

}  // namespace Ombrel::MultipleChoice
