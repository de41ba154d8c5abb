#pragma once
#include <cstdint>

#include "host/frame/Standstill.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Games::Common {}

// The read-along: Pimm projects a story, a sentence to a slide, and the child reads it along a slider.
namespace Ombrel::Keldra::Reading::ReadingWithPimm {

namespace Common = Ombrel::Games::Common;

namespace Gameplay {
class PracticeGameplayController;
}
class DragAndDrop;
class ProjectorController;
class ReadOutLoudIcon;
class TextController;

using Place = Host::Ref<Host::SceneObject>;

inline constexpr auto VoiceLayer = "General";  // of the sounds that give way to the next one spoken

inline Host::Duration Now() { return Host::The<Host::Standstill>().SceneTime(); }
inline std::int64_t MillisecondsSince(Host::Duration time) {
  return static_cast<std::int64_t>((Now() - time).count() * 1000);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
