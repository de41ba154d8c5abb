#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

static Texts TagsThatEndWithTheGame() {
  using namespace RoutineTags;
  return {ChickIdleBreak, SliderLerp,    WA1,           WA2,         TileMorph,   Storyteller::DelayedSoundTag,
          TileBlend,      SpotlightLerp, TileIdleBreak, WA2Tutorial, WaitForSound};
}

Base::QuillfinchGameplayControllerBase() : LevelController({.TagsToKill = TagsThatEndWithTheGame()}) {}

void Base::Describe(Description<Base>& d) {
  d.Bases<LevelController>().Mark(Injects<&Base::_stage, &Base::_tiles, &Base::_score, &Base::_idle,
                                          &Base::_cameraVectorResolver, &Base::_lookAtService, &Base::_reporter>());
}

// Setting up

auto Base::SetupSteps() -> Steps {
  return {{this, &Base::SavePreviousLightingSettings},
          {this, &Base::ApplyBaseLightSettings},
          {this, &Base::SetupWorldData},
          {this, &Base::SetupWorldController},
          {this, &Base::SetupSounds},
          {this, &Base::SetupBackButton},
          {this, &Base::SetupInactivityService},
          {this, &Base::LoadTileInfo},
          {this, &Base::ResetForLevel},
          {this, &Base::PlayLevelIntroSequence},
          {this, &Base::TryStartNextRound},
          {this, &Base::HideLoadingScreen}};
}

IPromise<> Base::SetupWorld() {
  _stage->Settings = _worldController->Settings = Settings;
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene())->Then(this, &Base::Listen);
}

void Base::Listen() {
  auto& world = *_worldController;
  world.HomeButtonClicked.Add({this, &Base::OnHomeButtonClicked});
  world.DoneButtonClicked.Add({this, &Base::OnDoneButtonClicked});
  world.PendulumDragged.Add({this, &Base::OnPendulumDragged});
  world.SliderDragged.Add({this, &Base::OnSliderDragged});
  world.PendulumClicked.Add({this, &Base::OnPendulumClicked});
  world.ChickadeeClicked.Add({this, &Base::OnChickadeeClicked});
  world.GroundClicked.Add({this, &Base::OnGroundClicked});
  world.Slot1Clicked.Add({this, &Base::OnSlot1Clicked});
  world.Slot2Clicked.Add({this, &Base::OnSlot2Clicked});
  world.Slot3Clicked.Add({this, &Base::OnSlot3Clicked});
}

IPromise<> Base::SetupInactivityService() {
  auto& idle = *_idle;
  idle.Setup();
  idle.ChildActed = {this, &Base::OnChildActed};
  idle.SetStateSequence(State::DoneButton, {this, &Base::SubmitButtonSequence});
  idle.SetStateSequence(State::PendulumInitial, {this, &Base::DragPendulumSequenceInitial});
  idle.SetStateSequence(State::PendulumSubsequent, {this, &Base::DragPendulumSequenceSubsequent});
  idle.SetStateSequence(State::TapTheCheckMark, {this, &Base::TapTheCheckmarkSequence});
  idle.SetStateSequence(State::TutorialTapCheckMark, {this, &Base::TapTheCheckmarkSequence});
  idle.SetStateSequence(State::WA0Idle, {this, &Base::WA0InactivitySequence});
  idle.SetStateSequence(State::WA1Idle, {this, &Base::WA1InactivitySequence});
  idle.SetStateSequence(State::WA2Idle, {this, &Base::WA2InactivitySequence});
  idle.SetStateSequence(State::DragLetterXToTheBox, {this, &Base::DragLetterXToTheBox});
  idle.SetStateSequence(State::DragLetterXHere, {this, &Base::DragLetterXHere});
  idle.SetStateSequence(State::DragTheSlider, {this, &Base::DragTheSlider});
  idle.SetStateSequence(State::DragItToTheXSpot, {this, &Base::DragItToTheXSpot});
  idle.SetStateSequence(State::Blend, {this, &Base::BlendOutLoud});
  return Promise<>::Resolved();
}

IPromise<> Base::LoadTileInfo() { return LoadTileSetupInfo()->Then(_tiles.Get(), &RoundTiles::SetupTileInfo); }

IPromise<> Base::ResetForLevel() {
  House().DoneButtonActiveFunction = {this, &Base::SubmitButtonSequenceExecutor};
  Tree().DisableUnusedNests(Settings->TotalAmountOfNests);
  Tree().UpdateScoreTreeTexture(Settings->TotalAmountOfNests);
  _slider = Make<FollowFinger>(_gameRoutineService, House().SliderLocator());
  _slider->RoutineTag = Settings->CoreGameRoutineTag;
  return LevelController::ResetForLevel();
}

IPromise<> Base::PlayLevelIntroSequence() {
  SetAmbientLighting("A8A8A8");
  return Promise<>::Resolved();
}

// Rounds

IPromise<> Base::TryStartNextRound() {
  bool isTreeFull = _worldController->ScoreTree->View()->WordsEarnedAtMax();
  if (!isTreeFull && _playerDataService->TryProceedToNextRound()) return StartRound();
  _gameRoutineService->Run(LevelOutroSequence(/*isSuccess=*/isTreeFull));
  return Promise<>::Resolved();
}

IPromise<> Base::ResetForRound() {
  _playerDataService->ResetForRound();
  _score->ResetForRound();
  _tiles->SetCurrentRoundMaterial();
  House().SetTileDropTargetColliders();
  _pendulumLocked = _doneButtonLocked = true;
  _worldController->SliderUsedAtLeastOnce = Round().IsReadGame();
  _worldController->CameraOut();
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  return Promise<>::Resolved();
}

IPromise<> Base::PlayRoundIntroSequence() {
  _stage->Run(RoundIntroSequence());
  return Promise<>::Resolved();
}

// Locks

void Base::LockAllInput() {
  _tiles->LockAllTileInput();
  _doneButtonLocked = _pendulumLocked = _chickadeeLocked = true;
  SetSliderLocked(true);
}

void Base::UnlockJustGameplayInput() {
  _tiles->LockAllTileInput(false);
  _doneButtonLocked = _chickadeeLocked = false;
  SetSliderLocked(false);
}

void Base::OfferCheckMark(State state) {
  _doneButtonLocked = false;
  _stage->HoverHelpingHand(HouseView().DoneButtonLocator->Position());
  Expect(state);
}

// Idle prompts

IPromise<> Base::DragTheSlider() {
  return _stage->PlayPrompt(Narrator().DragTheSliderUnderTheLettersAndBlendTheirSoundsAsYouGo);
}

IPromise<> Base::AskToDrag(const std::string& letter, const std::string& whereTo) {
  if (letter.size() == 1)
    return PromiseUtilities::Sequence(
        {_stage->Prompt(Format(Narrator().DragLetterXFormat, letter)), _stage->Line(whereTo)});
  return PromiseUtilities::Sequence(
      {_stage->Prompt(Narrator().DragTheLetters), _stage->Line(_stage->LetterName(letter)), _stage->Line(whereTo)});
}

IPromise<> Base::SubmitButtonSequence() {
  return PromiseUtilities::Sequence(
      {_stage->Prompt(GetSubmitButtonVO()), _stage->WordFromTweeble(), _stage->Line(Narrator().TapTheCheckmark)});
}

std::string Base::GetSubmitButtonVO() const {
  return Round().IsReadGame() ? Narrator().IfYouThinkThisIsTheWord : Narrator().IfYouThinkTheseLettersMakeTheWord;
}

// Full boxes are to be blended first, and then submitted.
void Base::SubmitButtonSequenceExecutor(bool kill) {
  if (kill) {
    HouseView().SetTileAttractVFXEnabled(false);
    _worldController->ShowReadOutLoudIcon(false);
    if (!_score->IsChildLed()) Expect(_score->IsPerfectAnswer() ? State::WA0Idle : State::WA1Idle);
    return;
  }
  Expect(_worldController->SliderUsedAtLeastOnce ? State::DoneButton : State::Blend);
  if (_sliderLocked || !IsBlendingDue()) return;
  HouseView().SetTileAttractVFXEnabled(true);
  _worldController->ShowReadOutLoudIcon(true);
}

// Pausing and ending

void Base::PauseWorld(bool isPaused) {
  _lookAtService->SetIsPaused(isPaused);
  if (isPaused)
    _worldController->Pause();
  else
    _worldController->Resume();
}

void Base::GameEnd(GameEndType endType) {
  using Record = QuillfinchEndActivityDataPayload;
  int score = _score->LevelScore();
  Finish(endType, Make<AdaptiveScoringDataPayload<Record>>(_score->EndActivityData()),
         {.Score = score, .FinalScore = score});
}

void Base::Dispose() {
  if (_worldController) _worldController->ForgetListeners();
  LevelController::Dispose();
}

void Base::OnDestroyed() {
  if (Settings && _gameRoutineService) _gameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  if (_gameAudioService) _gameAudioService->StopAll();
  LevelController::OnDestroyed();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
