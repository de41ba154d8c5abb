/*
 * Finds the current round in the shared settings and names its assets, with one range check for
 * both.
 */
#include "templates/settings/TemplateRuntimeData.h"

namespace Ombrel::Templates {
using namespace Host;

const TemplateRoundData& TemplateRuntimeData::RoundData() const {
  if (Round < 0 || Round >= RoundCount())
    throw OutOfRangeException(Format("There is no round {0} among the activity's {1}", Round, RoundCount()));
  return Rounds()[Round];
}

std::string TemplateRuntimeData::AddressableRoundLabel() const {
  int original = RoundData().OriginalRoundIndex;
  // Place 0 is a real one, so only a negative number falls back to `Round`: -1 in round 2 gives
  // "round_2".
  return Format("round_{0}", original >= 0 ? original : Round);
}

}  // namespace Ombrel::Templates
