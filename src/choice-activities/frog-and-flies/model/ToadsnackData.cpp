/*
 * Gathers from a lesson the sounds and pictures to load for it, and looks up rounds by index. The
 * constructor walks the rounds once and passes the questions of those without a video to the
 * collector, which fills two lists without repeats. The lookups check the index first and log a
 * miss instead of throwing.
 */
#include "choice-activities/frog-and-flies/model/ToadsnackData.h"

namespace Ombrel::Toadsnack {
using namespace Host;

static void AddNew(std::vector<std::string>& addresses, std::initializer_list<std::string> more) {
  // An empty address is skipped and a repeated one keeps its first place: a, b, a gives a, b.
  for (auto& address : more)
    if (!address.empty() && std::ranges::count(addresses, address) == 0) addresses.push_back(address);
}

ToadsnackData::ToadsnackData(ToadsnackPayload payload) : Payload(std::move(payload)) {
  for (auto& round : Payload.RoundDatas()) {
    if (round.IsVideo()) continue;
    ++DefaultRoundCount;
    for (auto& question : round.Questions) CollectAddresses(question);
  }
}

void ToadsnackData::CollectAddresses(const QuestionData& question) {
  // UnselectedInactivityVoAddress is not in this list, so that line is not among the sounds
  // gathered.
  AddNew(VoAddresses, {question.InstructionVoAddress, question.CorrectAnswerVoAddress,
                       question.FinalWrongAnswerVoAddress, question.SelectedInactivityVoAddress});
  for (auto* words : {&question.PromptWords, &question.TargetWords, &question.DistractorWords}) {
    for (auto& word : *words) {
      AddNew(VoAddresses, {word.VoAddress});
      AddNew(ImageAddresses, {word.ImageAddress});
    }
  }
  // AltVoAddress and WafVoAddress are gathered from distractors alone, not from prompt or target
  // words.
  for (auto& word : question.DistractorWords) AddNew(VoAddresses, {word.AltVoAddress, word.WafVoAddress});
}

int ToadsnackData::QuestionsInRound(int roundIndex) const {
  if (HasRound(roundIndex)) return std::ssize(GetRoundData(roundIndex)->Questions);
  Log::Error("No round {0}. Returning 0 for questions count.", roundIndex);
  return 0;
}

const RoundData* ToadsnackData::GetRoundData(int roundIndex) const {
  if (HasRound(roundIndex)) return &Payload.RoundDatas()[roundIndex];
  Log::Error("No round {0}. Returning null", roundIndex);
  return nullptr;
}

}  // namespace Ombrel::Toadsnack
