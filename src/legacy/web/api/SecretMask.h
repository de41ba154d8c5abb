#pragma once
#include <string>
#include <string_view>

// Keeps tokens and passwords out of the log.
namespace Ombrel::WebServices::V1::SecretMask {

// The same text with a mask for the value of every member "token" or "password", at any depth. It need not be
// whole JSON.
std::string InBody(std::string_view text);
std::string InField(std::string_view name, std::string_view value);  // of a form

}  // namespace Ombrel::WebServices::V1::SecretMask
