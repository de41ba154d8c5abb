/*
 * Leads a round from its intro to its answer and on to the next round. The world is set up first,
 * then the parts connect to its events, and from there on routines drive the round while the
 * inactivity service prompts a child who does nothing. Submit closes all input and sends the word
 * either to CorrectAnswerSequence, which rewards it and starts the next round, or to
 * CommonWASequence, which gives help and lets the child try again. The flag SliderUsedAtLeastOnce,
 * kept in the world controller, decides whether blending is still asked for before the check mark.
 */
#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

static Texts TagsThatEndWithTheGame() {
  using namespace RoutineTags;
  return {ChickIdleBreak, SliderLerp,    WA1,           WA2,         TileMorph,   Storyteller::DelayedSoundTag,
          TileBlend,      SpotlightLerp, TileIdleBreak, WA2Tutorial, WaitForSound};
}

Base::QuillfinchGameplayControllerBase()
    : LevelController({.AmbientColor = "A8A8A8", .TagsToKill = TagsThatEndWithTheGame()}) {}

void Base::Describe(Description<Base>& d) {
  d.Bases<LevelController>().Mark(
      Injects<&Base::_stage, &Base::_tiles, &Base::_slider, &Base::_touches, &Base::_score, &Base::_pendulum,
              &Base::_rewards, &Base::_idle, &Base::_reporter, &Base::_lookAtService>());
}

// Setting up

auto Base::SetupSteps() -> Steps {
  // The world and the tile info must be ready before TryStartNextRound, since ResetForRound works
  // on the bird house and picks a material. The loading screen goes last, when the first round has
  // been started behind it.
  return {{this, &Base::SavePreviousLightingSettings},
          {this, &Base::ApplyBaseLightSettings},
          {this, &Base::SetupWorldData},
          {this, &Base::SetupWorldController},
          {this, &Base::SetupSounds},
          {this, &Base::SetupBackButton},
          {this, &Base::SetupInactivityService},
          {this, &Base::LoadTileInfo},
          {this, &Base::ResetForLevel},
          {this, &Base::SetNewAmbientLightColor},
          {this, &Base::TryStartNextRound},
          {this, &Base::HideLoadingScreen}};
}

IPromise<> Base::SetupWorld() {
  // The settings are handed on before the world's Setup runs, so they are there while it builds.
  _stage->Settings = _worldController->Settings = Settings;
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene())->Then(this, &Base::SetupParts);
}

void Base::SetupParts() {
  // The parts hook into the world's events, so this runs only once the world's promise has
  // resolved.
  _pendulum->Setup();
  _slider->Setup();
  _touches->Setup({this, &Base::Submit});
  _rewards->Setup();
  House().DoneButtonActiveFunction = {this, &Base::SubmitButtonSequenceExecutor};
  _worldController->HomeButtonClicked.Add({this, &Base::OnHomeButtonClicked});
}

IPromise<> Base::SetupInactivityService() {
  auto& idle = *_idle;
  idle.Setup();
  idle.ChildActed = {this, &Base::OnChildActed};
  idle.SetStateSequence(State::PendulumInitial, _stage->Prompt(Narrator().TapHereToGetStarted));
  idle.SetStateSequence(State::PendulumSubsequent, _stage->Prompt(Narrator().DragHere));
  idle.SetStateSequence(State::DragTheSlider,
                        _stage->Prompt(Narrator().DragTheSliderUnderTheLettersAndBlendTheirSoundsAsYouGo));
  idle.SetStateSequence(State::Blend, _stage->Prompt(Narrator().Dragthesliderandblendoutloudtocheckyouranswer));
  idle.SetStateSequence(State::TapTheCheckMark, _stage->Prompt(Narrator().TapTheCheckmark));
  idle.SetStateSequence(State::TutorialTapCheckMark, _stage->Prompt(Narrator().TapTheCheckmark));
  idle.SetStateSequence(State::DoneButton, {this, &Base::SubmitButtonSequence});
  // Registered as a function with its last words bound, not as a finished prompt, because the
  // letter differs from round to round and is looked up when the prompt is due.
  idle.SetStateSequence(State::DragLetterXHere, {this, &Base::AskToDragLetter, Narrator().Here});
  idle.SetStateSequence(State::DragItToTheXSpot, {this, &Base::AskToDragLetter, Narrator().Here});
  idle.SetStateSequence(State::DragLetterXToTheBox, {this, &Base::AskToDragLetter, Narrator().ToTheBox});
  idle.SetStateSequence(State::WA0Idle, {this, &Base::WA0InactivitySequence});
  idle.SetStateSequence(State::WA1Idle, {this, &Base::WA1InactivitySequence});
  idle.SetStateSequence(State::WA2Idle, {this, &Base::WA2InactivitySequence});
  return Promise<>::Resolved();
}

IPromise<> Base::LoadTileInfo() { return LoadTileSetupInfo()->Then(_tiles.Get(), &RoundTiles::SetupTileInfo); }

// Rounds

IPromise<> Base::TryStartNextRound() {
  // A full tree stops the test early, so the player data doesn't step on to a round that will not
  // be played.
  if (!_rewards->IsTreeFull() && _playerDataService->TryProceedToNextRound()) return StartRound();
  _gameRoutineService->Run(LevelOutroSequence());
  return Promise<>::Resolved();
}

IPromise<> Base::ResetForRound() {
  _playerDataService->ResetForRound();
  _score->ResetForRound();
  _tiles->SetCurrentRoundMaterial();
  House().SetTileDropTargetColliders();
  // A read game counts the slider as used from the start, so full boxes lead straight to the check
  // mark. In other games the child has to blend first.
  _worldController->SliderUsedAtLeastOnce = Round().IsReadGame();
  _worldController->CameraOut();
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  return Promise<>::Resolved();
}

IPromise<> Base::PlayRoundIntroSequence() {
  // Started without waiting: the promise is resolved at once, and the start of the round isn't
  // held up by the narration.
  _stage->Run(RoundIntroSequence());
  return Promise<>::Resolved();
}

Routine Base::RoundIntroSequence() {
  bool isFirstRound = Round().CurrentRoundIndex() == 0;
  _worldController->SetScoreCardSceneActive(false);
  // Slider and button are closed before the first pause, so nothing can be answered while the
  // intro plays.
  _slider->SetLocked(true);
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  House().ResetSpotLightPositions();
  House().SetButtonEnabled(false);
  if (isFirstRound)
    co_yield _stage->GreetTweeble();
  else
    co_yield 1s;

  // Dealt before the report below, which reads the choices and the boxes.
  if (!Round().IsBonusRound()) _tiles->SetupCurrentRoundTiles(RoundTileTargets());
  _reporter->RoundStarted(_tiles->GetPossibleChoices(), House().GetCombinedTileStringArray());
  co_yield 0.25s;
  if (Round().IsBonusRound()) {
    co_yield _rewards->BringBonusCard();
    co_yield _stage->Say(Narrator().TapTheCheckmark);
    House().SetButtonEnabled(true);
    _touches->OfferCheckMark(State::TapTheCheckMark);
    // A bonus round has no tiles to bring, so it skips the pendulum and the level's own intro and
    // waits for the check mark.
    co_return;
  }

  if (isFirstRound) {
    co_yield _stage->Say(Narrator().TimeToPlayQuillfinch);
    co_yield _stage->Say(Narrator().TapHereToGetStarted);
  }
  // This comes back only after the child has pulled and the tiles are out, so a level's
  // instructions can speak of tiles that are there.
  co_yield _pendulum->BringTiles();
  co_yield CommonIntro();
}

Routine Base::CommonIntro() { co_yield Round().IsTutorialRound() ? StartTutorial() : StartRoundIntro(); }

Routine Base::StartRoundIntro() {
  LetChildAnswer(true);
  Expect(State::WA0Idle);
  co_yield 0s;
}

Routine Base::LevelOutroSequence() {
  co_yield _rewards->EndLevel();
  GameEnd(GameEndType::Complete);
}

// Answers

void Base::LetChildAnswer(bool isAllowed) {
  // Tiles, touches and slider are locked and freed together, so no way of answering stays open by
  // itself.
  _tiles->LockAllTileInput(!isAllowed);
  _touches->SetLocked(!isAllowed);
  _slider->SetLocked(!isAllowed);
}

// A prompt lights only the box that it speaks of. Once the child builds on, all are open to it again.
void Base::OnChildActed() {
  if (Round().CurrentActionType() == GameplayActionType::build && !_score->IsChildLed())
    HouseView().EnableAllBoxLights();
  // KillAll returns how many routines it stopped. WA1Reset therefore runs only when the help was
  // really cut short, not after it has ended normally.
  if (_score->WALevel() == 1 && _gameRoutineService->KillAll(RoutineTags::WA1) > 0) WA1Reset();
}

// Full boxes are to be blended first, and then submitted.
void Base::SubmitButtonSequenceExecutor(bool kill) {
  // With kill false the child is asked to blend, or to submit if the slider has been used. With
  // kill true that request is withdrawn and the idle state goes back to WA0Idle or WA1Idle; a
  // child-led round keeps the state it has.
  _slider->AskToBlend(!kill);
  if (!kill)
    Expect(_worldController->SliderUsedAtLeastOnce ? State::DoneButton : State::Blend);
  else if (!_score->IsChildLed())
    Expect(_score->IsPerfectAnswer() ? State::WA0Idle : State::WA1Idle);
}

void Base::Submit() {
  using Kind = QuillfinchReporter::SubmitType;
  using Value = QuillfinchReporter::AnyValue;
  // Input closes before the word is read, so the boxes can't change and no second answer can come
  // while this one is judged.
  LetChildAnswer(false);
  HouseView().DisableAllBoxLights();
  auto word = House().GetCombinedTileString();
  // A bonus round is right whatever the boxes hold.
  bool isRight = Round().IsBonusRound() || word == Round().CurrentCorrectWord();
  auto answer = Round().IsReadGame() ? Value(word) : Value(House().GetCombinedTileStringArray());
  _reporter->Submit(isRight, _score->IsChildLed() ? Kind::Hint : Kind::Normal, answer, Round().CurrentCorrectWord());
  _stage->Run(isRight ? CorrectAnswerSequence() : CommonWASequence());
}

Routine Base::CommonWASequence() {
  co_yield 0.5s;
  _score->AddWrongAttempt();
  _score->AddAnswered({House().GetCombinedTileString()});
  // After a wrong answer the child must blend again before the check mark is asked for. Read games
  // keep the flag set.
  if (!Round().IsReadGame()) _worldController->SliderUsedAtLeastOnce = false;
  // Worked out now, while the tiles are still in the boxes; ExitWATiles below sends them out.
  bool almostRight = Round().IsAlmostRight(House().GetCombinedTileStringArray());

  co_yield House().RecitePhonemes(/*elongated=*/true);
  co_yield 0.5s;
  Tweeble().SetTrigger(TweebleMove::NuhUhTrigger);
  _tiles->LookAtTweeble(1s);
  co_yield _stage->Say(Settings->TweebleKeys.Uhhunh);
  _stage->PlaySound(Sfx().Wrong);
  co_yield 1.2s;
  _stage->PlaySound(Sfx().GroupAww);
  _stage->Run(_tiles->MakeTilesGasp());
  co_yield 1s;

  if (House().ExitWATiles()) _stage->Run(House().OpenAndCloseHatch());
  _stage->PlayDelayedSound(Sfx().BinHop, 0.5s);
  _stage->PlayDelayedSound(Sfx().BinLand, 1.25s);
  Expect(State::None);

  if (_score->IsChildLed()) {
    // Input stays locked when this starts, so WA2Sequence decides when the child may act.
    co_yield _gameRoutineService->Run(WA2Sequence(almostRight), RoutineTags::WA2);
  } else {
    // Here the child may act while the help is still playing. The tag lets OnChildActed find the
    // help and stop it.
    LetChildAnswer(true);
    co_yield _gameRoutineService->Run(WA1Sequence(), RoutineTags::WA1);
  }
}

Routine Base::CorrectAnswerSequence() {
  // A word that needed more than one try hands its material back, to be used again in a later
  // round.
  if (!_score->IsPerfectAnswer()) _tiles->AddFailedMaterial();
  _score->AddAnswered({House().GetCombinedTileString()});
  co_yield 0.5s;

  if (Round().IsBonusRound()) {
    co_yield _rewards->EarnBonusCard();
  } else {
    // Made before the loop, since the waiting tiles turn to look at it.
    auto card = CreateBlendedWordTile();
    for (auto& tile : _tiles->UnusedTiles()) {
      tile->KillIdleBreaks();
      tile->LookAtTarget(card->CenterTransform());
    }
    if (!Round().IsReadGame()) {
      co_yield _rewards->BlendInto(card);
      _slider->GoHome();
    }
    // Each unused tile must have a HomeSlot, as it is dereferenced without a test.
    for (auto& tile : _tiles->UnusedTiles()) tile->SetTrigger(GetHopAwayTriggerFromInt(*tile->HomeSlot));
    co_yield _score->IsPerfectAnswer() ? _rewards->Earn(card) : _rewards->PutAside(card);
  }

  _reporter->RoundEnded(_score->WALevel());
  _score->PopulateEndActivityRoundData();
  // Comes last, because the next round resets the score and round data that the two lines above
  // still read.
  TryStartNextRound();
}

// Idle prompts

IPromise<> Base::SubmitButtonSequence() {
  return PromiseUtilities::Sequence(
      {_stage->Prompt(GetSubmitButtonVO()), _stage->WordFromTweeble(), _stage->Line(Narrator().TapTheCheckmark)});
}

std::string Base::GetSubmitButtonVO() const {
  return Round().IsReadGame() ? Narrator().IfYouThinkThisIsTheWord : Narrator().IfYouThinkTheseLettersMakeTheWord;
}

IPromise<> Base::AskToDragLetter(const std::string& whereTo) {
  auto letter = LetterToDrag();
  // For "a" the narrator says one sentence with the letter in it and then the place. For "sh" the
  // sentence is general, and the letters follow as a line of their own before the place.
  if (letter.size() == 1)
    return PromiseUtilities::Sequence(
        {_stage->Prompt(Format(Narrator().DragLetterXFormat, letter)), _stage->Line(whereTo)});
  return PromiseUtilities::Sequence(
      {_stage->Prompt(Narrator().DragTheLetters), _stage->Line(_stage->LetterName(letter)), _stage->Line(whereTo)});
}

// Pausing and ending

void Base::PauseWorld(bool isPaused) {
  _lookAtService->SetIsPaused(isPaused);
  isPaused ? _worldController->Pause() : _worldController->Resume();
}

void Base::GameEnd(GameEndType endType) {
  using Record = QuillfinchEndActivityDataPayload;
  int score = _score->LevelScore();
  Finish(endType, Make<AdaptiveScoringDataPayload<Record>>(_score->EndActivityData()),
         {.Score = score, .FinalScore = score});
}

void Base::Dispose() {
  // The listeners are dropped before the base class takes things down, so no late click reaches a
  // closing level.
  if (_worldController) _worldController->ForgetListeners();
  LevelController::Dispose();
}

void Base::OnDestroyed() {
  // Routines and sounds are stopped before the base class finishes. Each pointer is tested, so an
  // object destroyed before it was fully set up gets through as well.
  if (Settings && _gameRoutineService) _gameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  if (_gameAudioService) _gameAudioService->StopAll();
  LevelController::OnDestroyed();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
