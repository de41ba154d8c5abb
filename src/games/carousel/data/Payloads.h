#pragma once
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/sdk/activity/GamePayloads.h"

// What the platform starts the game with, and what the game ends with.

namespace Ombrel::Keldra::Reading::Spinnertext {

enum class GameMode { build_word, identify_word, photos };

constexpr int WordsPerBuildRound = 6;
constexpr int MostSoundsInAWord = 4;  // no shelf has more slots
constexpr int MostShuffles = 10;

// The word "i" is written as a capital.
inline std::string AsWritten(const std::string& word) { return word == "i" ? "I" : word; }

// A letter tile, or a whole word.
struct LetterData {
  static void Describe(Host::Description<LetterData>& d);

  bool IsWord() const { return Phoneme.empty(); }
  bool IsSilent() const { return Phoneme.find('*') != Phoneme.npos; }
  std::string SoundId() const;

  std::string Phoneme, Word, Text;
};

using Letters = std::vector<LetterData>;

// One round: its words, their sounds, and what is mixed in with them.
class SpinnertextRoundDataPayload final : public Host::Object {
 public:
  static void Describe(Host::Description<SpinnertextRoundDataPayload>& d);

  GameMode GameplayMode() const;  // an error if the action names none
  bool IsTutorial() const { return _action.find("tutorial") != _action.npos; }

  const std::string& TargetKey() const { return Words.begin()->first; }

  // What a build round asks for when it has finished so many words: it begins with the second entry, and goes on to
  // the next pair of distractors with every second word.
  const std::string& KeyToBuild(int finishedWords) const;
  Letters DistractorsToBuild(int finishedWords) const;

  // Throws if the round lacks anything that it will read.
  void Prepare(int mascotCount);

  Host::OrderedMap<std::string, LetterData> Words;
  Host::OrderedMap<std::string, Letters> Phonemes, Distractors;
  Letters AllWords;  // of an identify round, in the order of the mascots: the target is first, and comes once more

 private:
  void CheckWord(const std::string& key, int distractorCount) const;
  void DrawAllWords();

  std::string _action;
};

struct SpinnertextGameDataPayload final : GameDataPayload {
  using GameMode = Spinnertext::GameMode;
  static void Describe(Host::Description<SpinnertextGameDataPayload>& d);

  // Draws the word lists. It throws if the game could not be played to its end.
  void Prepare(int mascotCount);

  std::vector<Host::Shared<SpinnertextRoundDataPayload>> Rounds;
  std::vector<float> SpeedMultipliers;  // degrees a second; the first is never used
};

// A wrong answer: the word that was chosen, or that was being built.
struct SpinnertextAttemptData {
  static void Describe(Host::Description<SpinnertextAttemptData>& d);

  std::string SelectedWord;
};

struct SpinnertextRoundSummary {
  static void Describe(Host::Description<SpinnertextRoundSummary>& d);

  std::string TargetKey;  // all of the round's words, with commas between
  std::vector<SpinnertextAttemptData> Slips;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
