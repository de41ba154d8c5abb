/*
 * Plays the end of a word round: input is shut off, the word is celebrated, and then one of two
 * endings follows. A word found at the first attempt is shown on a single tile and carried to the
 * score tree, while a later one is cleared back into the house. The first ending hands its tile
 * from step to step in _tileForScoreTree, so that must be set before the presentation starts. The
 * blending and clearing methods are pieces for the concrete rounds to use.
 */
#include "games/winter-word-house/rounds/RoundServices.h"
#include "games/winter-word-house/rounds/WordRound.h"
#include "host/text/Utf8.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

IPromise<> WordRound::RoundOutro() {
  TakeTurnFromChild();
  _birdHouseController->ToggleAllInteractivity(false);
  _chickadeeController->ToggleChickadeeInteractivity(false);
  _elkoninBoxController->ToggleSliderTrayResponse(false);
  _worldController->ToggleReadAloudUi(false);

  // The right answer is itself counted, so 1 means that no wrong one came before it.
  bool isEarned = NumAnswerAttempts() == 1;
  return Run({
      Await([this] { return CelebrateWord(); }),
      Wait(0.75s),
      Do([this] { StopIdleBreaks(); }),
      Await([this, isEarned] { return isEarned ? CafbRoundOutro() : WafbRoundOutro(); }),
  });
}

IPromise<> WordRound::SoundBlendingSequence() {
  auto& rules = Data().WordBlendingSequence;
  Script script;
  for (auto& rule : rules) {
    script.push_back(Await([this, rule] { return _elkoninBoxController->PlayBlendingSequence(rule); }));
    // The slider is rewound between rules but stays where it is after the last: of three rules
    // that use it, the first two are followed by a rewind. The test compares addresses, so the
    // loop has to go by reference; a copy would never match the last element.
    if (rule.UseSlider && &rule != &rules.back()) {
      script.push_back(Do([this] { _elkoninBoxController->ToggleSliderTrayResponse(false); }));
      script.push_back(Await([this] { return _elkoninBoxController->RewindSliderForBlendingSequence(); }));
    }
    script.push_back(Wait(0.25s));
  }
  return Run(script);
}

// Splits by code point rather than by byte, so "né", three bytes when é is a single code point,
// gives the two strings "n" and "é".
std::vector<std::string> WordRound::CharactersOf(const std::string& letters) {
  std::vector<std::string> characters;
  for (char32_t letter : Utf8::Decode(letters)) characters.push_back(Utf8::Encode({&letter, 1}));
  return characters;
}

void WordRound::UnusedTilesHopAway() {
  // Tiles with index 0 and 1 get one hop and those from 2 up the other. SetupTiles gave that index
  // by home, so it tells where the tile started.
  for (auto& tile : WithoutGaps(_draggableTiles))
    if (!_elkoninBoxController->IsTileInTray(tile))
      Fire(tile->View()->TileAnimator, tile->Model()->Index() < 2 ? TileTrigger::HopAway1 : TileTrigger::HopAway3);
}

// Right at the first attempt: the cuckoo shows the word, and carries it to the tree

IPromise<> WordRound::CafbRoundOutro() {
  // Taken before anything else, because the presentation hangs the letters on this tile's back.
  _tileForScoreTree = TakeWordTile();
  UnusedTilesHopAway();
  _birdHouseController->ResetSliderPosition();
  return Run({
      Await([this] { return PresentWordTile(); }),
      Await([this] { return DeliverWordTile(); }),
      Do([this] { PutTileOnScoreTree(); }),
  });
}

IPromise<> WordRound::PresentWordTile() {
  std::string letters;
  // A box may hold several letters, but the back shows them singly: "sh", "o", "p" join to "shop"
  // and become four characters.
  for (auto& tile : Data().CorrectAnswer) letters += tile.Letter;
  _tileAssetManager->CreateAnimalLetters(_tileForScoreTree->View()->BackSideParent, CharactersOf(letters),
                                         /*overrideScale=*/0);

  auto metadata = CutScenes::Presentation(Data().IsTutorial());
  metadata.SettableAudioSourceSequences = {{QuillfinchConstants::SettableChickadeeSequenceClipName,
                                            {_audioManager->GetClip(ChickadeeSoundKeys::Word, Word())}}};
  return _timelineManager->PlayTimeline(TimelineKeys::RoundOutroPresentedToScreen, metadata);
}

IPromise<> WordRound::DeliverWordTile() {
  _worldController->ToggleScoreTree(true);
  // Counted before the new tile is put on the tree, so the number is also the index of the nest it
  // goes to: with two tiles there, the drop is into nest 2, counting from 0. Past the nests that
  // have a drop timeline, the base one plays alone.
  int filled = _scoreTreeController->GetCurrNumScoreTreeTiles(),
      nests = _scoreTreeController->GetMaxNumScoreTreeNests();
  auto metadata = CutScenes::Delivery(filled, nests, Data().IsTutorial());
  std::vector timelines{_timelineManager->PlayTimeline(TimelineKeys::ScoreTreeDropBase, metadata)};
  if (filled < CutScenes::NestsWithDrop)
    timelines.push_back(_timelineManager->PlayTimeline(CutScenes::DropInto(filled)));
  return PromiseUtilities::All(timelines);
}

// Right with help: all tiles go back into the house

IPromise<> WordRound::ClearAwayWord(const LetterTile& wordTile, NarratorVo line) {
  _birdHouseController->ResetSliderPosition();
  Switch(wordTile->View()->TileAnimator, TileBool::Celebrate, false);
  _birdHouseController->ToggleHatch(true);
  // The clearing starts at once and runs while the line is spoken. The script then waits for it
  // too, so the hatch can't close on tiles still falling.
  auto cleared = _elkoninBoxController->ClearTilesOutro();
  return Run({
      Say(line),
      Await([cleared] { return cleared; }),
      Do([this] { _birdHouseController->ToggleHatch(false); }),
      Await([this] { return _chickadeeController->PlayChickadeeEncouragementAudio(); }),
      Do([this] { Switch(_worldController->View()->WorldCameraAnimator, WorldCameraAnimationBools::In, false); }),
      Wait(2s),
  });
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
