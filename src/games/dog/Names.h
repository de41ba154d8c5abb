#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone {

namespace GameResources {
inline constexpr auto RoutineTag = "sniffletone.coroutines";  // of the waits that end with the game
}

inline constexpr int BoxCount = 3;

using Place = Host::Ref<Host::SceneObject>;
using Sender = Host::Ref<Host::Object>;
using Sounds = std::vector<std::string>;
using Paths = std::vector<std::string>;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone
