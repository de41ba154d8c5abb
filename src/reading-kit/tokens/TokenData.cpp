/*
 * Turns a token's size and kind into the key of its template. The size is used as an index, so
 * both tables must keep the order of TokenSize.
 */
#include "reading-kit/tokens/TokenData.h"

#include <array>

#include "reading-kit/tokens/TokenSizeAddressableKeys.h"

namespace Ombrel::Reading::TokenService {

std::string TokenHelpers::DetermineTokenAddressableKey(TokenSize size, TokenType tokenType) {
  using namespace TokenSizeAddressableKeys;
  static constexpr std::array standard{TokenOneLetter,   TokenTwoLetter,   TokenThreeLetter,
                                       TokenFourLetter,  TokenFiveLetter,  TokenSixLetter,
                                       TokenSevenLetter, TokenEightLetter, TokenNineLetter};
  static constexpr std::array teaching{TokenOneLetterTeaching,   TokenTwoLetterTeaching,   TokenThreeLetterTeaching,
                                       TokenFourLetterTeaching,  TokenFiveLetterTeaching,  TokenSixLetterTeaching,
                                       TokenSevenLetterTeaching, TokenEightLetterTeaching, TokenNineLetterTeaching};

  // One template serves the flat token at each size, so the size is not looked at.
  if (tokenType == TokenType::TwoD) return TokenSizeAddressableKeys::Token2d;
  // A number outside the enum, as a cast can give, would index past the arrays; it takes the last
  // row instead.
  if (size < TokenSize::TokenOneLetter || size > TokenSize::TokenNineLetter) size = TokenSize::TokenNineLetter;
  // TokenFiveLetter is 4, which gives Token_Size_3_Supports_5_Letters or TeachingToken_5_Letter.
  int row = static_cast<int>(size);
  return tokenType == TokenType::Teaching ? teaching[row] : standard[row];
}

}  // namespace Ombrel::Reading::TokenService
