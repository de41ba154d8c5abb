/*
 * Walks through the payload's rounds and questions, and judges the player's choice. ChoseAnswer
 * stores a pointer to the chosen word, and ConfirmedChoice later compares it with the answer and
 * raises one of three events: correct, wrong, or wrong for the last time. The wrong ones carry the
 * lines to be spoken as an explanation.
 */
#include "choice-activities/frog-and-flies/model/ToadsnackCoreModel.h"

#include "choice-activities/frog-and-flies/model/FrogSoundAddresses.h"

namespace Ombrel::Toadsnack {
using namespace Host;

ToadsnackCoreModel::ToadsnackCoreModel(std::string_view json) : Data(Read<ToadsnackPayload>(ParseJson(json))) {}

// Moving on

void ToadsnackCoreModel::SetUpRoundOne() { State.SetRound(0, Data.IsRoundVideoRound(0)); }

void ToadsnackCoreModel::GoToNextRound() {
  if (State.CurrentRoundIndex >= Data.RoundCount() - 1)
    return Log::Error("Cannot advance beyond round {0}, it is the last one.", State.CurrentRoundIndex);
  // The index has not moved yet, so the video flag is looked up for the round that comes next.
  State.IncrementRound(Data.IsRoundVideoRound(State.CurrentRoundIndex + 1));
}

void ToadsnackCoreModel::GoToNextQuestion() {
  if (IsLastQuestionOfRound())
    return Log::Error("Cannot advance beyond question {0}, it is the last one.", State.CurrentQuestionIndex);
  State.IncrementQuestion();
}

bool ToadsnackCoreModel::IsLastQuestionOfRound() const {
  // With three questions, index 2 is the last.
  return State.CurrentQuestionIndex >= Data.QuestionsInRound(State.CurrentRoundIndex) - 1;
}

// Choosing

const WordData* ToadsnackCoreModel::FindFlyWord(const std::string& text) const {
  // The result points at the question's own word, not at a copy, and ConfirmedChoice depends on
  // that when it compares addresses.
  if (CurrentQuestionCorrectAnswerWord().Word == text) return &CurrentQuestionCorrectAnswerWord();
  for (auto& distractor : CurrentQuestion().DistractorWords)
    if (distractor.Word == text) return &distractor;
  return nullptr;
}

std::string ToadsnackCoreModel::GetWordVoAddress(const std::string& text) const {
  if (auto word = FindFlyWord(text)) return word->VoAddress;
  Log::Error("Cannot find word VO address for {0}", text);
  return "";
}

void ToadsnackCoreModel::SetCurrentChoice(const std::string& text) {
  if (auto word = FindFlyWord(text))
    State.CurrentChoiceWord = word;
  else
    Log::Error("Cannot set word that is not in round to current choice.");
}

std::string ToadsnackCoreModel::ChoseAnswer(const std::string& text) {
  SetCurrentChoice(text);
  return State.CurrentChoiceWord ? State.CurrentChoiceWord->VoAddress : "";
}

// Judging

void ToadsnackCoreModel::ConfirmedChoice() {
  if (!State.CurrentChoiceWord) throw InvalidOperationException("There is no choice to confirm");
  const WordData &choice = *State.CurrentChoiceWord, &answer = CurrentQuestionCorrectAnswerWord();
  const QuestionData& question = CurrentQuestion();
  // Read before this attempt is recorded, so it is 0 on the first try and can serve as the index
  // of that try's feedback.
  int missesBefore = State.CurrentQuestionAttempt;
  State.AttemptQuestion();

  if (&choice == &answer) return OnPlayerChoseCorrectAnswer.Raise(question.CorrectAnswerVoAddress);
  // With two distractors, misses 1 and 2 see 0 and 1 here and allow another try; the third sees 2
  // and is final. The final explanation is about the answer, not the choice.
  if (missesBefore >= std::ssize(question.DistractorWords))
    return OnPlayerChoseWrongAnswerFinal.Raise(Explain(answer, /*withPromptWords=*/true));

  auto& feedbacks = question.WrongAnswerFeedbacks;
  auto explanation =
      Explain(choice, missesBefore < std::ssize(feedbacks) && feedbacks[missesBefore].NamesPromptWords());
  // The size is tested before the feedback is read, so a miss that has no feedback of its own
  // leaves the prompt words out.
  explanation.push_back({.Text = "wafb", .VoAddress = choice.WafVoAddress});
  OnPlayerChoseWrongAnswer.Raise(explanation);
}

Explanation ToadsnackCoreModel::Explain(const WordData& flyWord, bool withPromptWords) const {
  Explanation lines{{.Text = "listen", .VoAddress = std::string(NameOf(FrogSoundAddresses::toad_snack_listen_vo))}};
  if (withPromptWords)
    for (auto& word : CurrentQuestion().PromptWords)
      lines.push_back({.IsPromptWord = true, .Text = word.Word, .VoAddress = word.AltVoAddress});
  lines.push_back({.IsFlyWord = true, .Text = flyWord.Word, .VoAddress = flyWord.AltVoAddress});
  return lines;
}

}  // namespace Ombrel::Toadsnack
