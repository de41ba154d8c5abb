/*
 * Turns text lengths into size numbers and seconds into whole milliseconds, and sets a scale with
 * or without a tween.
 */
#include "reading-kit/pieces/Measures.h"

#include <algorithm>
#include <cmath>

#include "host/text/Utf8.h"
#include "host/tweens/Tweens.h"

namespace Ombrel::Reading::Pieces {

using namespace Host;

static int LengthOf(const std::string& text) {
  int length = 0;
  // A character above 0xFFFF takes two 16-bit units, so a single emoji such as a smiley counts as
  // 2 and gets size 1.
  for (char32_t character : Utf8::Decode(text)) length += character > 0xFFFF ? 2 : 1;
  return length;
}

int SizeForLength(int textLength) { return textLength < 1 ? LargestSize : std::min(textLength - 1, LargestSize); }

// An empty list leaves the longest at 0 and so gets LargestSize.
int SizeForLongest(const std::vector<std::string>& texts) {
  int longest = 0;
  for (auto& text : texts) longest = std::max(longest, LengthOf(text));
  return SizeForLength(longest);
}

Duration WholeMilliseconds(float seconds) { return 1.0ms * std::max(std::nearbyint(seconds * 1000), 0.f); }

void ScaleOver(Ref<SceneObject> object, Vector3 scale, Duration duration) {
  if (duration > 0s)
    Tweens::Scale(object, scale, duration);
  else
    object->SetLocalScale(scale);
}

}  // namespace Ombrel::Reading::Pieces
