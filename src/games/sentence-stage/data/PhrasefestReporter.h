#pragma once
#include "games/common/analytics/RoundReporter.h"
#include "games/sentence-stage/Phrasefest.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData {

using AnswerChange = LearningEvents::AnswerChangeEvent::EventType;

// Tells learning analytics of the rounds and of what becomes of the tiles. Rounds are timed in game time.
class PhrasefestReporter final : public RoundReporter {
 public:
  static void Describe(Host::Description<PhrasefestReporter>& d) { d.Bases<RoundReporter>(); }

  void RoundStarted(bool isTutorial, int roundIndex, const Words& sentence, const Words& possibleChoices);
  void RoundEnded(int wrongAnswers);

  // Without an answer the tile was dropped on the floor, and without a slot it has left the bench.
  void TileDropped(Host::Vector2 position, const std::string& word, const std::optional<Words>& answer);
  void AnswerChanged(AnswerChange change, const std::string& word, const Words& answer, std::optional<int> slot = {});

 private:
  Host::Duration _roundStartTime{};
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData
