#pragma once
#include <string>
#include <vector>

#include "host/core/Duration.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::Pieces {

// How tiles and tokens are sized: 0 for one letter up to 8 for nine, which also serves for more and for none.
constexpr int LargestSize = 8;
int SizeForLength(int textLength);
int SizeForLongest(const std::vector<std::string>& texts);  // their lengths count 16-bit units

Host::Duration WholeMilliseconds(float seconds);  // rounded, halves to the even number; never below 0

void ScaleOver(Host::Ref<Host::SceneObject> object, Host::Vector3 scale, Host::Duration duration);  // 0: at once

}  // namespace Ombrel::Reading::Pieces
