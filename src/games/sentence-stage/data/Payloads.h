#pragma once
#include "games/sentence-stage/Phrasefest.h"

// The rounds that the platform sends, and the records that the game hands back.
namespace Ombrel::Keldra::Reading::Phrasefest::inline GameData {

struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d);

  Words TileWords, Distractors;
  std::string CorrectAnswer;                // the sentence, with its end mark
  std::string SentenceFormat, Punctuation;  // the game takes both from the sentence instead
  std::string Action;                       // "intro", "tutorial", or anything else for an ordinary round
  std::string Module;                       // the first round's names the level's voices and pictures
};

struct LevelDataPayload final : LevelOf<RoundDataPayload> {};

// Keeps the level that the platform has sent.
class GameDataService final : public LevelStore<LevelDataPayload> {
 public:
  std::string LevelType;  // the activity's name
};
using IGameDataService = GameDataService;

struct PhrasefestAttemptDataPayload {
  static void Describe(Host::Description<PhrasefestAttemptDataPayload>& d);

  Words SelectedAnswer;
};

// A finished round: all that was submitted in it, the right answer last.
struct PhrasefestEndActivityDataPayload {
  static void Describe(Host::Description<PhrasefestEndActivityDataPayload>& d);

  std::vector<PhrasefestAttemptDataPayload> Attempts;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline GameData
