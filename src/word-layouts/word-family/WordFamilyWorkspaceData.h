#pragma once

#include "host/Host.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

// One word of a family.
struct WordFamilyTileData {
  using Self = WordFamilyTileData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("Label", &Self::Label)
        .Field("TileFragmentVO", &Self::TileFragmentVO)
        .Field("WordVO", &Self::WordVO)
        .Field("WordVONarrator", &Self::WordVONarrator);
  }

  std::string Label;
  std::string TileFragmentVO;  // its onset alone
  std::string WordVO;          // as its tile says it
  std::string WordVONarrator;  // as it is asked for
  std::string Answer;          // its onset, which the set-up derives
};

// Words that end in the same rime.
struct WordFamilyWorkspaceData {
  using Self = WordFamilyWorkspaceData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("RimeTileLabel", &Self::RimeTileLabel)
        .Field("RimeTileVO", &Self::RimeTileVO)
        .Field("NarratorRimeTileVO", &Self::NarratorRimeTileVO)
        .Field("WordFamilyTiles", &Self::WordFamilyTiles);
  }

  std::string RimeTileLabel, RimeTileVO;
  std::string NarratorRimeTileVO;  // names the family in the middle of a sentence
  std::vector<WordFamilyTileData> WordFamilyTiles;
};

// What is said and played in every family.
struct WordFamilyGlobalAudioAddressableKeys {
  static constexpr auto PROMPT_1HALF = "WordFamiliesBuilder_Prompt_1Half";
  static constexpr auto FAMILY = "WordFamiliesBuilder_Family";
  static constexpr auto BUILD = "WordFamiliesBuilder_Build";
  static constexpr auto CAFB_WordsInThe = "WordFamiliesBuilder_CAF_2a";
  static constexpr auto WAFB1 = "WordFamiliesBuilder_WAF1_Global";
  static constexpr auto WAFB2 = "WordFamiliesBuilder_WAF2_Global";
  static constexpr auto WAFB3 = "WordFamiliesBuilder_WAF3_Global";
  static constexpr auto WAFB3_FirstHalf = "WordFamiliesBuilder_WAF3_Dataset_2a";
  static constexpr auto WAFB3_LastHalf = "WordFamiliesBuilder_WAF3_Dataset_2c";
  static constexpr auto Join_Tiles = "WordFamiliesBuilder_tileJoin_sfx";
};

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
