/*
 * Plays one round around a single promise, _roundGameplay, on which Play waits between the intro
 * and the outro. The board reports slides through two callbacks that Setup installs; both begin
 * with Submit, which records the attempt and locks the input. A right slide shows the won tile and
 * then resolves the promise, while a wrong one leaves it pending and starts a helping sequence
 * that ends by unlocking the creature. Score depends on the number of attempts, so it means
 * something only after Submit has run. Setup must be called before Play.
 */
#include "games/sound-sleds/gameplay/TonesledRound.h"

#include "games/common/GuardedSequence.h"
#include "games/sound-sleds/board/Poses.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

using Games::Common::GuardedSequence;
using Round = TonesledRound;

void TonesledRound::Describe(Description<TonesledRound>& d) {
  d.Mark(Injects<&Round::_waitPromiseService, &Round::_audioManager, &Round::_helpingHand, &Round::_blackFade,
                 &Round::_inactivityService, &Round::_analyticsService, &Round::_audioKeys>());
}

void TonesledRound::Setup(int roundIndex, Shared<TonesledRoundDataPayload> roundData, Ref<Camera> camera,
                          Ref<TonesledBoard> gameBoard, TonesledBoard::Voxlings voxlings, bool forceMechanicalTutorial,
                          bool canSkipTeachingLetter) {
  _roundIndex = roundIndex;
  _roundData = roundData;
  _camera = camera;
  _gameBoard = gameBoard;
  _voxlings = std::move(voxlings);
  // The front of the queue is this round's creature, which holds because the controller erases the
  // finished one first. The queue must not be empty.
  _voxling = _voxlings.at(0);
  _forceMechanicalTutorial = forceMechanicalTutorial;
  _canSkipTeachingLetter = canSkipTeachingLetter;

  // Replaces the callback of the round before, as one board serves them all. It holds a Ref to the
  // round; the controller's _rounds is what owns it.
  _gameBoard->OnRoundCorrect = [round = Ref(this)](Token token) { return round->OnCorrectAnswer(token); };
  _gameBoard->OnRoundWrong = [round = Ref(this)](Token token) { return round->OnWrongAnswer(token); };
  _gameBoard->SetupRound(*roundData, _voxling);
  _helpingHand->SetScaleOffset(HelpingHandScale);
}

IPromise<> TonesledRound::Play() {
  return GuardedSequence({{this, &Round::RoundIntro}, {this, &Round::RoundGameplay}, {this, &Round::RoundOutro}});
}

IPromise<> TonesledRound::RoundIntro() {
  std::vector<std::string> choices;
  for (auto& choice : _roundData->AllLetters()) choices.push_back(choice.Letter);
  _analyticsService->StartRound(GameRoundType::Gameplay, _roundIndex, _roundData->Target().Letter, choices);

  auto instructions = _forceMechanicalTutorial ? Promise<>::Resolved() : GiveInstructions();
  // The spoken line and the board's intro run at the same time, and the input is opened below
  // without waiting for either. The child may therefore slide while the line is still playing.
  auto intro = PromiseUtilities::All({instructions, _gameBoard->RoundIntro()});
  _voxling->SetAsPlayableVoxling(_gameBoard->TrailParticle());
  // Must follow SetAsPlayableVoxling, so that the lock has the last word. In the tutorial round
  // the creature stays shut until the walk-through opens it.
  if (_forceMechanicalTutorial) _voxling->AllowInteractions = false;
  _gameBoard->ToggleTokensTappable(true);
  return intro;
}

IPromise<> TonesledRound::GiveInstructions() {
  auto line = OneOrTwo(_audioKeys->DragTheSoundToTheLaneWithTheMatchingLetter,
                       _audioKeys->DragTheSoundToTheLaneWithTheMatchingLetters);
  auto prompt = OneOrTwo(InactivityState::DragTheSoundToTheLaneWithTheMatchingLetter,
                         InactivityState::DragTheSoundToTheLaneWithTheMatchingLetters);
  return Say(line)->Then(this, [this, prompt] {
    // Checked when the line has ended, not when it starts. A child who slid meanwhile has locked
    // the creature through Submit, and a prompt to drag would then be out of place.
    if (_voxling->AllowInteractions) _inactivityService->SetState(prompt);
  });
}

IPromise<> TonesledRound::RoundGameplay() {
  // The walk-through is started but not waited for; only _roundGameplay decides when this step
  // ends. If the child answered during the intro, that promise may already be resolved, and the
  // outro follows at once.
  if (_forceMechanicalTutorial) RunBesideGameplay({{this, &Round::MechanicalTutorial}});
  return _roundGameplay;
}

IPromise<> TonesledRound::RoundOutro() {
  _gameBoard->OnRoundCorrect = nullptr;
  return _gameBoard->RoundOutro(_voxlings)->Then(this, [this] {
    // Not simply the opposite of Score(): a tutorial round that is right at the first slide
    // scores, yet counts as scaffolded.
    bool usedScaffolding = _attempts.size() > 1 || _forceMechanicalTutorial;
    _analyticsService->EndRound(Score(), usedScaffolding, std::ssize(_attempts));
  });
}

// Nobody waits for such steps, so one that fails fails the round.
IPromise<> TonesledRound::RunBesideGameplay(Promise<>::Factories steps) {
  return GuardedSequence(std::move(steps))->Catch(this, [this](const Error& error) {
    // A promise can be settled only once, so an error that arrives after the round was resolved or
    // failed is left alone.
    if (_roundGameplay->State() == PromiseState::Pending) _roundGameplay->Fail(error);
  });
}

void TonesledRound::Submit(const TonesledToken& token, bool isCorrect) {
  using Type = LearningEvents::SubmitEvent::EventType;
  // Read before the attempt is added, so a size of 3 means that three wrong slides came earlier
  // and this is the one after the walk-through. In a tutorial round each slide is reported as a
  // hint.
  bool isGuided = _forceMechanicalTutorial || _attempts.size() == AttemptsBeforeWalkThrough;
  _analyticsService->Submit(isCorrect, isGuided ? Type::Hint : Type::Normal, token.Letter, _roundData->Target().Letter);
  _attempts.push_back({token.Letter});
  _inactivityService->CancelTimer();
  // Nothing here unlocks again. After a wrong slide ResumePlay or LeadToLane does it; after a
  // right one the creature stays locked.
  AllowInput(false);
}

void TonesledRound::AllowInput(bool isAllowed) {
  _voxling->AllowInteractions = isAllowed;
  _gameBoard->ToggleTokensTappable(isAllowed);
}

// The right lane

IPromise<> TonesledRound::OnCorrectAnswer(Token token) {
  // Must come before the steps are built: Score() below counts this slide too. At a first slide
  // the size goes from 0 to 1 here, and without that Score() would be false.
  Submit(*token, /*isCorrect=*/true);
  _audioManager->Play(_audioKeys->SFX_CorrectAnswer);
  auto tile = _gameBoard->TurnTargetTokenIntoTile();
  return RunBesideGameplay({
      {tile, &TonesledTile::Spawn},
      {this, _canSkipTeachingLetter && Score() ? &Round::GoStraightToSlot : &Round::ShowOffAtFront, tile},
      {this, [this] { _roundGameplay->Resolve(); }},
  });
}

IPromise<> TonesledRound::GoStraightToSlot(WonTile tile) {
  // The tile's flight is not waited for, so this step lasts as long as the praise.
  tile->GoToCorrectSlot(_gameBoard->GetFreeCorrectTokenSlot(), _gameBoard->SlotParticle());
  return Praise();
}

IPromise<> TonesledRound::ShowOffAtFront(WonTile tile) {
  // The fade runs beside the steps below, which do not wait for it.
  _blackFade->FadeTo(TonesledBlackFade::Dark, 1s, 0.5s);
  auto showAnimal = [this, tile] {
    return _roundData->IsTonesledV2() ? tile->ShowAnimalV2(_gameBoard->SlotParticle()) : tile->ShowAnimal();
  };
  return GuardedSequence({
      {tile, &TonesledTile::GoToCamera, Ref(_camera->Owner())},
      {this, showAnimal},
      {tile, &TonesledTile::PlayAnimalAnimation},
      {this, &Round::Say, Format(_audioKeys->ChantX, tile->Letter)},
      {tile, &TonesledTile::ShowLetter},
      {this, &Round::Praise},
      {this, &Round::SayInTutorial, _audioKeys->EveryTimeYouMakeACorrectMatchYouCollectALetterTile},
      {this, &Round::KeepOrSendAway, tile},
      {_audioManager, &TonesledAudioManager::Play, _audioKeys->SFX_CorrectAnswer},
  });
}

void TonesledRound::KeepOrSendAway(WonTile tile) {
  if (Score()) {
    _blackFade->FadeTo(TonesledBlackFade::Clear, 0.35s);
    // A slot is asked for only when the tile is kept, so a tile that goes away takes none.
    tile->GoToCorrectSlot(_gameBoard->GetFreeCorrectTokenSlot(), _gameBoard->SlotParticle());
  } else {
    _blackFade->FadeTo(TonesledBlackFade::Clear, 0.35s, 0.5s);
    tile->GoAway();
  }
}

IPromise<> TonesledRound::Praise() {
  return Say(
      OneOrTwo(_audioKeys->GreatJobYouMatchedTheLetterAndSound, _audioKeys->GreatJobYouMatchedTheLettersAndSound));
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
