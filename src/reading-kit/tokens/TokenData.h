#pragma once
#include <string>
#include <vector>

#include "reading-kit/pieces/Measures.h"

namespace Ombrel::Reading::TokenService {

// clang-format off
enum class TokenSize {
  TokenOneLetter, TokenTwoLetter, TokenThreeLetter, TokenFourLetter, TokenFiveLetter,
  TokenSixLetter, TokenSevenLetter, TokenEightLetter, TokenNineLetter
};
// clang-format on

enum class TokenType { ThreeD, TwoD, Teaching };

// `None` is a plain look, and can be drawn too; `Random` asks the factory for a colour.
enum class TokenMaterialColor { Blue, Cyan, Green, Orange, Pink, Purple, Red, Yellow, None, Random };

// No text, and one of more than nine letters, take the largest size.
namespace TokenHelpers {
inline TokenSize GetTokenSizeBasedOnTextLength(int textLength) { return TokenSize{Pieces::SizeForLength(textLength)}; }
inline TokenSize GetLargestTileSizeForSet(const std::vector<std::string>& textList) {
  return TokenSize{Pieces::SizeForLongest(textList)};
}
std::string DetermineTokenAddressableKey(TokenSize size, TokenType tokenType);
}  // namespace TokenHelpers

// What a token is made from. The token keeps the record and writes its changes into it.
struct TokenData : Host::Object {
  explicit TokenData(const std::string& text) : TokenData(text, TokenHelpers::GetLargestTileSizeForSet({text})) {}
  TokenData(std::string text, TokenService::TokenSize tokenSize) : Text(std::move(text)), TokenSize(tokenSize) {}

  std::string Text;
  TokenService::TokenSize TokenSize;
  TokenService::TokenMaterialColor TokenMaterialColor = TokenService::TokenMaterialColor::Random;
  TokenService::TokenType TokenType = TokenService::TokenType::ThreeD;
  Host::Vector3 Scale{1};
};

}  // namespace Ombrel::Reading::TokenService
