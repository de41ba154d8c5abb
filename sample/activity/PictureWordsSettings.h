#pragma once

#include "host/Host.h"

namespace Sample {

// One word, and the words of the pictures that the child chooses from.
struct PictureWordsRound {
  static void Describe(Host::Description<PictureWordsRound>& d);

  std::vector<std::string> Distractors() const;

  std::string Word;
  std::vector<std::string> Pictures;
};

// What the platform sends to start the activity.
struct PictureWordsSettings {
  static void Describe(Host::Description<PictureWordsSettings>& d);
  static PictureWordsSettings Parse(const std::string& json);  // throws unless all of it can be played

  std::string ActivityId, ModuleId, NodeId, Mode, Title;
  Host::Json AdaptiveProcessData;
  std::vector<PictureWordsRound> Rounds;
};

}  // namespace Sample
