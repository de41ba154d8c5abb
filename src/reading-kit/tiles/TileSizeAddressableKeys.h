/*
 * Names the templates for one to nine letters in two families, which DetermineTileAddressableKey
 * lines up by size. The strings must match the stored templates, and TilesTest compares them with
 * the names of the copies.
 */
#pragma once

// The templates of tiles. Four widths serve the nine sizes; with the large font, each has its own.
namespace Ombrel::Reading::TileService::TileSizeAddressableKeys {

inline constexpr auto TileOneLetter = "Tile_Size_1_Supports_2_Letters";
// Sizes that share a template refer to the first of them, so a changed key is changed for all:
// "mum" and a word of four letters both get the template for four.
inline constexpr auto TileTwoLetter = TileOneLetter;
inline constexpr auto TileThreeLetter = "Tile_Size_2_Supports_4_Letters";
inline constexpr auto TileFourLetter = TileThreeLetter;
inline constexpr auto TileFiveLetter = "Tile_Size_3_Supports_5_Letters";
// Also the template for texts longer than nine letters and for none, since both take the largest
// size.
inline constexpr auto TileSixLetter = "Tile_Size_4_Supports_9_Letters";
inline constexpr auto TileSevenLetter = TileSixLetter;
inline constexpr auto TileEightLetter = TileSixLetter;
inline constexpr auto TileNineLetter = TileSixLetter;

// No sharing here: "wh" gets "Tile_Letter_2", while its standard key is the same as that of one
// letter.
inline constexpr auto TileOneLetterWide = "Tile_Letter_1";
inline constexpr auto TileTwoLetterWide = "Tile_Letter_2";
inline constexpr auto TileThreeLetterWide = "Tile_Letter_3";
inline constexpr auto TileFourLetterWide = "Tile_Letter_4";
inline constexpr auto TileFiveLetterWide = "Tile_Letter_5";
inline constexpr auto TileSixLetterWide = "Tile_Letter_6";
inline constexpr auto TileSevenLetterWide = "Tile_Letter_7";
inline constexpr auto TileEightLetterWide = "Tile_Letter_8";
inline constexpr auto TileNineLetterWide = "Tile_Letter_9";

}  // namespace Ombrel::Reading::TileService::TileSizeAddressableKeys
