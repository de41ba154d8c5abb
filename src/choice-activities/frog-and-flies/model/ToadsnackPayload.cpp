/*
 * Ties the keys of the lesson's JSON to the fields of the payload structs, and works out which
 * words a round puts on its lily pads. Each Describe names the keys of one struct, and the nesting
 * of the structs follows that of the JSON: payload, rounds, questions, words. Several keys differ
 * from their field names, so renaming a field is harmless while changing a key string breaks the
 * match with the data.
 */
#include "choice-activities/frog-and-flies/model/ToadsnackPayload.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void WordData::Describe(Description<WordData>& d) {
  d.Field("text", &WordData::Word)
      .Field("image", &WordData::ImageAddress)
      .Field("audio", &WordData::VoAddress)
      .Field("alt_audio", &WordData::AltVoAddress)
      .Field("waf_main_audio", &WordData::WafVoAddress);
}

void WrongAnswerFeedback::Describe(Description<WrongAnswerFeedback>& d) {
  d.Field("waf_type", &WrongAnswerFeedback::WafType);
}

void QuestionData::Describe(Description<QuestionData>& d) {
  d.Field("instruction_vo", &QuestionData::InstructionVoAddress)
      .Field("unselected_inactivity_feedback_vo", &QuestionData::UnselectedInactivityVoAddress)
      .Field("selected_inactivity_feedback_vo", &QuestionData::SelectedInactivityVoAddress)
      .Field("matching_words", &QuestionData::PromptWords)
      .Field("target_words", &QuestionData::TargetWords)
      .Field("distractors", &QuestionData::DistractorWords)
      .Field("correct_answer_feedback_vo", &QuestionData::CorrectAnswerVoAddress)
      .Field("final_wrong_answer_feedback_vo", &QuestionData::FinalWrongAnswerVoAddress)
      .Field("wrong_answer_feedbacks", &QuestionData::WrongAnswerFeedbacks);
}

void RoundData::Describe(Description<RoundData>& d) {
  d.Field("round_id", &RoundData::RoundId)
      .Field("video", &RoundData::VideoUrl)
      .Field("questions", &RoundData::Questions);
}

std::vector<WordData> RoundData::LilyPadWords() const {
  if (Questions.empty()) return {};
  // This is a copy, so adding the targets leaves the question untouched. With prompts a, b and
  // target c in the first question, and target d in the second, the result is a, b, c, d; repeated
  // words stay.
  auto words = Questions.front().PromptWords;
  for (auto& question : Questions) words.insert(words.end(), question.TargetWords.begin(), question.TargetWords.end());
  return words;
}

// The list sits one level down in the JSON, as RoundData, then Rounds, then the array.
void Rounds::Describe(Description<Rounds>& d) { d.Field("Rounds", &Rounds::RoundDatas); }

void ToadsnackPayload::Describe(Description<ToadsnackPayload>& d) {
  d.Field("RoundData", &ToadsnackPayload::Rounds)
      .Field("ActivityTransitionDefinitions", &ToadsnackPayload::ActivityTransitionDefinitions)
      .Field("activity_id", &ToadsnackPayload::ActivityId)
      .Field("module_id", &ToadsnackPayload::ModuleId)
      .Field("node_id", &ToadsnackPayload::NodeId)
      .Field("mode", &ToadsnackPayload::Mode)
      .Field("adaptive_process_data", &ToadsnackPayload::AdaptiveProcessData);
}

}  // namespace Ombrel::Toadsnack
