#pragma once
#include "games/read-along/gameplay/StoryControls.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// The end page and what follows it: after the first reading Pimm offers a second, and after that one he says goodbye.
class StoryEnd final : public Host::Object {
 public:
  static void Describe(Host::Description<StoryEnd>& d);

  Host::Routine Open();
  void Leave();

  bool IsAsking() const { return _isAsking; }
  void OnYesButtonPressed() { TakeAnswer("ReplayYesButton", ReadAgain()); }
  void OnNoButtonPressed() { TakeAnswer("ReplayNoButton", EndHere()); }

  Host::Event<> SaidGoodbye;

 private:
  Host::Routine AskWhetherToReadAgain();
  void TakeAnswer(const std::string& objectName, Host::Routine whatFollows);
  Host::Routine CloseQuestion();
  Host::Routine ReadAgain();
  Host::Routine EndHere();
  void TurnToGoodbye();
  Host::Routine SayGoodbye();

  Host::Injected<Storyteller> _pimm;
  Host::Injected<StoryControls> _controls;
  Host::Injected<StoryPages> _pages;
  bool _isFirstReading = true, _isAsking = false, _isAnswered = false;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
