#pragma once
#include "legacy/game-kit/gameplay/GameplayController.h"
#include "legacy/host/testing/LegacyAppTest.h"

namespace Ombrel::Testing {

struct PondData final : GameDataPayload {
  static void Describe(Host::Description<PondData>& d) { d.Bases<GameDataPayload>().Field("Word", &PondData::Word); }

  std::string Word = "frog";
};

// A game of one round, which a test answers. The word "mud" makes its set-up throw.
class PondController final : public GameplayController<IGameplaySettings, PondData> {
 public:
  static constexpr auto Name = "Ombrel.Testing.PondController";
  using GameplayController::OnActivityEnd;

  void AnswerRight() {
    using namespace LearningEvents;
    _learningAnalyticsService->LogSubmit(true, SubmitEvent::EventType::Normal, _gameData->Word, _gameData->Word);
    _learningAnalyticsService->AddAnalyticsEvent(Host::Make<RoundEndEvent>(1, 1, "round", "id", 0));
    _score = 1;
    OnActivityEnd(GameEndType::Complete);
  }

  IPromise<> Playing;  // from its start on

 private:
  IPromise<> SetupGame() override {
    if (_gameData->Word == "mud") throw Host::Exception("Stuck");
    SetAmbientLighting("695E5B", SceneLight::Mode::Flat);
    return Promise<>::Resolved();
  }
  IPromise<> StartGame() override {
    auto round = Host::Make<LearningEvents::RoundStartEvent>("round", "id", 0);
    round->SetTargetValue(_gameData->Word);
    _learningAnalyticsService->AddAnalyticsEvent(round);
    return Playing = Host::Make<Promise<>>();
  }
  void EndGameSession(const GameEndedEventArgs& quitArgs) override {
    _gameSessionService->EndGame(quitArgs, Host::Make<AdaptiveSimpleScorePayload>(quitArgs.EndType, true), _score);
  }
};

// The legacy app with that game on its network.
class PondTest : public LegacyAppTest {
 protected:
  PondTest() {
    Host::TypeRegistry::Add<PondController>();
    PublishGame({PondController::Name});
  }

  Host::Ref<PondController> WaitForPlay() {
    auto pond = [] { return Host::The<Host::Scenes>().Find<PondController>(); };
    StepUntil([&] { return pond() && pond()->Playing; });
    StepFor(std::chrono::seconds(1));  // the loading screens leave
    return pond();
  }
  Host::Ref<PondController> Play(std::string_view gameData = "{}") {
    Enter(gameData);
    return WaitForPlay();
  }
};

}  // namespace Ombrel::Testing
