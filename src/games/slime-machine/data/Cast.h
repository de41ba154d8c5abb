#pragma once
#include "games/slime-machine/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline GameData {

// How many creatures a level needs. They come in groups: one for each round, and in level one for each anchor word.
struct Cast {
  // Throws for a level that can't be played, and says why.
  static Cast For(const std::string& levelName, const PlayerDataService& level);

  int Groups = 0, GroupSize = 0;
  int PerRound = 0;  // so many neighbours differ in shape and colour

  int Count() const { return Groups * GroupSize; }
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameData
