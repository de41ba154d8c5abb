#pragma once
#include "games/sentence-stage/gameplay/RoundTiles.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// Which prompt a child who does nothing hears next.
enum class InactivityStates {
  Curtains,
  EarButton,
  EarButtonWithHand,
  Slider,
  Submit,
  DragWord,
  DragTilesAlternatePrompt1,
  DragTilesAlternatePrompt2,
  SubmitAlternatePrompt1,
  SubmitAlternatePrompt2,
  None
};

// Tells a child who does nothing what to do. The next touch of a button or the slider cuts the line short.
class Prompter final : public Host::Object {
 public:
  static void Describe(Host::Description<Prompter>& d);

  bool HasHeardSentence = false;   // the child, and once more after its first mistake
  bool IsSliderLessonDue = false;  // after that mistake: the slider is not only named, but shown

  void Expect(InactivityStates state);
  void ExpectNothing();  // without the hand, too
  void Prompt() { _stage->Start(PlayInactivity()); }
  Host::Routine SuggestSlider();  // to a child who has filled the bench
  void Interrupt();

 private:
  InactivityStates ChooseInactivityState() const;
  Host::Routine PlayInactivity();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<ILearningAnalyticsService> _analytics;
  InactivityStates _state = InactivityStates::Curtains;
  std::string _line;  // forgotten when it has ended: a script that says the same line must not be cut off
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
