#pragma once
#include <string>

// Random values that nobody can guess, for keys, ids and samples. They take nothing from the seeded `Chance`.
namespace Host::Entropy {

std::string Bytes(std::size_t count);
std::string HexDigits(std::size_t count);  // in lower case
float Fraction();                          // from 0 to less than 1

}  // namespace Host::Entropy
