/*
 * Works out how many creatures to prepare for a level, and refuses a level whose rounds don't fit
 * the machine. Cast::For picks the counting by the level's name and first action, and passes in
 * the usual numbers, which the helpers only ever raise.
 */
#include "games/slime-machine/data/Cast.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline GameData {

// The message is built before the check, so its arguments must be valid even when nothing is
// wrong.
static void RequireOfLevel(bool isSo, const std::string& complaint) {
  if (!isSo) throw ArgumentException(complaint);
}

// The flippers have room for the anchor and three words that match it.
static Cast CastOfChains(const PlayerDataService& level, Cast usual) {
  int sets = 0, members = 0, chained = 0;
  for (int round = 0; round < level.RoundsCountInLevel(); ++round) {
    auto anchor = level.AnchorWord(round);
    // A set lasts while neighbouring rounds share an anchor; an anchor that returns after another
    // one starts a new set.
    if (round == 0 || anchor != level.AnchorWord(round - 1)) {
      members = chained = 1;
      usual.Groups = std::max(usual.Groups, ++sets);
    }
    // The anchor is member 1 and each round adds its target: six rounds on one anchor give 7,
    // which raises the usual 5.
    usual.GroupSize = std::max(usual.GroupSize, ++members);
    // True counts as 1, so only matching targets use up room beside the anchor.
    chained += level.WordMatches(round);
    RequireOfLevel(chained <= TriggerCount, Format("More words match \"{0}\" than the flippers hold.", anchor));
  }
  return usual;
}

static Cast CastOfPairs(const PlayerDataService& level, int pairsInRound, Cast usual) {
  for (int round = 0; round < level.RoundsCountInLevel(); ++round) {
    auto pairs = level.RhymePairs(round);
    // The length is tested before the pair is read, so a short list leads to the complaint and not
    // to a read past its end.
    for (int pair = 0; pair < pairsInRound; ++pair)
      RequireOfLevel(pair < std::ssize(pairs) && pairs[pair].size() >= 2,
                     Format("Round {0} lacks a pair of words.", round));
  }
  usual.Groups = std::max(usual.Groups, level.RoundsCountInLevel());
  return usual;
}

Cast Cast::For(const std::string& levelName, const PlayerDataService& level) {
  RequireOfLevel(level.RoundsCountInLevel() > 0, "The level has no rounds.");
  if (levelName == "Level 1" && level.IsLevelOneGame())
    return CastOfChains(level, {.Groups = 3, .GroupSize = 5, .PerRound = 5});
  if (levelName == "Level 2" && level.IsLevelTwoGame())
    return CastOfPairs(level, 1, {.Groups = 7, .GroupSize = 3, .PerRound = 3});
  if (levelName == "Boss" && level.IsBossGame())
    return CastOfPairs(level, 2, {.Groups = 4, .GroupSize = 5, .PerRound = 5});
  // Reading round 0 is possible here because a level without rounds was refused at the top.
  throw ArgumentException(
      Format("No level named \"{0}\" begins with the action {1}.", levelName, NameOf(level.RoundAt(0).Action)));
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameData
