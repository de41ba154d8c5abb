#pragma once
#include <set>

namespace Ombrel {

// The legacy side's draws, all from the host's one source of chance, which tests seed or script.
namespace Keldra::Reading::Utilities::MathUtilities {

int GetRandom(int inclusiveMin, int exclusiveMax);  // equal bounds give that number; crossed ones are an error
float GetRandom(float inclusiveMin, float exclusiveMax);
int GetRandomExcept(int inclusiveMin, int exclusiveMax, const std::set<int>& toExclude);  // with one draw

bool IsApproximately(float f1, float f2, float tolerance);
bool IsApproximately(double f1, double f2, double tolerance);

}  // namespace Keldra::Reading::Utilities::MathUtilities

namespace MathUtilities = Keldra::Reading::Utilities::MathUtilities;

}  // namespace Ombrel
