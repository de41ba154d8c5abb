/*
 * Voices a round and its idle prompts, and shows the hand dragging a tile to its box. Work that
 * takes time runs as routines under tags, so one group can be stopped without the others. An idle
 * wait stores the inactivity time expected at its end, and a prompt that follows can report that
 * value in place of the live clock. Tweeble's two pools of sounds are built from the settings on
 * first use and then kept.
 */
#include "games/word-house/gameplay/RoundStage.h"
#include "games/word-house/tiles/PhonemeMorphing.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

void RoundStage::Describe(Description<RoundStage>& d) {
  d.Bases<GameplayController>().Mark(Injects<&RoundStage::_sounds, &RoundStage::_reporter>());
}

RoutineHandle RoundStage::Run(Routine routine) {
  return GameRoutineService->Run(std::move(routine), Settings->CoreGameRoutineTag);
}

// Sounds

RoutineHandle RoundStage::WaitUntilSoundDone(const std::string& soundId, Duration delay) {
  return Run(_sounds->Say(soundId, delay, 0.25s));
}

// Runs under its own tag and not through Run, so a sound that is still waiting can be killed apart
// from the core game routines.
void RoundStage::PlayDelayedSound(const std::string& soundToPlay, Duration timeToWait) {
  GameRoutineService->Run(PlayDelayedSoundRoutine(soundToPlay, timeToWait), RoutineTags::DelayedSound);
}

// The key is taken by value because the routine outlives the call: a reference could dangle once
// the wait has begun.
Routine RoundStage::PlayDelayedSoundRoutine(std::string soundToPlay, Duration timeToWait) {
  co_yield timeToWait;
  PlaySound(soundToPlay);
}

// Returns whether the long form was chosen, not whether it was asked for: a letter that cannot be
// elongated falls back to the plain format and gives false.
bool RoundStage::PlayPhonemeSound(const std::string& letter, bool playElongated) {
  auto& keys = Settings->PhonemeKeys;
  bool isElongated = playElongated && QuillfinchTile::CanLetterBeElongated(letter);
  PlaySound(
      Format(isElongated ? keys.PhonemeElongatedFormat : keys.PhonemeFormat, PhonemeMorphing::MorphPhoneme(letter)));
  return isElongated;
}

void RoundStage::StopSounds(const Texts& keys) {
  // Keys that are not playing may be passed too, hence no warning.
  for (auto& key : keys) GameAudioService->Stop(key, /*warnIfNotPlaying=*/false);
}

void RoundStage::ReportFeedback(const std::string& key, int level) {
  _reporter->Feedback(Format("WAF_{0}", key), level);
}

RoutineHandle RoundStage::SayFeedback(const std::string& key, int level) {
  ReportFeedback(key, level);
  return Say(key);
}

std::string RoundStage::LetterName(const std::string& letter) const {
  // The first placeholder gets an "s" for two or more characters: "a" fills in "" and "a", "sh"
  // fills in "s" and "sh".
  return Format(Settings->NarratorLetterKeys.NormalLetterFormat, letter.size() < 2 ? "" : "s", letter);
}

// Tweeble

std::string RoundStage::GetTweebleEncouragementAudio() {
  auto& keys = Settings->TweebleKeys;
  auto& pool = _tweebleRandomEncouragementAudio;
  if (!pool) pool.emplace(Texts{keys.AlrightAlt, keys.Ok, keys.Yeah, keys.Mmhmmm});
  return pool->GetRandom();
}

std::string RoundStage::GetTweeblePunctuatingAudio() {
  auto& keys = Settings->TweebleKeys;
  auto& pool = _tweebleRandomPunctuatingAudio;
  if (!pool) pool.emplace(Texts{keys.AwesomeAlt, keys.Awesome, keys.Alright, keys.Yes, keys.OhYeahAlt, keys.Nice});
  return pool->GetRandom();
}

Routine RoundStage::TweebleSaysWord(TweebleMove move) {
  Tweeble().SetTrigger(move);
  LookAtTweeble(1s);
  co_yield Say(TweebleWord());
}

Routine RoundStage::TweebleSaysWordSlowly() {
  Tweeble().SetBool(TweebleMove::SpeakingFlag, true);
  // Not waited for, so the look and the line below run side by side; the flag is cleared only
  // after the line is done.
  LookAtTweeble(1.5s);
  co_yield Say(TweebleSlowWord());
  Tweeble().SetBool(TweebleMove::SpeakingFlag, false);
}

void RoundStage::TweebleTapClosed() {
  LookAtTweeble(1s);
  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
}

// Idle prompts

IPromise<> RoundStage::PlayPrompt(const std::string& key, bool useStoredTime) {
  // The stored time is the one that WaitForSecondsPromise worked out; without it the clock is read
  // now.
  _reporter->InactivityPrompt(key, useStoredTime ? StoredInactivityTime : GameInactivityService->IdleTime());
  return PlaySound(key);
}

PromptStep RoundStage::WordFromTweeble() {
  // The word is looked up inside the lambda, so it is the one current when the step runs.
  return {this, [this] {
            TweebleTapClosed();
            return PlaySound(TweebleWord());
          }};
}

IPromise<> RoundStage::WaitForSecondsPromise(Duration time) {
  // Kept in milliseconds: an idle time of 4000 and a wait of 2.5s store 6500.
  StoredInactivityTime = GameInactivityService->IdleTime() + std::llround(time / 1ms);
  auto promise = Make<Promise<>>();
  // Cancelling kills the routine before it can resolve the promise. The kill goes by tag, so it
  // ends all waits running under that tag.
  promise->CancelRequested.Add([self = Ref(this)](auto&&...) {
    if (self) self->KillWaitForSecondsPromise();
  });
  GameRoutineService->Run(WaitForSecondsRoutine(promise, time), RoutineTags::WaitForSecondsPromise);
  return promise;
}

Routine RoundStage::WaitForSecondsRoutine(IPromise<> promise, Duration time) {
  co_yield time;
  promise->Resolve();
}

void RoundStage::KillWaitForSecondsPromise() { GameRoutineService->KillAll(RoutineTags::WaitForSecondsPromise); }

// The hand

void RoundStage::DragHelpingHand(Vector3 from, Vector3 to) {
  WorldController->HelpingHand->TweenFromTo(from, to, 0.5s, /*isLooping=*/true, /*continuePulsing=*/true);
}

void RoundStage::ShowDragToBox(const QuillfinchTile& tile, int box) {
  const Vector3 toFeet = tile.RootPosition() - tile.CenterPosition();  // so that the letter stays in view
  // The hand holds the tile by its root, so the box position is shifted by the same offset: with
  // the root at y 0, the centre at y 1 and the seat at y 5, the hand ends at y 4.
  DragHelpingHand(tile.RootPosition(), House().GetWordTileSnapTransform(box)->Position() + toFeet);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
