#pragma once
#include <optional>
#include <string>
#include <vector>

namespace Ombrel::WordLayouts {

// For each box, from the left, the index of the sound that belongs into it; none leaves it empty.
using Seating = std::vector<std::optional<std::size_t>>;

// Finds an order of the sounds, or of some of them, that spells the target within the boxes. If there is none, each
// sound that occurs in the target takes the place of its letters, and every other letter leaves a box empty.
Seating SeatingFor(const std::string& target, const std::vector<std::string>& sounds, std::size_t boxCount);

}  // namespace Ombrel::WordLayouts
