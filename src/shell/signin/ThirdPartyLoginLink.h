#pragma once
#include <string>
#include <string_view>

namespace Ombrel::Shell {

// What a single-sign-on link says, as it is written there. What it leaves out is empty.
struct ThirdPartyLoginLink {
  static ThirdPartyLoginLink FromDeepLinkString(std::string_view link);  // all empty if it is no address

  std::string Token, Provider, ProfileId, ProfileName, Code;
};

}  // namespace Ombrel::Shell
