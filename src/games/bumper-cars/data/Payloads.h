#pragma once
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/sdk/activity/GamePayloads.h"

// What the platform starts the game with, and what the game ends with.

namespace Ombrel::Keldra::Reading::Jostleblocks {

enum class DifficultySetting { Tutorial, Easy, Medium, Hard, Boss };

constexpr int TargetsPerRound = 3;

// One round: the letter to find, the others, and what the difficulty makes of it.
class JostleblocksRoundDataPayload final : public Host::Object {
 public:
  static void Describe(Host::Description<JostleblocksRoundDataPayload>& d);

  void Init(DifficultySetting difficultySetting, int roundIndex);

  const std::string& Target() const { return _target_key; }
  std::vector<std::string> AllLetters() const;  // one for each car, in a new order each time

  bool SayLetterOnTap = false, ForceHelpingHand = false, ShowLetter = false;
  float CarSpeed = 0;
  DifficultySetting Difficulty = DifficultySetting::Tutorial;
  int RoundIndex = 0;  // in the order of play

 private:
  std::string _target_key;
  Host::OrderedMap<std::string, std::vector<std::string>> _distractors;  // only the first list counts
};

struct JostleblocksGameDataPayload final : GameDataPayload {
  static void Describe(Host::Description<JostleblocksGameDataPayload>& d);

  void Init();  // shuffles the rounds, and gives each the difficulty and its place

  std::vector<Host::Shared<JostleblocksRoundDataPayload>> RoundData;
  Jostleblocks::DifficultySetting DifficultySetting = DifficultySetting::Tutorial;
};

// A wrong tap.
struct JostleblocksAttemptData {
  static void Describe(Host::Description<JostleblocksAttemptData>& d);

  std::string Letter;
};

struct JostleblocksRoundSummary {
  static void Describe(Host::Description<JostleblocksRoundSummary>& d);

  std::string TargetKey;
  std::vector<JostleblocksAttemptData> Slips;
};

struct LetterData {
  std::string Letter, Phoneme;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
