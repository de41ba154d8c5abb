#pragma once
#include "games/read-along/gameplay/Storyteller.h"
#include "legacy/game-kit/session/GameSessionService.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// The open page: its sentence, Pimm's reading of it, and the report of how long the child stayed.
class StoryPages final : public Host::Object {
 public:
  static void Describe(Host::Description<StoryPages>& d);

  int Number() const { return _number; }  // the title is 0, and the end follows the last sentence
  bool IsEnd() const { return _number == std::ssize(_pimm->Settings->Sentences); }
  std::vector<std::string> Words() const;  // without full stops

  IPromise<> TurnTo(int number);  // when its picture has come; that of a page left meanwhile turns nothing
  void Turn();                    // to the picture that comes next
  void ShowSentence() { _pimm->Projector().SetStoryText(Sentence(), _number); }

  bool WasAskedFor = false;  // the child has tapped the ear or the picture to hear this page
  Host::Routine ReadAloud(bool isAlongWithChild = false);
  std::int64_t ReadingTime() const { return _readingTime; }  // of the last one, in milliseconds

  // Each page's round is reported.
  void StartRound();
  void EndRound();

 private:
  const std::string& Sentence() const { return _pimm->Settings->Sentences.at(_number); }
  void ReportSpokenWord(const std::string& word, int index);

  Host::Injected<Storyteller> _pimm;
  Host::Injected<ILearningAnalyticsService> _analytics;
  Host::Injected<IGameSessionService> _session;
  int _number = 0, _roundCount = 0;
  std::optional<Host::Duration> _roundStart;
  std::int64_t _readingTime = 0;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
