/*
 * Speaks the narrator's and Tweeble's lines, reports feedback and idle prompts, and moves the
 * helping hand. Keys are put together from a format in the settings and the current word or a
 * letter when they are asked for. The routines yield on a spoken line or on an animator tag, so
 * their next step follows the end of a line or a point in the animation. A wait stores the
 * inactivity time for its end, which a later prompt can report.
 */
#include "games/word-house/gameplay/Storyteller.h"

#include "games/common/hand/Belly.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

void Storyteller::Describe(Description<Storyteller>& d) {
  using Self = Storyteller;
  d.Bases<StorytellerOf>().Mark(
      Injects<&Self::_world, &Self::_tiles, &Self::_round, &Self::_score, &Self::_inactivity, &Self::_reporter>());
}

void Storyteller::ReportFeedback(const std::string& key) {
  // The level is read from the score at this moment, so a change made to the score beforehand
  // shows in the report.
  _reporter->Feedback(Format("WAF_{0}", key), _score->WALevel());
}

RoutineHandle Storyteller::SayFeedback(const std::string& key) {
  // Reported before the line starts, so the report does not wait for the speech or depend on its
  // being finished.
  ReportFeedback(key);
  return Say(key);
}

std::string Storyteller::LetterName(const std::string& letter) const {
  // One character leaves the first placeholder empty: "b" fills in "" and "b", while "ch" fills in
  // "s" and "ch".
  return Format(Settings->NarratorLetterKeys.NormalLetterFormat, letter.size() < 2 ? "" : "s", letter);
}

// Tweeble

std::string Storyteller::GetTweebleEncouragementAudio() {
  auto& keys = Settings->TweebleKeys;
  if (!_encouragements) _encouragements.emplace(Texts{keys.AlrightAlt, keys.Ok, keys.Yeah, keys.Mmhmmm});
  return _encouragements->GetRandom();
}

std::string Storyteller::GetTweeblePunctuatingAudio() {
  auto& keys = Settings->TweebleKeys;
  if (!_cheers)
    _cheers.emplace(Texts{keys.AwesomeAlt, keys.Awesome, keys.Alright, keys.Yes, keys.OhYeahAlt, keys.Nice});
  return _cheers->GetRandom();
}

Routine Storyteller::TweebleSaysWord(TweebleMove move) {
  Tweeble().SetTrigger(move);
  _tiles->LookAtTweeble(1s);
  co_yield Say(TweebleWord());
}

Routine Storyteller::TweebleSaysWordSlowly() {
  Tweeble().SetBool(TweebleMove::SpeakingFlag, true);
  _tiles->LookAtTweeble(1.5s);
  co_yield Say(TweebleSlowWord());
  Tweeble().SetBool(TweebleMove::SpeakingFlag, false);
}

void Storyteller::TweebleTapClosed() {
  _tiles->LookAtTweeble(1s);
  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
}

Routine Storyteller::GreetTweeble() {
  _world->CameraStartIntro();
  co_yield 1s;
  // One draw settles both speakers, so that they match: HeyBird and ReadyToPlay are answered with
  // Alright, the other line with Awesome.
  bool asksTheBird = MathUtilities::GetRandom(0, 2) == 0;
  if (asksTheBird) co_yield Say(Lines().HeyBird);
  co_yield Say(asksTheBird ? Lines().ReadyToPlay : Lines().LetsMakeWordsForTheBird);

  Tweeble().SetTrigger(TweebleMove::IntroTrigger);
  // Holds the sounds back until the animation reaches its cue. The closing egg is then timed by
  // its own delay and does not hold up this routine.
  co_yield Tweeble().UntilTag(TweebleMove::AudioCueAnimatorTag);
  PlaySound(asksTheBird ? Settings->TweebleKeys.Alright : Settings->TweebleKeys.Awesome);
  PlaySound(Sfx().TweebleEggOpen);
  PlayDelayedSound(Sfx().TweebleEggClose, 1.5s);

  co_yield Tweeble().UntilTag(TweebleMove::IntroFinishedAnimatorTag);
  _world->CameraIntroPullOut();
  co_yield 2s;
  PlaySound(Sfx().BackgroundMusic);
}

// Idle prompts

IPromise<> Storyteller::PlayPrompt(const std::string& key, bool useStoredTime) {
  _reporter->InactivityPrompt(key, useStoredTime ? _storedInactivityTime : _inactivity->InactivityTimer());
  return PlaySound(key);
}

PromptStep Storyteller::WordFromTweeble() {
  return {this, [this] {
            TweebleTapClosed();
            return PlaySound(TweebleWord());
          }};
}

IPromise<> Storyteller::WaitForSecondsPromise(Duration time) {
  // Worked out before the wait begins, in milliseconds: a timer at 3000 and a wait of 1.5s store
  // 4500.
  _storedInactivityTime = _inactivity->InactivityTimer() + std::llround(time / 1ms);
  return StorytellerOf::WaitForSecondsPromise(time);
}

// The hand

void Storyteller::DragHelpingHand(Vector3 from, Vector3 to) {
  _hand->TweenFromTo(from, to, 0.5s, /*isLooping=*/true, /*continuePulsing=*/true);
}

void Storyteller::ShowDragToBox(const QuillfinchTile& tile, int box) {
  auto& house = *_world->BirdHouse;
  const Vector3 grip = Games::Common::BellyOf(tile);
  // Keeps the grip's offset from the tile's centre at the far end too: with the grip at y 2, the
  // centre at y 3 and the seat at y 7, the hand ends at y 6.
  DragHelpingHand(grip, house.GetWordTileSnapTransform(box)->Position() + grip - tile.CenterPosition());
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
