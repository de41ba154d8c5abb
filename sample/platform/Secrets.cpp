/*
 * Hashes passwords and tokens with libsodium, in two ways: Hash salts, so its results can only be
 * checked through Matches, while Fingerprint gives the same name for the same token and so serves
 * as a lookup key.
 */
#include "sample/platform/Secrets.h"

#include <sodium.h>

#include <array>
#include <stdexcept>

namespace Sample::Secrets {
namespace {

using Bytes = std::array<unsigned char, 24>;

void StartSodium() {
  // Starting again is harmless: sodium_init then returns 1.
  if (sodium_init() < 0) throw std::runtime_error("libsodium does not start");
}

std::string Hex(const Bytes& bytes) {
  // Two digits for each of the 24 bytes and the closing zero: 49 characters.
  char text[2 * sizeof(Bytes) + 1];
  return sodium_bin2hex(text, sizeof text, bytes.data(), bytes.size());
}

}  // namespace

std::string Hash(const std::string& secret) {
  StartSodium();
  char hash[crypto_pwhash_STRBYTES];
  if (crypto_pwhash_str(hash, secret.data(), secret.size(), crypto_pwhash_OPSLIMIT_MIN, crypto_pwhash_MEMLIMIT_MIN)) {
    throw std::runtime_error("Cannot hash the secret");
  }
  return hash;
}

bool Matches(const std::string& hash, const std::string& secret) {
  StartSodium();
  return crypto_pwhash_str_verify(hash.c_str(), secret.data(), secret.size()) == 0;
}

std::string NewToken() {
  StartSodium();
  Bytes bytes;
  randombytes_buf(bytes.data(), bytes.size());
  return Hex(bytes);
}

std::string Fingerprint(const std::string& token) {
  StartSodium();
  Bytes bytes;
  crypto_generichash(bytes.data(), bytes.size(), reinterpret_cast<const unsigned char*>(token.data()), token.size(),
                     nullptr, 0);
  return Hex(bytes);
}

}  // namespace Sample::Secrets
