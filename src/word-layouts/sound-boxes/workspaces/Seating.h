#pragma once
#include <optional>
#include <string>
#include <vector>

namespace Ombrel::WordLayouts {

// For each box, from the left, the index of the sound that belongs into it; none leaves it empty.
using Seating = std::vector<std::optional<std::size_t>>;

// An order of some of the sounds that spells the target in at most so many boxes. Where there is none, each sound that
// occurs in the target takes the place of its letters, and every other letter keeps a box empty.
Seating SeatingFor(const std::string& target, const std::vector<std::string>& sounds, std::size_t boxCount);

}  // namespace Ombrel::WordLayouts
