#include "games/sentence-stage/data/PlayerDataService.h"

#include "host/text/Utf8.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData {

std::string CheckCapitalizedText(std::string text) { return text.replace(0, 1, ToUpper(text.substr(0, 1))); }

int LetterCount(std::string_view word) { return std::ssize(Utf8::Decode(word)); }

// The level

const std::vector<RoundDataPayload>& PlayerDataService::ReceivedRounds() const {
  static const std::vector<Round> none;
  auto& level = _gameDataService->LevelDataPayload();
  return level ? level->Rounds : none;
}

bool PlayerDataService::BeginsWithIntro() const {
  return !ReceivedRounds().empty() && ReceivedRounds().front().Action == "intro";
}

std::vector<RoundDataPayload> PlayerDataService::RoundsToPlay() const {
  return {ReceivedRounds().begin() + BeginsWithIntro(), ReceivedRounds().end()};
}

void PlayerDataService::ResetForLevel() {
  _keptSentence = ReceivedRounds().size() > 1 ? ReceivedRounds()[1].CorrectAnswer : "";
  if (!BeginsWithIntro())
    _pictureOffset = 0;
  else if (ToLower(_gameDataService->LevelType).find("boss") == std::string::npos)
    _pictureOffset = 1;
  RoundWalker::ResetForLevel();
}

bool PlayerDataService::TryProceedToNextRound() {
  if (!RoundWalker::TryProceedToNextRound()) return false;
  Log::Info("{0}", CurrentRoundIndex());
  return true;
}

std::string PlayerDataService::Module() const {
  return ReceivedRounds().empty() ? "" : ReceivedRounds().front().Module;
}

void PlayerDataService::SetRoundsToPass(bool bossLevel) {
  if (CurrentRoundIndex() <= 0) _roundsToPass = bossLevel && !IsTutorial() ? 5 : 4;
}

// The round

Words PlayerDataService::TileWords() const {
  auto words = CurrentRound().TileWords;
  words.insert(words.end(), Distractors().begin(), Distractors().end());
  return words;
}

std::string PlayerDataService::BareSentence() const {
  auto sentence = CurrentRound().CorrectAnswer;
  std::erase_if(sentence, [](char each) { return each == '.' || each == '!' || each == '?'; });
  return sentence;
}

Words PlayerDataService::CorrectAnswer() const { return Split(CheckCapitalizedText(BareSentence()), ' '); }

Words PlayerDataService::SplitSentenceWithPunctuation() const { return Split(CurrentRound().CorrectAnswer, ' '); }

std::string PlayerDataService::SentenceFormat() const { return ToLower(Replace(BareSentence(), " ", "_")); }

std::string PlayerDataService::Punctuation() const {
  auto sentence = Utf8::Decode(CurrentRound().CorrectAnswer);
  return sentence.empty() ? "" : Utf8::Encode({&sentence.back(), 1});
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData
