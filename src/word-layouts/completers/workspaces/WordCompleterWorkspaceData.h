#pragma once

#include "word-layouts/core/tiles/TileTextData.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

using Phoneme = PhonemeData;

// A part of a word that the child may choose.
struct Choice {
  static void Describe(Host::Description<Choice>& d) {
    d.Field("Phoneme", &Choice::Phoneme)
        .Field("Value", &Choice::Value)
        .Field("Sound", &Choice::Sound)
        .Field("Feedback", &Choice::Feedback);
  }

  std::optional<WordCompleter::Phoneme> Phoneme;
  std::string Value, Sound;
  std::string Feedback;  // the last line of the praise, if this is the right one

  TileTextData Tile() const { return {.Text = Value, .AudioAddressableKey = Sound, .PhonemeData = Phoneme}; }
};

// The first choice with that text, or else a new one without a sound.
inline Choice ChoiceFor(const std::vector<Choice>& choices, const std::string& value) {
  for (auto& choice : choices)
    if (choice.Value == value) return choice;
  return {.Value = value};
}

// A word of which the beginning or the end is given.
struct WordCompleterWorkspaceData {
  using Self = WordCompleterWorkspaceData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("CorrectAnswer", &Self::CorrectAnswer)
        .Field("Prefix", &Self::Prefix)
        .Field("Suffix", &Self::Suffix)
        .Field("WordMeaningPrompt", &Self::WordMeaningPrompt)
        .Field("WordPhoneme", &Self::WordPhoneme)
        .Field("Word", &Self::Word)
        .Field("WordAudio", &Self::WordAudio)
        .Field("CompletedWordAudio", &Self::CompletedWordAudio)
        .Field("WAFB2", &Self::WAFB2)
        .Field("Choices", &Self::Choices);
  }

  std::string CorrectAnswer;
  std::string Prefix, Suffix;  // the given part; the suffix counts only without a prefix
  std::optional<Phoneme> WordPhoneme;
  std::string WordAudio;  // these two are of the given part
  std::string Word, CompletedWordAudio;
  std::string WordMeaningPrompt;
  std::string WAFB2;  // the last line, after the answer has been shown
  std::vector<Choice> Choices;
};

// A word of two words. One that is prefilled takes its sound from the choice that reads the same.
struct WordCompleterCompoundWorkspaceData {
  using Self = WordCompleterCompoundWorkspaceData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("CorrectPrefix", &Self::CorrectPrefix)
        .Field("CorrectSuffix", &Self::CorrectSuffix)
        .Field("PrefixPrefilled", &Self::PrefixPrefilled)
        .Field("SuffixPrefilled", &Self::SuffixPrefilled)
        .Field("WordMeaningPrompt", &Self::WordMeaningPrompt)
        .Field("CompletedWordAudio", &Self::CompletedWordAudio)
        .Field("MeaningAudio", &Self::MeaningAudio)
        .Field("Choices", &Self::Choices);
  }

  std::string CorrectPrefix, CorrectSuffix;
  bool PrefixPrefilled = false, SuffixPrefilled = false;
  std::string WordMeaningPrompt, CompletedWordAudio;
  std::string MeaningAudio;  // before the answer is shown
  std::vector<Choice> Choices;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
