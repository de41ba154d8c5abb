#pragma once
#include "choice-activities/frog-and-flies/model/ToadsnackData.h"
#include "choice-activities/frog-and-flies/model/ToadsnackState.h"

namespace Ombrel::Toadsnack {

// One line of the explanation of a wrong answer, and what grows while it is said.
struct HighlightData {
  bool IsPromptWord = false, IsFlyWord = false;
  std::string Text, VoAddress;
};
using Explanation = std::vector<HighlightData>;

// The lesson, the child's place in it, and the rule for an answer: as many wrong ones as there are distractors, each
// with its explanation, and then a final one. It knows nothing of the scene and never moves on by itself. A request
// that it can't meet is logged and changes nothing.
class ToadsnackCoreModel final : public Host::Object {
 public:
  explicit ToadsnackCoreModel(std::string_view json);

  void SetUpRoundOne();
  void GoToNextRound();
  void GoToNextQuestion();

  const RoundData& CurrentRound() const { return Data.Payload.RoundDatas().at(State.CurrentRoundIndex); }
  bool IsCurrentRoundVideoRound() const { return Data.IsRoundVideoRound(State.CurrentRoundIndex); }
  std::string CurrentRoundVideoUrl() const { return CurrentRound().VideoUrl.value_or(""); }
  std::vector<WordData> GetCurrentRoundLilyPadWords() const { return CurrentRound().LilyPadWords(); }
  const QuestionData& CurrentQuestion() const { return CurrentRound().Questions.at(State.CurrentQuestionIndex); }
  const WordData& CurrentQuestionCorrectAnswerWord() const { return CurrentQuestion().TargetWords.at(0); }
  bool IsLastQuestionOfRound() const;
  bool IsLastDefaultRound() const { return State.CurrentDefaultRoundIndex() >= Data.DefaultRoundCount - 1; }

  // Of the answer and the distractors.
  std::string GetWordVoAddress(const std::string& text) const;
  void SetCurrentChoice(const std::string& text);
  std::string ChoseAnswer(const std::string& text);  // the same, and returns the sound of the choice

  void ConfirmedChoice();                               // counts the attempt, and raises one of these
  Host::Event<std::string> OnPlayerChoseCorrectAnswer;  // with the key of the praise
  Host::Event<Explanation> OnPlayerChoseWrongAnswer, OnPlayerChoseWrongAnswerFinal;

  const ToadsnackData Data;
  ToadsnackState State;

 private:
  const WordData* FindFlyWord(const std::string& text) const;
  Explanation Explain(const WordData& flyWord, bool withPromptWords) const;
};

}  // namespace Ombrel::Toadsnack
