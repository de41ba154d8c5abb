#pragma once
#include "host/tweens/Curve.h"
#include "legacy/game-kit/characters/CharacterSetupData.h"

namespace Ombrel::Games::Common {

// Only the machines' creatures wait in `DomeIdle`, and only the dog's are `Moving`.
enum class VoxlingState { Idle, Held, Placed, Finished, Celebrating, DomeIdle, Moving };

enum class VoxlingExpression {
  Attraction,
  Excited,
  Surprised,
  Disappointed,
  NormalJump,
  ElongatedJump,
  Aghast,
  PhonemeJump,
  Celebration,
  Idle
};

struct VoxlingStateChangedArgs {
  VoxlingState State;
};
using VoxlingStateEvent = Host::Event<Host::Ref<Host::Object>, VoxlingStateChangedArgs>;
using VoxlingStateChangedHandler = VoxlingStateEvent::Handler;

// The ease of jumps that end as high as they began.
struct VoxlingJumpCurve final : Host::Asset {
  static void Describe(Host::Description<VoxlingJumpCurve>& d) { d.Field("_jumpCurve", &VoxlingJumpCurve::JumpCurve); }
  Host::Curve JumpCurve;
};

// What all games call the parameters of a creature's animator. A game's own record adds its further names; a flag
// that it leaves out is never set.
struct VoxlingViewDataBase : VoxlingSetupData {
  static void Describe(Host::Description<VoxlingViewDataBase>& d);

  std::map<std::string, std::string> Animations;  // by the name of a state; part of the format only
  std::string AttractTrigger, ExcitedTrigger, SurprisedTrigger, DisappointedTrigger, AghastTrigger, CelebrateTrigger;
  std::string CarryTrigger, TappedTrigger, NormalJumpTrigger, ElongatedJumpTrigger, ResetTrigger;
  std::string ExitTrigger, LeaveTrigger;
  std::string IsBeingCarriedFlag, IsLinkedToggle, DisappointedFlag, JumpingFlag, IsCardEarnedFlag;
};

// The state of one creature. Every assignment is told, also that of the state which it is in.
class VoxlingModel final : public Host::Object {
 public:
  VoxlingModel(Parsed<VoxlingViewDataBase> viewData, Host::Shared<VoxlingJumpCurve> defaultJumpCurve)
      : ViewData(std::move(viewData)), DefaultJumpCurve(std::move(defaultJumpCurve)) {}

  const Parsed<VoxlingViewDataBase> ViewData;
  const Host::Shared<VoxlingJumpCurve> DefaultJumpCurve;  // may be none
  VoxlingStateEvent StateChanged;

  VoxlingState State() const { return _state; }
  void SetState(VoxlingState state) {
    _state = state;
    StateChanged.Raise(this, {state});
  }

 private:
  VoxlingState _state = VoxlingState::Idle;
};

using IVoxlingModel = VoxlingModel;

}  // namespace Ombrel::Games::Common
