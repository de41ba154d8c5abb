#pragma once
#include "host/Host.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {

// A word that can ride on a car. Two records are the same word only if they are the same object.
struct WordTileData final : Host::Object {
  static void Describe(Host::Description<WordTileData>& d);
  bool IsCorrect() const;  // it has a prompt, in whichever list it stands

  std::string Word;
  std::string PromptVO, CorrectAnswerVO;  // the line that asks for it, and the one that names it after three misses
};

// A round as its lesson writes it.
struct TimedWordIDWorkspaceData {
  using Words = std::vector<Host::Shared<WordTileData>>;
  static constexpr int FewestDistractors = 3;
  static void Describe(Host::Description<TimedWordIDWorkspaceData>& d);

  // Keeps the first correct word, which stands for all `CorrectCount` taps. Refuses data that can't be played.
  void PadCorrectWordTileDatas();

  Words WordTileDatas() const;  // the correct ones first
  int LoopCount() const { return static_cast<int>(WordTileDatas().size()); }

  // Neither changes the pace of the lanes.
  float Speed() const { return static_cast<float>(std::max(1, _speed)); }
  float SpeedMultiplier() const { return static_cast<float>(std::min(1, _speedMultiplier)); }

  Words CorrectWordTileDatas, IncorrectWordTileDatas;
  int CorrectCount = 3;  // the taps that win the round

 private:
  int _speed = 0, _speedMultiplier = 0;
};

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
