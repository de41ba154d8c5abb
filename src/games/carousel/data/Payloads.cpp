/*
 * Reads the round and game data, checks it before play, and draws the order of words for identify
 * rounds. The game's Prepare goes through the rounds; each one works out its mode from the action,
 * checks the lists it will read and throws at the first thing that is missing. KeyToBuild and
 * DistractorsToBuild rely on this, since they step into the lists without testing their length.
 */
#include "games/carousel/data/Payloads.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

// Integer division drops the odd word: 0 and 1 give 0, 2 and 3 give 2, 4 and 5 give 4.
static int FirstDistractorAfter(int finishedWords) { return finishedWords / 2 * 2; }

// A missing entry counts as an empty list, so CheckWord can report it with its own message.
static int CountIn(const OrderedMap<std::string, Letters>& lists, const std::string& key) {
  return lists.contains(key) ? std::ssize(lists.at(key)) : 0;
}

void LetterData::Describe(Description<LetterData>& d) {
  d.Field("Phoneme", &LetterData::Phoneme).Field("Word", &LetterData::Word).Field("Text", &LetterData::Text);
}

std::string LetterData::SoundId() const { return IsWord() ? Word : Replace(Phoneme, "*", ""); }

// A round

void SpinnertextRoundDataPayload::Describe(Description<SpinnertextRoundDataPayload>& d) {
  d.Field("Words", &SpinnertextRoundDataPayload::Words)
      .Field("Phonemes", &SpinnertextRoundDataPayload::Phonemes)
      .Field("Distractors", &SpinnertextRoundDataPayload::Distractors)
      .Field("_action", &SpinnertextRoundDataPayload::_action)
      .Named("action");
}

GameMode SpinnertextRoundDataPayload::GameplayMode() const {
  auto underscore = _action.find('_');
  // "tutorial_build_word" is cut to "build_word", while a plain "build_word" has no tutorial mark
  // before its underscore and is parsed whole.
  bool hasPrefix = _action.substr(0, underscore).find("tutorial") != _action.npos;
  if (auto mode = ParseEnum<GameMode>(hasPrefix ? _action.substr(underscore + 1) : _action)) return *mode;
  throw FormatException(Format("The action \"{0}\" names no game mode", _action));
}

const std::string& SpinnertextRoundDataPayload::KeyToBuild(int finishedWords) const {
  // With three words the order is entry 1, 2, 0 and then 1 again. The remainder needs at least one
  // word, which Prepare makes sure of.
  return (Words.begin() + (finishedWords + 1) % std::ssize(Words))->first;
}

Letters SpinnertextRoundDataPayload::DistractorsToBuild(int finishedWords) const {
  auto first = Distractors.at(KeyToBuild(finishedWords)).begin() + FirstDistractorAfter(finishedWords);
  return {first, first + 2};
}

void SpinnertextRoundDataPayload::Prepare(int mascotCount) {
  if (Words.empty()) throw ArgumentException("A round has no words");
  if (GameplayMode() == GameMode::identify_word) {
    // The target takes two seats and distractors the others, so eight mascots need six.
    CheckWord(TargetKey(), mascotCount - 2);
    return DrawAllWords();
  }
  // Goes through the same words as play will. The sixth, with five finished, reads distractors 4
  // and 5, so its list must hold six.
  for (int finished = 0; finished < WordsPerBuildRound; ++finished)
    CheckWord(KeyToBuild(finished), FirstDistractorAfter(finished) + 2);
}

void SpinnertextRoundDataPayload::CheckWord(const std::string& key, int distractorCount) const {
  if (Words.at(key).Word != key) throw ArgumentException(Format("The entry \"{0}\" is not that word", key));
  if (int sounds = CountIn(Phonemes, key); sounds < 1 || sounds > MostSoundsInAWord)
    throw ArgumentException(Format("The word \"{0}\" needs 1 to {1} phonemes", key, MostSoundsInAWord));
  if (CountIn(Distractors, key) < distractorCount)
    throw ArgumentException(Format("The word \"{0}\" needs {1} distractors", key, distractorCount));
}

void SpinnertextRoundDataPayload::DrawAllWords() {
  AllWords = Distractors.at(TargetKey());
  // Shuffles until no two neighbours are the same word, but gives up after MostShuffles tries,
  // since a list of one repeated word could never pass.
  for (int shuffles = 0; shuffles < MostShuffles; ++shuffles) {
    CollectionUtilities::Shuffle(AllWords);
    if (std::ranges::adjacent_find(AllWords, {}, &LetterData::Word) == AllWords.end()) break;
  }
  auto& target = Words.at(TargetKey());
  AllWords.insert(AllWords.begin(), target);
  // The target already stands at 0, so a place from 2 on leaves at least one distractor between
  // the two.
  AllWords.insert(AllWords.begin() + The<Chance>().Int(2, std::ssize(AllWords)), target);
}

// The game

void SpinnertextGameDataPayload::Describe(Description<SpinnertextGameDataPayload>& d) {
  d.Bases<GameDataPayload>()
      .Field("Rounds", &SpinnertextGameDataPayload::Rounds)
      .Named("round_data")
      .Field("SpeedMultipliers", &SpinnertextGameDataPayload::SpeedMultipliers);
}

void SpinnertextGameDataPayload::Prepare(int mascotCount) {
  if (Rounds.empty()) throw ArgumentException("The game has no rounds");
  // Two entries are not enough, as the last is then the second itself: {1, 20} fails and {1, 20,
  // 30} passes.
  bool speedsRise = SpeedMultipliers.size() > 1 && SpeedMultipliers.back() > SpeedMultipliers[1];
  for (auto& round : Rounds) {
    round->Prepare(mascotCount);
    if (round->GameplayMode() == GameMode::identify_word && !speedsRise)
      throw ArgumentException("The last of the speed multipliers must be greater than the second");
  }
}

void SpinnertextAttemptData::Describe(Description<SpinnertextAttemptData>& d) {
  d.Field("_selectedWord", &SpinnertextAttemptData::SelectedWord).Named("selected_word");
}

void SpinnertextRoundSummary::Describe(Description<SpinnertextRoundSummary>& d) {
  d.Field("_targetKey", &SpinnertextRoundSummary::TargetKey)
      .Named("word")
      .Field("_slips", &SpinnertextRoundSummary::Slips)
      .Named("slips");
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
