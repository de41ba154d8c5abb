#pragma once
#include <string>

// Bytes that nobody can guess, for keys and ids. They take nothing from the seeded `Chance`.
namespace Host::Entropy {

std::string Bytes(std::size_t count);
std::string HexDigits(std::size_t count);  // in lower case

}  // namespace Host::Entropy
