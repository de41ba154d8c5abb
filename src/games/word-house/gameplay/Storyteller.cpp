#include "games/word-house/gameplay/Storyteller.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

void Storyteller::Describe(Description<Storyteller>& d) {
  using Self = Storyteller;
  d.Bases<StorytellerOf>().Mark(Injects<&Self::_tiles, &Self::_round, &Self::_inactivity, &Self::_reporter>());
}

void Storyteller::ReportFeedback(const std::string& key, int level) {
  _reporter->Feedback(Format("WAF_{0}", key), level);
}

RoutineHandle Storyteller::SayFeedback(const std::string& key, int level) {
  ReportFeedback(key, level);
  return Say(key);
}

std::string Storyteller::LetterName(const std::string& letter) const {
  return Format(Settings->NarratorLetterKeys.NormalLetterFormat, letter.size() < 2 ? "" : "s", letter);
}

// Tweeble

std::string Storyteller::GetTweebleEncouragementAudio() {
  auto& keys = Settings->TweebleKeys;
  auto& pool = _tweebleRandomEncouragementAudio;
  if (!pool) pool.emplace(Texts{keys.AlrightAlt, keys.Ok, keys.Yeah, keys.Mmhmmm});
  return pool->GetRandom();
}

std::string Storyteller::GetTweeblePunctuatingAudio() {
  auto& keys = Settings->TweebleKeys;
  auto& pool = _tweebleRandomPunctuatingAudio;
  if (!pool) pool.emplace(Texts{keys.AwesomeAlt, keys.Awesome, keys.Alright, keys.Yes, keys.OhYeahAlt, keys.Nice});
  return pool->GetRandom();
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
  _storedInactivityTime = _inactivity->InactivityTimer() + std::llround(time / 1ms);
  return StorytellerOf::WaitForSecondsPromise(time);
}

// The hand

void Storyteller::DragHelpingHand(Vector3 from, Vector3 to) {
  _hand->TweenFromTo(from, to, 0.5s, /*isLooping=*/true, /*continuePulsing=*/true);
}

void Storyteller::ShowDragToBox(const QuillfinchTile& tile, int box) {
  auto& house = *_tiles->WorldController->BirdHouse;
  const Vector3 toFeet = tile.RootPosition() - tile.CenterPosition();  // so that the letter stays in view
  DragHelpingHand(tile.RootPosition(), house.GetWordTileSnapTransform(box)->Position() + toFeet);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
