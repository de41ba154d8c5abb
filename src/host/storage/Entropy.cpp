#include "host/storage/Entropy.h"

#include <sodium.h>

#include "host/core/Errors.h"

namespace Host::Entropy {

std::string Bytes(std::size_t count) {
  if (sodium_init() < 0) throw InvalidOperationException("The system has no source of entropy");
  std::string bytes(count, '\0');
  randombytes_buf(bytes.data(), count);
  return bytes;
}

std::string HexDigits(std::size_t count) {
  auto digits = Bytes(count);
  for (char& digit : digits) digit = "0123456789abcdef"[digit & 15];
  return digits;
}

float Fraction() { return std::stoul(HexDigits(6), nullptr, 16) / static_cast<float>(0x1000000); }

}  // namespace Host::Entropy
