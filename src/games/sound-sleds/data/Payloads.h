#pragma once
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/sdk/activity/GamePayloads.h"

// What the platform starts the game with, and what the game ends with.

namespace Ombrel::Keldra::Reading::Tonesled {

// One or two letters, and the sound that they stand for.
struct LetterData {
  static void Describe(Host::Description<LetterData>& d);
  bool operator==(const LetterData&) const = default;

  std::string Letter, Phoneme;
};

// One round: the creature's sound with its letter, and the letters of the other lanes.
class TonesledRoundDataPayload final : public Host::Object {
 public:
  static void Describe(Host::Description<TonesledRoundDataPayload>& d);

  const std::string& TargetKey() const { return _targetKey; }  // "letter/phoneme"
  LetterData Target() const;                                   // throws if the key has no slash
  bool IsTonesledV2() const;                                   // the target has two letters
  std::vector<LetterData> AllLetters() const;                  // the distractors, and the target last

 private:
  LetterData _target;  // only carried: the key counts
  std::string _targetKey;
  Host::OrderedMap<std::string, std::vector<LetterData>> _distractors;  // only the first list counts
};

struct TonesledGameDataPayload final : GameDataPayload {
  static void Describe(Host::Description<TonesledGameDataPayload>& d);

  bool IsTonesledV2() const { return RoundData.at(0)->IsTonesledV2(); }
  std::vector<LetterData> TeachingPhonemes() const;  // each target once, in the order of the rounds

  bool ForceMechanicalTutorial = false, ShouldTeachPhonemes = false;
  int NodeIndex = 0;  // from 1 to 8 it chooses the floor's pattern
  std::vector<Host::Shared<TonesledRoundDataPayload>> RoundData;
};

// A place for the level in the game's container. The flow of the game reads its controller's data.
struct TonesledGameDataService final : Host::Object {
  Host::Shared<TonesledGameDataPayload> LevelDataPayload;
};

using ITonesledGameDataService = TonesledGameDataService;

// One slide, by the letter of its lane.
struct TonesledAttemptData {
  static void Describe(Host::Description<TonesledAttemptData>& d);

  std::string Letter;
};

struct TonesledRoundSummary {
  static void Describe(Host::Description<TonesledRoundSummary>& d);

  std::string TargetKey;
  std::vector<TonesledAttemptData> Attempts;  // the wrong ones, and the right one last
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
