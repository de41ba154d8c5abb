/*
 * Turns the names of sequences into actions of the toy: a drop or a reset on a lane, a new number
 * of lights, or a new state of one light. `ActivateSequence` tries the names in that order, and
 * the helpers for lights and lanes turn an index back into a name and go the same way. The
 * allocators are apart from this and hand out the objects of two pools in order.
 */
#include "presentation/themes/toy-vehicle/ZoomcartDirector.h"

#include <algorithm>

#include "host/tasks/Waits.h"

namespace Ombrel::ReadingZoomcartTheme {

using namespace Host;
using namespace ZoomcartConstants;

template <class List>
static bool HasIndex(const List& list, int index) {
  return index >= 0 && index < std::ssize(list);
}

template <class List>
static std::optional<int> IndexOf(const List& identifiers, const std::string& identifier) {
  // Entries are C strings or views, and against a `std::string` both compare by text, not by
  // pointer.
  auto found = std::find(identifiers.begin(), identifiers.end(), identifier);
  if (found == identifiers.end()) return std::nullopt;
  return found - identifiers.begin();
}

static Ref<SceneObject> TakeNext(const ZoomcartDirector::Pool& pool, std::size_t& used) {
  // The count moves only when something is handed out: a pool of two gives its first, its second,
  // and then null.
  return used < pool.size() ? pool[used++] : nullptr;
}

void ZoomcartDirector::Describe(Description<ZoomcartDirector>& d) {
  d.Bases<BaseCharacterDirector>()
      .Field("_droppers", &ZoomcartDirector::_droppers)
      .Field("_scoreLights", &ZoomcartDirector::_scoreLights)
      .Field("_tileFramePool", &ZoomcartDirector::_tileFramePool)
      .Field("TaxiBuickPool", &ZoomcartDirector::TaxiBuickPool);
}

// Sequences

Task<> ZoomcartDirector::ActivateSequence(std::string sequenceIdentifier, CancelToken token) {
  if (auto dropped = IndexOf(TriggerDropper, sequenceIdentifier)) {
    // A known name for a lane without a dropper ends normally after the warning, and does not
    // reach the error below.
    if (auto dropper = DropperOf(*dropped)) co_await dropper->DropAtPosition(token);
  } else if (auto reset = IndexOf(ResetDropper, sequenceIdentifier)) {
    if (auto dropper = DropperOf(*reset)) co_await dropper->Reset(token);
  } else if (!SwitchLights(sequenceIdentifier)) {
    Log::Error("Specified sequenceIdentifier not recognized; {0}", sequenceIdentifier);
  }
}

void ZoomcartDirector::ActivateSequence(std::string sequenceIdentifier, Callback<> sequenceCompleteCallback) {
  ActivateSequenceWithCallback(std::move(sequenceIdentifier), std::move(sequenceCompleteCallback)).Forget();
}

Task<> ZoomcartDirector::ActivateSequenceWithCallback(std::string sequenceIdentifier,
                                                      Callback<> sequenceCompleteCallback) {
  // If the sequence throws, the callback is not called. An unknown name is only logged, so there
  // it is.
  co_await ActivateSequence(sequenceIdentifier, _lifetime);
  sequenceCompleteCallback();
}

bool ZoomcartDirector::SequenceAvailable(const std::string& sequenceIdentifier) const {
  // The resets are not in this list: "reset_0" gives false here, though `ActivateSequence` runs
  // it.
  return IndexOf(constantsList, sequenceIdentifier).has_value();
}

void ZoomcartDirector::OnPaused(bool isPaused) {
  for (auto& dropper : _droppers) dropper->OnPause(isPaused);
}

// Pools

Task<> ZoomcartDirector::Initialize() {
  // `AllocateTaxiBuick` does not show a car again; that is left to its caller.
  for (auto& car : TaxiBuickPool) car->SetActive(false);
  co_return;
}

Ref<SceneObject> ZoomcartDirector::AllocateTileFrame() { return TakeNext(_tileFramePool, _usedTileFramePool); }

Ref<SceneObject> ZoomcartDirector::AllocateTaxiBuick() { return TakeNext(TaxiBuickPool, _usedTaxiBuickPool); }

// Lights

// False if it is no sequence of the lights.
bool ZoomcartDirector::SwitchLights(const std::string& sequenceIdentifier) {
  if (auto index = IndexOf(InitLights, sequenceIdentifier)) {
    _scoreLights->Initialize(FewestLights + *index);
    return true;
  }
  for (int index = 0; HasIndex(SetLightState, index); ++index) {
    auto& light = SetLightState[index];
    using enum LightStates;
    for (auto [identifier, state] : {std::pair{light.Neutral, neutral}, {light.CA, ca}, {light.WA, wa}}) {
      if (identifier != sequenceIdentifier) continue;
      // "SetLightState_2_CA" sets the light at index 2 to `ca`. If the board does not show that
      // light it warns, but the name still counts as known.
      _scoreLights->SetLightState(index, state);
      return true;
    }
  }
  return false;
}

Task<> ZoomcartDirector::ToggleLightsOff() {
  std::vector<Task<>> sequences;
  // Goes through all six names, so a board of four lights warns for the last two.
  for (auto& light : SetLightState) sequences.push_back(ActivateSequence(light.Neutral));
  return WhenAll(sequences);
}

Task<> ZoomcartDirector::ToggleLight(int index, bool active) {
  return ActivateSequence(GetToggleStateName(index, active));
}

std::string ZoomcartDirector::GetToggleStateName(int index, bool active) {
  // An index outside the table takes the last light: 9 and true give "SetLightState_5_CA". Not
  // active means wrong here, not off.
  auto& light = HasIndex(SetLightState, index) ? SetLightState[index] : SetLightState.back();
  return active ? light.CA : light.WA;
}

// Lanes

Task<> ZoomcartDirector::LaunchTaxiBuick(int index, Ref<SceneObject> object, CancelToken token) {
  Log::Info("<color=yellow>=> {0} < {1}</color>", index, _droppers.size());
  auto dropper = DropperOf(index);
  if (!dropper) co_return;

  auto parent = object->Parent();
  // Under the moving part and without an offset of its own, the object rides along with the
  // animation.
  object->SetParent(dropper->DropperTransform());
  object->SetLocalPosition(Vector3(0));
  object->SetLocalRotation(NoRotation);

  Error error;
  // The outcome is held back so that the object returns to its parent even after a failed drop;
  // the error is thrown at the end. A dropper beyond the four names plays nothing.
  if (HasIndex(TriggerDropper, index)) error = co_await ActivateSequence(TriggerDropper[index], token).Outcome();
  // An object that had no parent goes back to having none. If its parent was destroyed during the
  // drop, it stays with the dropper.
  bool isParentGone = parent.IsSet() && !parent;
  if (object && !isParentGone) object->SetParent(parent);
  if (error) error.Throw();
}

Task<> ZoomcartDirector::ResetLaunch(int index, CancelToken token) {
  // An index without a reset name does nothing, and does not warn.
  if (HasIndex(ResetDropper, index)) co_await ActivateSequence(ResetDropper[index], token);
}

Ref<Dropper> ZoomcartDirector::DropperOf(int lane) const {
  if (HasIndex(_droppers, lane)) return _droppers[lane];
  Log::Warning("The toy has {0} droppers, and none for lane {1}. Nothing done.", _droppers.size(), lane);
  return nullptr;
}

}  // namespace Ombrel::ReadingZoomcartTheme
