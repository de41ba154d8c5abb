#include "games/carousel/rounds/SpinnertextBaseRound.h"

#include "games/carousel/services/LightPatterns.h"
#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Round = SpinnertextBaseRound;

// Its course

void Round::Describe(Description<Round>& d) {
  d.Mark(Injects<&Round::TileFactory, &Round::AudioManager, &Round::HelpingHand, &Round::WaitPromiseService,
                 &Round::InactivityService, &Round::DiscoService, &Round::GameRoutineService>());
}

IPromise<> Round::Setup(const RoundSetup& setup) {
  _roundPromise = Make<Promise<>>();
  RoundDataPayload = setup.RoundData;
  GameAudioData = setup.AudioData;
  RoundNumber = setup.RoundNumber;
  IsLastRound = setup.IsLastRound;
  Carousel = setup.Carousel;
  Camera = setup.Camera;
  GameAnalyticsReporter = setup.Reporter;
  ListenToAnswers(true);

  Games::Common::GuardedSequence({{this, &Round::CreateTiles, setup.TileSetup, setup.TileColor},
                                  {this, &Round::SetupMascots},
                                  {this, &Round::PlayRobotIntro},
                                  {this, &Round::StartRound}})
      ->Catch(this, [this](const Error& error) { _roundPromise->Fail(error); });
  return _roundPromise;
}

void Round::ListenToAnswers(bool listens) {
  Carousel->OnCorrectAnswer.Remove({this, &Round::OnCorrectAnswer});
  Carousel->OnWrongAnswer.Remove({this, &Round::OnWrongAnswer});
  if (!listens) return;
  Carousel->OnCorrectAnswer.Add({this, &Round::OnCorrectAnswer});
  Carousel->OnWrongAnswer.Add({this, &Round::OnWrongAnswer});
}

void Round::EndRound() {
  Reset();
  _roundPromise->Resolve();
}

void Round::Reset() {
  ListenToAnswers(false);
  Carousel->Reset();
  Tiles.clear();
  GhostTiles.clear();
}

// Keeping count

SpinnertextRoundSummary Round::GetSummary() const {
  std::string keys;
  for (auto& [key, word] : RoundDataPayload->Words) keys += (keys.empty() ? "" : ",") + key;
  return {keys, _slips};
}

void Round::CountWrongAnswer() {
  ++NumOfWAs;
  GameAnalyticsReporter->Feedback(Format("WAF_{0}", NumOfWAs), NumOfWAs);
}

void Round::ResetAllWAFValues() {
  FinalWordTile = nullptr;
  ForcedTileIndex = ForcedDropzoneIndex = NumOfWAs = 0;
  _slips.clear();
}

ISpinnertextLearningAnalyticsReporter::SubmitType Round::SubmitType() const {
  using enum LearningEvents::SubmitEvent::EventType;
  return IsGuidedGameplay ? Hint : Normal;
}

// Lines

InactivityState Round::MakeTheWordPrompt() const {
  return CurrentLetters().size() > 1 ? InactivityState::NarrBawDragTheTilesToMakeTheWordFormat
                                     : InactivityState::NarrBawDragTheTileToMakeTheWordFormat;
}

InactivityState Round::FreeChoicePrompt() const {
  return IsSightWord() ? InactivityState::NarrBawWafbDragToTheCarouselFormat1 : MakeTheWordPrompt();
}

IPromise<> Round::Instruct(InactivityState prompt, const std::string& word) {
  return Say(InactivityService->KeyOf(prompt, word))->Then(this, [=, this] {
    InactivityService->SetState(prompt, word);
  });
}

IPromise<> Round::PlayDragHerePrompt() {
  ForcedTile()->SetIsDraggableEnabled(false);
  return Instruct(InactivityState::NarrBawDragHereFormat, CurrentWord)->Then(this, [this] {
    ForcedTile()->SetIsDraggableEnabled(true);
  });
}

// Reading the built word

IPromise<> Round::PlayMascotTapSequence() {
  HelpingHand->Hide();
  InactivityService->CancelTimer();
  AudioManager->Stop(GameAudioData->NarratorVOBAWKeys.NarrBawThatsRightNowTapHere);
  Say(GameAudioData->SFXKeys.SfxMascotTap);
  Carousel->GetCurrentMascot()->PlayAnimation(Mascot::AnimationState::Submit);
  Carousel->EnableSubmitButton(false);
  for (auto& slot : Carousel->GetCurrentMascotTargets()) slot->AttachTile();

  return PromiseUtilities::Sequence({{this, &Round::PlayVoxlingVOSequence},
                                     {this, &Round::PlayTileCombineAnimation},
                                     {this, &Round::PlayWordVO},
                                     {this, &Round::PlayContinueVO}});
}

IPromise<> Round::PlayVoxlingVOSequence() {
  DiscoService->IsActive = true;
  Promise<>::Factories steps;
  for (auto& slot : Carousel->GetCurrentMascotTargets()) {
    steps.push_back({slot->Tile(), &SpinnertextTile::Speak});
    steps.push_back({this, &Round::Wait, 0.5s});
  }
  return PromiseUtilities::Sequence(steps);
}

IPromise<> Round::PlayTileCombineAnimation() {
  auto mascot = Carousel->GetCurrentMascot();
  mascot->PlayAnimation(Mascot::AnimationState::CA);
  Wait(0.5s)->Chain(this, &Round::Say, GameAudioData->SFXKeys.SfxCorrectBaw);
  return Wait(0.65s)->Chain(mascot, &Mascot::CombineTiles);
}

IPromise<> Round::PlayWordVO() {
  return PromiseUtilities::Sequence({{this, &Round::Say, GameAudioData->NarratorVOBAWKeys.NarrBawWhatsThatWord},
                                     {this, &Round::Wait, 0.5s},
                                     {FinalWordTile, &SpinnertextTile::Speak}});
}

IPromise<> Round::PlayCelebrationAnimation() {
  DiscoService->IsActive = true;
  FinalWordTile->PlayExpression(SpinnertextTile::Expression::Celebrate);
  Carousel->GetCurrentMascot()->PlayAnimation(Mascot::AnimationState::Celebrate);
  Say(GameAudioData->SFXKeys.SfxAnimalCelebration);
  StartCelebrationPattern();
  return Wait(3s);
}

// Lights. They stand still while the child has to think.

Routine Round::StartOnPatternEnum() {
  co_yield LightPatterns::StartOn(*DiscoService);
  StartIdlePattern();
}

void Round::StartIdlePattern() {
  LightPatterns::StartIdle(*DiscoService);
  DiscoService->IsActive = false;
}

void Round::StartCelebrationPattern() { LightPatterns::StartCelebration(*DiscoService); }

}  // namespace Ombrel::Keldra::Reading::Spinnertext
