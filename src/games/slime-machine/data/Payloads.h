#pragma once
#include <map>
#include <optional>
#include "games/common/data/LevelStore.h"
#include "games/slime-machine/Names.h"
#include "legacy/sdk/analytics/AnalyticsEvent.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline GameData {

enum class GameplayActionType {
  rhyming,
  tutorial_rhyming,
  alliteration,
  tutorial_alliteration,
  sort_rhyming,
  sort_alliteration,
  boss_sort_rhyming,
  boss_sort_alliteration,
  bonus_card
};

// One round. What it leaves out is null in its record too.
struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d);

  GameplayActionType Action = GameplayActionType::rhyming;

  // In level one: does the target belong beside the anchor?
  std::optional<std::string> AnchorWord, TargetWord;
  bool Matches = false;

  // In level two one pair, and for the boss two, and the odd word.
  std::optional<std::vector<Words>> RhymePairs;
  std::optional<std::string> Distractor;
};

struct LevelDataPayload final : Games::Common::LevelOf<RoundDataPayload> {};

// When the first sound of a word is over, and the word itself begins.
struct OnsetDelayDataPayload {
  static void Describe(Host::Description<OnsetDelayDataPayload>& d);
  std::map<std::string, float> DelayValues;  // in seconds
};

// The words on the flippers and on the slime seat; "" is an empty place.
struct AnswerConfigurationNonBoss {
  static void Describe(Host::Description<AnswerConfigurationNonBoss>& d);
  Words Chime0;
  std::string Slime;
};

struct AnswerConfigurationBoss {
  static void Describe(Host::Description<AnswerConfigurationBoss>& d);
  Words Chime0, Chime1;
  std::string Slime;
};

// What stood on the machine, or on one flipper of the boss, when the child pressed the button.
struct BlobtimeAttemptDataPayload {
  static void Describe(Host::Description<BlobtimeAttemptDataPayload>& d);
  LearningEvents::AnyValue AttemptedSet;
};

// A finished round.
struct BlobtimeEndActivityDataPayload : RoundDataPayload {
  static void Describe(Host::Description<BlobtimeEndActivityDataPayload>& d);
  std::vector<BlobtimeAttemptDataPayload> Attempts;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameData
