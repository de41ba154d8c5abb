#include "games/read-along/gameplay/PracticeGameplayController.h"

#include "host/frame/Chance.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<LevelController>()
      .Mark(Injects<&Story::_sounds>())
      .Method("SaveInputState", &Story::SaveInputState)
      .Method("DisableAllInputs", &Story::DisableAllInputs)
      .Method("ReenableInputs", &Story::ReenableInputs)
      .Method("OnReadingOutLoudPressed", &Story::OnReadingOutLoudPressed);
}

// The gates

void PracticeGameplayController::SetEarButton(bool isOpen) {
  _earButtonEnabled = isOpen;
  _projector->TogglePlayButton(!isOpen);
}

void PracticeGameplayController::SetNextButton(bool isOpen) {
  _ffButtonEnabled = isOpen;
  _projector->ToggleFFButton(!isOpen);
}

void PracticeGameplayController::SaveInputState() {
  _earButtonInputState = _earButtonEnabled;
  _ffButtonInputState = _ffButtonEnabled;
  _sliderControllerInputState = _sliderController->AllowInputs;
}

void PracticeGameplayController::DisableAllInputs() {
  SetEarButton(false);
  SetNextButton(false);
  _sliderController->AllowInputs = false;
}

void PracticeGameplayController::ReenableInputs() {
  SetEarButton(_earButtonInputState);
  SetNextButton(_ffButtonInputState);
  _sliderController->AllowInputs = _sliderControllerInputState;
}

// Reports

void PracticeGameplayController::OnReadingOutLoudPressed() { LogTap("reading_icon", false); }

void PracticeGameplayController::LogTap(const std::string& objectName, bool isInteractable) {
  _learningAnalyticsService->LogTap(The<Pointers>().Position(), isInteractable, objectName);
}

void PracticeGameplayController::StartRoundLog() {
  auto start = Make<LearningEvents::RoundStartEvent>("gameplay_round", The<Chance>().Guid(), _roundCount);
  start->AddField("sentence", Sentence());
  _learningAnalyticsService->AddAnalyticsEvent(start);
  _roundStartTime = Now();
  _hasSentStartRoundLog = true;
}

// It counts whole seconds, and shares only the index with its start.
void PracticeGameplayController::EndRoundLog() {
  if (!std::exchange(_hasSentStartRoundLog, false)) return;
  auto duration = MillisecondsSince(_roundStartTime) / 1000 * 1000;
  _learningAnalyticsService->AddAnalyticsEvent(Make<LearningEvents::RoundEndEvent>(
      duration, /*score=*/std::nullopt, "gameplay_round", The<Chance>().Guid(), _roundCount++));
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
