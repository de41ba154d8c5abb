#pragma once
#include <vector>

#include "host/sound/AudioClip.h"
#include "reading-kit/tiles/Tile.h"

// What a row of tiles is read aloud from. Time stamps are seconds from the start of the clip, rising.
namespace Ombrel::Reading::TileService {

enum class TileSequenceType { SegmentedRead, ElongatedRead, NormalRead, OnsetRimeRead };

using TileList = std::vector<Host::Ref<ITile>>;

struct BaseTileSequenceData : Host::Object {
  BaseTileSequenceData(TileSequenceType type, TileList tiles) : SequenceType(type), Tiles(std::move(tiles)) {}

  const TileSequenceType SequenceType;
  TileList Tiles;  // in reading order; whoever empties it during a reading skips the rest
};

// A clip for each tile; a missing one leaves its step silent.
struct TileSequenceDataSegmentedRead : BaseTileSequenceData {
  TileSequenceDataSegmentedRead(TileList tiles, std::vector<Host::Shared<Host::AudioClip>> audioClips)
      : BaseTileSequenceData(TileSequenceType::SegmentedRead, std::move(tiles)), AudioClips(std::move(audioClips)) {}

  std::vector<Host::Shared<Host::AudioClip>> AudioClips;
};

// One clip for the whole word, and the colour that its tiles take while they read.
struct TileSequenceDataWholeWord : BaseTileSequenceData {
  TileSequenceDataWholeWord(TileSequenceType type, TileList tiles, Host::Shared<Host::AudioClip> audioClip,
                            TileMaterialColor newColor)
      : BaseTileSequenceData(type, std::move(tiles)), AudioClip(std::move(audioClip)), NewColor(newColor) {}

  bool HasClipAndColor() const { return AudioClip && NewColor != TileMaterialColor::Random; }

  Host::Shared<Host::AudioClip> AudioClip;
  TileMaterialColor NewColor;
};

struct TileSequenceDataNormalRead : TileSequenceDataWholeWord {
  TileSequenceDataNormalRead(TileList tiles, Host::Shared<Host::AudioClip> audioClip, TileMaterialColor newColor)
      : TileSequenceDataWholeWord(TileSequenceType::NormalRead, std::move(tiles), audioClip, newColor) {}
};

struct TileSequenceDataElongatedRead : TileSequenceDataWholeWord {
  TileSequenceDataElongatedRead(TileList tiles, Host::Shared<Host::AudioClip> audioClip, std::vector<float> timeStamps,
                                TileMaterialColor newColor)
      : TileSequenceDataWholeWord(TileSequenceType::ElongatedRead, std::move(tiles), audioClip, newColor),
        TimeStamps(std::move(timeStamps)) {}

  std::vector<float> TimeStamps;  // one a tile
};

struct TileSequenceDataOnsetRimeRead : TileSequenceDataWholeWord {
  TileSequenceDataOnsetRimeRead(std::vector<TileList> tilesPerStep, std::vector<float> timeStampsForSteps,
                                Host::Shared<Host::AudioClip> audioClip, TileMaterialColor newColor)
      : TileSequenceDataWholeWord(TileSequenceType::OnsetRimeRead, {}, audioClip, newColor),
        TilesPerStep(std::move(tilesPerStep)),
        TimeStampsForSteps(std::move(timeStampsForSteps)) {
    for (auto& step : TilesPerStep) Tiles.insert(Tiles.end(), step.begin(), step.end());
  }

  std::vector<TileList> TilesPerStep;
  std::vector<float> TimeStampsForSteps;
};

}  // namespace Ombrel::Reading::TileService
