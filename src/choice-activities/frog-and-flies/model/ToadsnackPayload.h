#pragma once
#include <cstdint>

#include "host/Host.h"

// A lesson, as the platform sends it. Addresses are the keys of sounds and pictures.
namespace Ombrel::Toadsnack {

struct WordData {
  static void Describe(Host::Description<WordData>& d);

  std::string Word, ImageAddress, VoAddress;
  std::string AltVoAddress;  // as it is said in an explanation
  std::string WafVoAddress;  // why it is wrong
};

struct WrongAnswerFeedback {
  static void Describe(Host::Description<WrongAnswerFeedback>& d);
  bool NamesPromptWords() const { return WafType == "matching_and_distractor"; }

  std::string WafType;
};

struct QuestionData {
  static void Describe(Host::Description<QuestionData>& d);

  std::string InstructionVoAddress, UnselectedInactivityVoAddress, SelectedInactivityVoAddress;
  std::vector<WordData> PromptWords;
  std::vector<WordData> TargetWords;  // the first is the answer
  std::vector<WordData> DistractorWords;
  std::string CorrectAnswerVoAddress, FinalWrongAnswerVoAddress;
  std::vector<WrongAnswerFeedback> WrongAnswerFeedbacks;  // for the first wrong attempt, the second ...
};

struct RoundData {
  static void Describe(Host::Description<RoundData>& d);
  bool IsVideo() const { return VideoUrl.has_value(); }
  std::vector<WordData> LilyPadWords() const;  // its first prompt words, then all its targets

  std::string RoundId;
  std::optional<std::string> VideoUrl;
  std::vector<QuestionData> Questions;
};

struct Rounds {
  static void Describe(Host::Description<Rounds>& d);

  std::vector<RoundData> RoundDatas;
};

struct ToadsnackPayload {
  static void Describe(Host::Description<ToadsnackPayload>& d);
  const std::vector<RoundData>& RoundDatas() const { return Rounds.RoundDatas; }

  Toadsnack::Rounds Rounds;
  std::optional<Host::Json> ActivityTransitionDefinitions;
  std::int64_t ActivityId = 0, ModuleId = 0, NodeId = 0;
  std::string Mode;
  Host::Json AdaptiveProcessData;
};

}  // namespace Ombrel::Toadsnack
