#include "host/animators/StateBehaviour.h"

#include <algorithm>

#include "host/animators/AnimatorChart.h"

namespace Host {

const std::string& StateInfo::Name() const { return State->Name; }

int StateInfo::NameHash() const { return State->NameHash; }

int StateInfo::PathHash() const { return State->PathHash; }

bool StateInfo::Is(AnimatorName name) const { return State->Is(name); }

bool StateInfo::HasTag(std::string_view tag) const {
  return std::find(State->Tags.begin(), State->Tags.end(), tag) != State->Tags.end();
}

const Shared<AnimationClip>& StateInfo::Clip() const { return Picked ? *Picked : State->Clip; }

Duration StateInfo::Length() const { return Clip() ? Clip()->Length() / State->Speed : Duration(); }

}  // namespace Host
