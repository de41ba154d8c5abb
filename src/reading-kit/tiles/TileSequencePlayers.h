#pragma once
#include "reading-kit/pieces/SequencePlayer.h"
#include "reading-kit/tiles/TileSequenceData.h"

// The four ways in which tiles read a word aloud. A player may play its record again; nothing cancels it.
namespace Ombrel::Reading::TileService {

template <class T>
class BaseTileSequencePlayer : public Pieces::SequencePlayer<T> {
 public:
  using Pieces::SequencePlayer<T>::SequencePlayer;
  virtual Host::Task<> PlaySequence() = 0;
};

// Each tile in turn says its own sound.
class TileSequencePlayerSeqmentedRead final : public BaseTileSequencePlayer<TileSequenceDataSegmentedRead> {
 public:
  using BaseTileSequencePlayer::BaseTileSequencePlayer;
  Host::Task<> PlaySequence() override;

 private:
  void Validate() const override;
};

// Base of those whose tiles light up to one recording, and get their colours back when all is over.
template <class T>
class HighlightingTilePlayer : public BaseTileSequencePlayer<T> {
 public:
  using BaseTileSequencePlayer<T>::BaseTileSequencePlayer;

 protected:
  bool StillActive() const { return !this->_data->Tiles.empty(); }
  Host::Task<> SetAllTilesToIdle();
  void CacheColorsAndStartAudio();
  void Highlight(Host::Ref<ITile> tile, TilesAnimationType animation);
  Host::Task<> WaitUntilSequenceDone();
  void ResetTileColor();

  Host::Duration _audioEndTime{};
  std::vector<Host::Task<>> _animationTasks;

 private:
  std::vector<TileMaterialColor> _tileStartColor;
};

// All tiles say the word together.
class TileSequencePlayerNormalRead final : public HighlightingTilePlayer<TileSequenceDataNormalRead> {
 public:
  using HighlightingTilePlayer::HighlightingTilePlayer;
  Host::Task<> PlaySequence() override;

 private:
  void Validate() const override;
};

// Each tile lights up when its sound is heard in the stretched word.
class TileSequencePlayerElongatedRead final : public HighlightingTilePlayer<TileSequenceDataElongatedRead> {
 public:
  using HighlightingTilePlayer::HighlightingTilePlayer;
  Host::Task<> PlaySequence() override;

 private:
  void Validate() const override;
};

// The tiles light up in groups: c, then at.
class TileSequencePlayerOnsetRimeRead final : public HighlightingTilePlayer<TileSequenceDataOnsetRimeRead> {
 public:
  using HighlightingTilePlayer::HighlightingTilePlayer;
  Host::Task<> PlaySequence() override;

 private:
  void Validate() const override;
  Host::Task<> AnimateAllTilesInStep(TileList tiles);
};

}  // namespace Ombrel::Reading::TileService
