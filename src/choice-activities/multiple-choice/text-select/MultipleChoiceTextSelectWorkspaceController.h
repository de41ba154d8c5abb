#pragma once
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetLayoutManager.h"
#include "presentation/characters/ICharacterDirector.h"
#include "reading-kit/tiles/TileFactory.h"
#include "templates/widgets/FeedbackWorkspace.h"

namespace Ombrel::MultipleChoice {

struct MultipleChoiceTextSelectData {
  static void Describe(Host::Description<MultipleChoiceTextSelectData>& d);

  std::optional<std::string> CorrectAnswer, Distractors;  // the tiles' texts between commas; both must be there
  Reading::TileService::TileMaterialColor TileColor{};
  std::string CorrectAnswerFeedbackAudioAddressableKey;
  std::string WrongAnswerFeedbackTwoAudioAddressableKey, WrongAnswerFeedbackThreeAudioAddressableKey;  // of the round
};

// Shuffled letter tiles, of which the child selects any number. The answer is right when just the correct ones are
// selected. The scene's character joins in after each feedback.
class MultipleChoiceTextSelectWorkspaceController final
    : public Templates::FeedbackWorkspace<MultipleChoiceTextSelectData> {
 public:
  static void Describe(Host::Description<MultipleChoiceTextSelectWorkspaceController>& d);

  bool IsInputValid() override;
  bool IsInputComplete() override;  // as many are selected as are right
  bool IsCorrect() override;
  Host::Task<> OnHighlightCorrectAnswer() override;
  Host::Task<> OnHighlightWrongAnswer() override;
  Host::Task<> OnReset() override;
  Host::Task<> ShowCorrectAnswer() override;  // outlines and names each correct tile in turn
  Host::Task<> TriggerEvent(std::string eventName) override;

 private:
  struct Choice {
    void SetSelected(bool isSelected);

    std::string Value;
    bool IsCorrect;
    Host::Ref<Reading::TileService::ITile> ManipulativeTile;
    bool IsSelected = false;
  };

  Host::Task<> OnInit() override;
  Host::Task<> AddChoice(std::string text, bool isCorrect);
  void OnSelect(Host::Ref<SceneObject> tile);
  void ResetSelections();

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  AnimatedCharacters::Directors::ICharacterDirector& GetToyCharacterDirector();
  void PlayToyAnimation(const std::string& sequence);
  void PlayToyCorrectAnswerAnimation();
  void PlayToyWrongAnswerAnimation();

  Host::Ref<MultipleChoiceWidgetLayoutManager> _multipleChoiceWidgetLayoutManager;
  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
  std::vector<Choice> _choices;
  Host::Ref<AnimatedCharacters::Directors::ICharacterDirector> _toyCharacterDirector;
};

}  // namespace Ombrel::MultipleChoice
