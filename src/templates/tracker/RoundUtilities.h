#pragma once
#include <string_view>

namespace Ombrel::Templates::RoundUtilities {

// A round that the child only watches is neither counted, shown in the tracker, nor reported.
inline bool IsPlayableRound(std::string_view roundType) { return roundType != "ReadingVideoPlayer"; }

}  // namespace Ombrel::Templates::RoundUtilities
