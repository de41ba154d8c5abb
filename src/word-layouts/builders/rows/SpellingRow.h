#pragma once
#include "word-layouts/builders/rows/TileRow.h"

namespace Ombrel::WordLayouts::Builders {

// A row of letter tiles that are to spell a word. It sounds a wrong answer out, and merges a right one into one tile.
class SpellingRow : public TileRow {
 public:
  static void Describe(Host::Description<SpellingRow>& d);

  Host::Task<> Initialize(DragService dragAndDropService, Texts responses);
  bool IsReadyToCheckAnswer() const { return _isDragComplete; }  // a tile that code has placed leaves it false

  Host::Task<> WrongAnswerSegmentedPlayBack(std::string correctWord);  // plays the next two, one after the other
  Host::Task<> HighlightResponse(std::string correctWord);             // each tile says its sound
  Host::Task<> HighlightIncorrectTiles(std::string correctWord);       // from the first that breaks the word
  virtual Host::Task<> ReturnAll() = 0;                                // one after the other
  Host::Task<> ActivateCorrectAnswerMerge(TileTextData mergedTileData);

 protected:
  void WatchZone(Zone zone) override;
  void OnDestroyed() override;

  virtual Host::Task<> UntilSettled() { return {}; }  // until no tile changes by itself any more
  virtual Host::Task<> SoundOut(Anchor anchor) { return ReadOutlined(anchor, TilesAnimationType::Tapped); }
  virtual Host::Task<> MarkTiles(Anchors wrong) { return MarkAsWrong(std::move(wrong)); }

  Host::Ref<Host::SceneObject> _mergeEffect;  // plays whenever it is switched on

 private:
  void OnDropzoneDragItemAdded(Zone) { _isDragComplete = false; }
  void OnDropzoneDragItemTweenCompleted() { _isDragComplete = true; }
  Host::Task<> ShowMerged(Anchor word);

  bool _isDragComplete = true;
};

}  // namespace Ombrel::WordLayouts::Builders
