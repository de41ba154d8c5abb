#include "host/animators/Puppet.h"

#include "host/frame/Frames.h"

namespace Host {

void Puppet::BeginFade(const Shared<AnimationClip>& clip) {
  for (auto slot : SlotsOf(clip))
    if (slot) slot->FadeFrom = slot->Property.Numbers();
}

void Puppet::Mix(const Playhead& playhead, float weight, float fade) {
  auto& slots = SlotsOf(playhead.Clip);
  auto& channels = playhead.Clip->Keys();
  auto time = playhead.TimeInClip();
  for (std::size_t i = 0; i < slots.size(); ++i) {
    if (!slots[i]) continue;
    auto& slot = *slots[i];
    if (slot.Property.HasNumbers()) {
      auto numbers =
          slot.Property.Between(slot.FadeFrom, channels[i].NumbersAt(static_cast<float>(time.count())), fade);
      slot.Mixed = slot.Property.Between(slot.IsMixed ? slot.Mixed : slot.AtRest, numbers, weight);
      slot.IsMixed = true;
    } else if (weight > 0) {
      slot.Step = &channels[i].StepAt(static_cast<float>((time + Frames::Slack).count()));
    }
  }
}

// By index: what an object does when it is switched on may bring further clips.
void Puppet::Write() {
  for (std::size_t i = 0; i < _slots.size(); ++i) {
    auto& slot = _slots[i];
    if (std::exchange(slot.IsMixed, false)) slot.Property.SetNumbers(slot.Mixed);
    if (auto step = std::exchange(slot.Step, nullptr)) slot.Property.SetStep(*step);
  }
}

const std::vector<Puppet::Slot*>& Puppet::SlotsOf(const Shared<AnimationClip>& clip) {
  for (auto& known : _clips)
    if (known.Clip == clip) return known.Slots;
  auto& slots = _clips.emplace_back(KnownClip{clip, {}}).Slots;
  for (auto& channel : clip->Keys()) slots.push_back(SlotFor(channel.Property()));
  return slots;
}

Puppet::Slot* Puppet::SlotFor(const PropertyPath& path) {
  for (auto& slot : _slots)
    if (slot.Path == path) return &slot;
  auto property = AnimatedProperty::Find(*_root, path);
  if (!property) {
    if (_root)  // else it went in the frame in which it came
      Log::Warning("An animation of \"{0}\" finds no \"{1}\" at \"{2}\"", _root->Name(), path.Field, path.Object);
    return nullptr;
  }
  return &_slots.emplace_back(Slot{path, *property, property->Numbers()});
}

}  // namespace Host
