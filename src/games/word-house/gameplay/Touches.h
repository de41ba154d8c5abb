#pragma once
#include "games/word-house/gameplay/BlendingSlider.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The child's taps on what stays in its place: the check mark, Tweeble, who says the word again, the ground and the
// boxes. All are reported, and the first two can be locked.
class Touches final : public Host::Object {
 public:
  static void Describe(Host::Description<Touches>& d);

  void Setup(Host::Callback<> submit);  // once the world has been built
  void SetLocked(bool isLocked) { _isCheckMarkLocked = _isTweebleLocked = isLocked; }
  void OfferCheckMark(InactivityState state);  // with the hand

 private:
  IBirdHouseController& House() const { return *_world->BirdHouse; }

  void OnCheckMarkTapped(Sender, ClickArgs args);
  void OnTweebleTapped(Sender, ClickArgs args);
  void OnGroundTapped(Sender, ClickArgs args);
  void OnBoxTapped(int box, const ClickableEventArgs& args);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<Storyteller> _stage;
  Host::Injected<BlendingSlider> _slider;
  Host::Injected<IQuillfinchInactivityService> _idle;
  Host::Injected<QuillfinchReporter> _reporter;
  Host::Callback<> _submit;
  bool _isCheckMarkLocked = true, _isTweebleLocked = true;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
