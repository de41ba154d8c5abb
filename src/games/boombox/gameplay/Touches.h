#pragma once
#include "games/boombox/gameplay/IdlePromptEngine.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The child's taps on the machine and its card. The crank, the check mark and the card can be locked; the rest does
// nothing. All are reported.
class Touches final : public Host::Object {
 public:
  static void Describe(Host::Description<Touches>& d);

  Host::Event<> CrankPulled, Submitted;  // either locks what was touched

  void OfferCrank();  // both with the hand
  void OfferCheckMark();
  void SetAnswerLocked(bool isLocked);  // the check mark and the card
  bool IsCrankLocked() const { return _isCrankLocked; }
  bool IsCheckMarkLocked() const { return _isCheckMarkLocked; }

  // Answers to the world's events.
  void OnCrankClicked(Sender, ClickArgs);
  void OnCrankDragged(Sender, DragArgs args);
  void OnCheckMarkClicked(Sender, ClickArgs);
  void OnCardClicked(Sender, ClickArgs);
  void OnSlotClicked(int slot);

 private:
  IBoomboxController& Machine() const { return _world->BoomBox(); }
  void TryCrank();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
  Host::Injected<IdlePromptEngine> _prompts;
  Host::Injected<BoomboxReporter> _reporter;
  bool _isCrankLocked = true, _isCheckMarkLocked = true;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
