/*
 * Takes one round from its set-up to its clean-up as a sequence of steps, the second of which
 * waits on a promise. Setup must run before Play, because it creates that promise and connects the
 * submit button. A right word resolves the promise and lets the blending begin; a wrong one is
 * read aloud and cleared away while the promise stays open, so the child can try without limit.
 */
#include "legacy/phonics-tool/PhonicsAssessmentRound.h"

#include "legacy/phonics-tool/PhonicsAssessmentTool.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

using enum IElkoninBoxController::SliderInteractivityState;

constexpr auto TileDisappointedAnimTrigger = "Disappointed";

void PhonicsAssessmentRoundBase::Describe(Description<PhonicsAssessmentRoundBase>& d) {
  d.Mark(Injects<&PhonicsAssessmentRoundBase::_waitPromiseService>());
}

void PhonicsAssessmentRoundBase::Setup(PhonicsAssessmentTool& tool, RoundData roundData, std::string tileMaterialName) {
  _boxes = tool.ElkoninBoxController();
  _roundData = std::move(roundData);
  _tileMaterialName = std::move(tileMaterialName);
  // A promise settles only once, so a round needs a new one for each set-up.
  _onRoundCompletePromise = Make<Promise<>>();
  _boxes->SetupSubmitButtonCallback({this, &PhonicsAssessmentRoundBase::OnSubmitPressed});
}

IPromise<> PhonicsAssessmentRoundBase::Play() {
  using Self = PhonicsAssessmentRoundBase;
  return PromiseUtilities::Sequence({{this, &Self::RoundIntro},
                                     {this, &Self::RoundGameplay},
                                     {this, &Self::RoundOutro},
                                     {this, &Self::RoundCleanup}});
}

void PhonicsAssessmentRoundBase::RoundIntro() {
  // The tiles must exist before the next line can make them interactive.
  _boxes->SetupElkoninBoxRound(_roundData, _tileMaterialName);
  _boxes->ToggleDraggableTilesInteractivity(true);
}

void PhonicsAssessmentRoundIsolateTheLetter::RoundIntro() {
  PhonicsAssessmentRoundBase::RoundIntro();
  // Without duration or delay, the given letters stand in their boxes at once.
  _boxes->TweenTilesToTrayPositions(0s, 0s);
  _boxes->ToggleTrayTilesInteractivity(true);
}

IPromise<> PhonicsAssessmentRoundBase::RoundGameplay() {
  _boxes->ToggleAllTilesIdleBreakSequences(true);
  _boxes->SetSliderInteractivityState(DraggableWithoutResponse);
  // Still pending here, which holds the sequence until OnSubmitPressed finds the right word.
  return _onRoundCompletePromise;
}

IPromise<> PhonicsAssessmentRoundBase::RoundOutro() {
  // Keeps the child from dragging tiles or the slider while the blending moves them.
  AllowInput(false);
  return SoundBlendingSequence();
}

IPromise<> PhonicsAssessmentRoundBase::SoundBlendingSequence() {
  auto& rules = _roundData.WordBlendingSequence;
  Promise<>::Factories steps;
  for (auto& rule : rules) {
    steps.push_back({_boxes, &IElkoninBoxController::PlayBlendingSequence, rule});
    // Rewinds only between rules, never after the last. The last one is known by its address, so
    // the loop has to go by reference. Three rules that use the slider give eight steps: three
    // blendings, two rewinds and three waits. Without rules the sequence is empty.
    if (rule.UseSlider && &rule != &rules.back())
      steps.push_back({_boxes, &IElkoninBoxController::RewindSliderForBlendingSequence});
    steps.push_back({this, &PhonicsAssessmentRoundBase::Wait, 0.25s});
  }
  return PromiseUtilities::Sequence(steps);
}

void PhonicsAssessmentRoundBase::RoundCleanup() {
  _boxes->SetupSubmitButtonCallback({});
  // Has to come before the tiles are cleared in the next line.
  _boxes->ToggleAllTilesIdleBreakSequences(false);
  _boxes->ClearElkoninBoxData();
  // Its promise is not passed on, so the round ends without waiting for the slider.
  _boxes->ResetSliderPosition();
}

// Answers

void PhonicsAssessmentRoundBase::OnSubmitPressed() {
  // Comes before the check, so that a second tap can't submit the same word again.
  _boxes->ToggleSubmitButtonInteractivity(false);
  if (CheckAnswerCorrectness())
    _onRoundCompletePromise->Resolve();
  else
    PlayWafbSequence()->Then(this, &PhonicsAssessmentRoundBase::AllowInput, true);
}

// Compares the spelling and not the tiles, so either of two d tiles may begin "dad", while "dda"
// is wrong. An empty box adds nothing to the word.
bool PhonicsAssessmentRoundBase::CheckAnswerCorrectness() const {
  std::string word;
  for (auto& letters : _boxes->GetTileTrayWord()) word += letters;
  return word == _roundData.Word;
}

IPromise<> PhonicsAssessmentRoundBase::PlayWafbSequence() {
  using Self = PhonicsAssessmentRoundBase;
  AllowInput(false);
  // Reads as many boxes as the tray has. With three recordings of half a second, the tray empties
  // after 1.5 + 1.2 + 0.8 = 3.5 seconds and input returns at 4.
  WordBlendingRule readEachBox{WordBlendingStyle::PhonemeReading, static_cast<int>(_boxes->TrayTiles().size())};
  return PromiseUtilities::Sequence({{_boxes, &IElkoninBoxController::PlayBlendingSequence, readEachBox},
                                     {this, &Self::Wait, 1.2s},
                                     {this, &Self::ShowDisappointment},
                                     {this, &Self::Wait, 0.8s},
                                     {_boxes, &IElkoninBoxController::EmptyTray},
                                     {this, &Self::Wait, 0.5s}});
}

void PhonicsAssessmentRoundBase::ShowDisappointment() {
  for (auto& tile : _boxes->AllTiles()) tile->View()->TileAnimator->SetTrigger(TileDisappointedAnimTrigger);
}

// Leaves the submit button alone: after a wrong answer it stays off until the slider has been
// pulled again.
void PhonicsAssessmentRoundBase::AllowInput(bool isAllowed) {
  _boxes->SetSliderInteractivityState(isAllowed ? DraggableWithoutResponse : NoInteraction);
  _boxes->ToggleDraggableTilesInteractivity(isAllowed);
  _boxes->ToggleTrayTilesInteractivity(isAllowed);
}

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
