/*
 * Draws numbers from the host's chance and compares numbers within a tolerance. The draw with
 * exclusions goes through the plain integer draw, so scripted or seeded chance governs both.
 */
#include "legacy/util/math/MathUtilities.h"

#include <cmath>
#include <vector>

#include "host/core/Text.h"
#include "host/frame/Chance.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::MathUtilities {

int GetRandom(int inclusiveMin, int exclusiveMax) {
  if (exclusiveMax < inclusiveMin)
    throw OutOfRangeException(Format("The upper bound {0} lies below the lower bound {1}", exclusiveMax, inclusiveMin));
  return The<Chance>().Int(inclusiveMin, exclusiveMax);
}

float GetRandom(float inclusiveMin, float exclusiveMax) {
  float drawn = The<Chance>().Float(inclusiveMin, exclusiveMax);
  // A draw that lands on the upper bound moves to the next float towards the lower one, which
  // keeps the bound exclusive. With equal bounds it stays that number.
  return drawn == exclusiveMax ? std::nextafter(exclusiveMax, inclusiveMin) : drawn;
}

int GetRandomExcept(int inclusiveMin, int exclusiveMax, const std::set<int>& toExclude) {
  std::vector<int> allowed;
  for (int value = inclusiveMin; value < exclusiveMax; ++value)
    if (!toExclude.contains(value)) allowed.push_back(value);
  if (allowed.empty()) throw OutOfRangeException("Every number of the range is excluded");
  // The draw picks a place in the list of allowed numbers, so no retries are needed. For 0 to 5
  // without 1 and 3 the list is 0, 2, 4, and a draw of 1 gives 2.
  return allowed[GetRandom(0, static_cast<int>(allowed.size()))];
}

bool IsApproximately(float f1, float f2, float tolerance) { return std::abs(f1 - f2) <= tolerance; }

bool IsApproximately(double f1, double f2, double tolerance) { return std::abs(f1 - f2) <= tolerance; }

}  // namespace Ombrel::Keldra::Reading::Utilities::MathUtilities
