#include "games/carousel/rounds/SpinnertextBaseRound.h"

#include "games/carousel/services/LightPatterns.h"
#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Round = SpinnertextBaseRound;

// Its course

void Round::Describe(Description<Round>& d) {
  d.Mark(Injects<&Round::_tileFactory, &Round::_audioManager, &Round::_helpingHand, &Round::_waitPromiseService,
                 &Round::_inactivityService, &Round::_discoService, &Round::_gameRoutineService>());
}

IPromise<> Round::Setup(const RoundSetup& setup) {
  _roundPromise = Make<Promise<>>();
  _roundDataPayload = setup.RoundData;
  _gameAudioData = setup.AudioData;
  _roundNumber = setup.RoundNumber;
  _isLastRound = setup.IsLastRound;
  _carousel = setup.Carousel;
  _camera = setup.Camera;
  _gameAnalyticsReporter = setup.Reporter;
  ListenToAnswers(true);

  Games::Common::GuardedSequence({{this, &Round::CreateTiles, setup.TileSetup, setup.TileColor},
                                  {this, &Round::SetupMascots},
                                  {this, &Round::PlayRobotIntro},
                                  {this, &Round::StartRound}})
      ->Catch(this, [this](const Error& error) { _roundPromise->Fail(error); });
  return _roundPromise;
}

void Round::ListenToAnswers(bool listens) {
  _carousel->OnCorrectAnswer.Remove({this, &Round::OnCorrectAnswer});
  _carousel->OnWrongAnswer.Remove({this, &Round::OnWrongAnswer});
  if (!listens) return;
  _carousel->OnCorrectAnswer.Add({this, &Round::OnCorrectAnswer});
  _carousel->OnWrongAnswer.Add({this, &Round::OnWrongAnswer});
}

void Round::EndRound() {
  Reset();
  _roundPromise->Resolve();
}

void Round::Reset() {
  ListenToAnswers(false);
  _carousel->Reset();
  _tiles.clear();
  _ghostTiles.clear();
}

// Keeping count

SpinnertextRoundSummary Round::GetSummary() const {
  std::string keys;
  for (auto& [key, word] : _roundDataPayload->Words) keys += (keys.empty() ? "" : ",") + key;
  return {keys, _slips};
}

void Round::CountWrongAnswer() {
  ++_numOfWAs;
  _gameAnalyticsReporter->Feedback(Format("WAF_{0}", _numOfWAs), _numOfWAs);
}

void Round::ResetAllWAFValues() {
  _finalWordTile = nullptr;
  _forcedTileIndex = _forcedDropzoneIndex = _numOfWAs = 0;
  _slips.clear();
}

ISpinnertextLearningAnalyticsReporter::SubmitType Round::SubmitType() const {
  using enum LearningEvents::SubmitEvent::EventType;
  return _isGuidedGameplay ? Hint : Normal;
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
  return Say(_inactivityService->KeyOf(prompt, word))->Then(this, [=, this] {
    _inactivityService->SetState(prompt, word);
  });
}

IPromise<> Round::PlayDragHerePrompt() {
  ForcedTile()->SetIsDraggableEnabled(false);
  return Instruct(InactivityState::NarrBawDragHereFormat, _currentWord)->Then(this, [this] {
    ForcedTile()->SetIsDraggableEnabled(true);
  });
}

// Reading the built word

IPromise<> Round::PlayMascotTapSequence() {
  _helpingHand->Hide();
  _inactivityService->CancelTimer();
  _audioManager->Stop(_gameAudioData->NarratorVOBAWKeys.NarrBawThatsRightNowTapHere);
  Say(_gameAudioData->SFXKeys.SfxMascotTap);
  _carousel->GetCurrentMascot()->PlayAnimation(Mascot::AnimationState::Submit);
  _carousel->EnableSubmitButton(false);
  for (auto& slot : _carousel->GetCurrentMascotTargets()) slot->AttachTile();

  return PromiseUtilities::Sequence({{this, &Round::PlayVoxlingVOSequence},
                                     {this, &Round::PlayTileCombineAnimation},
                                     {this, &Round::PlayWordVO},
                                     {this, &Round::PlayContinueVO}});
}

IPromise<> Round::PlayVoxlingVOSequence() {
  _discoService->IsActive = true;
  Promise<>::Factories steps;
  for (auto& slot : _carousel->GetCurrentMascotTargets()) {
    steps.push_back({slot->Tile(), &SpinnertextTile::Speak});
    steps.push_back({this, &Round::Wait, 0.5s});
  }
  return PromiseUtilities::Sequence(steps);
}

IPromise<> Round::PlayTileCombineAnimation() {
  auto mascot = _carousel->GetCurrentMascot();
  mascot->PlayAnimation(Mascot::AnimationState::CA);
  Wait(0.5s)->Chain(this, &Round::Say, _gameAudioData->SFXKeys.SfxCorrectBaw);
  return Wait(0.65s)->Chain(mascot, &Mascot::CombineTiles);
}

IPromise<> Round::PlayWordVO() {
  return PromiseUtilities::Sequence({{this, &Round::Say, _gameAudioData->NarratorVOBAWKeys.NarrBawWhatsThatWord},
                                     {this, &Round::Wait, 0.5s},
                                     {_finalWordTile, &SpinnertextTile::Speak}});
}

IPromise<> Round::PlayCelebrationAnimation() {
  _discoService->IsActive = true;
  _finalWordTile->PlayExpression(SpinnertextTile::Expression::Celebrate);
  _carousel->GetCurrentMascot()->PlayAnimation(Mascot::AnimationState::Celebrate);
  Say(_gameAudioData->SFXKeys.SfxAnimalCelebration);
  StartCelebrationPattern();
  return Wait(3s);
}

// Lights. They stand still while the child has to think.

Routine Round::StartOnPatternEnum() {
  co_yield LightPatterns::StartOn(*_discoService);
  StartIdlePattern();
}

void Round::StartIdlePattern() {
  LightPatterns::StartIdle(*_discoService);
  _discoService->IsActive = false;
}

void Round::StartCelebrationPattern() { LightPatterns::StartCelebration(*_discoService); }

}  // namespace Ombrel::Keldra::Reading::Spinnertext
