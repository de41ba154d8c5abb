/*
 * Carries a word round from the tap on the pendulum through the child's turns to a wrong answer
 * and back into play. Each submitted word is counted first, and the count then decides whether the
 * child tries again freely or is guided. Much of the rest builds steps that run later, so what
 * their lambdas look up is read when the step is reached. The idle timer is held while the game
 * has its say and released when the child may act.
 */
#include "games/winter-word-house/rounds/WordRound.h"

#include "games/winter-word-house/rounds/RoundServices.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The pendulum and the intro

IPromise<> WordRound::PendulumWait() {
  ListenForInactivity();
  if (ShowsHowToStart()) {
    PointAtPendulum();
    Prompt({Say(NarratorVo::TapHereToGetStarted)});
  }
  _birdHouseController->SetupPendulumCallback({this, &WordRound::OnPendulumPressed});
  _birdHouseController->TogglePendulumInteractivity(true);
  // No answer can be sent and the chickadee can't be tapped until the round has been started by
  // the pendulum.
  _birdHouseController->ToggleSubmitButtonInteractivity(false);
  _chickadeeController->ToggleChickadeeInteractivity(false);
  QuillfinchRoundBase::PendulumWait();
  return _onPendulumPressedPromise;
}

void WordRound::PointAtPendulum() {
  _helpingHandService->Show(_birdHouseController->View()->PendulumHelpingHandPos->Position(), /*continuePulsing=*/true);
}

void WordRound::OnPendulumPressed() {
  // This has to come before the promise is resolved: InterruptInactivity hides the hand only while
  // the pendulum is still awaited, so in the other order the hand would be left pointing at it.
  InterruptInactivity();
  _inactivityService->PauseTimer(true);
  _birdHouseController->TogglePendulumInteractivity(false);
  ResolveIfPending(_onPendulumPressedPromise);
}

IPromise<> WordRound::PlayCommonIntro(TimelineKeys key, TimelineMetadata metadata,
                                      std::vector<ChickadeeSoundKeys> chickadeeLines) {
  // The metadata is a copy, so the added sequence doesn't reach the caller's own. The clips play
  // in the order of the given lines.
  auto& speech = metadata.SettableAudioSourceSequences.emplace_back();
  speech.ClipName = QuillfinchConstants::SettableChickadeeSequenceClipName;
  for (auto line : chickadeeLines) speech.AudioClipSequence.push_back(_audioManager->GetClip(line, Word()));
  return PlaySkippable(key, metadata);
}

// Whose turn it is

void WordRound::AllowFreePlay() {
  SetInteractable(AllTiles(), true);
  _birdHouseController->SetSliderInteractivityState(SliderState::DraggableWithoutResponse);
  _chickadeeController->ToggleChickadeeInteractivity(true);
  CheckAndSetInactivityState();
}

void WordRound::TakeTurnFromChild() {
  // The restart drops the time already waited, so the child gets a whole new wait once the timer
  // is released.
  _inactivityService->RestartTimer();
  _inactivityService->PauseTimer(true);
  SetInteractable(AllTiles(), false);
}

// Only the tile of this box is made draggable here, and the others stay as they were. The hand
// loops from the tile's home, not from wherever the tile may be.
auto WordRound::LeadToBox(int slot) -> Step {
  return Do([this, slot] {
    auto tile = AnswerTile(slot);
    auto box = _elkoninBoxController->GetTrayPositionForIndex(slot);
    _helpingHandService->TweenFromTo(HandOn(HomeOf(tile)), HandOn(box), 0.5s, /*isLooping=*/true);
    tile->Model()->Interactable = true;
    CheckAndSetInactivityState();
  });
}

auto WordRound::UntilPlaced() -> Step {
  // A new promise is made each time the step is reached, not when the script is built, so each
  // guided tile has its own. The member lets PlaceGuidedTile settle the very promise that the
  // script waits on.
  return Await([this] { return _guidedTilePlaced = Make<Promise<>>(); });
}

// The chickadee

void WordRound::OnChickadeePressed() {
  InterruptInactivity();
  if (!Word().empty()) _audioManager->Play(ChickadeeSoundKeys::Word, Word());
}

void WordRound::SetChickadee(ChickadeeAnimationBools flag, bool isOn) {
  Switch(_chickadeeController->View()->ChickadeeAnimator, flag, isOn);
}

void WordRound::LookAtChickadee() { SetTilesLookAt(_chickadeeController->View()->ChickadeeSceneObject); }

auto WordRound::ChickadeeSays(SoundKey key) -> Step {
  return InTurn({
      Do([this] { LookAtChickadee(); }),
      Do([this] { Fire(_chickadeeController->View()->ChickadeeAnimator, ChickadeeAnimationTriggers::TapClosed); }),
      Say(key, Word()),
      Do([this] { SetTilesLookAt(nullptr); }),
  });
}

// Unlike ChickadeeSays, this leaves the tiles looking at the chickadee, so the calling script
// decides when they look away. Speaking is a flag rather than a trigger and lasts until it is
// switched off.
auto WordRound::ChickadeeStretchesWord() -> Step {
  return InTurn({
      Do([this] { LookAtChickadee(); }),
      Do([this] { SetChickadee(ChickadeeAnimationBools::Speaking, true); }),
      Say(ChickadeeSoundKeys::ElongatedWord, Word()),
      Do([this] { SetChickadee(ChickadeeAnimationBools::Speaking, false); }),
  });
}

// An idle child

void WordRound::InterruptInactivity() {
  // After the pendulum the hand may be showing the way to a box, so it isn't hidden here then.
  if (IsPending(_onPendulumPressedPromise)) _helpingHandService->Hide();
  QuillfinchRoundBase::InterruptInactivity();
}

IPromise<> WordRound::InactivityCallback() {
  if (!IsPending(_onPendulumPressedPromise)) return Remind();
  PointAtPendulum();
  return RemindWith(ShowsHowToStart() ? NarratorVo::TapHereToGetStarted : NarratorVo::TapHere);
}

IPromise<> WordRound::RemindWith(NarratorVo line, Script rest, std::function<void()> tidyUp) {
  _learningAnalyticsReporter->InactivityPrompt(NameOf(line));
  return Prompt({Say(line), InTurn(std::move(rest))}, std::move(tidyUp));
}

IPromise<> WordRound::RemindToSubmit(NarratorVo question) {
  return RemindWith(question, {ChickadeeSays(ChickadeeSoundKeys::Word), Say(NarratorVo::TapTheCheckmark)});
}

// Wrong answers

void WordRound::OnSubmitPressed() {
  // Copied at once, because the wrong answer sequence empties the tray.
  _attemptedWord = _elkoninBoxController->GetTileTrayWord();
  AddAttempt(_attemptedWord, Word());
  // If the promise is still pending after the attempt was added, the answer hasn't completed the
  // round, and play goes on after the wrong answer sequence.
  if (IsPending(_onRoundCompletePromise))
    RunBeside({Await([this] { return PlayWafbSequence(); }), Await([this] { return ResumeGameplay(); })});
}

IPromise<> WordRound::PlayWafbSequence() {
  auto& tray = *_elkoninBoxController;
  // Worked out before the script runs, since the tray is emptied along the way. An empty box
  // counts too, but order doesn't: if the right tiles for "cat" lie as t, a, c, the result is
  // false, the hatch stays shut and no landing sound is added.
  bool hasTileToDiscard = std::ranges::any_of(tray.GetAllTilesInTray(), [&](auto& tile) {
    return !tile || std::ranges::count(tray.GetCorrectAnswerTiles(), tile) == 0;
  });
  TakeTurnFromChild();
  _birdHouseController->SetSliderInteractivityState(SliderState::NoInteraction);
  _chickadeeController->ToggleChickadeeInteractivity(false);
  _worldController->ToggleReadAloudUi(false);
  tray.ToggleAllTrayLights(false);

  auto disappoint = [this] {
    for (auto& tile : AllTiles()) Fire(tile->View()->TileAnimator, TileTrigger::Disappointed);
  };
  Script script{
      Await([this] { return ReadWrongAnswer(); }),
      Do([this] { Fire(_chickadeeController->View()->ChickadeeAnimator, ChickadeeAnimationTriggers::NuhUh); }),
      Say(ChickadeeSoundKeys::Uhhunh),
      Do([this] { _audioManager->Play(SoundEffects::WafbWrong); }),
      Wait(1.2s),
      Do(disappoint),
      Say(SoundEffects::WafbGroupAww, "", 0s, 0.25s),
      Do([this, hasTileToDiscard] { _birdHouseController->ToggleHatch(hasTileToDiscard); }),
      Do([this] { _elkoninBoxController->EmptyTray(); }),
      Say(SoundEffects::TileFallHatch),
      Wait(0.5s),
      Do([this] { _birdHouseController->ToggleHatch(false); }),
  };
  if (hasTileToDiscard) script.push_back(Say(SoundEffects::TileBinLand));
  // The attempt has already been counted, so 1 means that this was the first wrong answer.
  if (NumAnswerAttempts() == 1) {
    script.push_back(Do([this] { ReportFeedback(NarratorVo::ThatDoesntSoundRight); }));
    script.push_back(Say(NarratorVo::ThatDoesntSoundRight));
  }
  return Run(script);
}

void WordRound::ReportFeedback(NarratorVo line) {
  _learningAnalyticsReporter->Feedback(NameOf(line), NumAnswerAttempts());
}

IPromise<> WordRound::ResumeGameplay() {
  // Guidance waits until the right tile is in each box. If those tiles can't spell the word, that
  // wait could not lead to a right answer, so the round is ended instead.
  if (!CanBeSolved()) {
    Log::Error("The right tiles of the round do not spell \"{0}\".", Word());
    ForceEnd();
    return Promise<>::Resolved();
  }
  return NumAnswerAttempts() == 1 ? ResumeGameplayWafb1() : ResumeGameplayWafb2();
}

// Each box needs a tile of its own, and the letters joined in box order must give the word. Tiles
// "sh", "i", "p" spell "ship" and pass; an empty entry fails, and so does one tile listed for two
// boxes, since it can't lie in both.
bool WordRound::CanBeSolved() const {
  auto& tiles = _elkoninBoxController->GetCorrectAnswerTiles();
  std::string spelled;
  for (auto& tile : tiles) {
    if (!tile || std::ranges::count(tiles, tile) > 1) return false;
    spelled += ValueOf(tile);
  }
  return spelled == Word();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
