#include "reading-kit/tokens/TokenData.h"

namespace Ombrel::Reading::TokenService {

using namespace Host;

std::string TokenHelpers::DetermineTokenAddressableKey(TokenSize size, TokenType tokenType) {
  if (tokenType == TokenType::TwoD) return "Token2d";
  if (size < TokenSize::TokenOneLetter || size > TokenSize::TokenNineLetter) size = TokenSize::TokenNineLetter;
  if (tokenType == TokenType::Teaching) return Format("TeachingToken_{0}_Letter", static_cast<int>(size) + 1);
  if (size <= TokenSize::TokenTwoLetter) return "Token_Size_1_Supports_2_Letters";
  if (size <= TokenSize::TokenFourLetter) return "Token_Size_2_Supports_4_Letters";
  if (size == TokenSize::TokenFiveLetter) return "Token_Size_3_Supports_5_Letters";
  return "Token_Size_4_Supports_9_Letters";
}

}  // namespace Ombrel::Reading::TokenService
