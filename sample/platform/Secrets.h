#pragma once

#include <string>

// Passwords, codes and tokens are only ever kept as hashes.
namespace Sample::Secrets {

// A salted hash for the accounts file. It is as cheap as can be, since every test signs in.
std::string Hash(const std::string& secret);
bool Matches(const std::string& hash, const std::string& secret);

std::string NewToken();

// The name under which a token is remembered; the token cannot be told from it.
std::string Fingerprint(const std::string& token);

}  // namespace Sample::Secrets
