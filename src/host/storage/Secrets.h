#pragma once
#include "host/storage/StoredValues.h"

namespace Host {

// Texts such as a sign-in token, encrypted at rest. The key is made of a random file that only this user
// can read and of the machine's id, so a copy of the data folder opens nowhere else.
class Secrets final : public StoredValues {
 public:
  Secrets() : StoredValues("secrets.bin") {}

 private:
  std::string ToFile(std::string text) override;
  std::string FromFile(std::string bytes) override;
};

}  // namespace Host
