#pragma once
#include "host/types/Description.h"

namespace Ombrel::WordLayouts::Widgets::WordSplitter {

struct Syllable {
  static void Describe(Host::Description<Syllable>& d) { d.Field("Audio", &Syllable::Audio); }
  std::string Audio;
};

// A word of two syllables, and what is said about it.
struct WordSplitterWorkspaceData {
  using Self = WordSplitterWorkspaceData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("Word", &Self::Word)
        .Field("SyllableAudios", &Self::SyllableAudios)
        .Field("WordAudio", &Self::WordAudio)
        .Named("Word Audio")
        .Field("WAFB3", &Self::WAFB3)
        .Field("Choices", &Self::Choices);
  }

  std::string Word;  // with a mark between the syllables: "kit-ten", or its author's cut, "t, <i>, -, (g), <er>"
  std::vector<Syllable> SyllableAudios;
  std::string WordAudio;
  std::string WAFB3;                 // tells why it is divided there
  std::vector<std::string> Choices;  // only for those who read the lesson
};

}  // namespace Ombrel::WordLayouts::Widgets::WordSplitter
