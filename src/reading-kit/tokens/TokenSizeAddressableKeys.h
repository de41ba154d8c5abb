/*
 * Names the templates that DetermineTokenAddressableKey chooses from. The factory downloads by
 * these strings, so a key and the name of its template must change together.
 */
#pragma once

// The templates of tokens. Four widths serve the nine sizes; for teaching, each has its own.
namespace Ombrel::Reading::TokenService::TokenSizeAddressableKeys {

inline constexpr auto TokenOneLetter = "Token_Size_1_Supports_2_Letters";
// An alias, so a change to the key above reaches both sizes.
inline constexpr auto TokenTwoLetter = TokenOneLetter;
inline constexpr auto TokenThreeLetter = "Token_Size_2_Supports_4_Letters";
inline constexpr auto TokenFourLetter = TokenThreeLetter;
inline constexpr auto TokenFiveLetter = "Token_Size_3_Supports_5_Letters";
// Also serves the empty text and those of more than nine letters, since these count as the largest
// size.
inline constexpr auto TokenSixLetter = "Token_Size_4_Supports_9_Letters";
inline constexpr auto TokenSevenLetter = TokenSixLetter;
inline constexpr auto TokenEightLetter = TokenSixLetter;
inline constexpr auto TokenNineLetter = TokenSixLetter;

inline constexpr auto TokenOneLetterTeaching = "TeachingToken_1_Letter";
inline constexpr auto TokenTwoLetterTeaching = "TeachingToken_2_Letter";
inline constexpr auto TokenThreeLetterTeaching = "TeachingToken_3_Letter";
inline constexpr auto TokenFourLetterTeaching = "TeachingToken_4_Letter";
inline constexpr auto TokenFiveLetterTeaching = "TeachingToken_5_Letter";
inline constexpr auto TokenSixLetterTeaching = "TeachingToken_6_Letter";
inline constexpr auto TokenSevenLetterTeaching = "TeachingToken_7_Letter";
inline constexpr auto TokenEightLetterTeaching = "TeachingToken_8_Letter";
inline constexpr auto TokenNineLetterTeaching = "TeachingToken_9_Letter";

// Shares its name with the class Token2d in the enclosing namespace; writing it with its own
// namespace tells the two apart.
inline constexpr auto Token2d = "Token2d";

}  // namespace Ombrel::Reading::TokenService::TokenSizeAddressableKeys
