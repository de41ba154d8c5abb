#include "word-layouts/sound-boxes/workspaces/Seating.h"

#include <algorithm>

namespace Ombrel::WordLayouts {

static bool Complete(Seating& seating, std::string_view rest, const std::vector<std::string>& sounds,
                     std::size_t boxCount) {
  if (rest.empty()) return true;
  if (seating.size() == boxCount) return false;
  for (std::size_t i = 0; i < sounds.size(); ++i) {
    bool isSeated = std::count(seating.begin(), seating.end(), i);
    if (isSeated || sounds[i].empty() || !rest.starts_with(sounds[i])) continue;
    seating.push_back(i);
    if (Complete(seating, rest.substr(sounds[i].size()), sounds, boxCount)) return true;
    seating.pop_back();
  }
  return false;
}

static Seating ByFirstOccurrences(std::string target, const std::vector<std::string>& sounds) {
  Seating seating(target.size());
  for (std::size_t i = 0; i < sounds.size(); ++i) {
    auto place = target.find(sounds[i]);
    if (sounds[i].empty() || place == target.npos) continue;
    target.replace(place, sounds[i].size(), " ");
    seating.erase(seating.begin() + place + 1, seating.begin() + place + sounds[i].size());
    seating[place] = i;
  }
  return seating;
}

Seating SeatingFor(const std::string& target, const std::vector<std::string>& sounds, std::size_t boxCount) {
  Seating seating;
  if (!Complete(seating, target, sounds, boxCount)) seating = ByFirstOccurrences(target, sounds);
  seating.resize(boxCount);
  return seating;
}

}  // namespace Ombrel::WordLayouts
