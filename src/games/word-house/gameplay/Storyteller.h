#pragma once
#include "games/common/sound/Storyteller.h"
#include "games/word-house/data/ScoreService.h"
#include "games/word-house/gameplay/QuillfinchInactivityService.h"
#include "games/word-house/gameplay/RoundTiles.h"
#include "legacy/util/collections/ExhaustiveList.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The narrator, with a short pause before and after each line, and Tweeble, to whom the tiles listen.
class Storyteller final : public StorytellerOf<BasicGameplaySettings> {
 public:
  using TweebleMove = ChickadeeAnimationNames;
  static constexpr Host::Duration Pause{0.25};

  static void Describe(Host::Description<Storyteller>& d);

  Host::RoutineHandle Say(const std::string& key) { return Run(GameSounds::Say(key, Pause, Pause)); }
  Host::RoutineHandle SayFeedback(const std::string& key);
  void ReportFeedback(const std::string& key);

  std::string ForWord(const std::string& format) const { return Host::Format(format, _round->CurrentCorrectWord()); }
  std::string LetterName(const std::string& letter) const;
  std::string Congratulation() const { return CollectionUtilities::RandomElement(Lines().Congrats); }

  std::string TweebleWord() const { return ForWord(Settings->TweebleKeys.WordFormat); }
  std::string TweebleSlowWord() const { return ForWord(Settings->TweebleKeys.WordEmphasizedFormat); }
  std::string GetTweebleEncouragementAudio();
  std::string GetTweeblePunctuatingAudio();
  Host::Routine TweebleSaysWord(TweebleMove move = TweebleMove::TapClosedTrigger);
  Host::Routine TweebleSaysWordSlowly();
  void TweebleTapClosed();
  Host::Routine GreetTweeble();  // before the first round

  // Steps of idle prompts. The first line of each is reported, with the idle time or with that which a wait has stored.
  IPromise<> PlayPrompt(const std::string& key, bool useStoredTime = false);
  PromptStep Prompt(const std::string& key) { return {this, &Storyteller::PlayPrompt, key, false}; }
  PromptStep Line(const std::string& key) { return {this, &Storyteller::PlaySound, key}; }
  PromptStep WordFromTweeble();
  IPromise<> WaitForSecondsPromise(Host::Duration time);

  void DragHelpingHand(Host::Vector3 from, Host::Vector3 to);
  void ShowDragToBox(const QuillfinchTile& tile, int box);

 private:
  IChickadeeController& Tweeble() const { return *_world->Chickadee; }

  Host::Injected<IGameWorldController> _world;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<IScoreService> _score;
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<QuillfinchReporter> _reporter;
  std::int64_t _storedInactivityTime = 0;  // in milliseconds
  std::optional<ExhaustiveList<std::string>> _encouragements, _cheers;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
