#include "host/storage/Secrets.h"

#include <sodium.h>

#include <array>

#include "host/frame/Application.h"
#include "host/storage/Entropy.h"

namespace Host {

using SecretKey = std::array<unsigned char, crypto_secretbox_KEYBYTES>;
static constexpr std::size_t NonceSize = crypto_secretbox_NONCEBYTES, SealSize = crypto_secretbox_MACBYTES;

static unsigned char* BytesOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

static SecretKey TheKey() {
  if (sodium_init() < 0) throw InvalidOperationException("The system has no source of entropy");
  const Files::Path seedFile = The<Application>().DataFolder / "secrets.key", machineFile = "/etc/machine-id";
  auto seed = Files::Exists(seedFile) ? Files::Read(seedFile) : "";
  if (seed.size() != sizeof(SecretKey))
    Files::Replace(seedFile, seed = Entropy::Bytes(sizeof(SecretKey)));  // a crash may empty it
  if (Files::Exists(machineFile)) seed += Files::Read(machineFile);
  SecretKey key;
  crypto_generichash(key.data(), key.size(), BytesOf(seed), seed.size(), nullptr, 0);
  return key;
}

// The file is a nonce and the sealed text.
std::string Secrets::ToFile(std::string text) {
  auto bytes = Entropy::Bytes(NonceSize) + std::string(SealSize + text.size(), '\0');
  crypto_secretbox_easy(BytesOf(bytes) + NonceSize, BytesOf(text), text.size(), BytesOf(bytes), TheKey().data());
  return bytes;
}

std::string Secrets::FromFile(std::string bytes) {
  if (bytes.size() < NonceSize + SealSize) throw FormatException("It is cut off");
  std::string text(bytes.size() - NonceSize - SealSize, '\0');
  if (crypto_secretbox_open_easy(BytesOf(text), BytesOf(bytes) + NonceSize, bytes.size() - NonceSize, BytesOf(bytes),
                                 TheKey().data()) != 0)
    throw FormatException("It does not open with this machine's key");
  return text;
}

}  // namespace Host
