/*
 * Names a tile's animations and declares the table that describes them.
 */
#pragma once
#include "reading-kit/pieces/AnimatedPiece.h"

namespace Ombrel::Reading::TileService {

// clang-format off
enum class TilesAnimationType {
  // The table has a row for each of these. A new value needs one too, since the test of all
  // animations walks over the table and not over the enum.
  None, Idle, Tapped, TappedNoJump, Attract, Dragging, Dropped, CorrectAnswer, PersistentCorrectAnswer, WrongAnswer,
  PersistentSelect, Flip, FlipReturn, SayWord, DragDisabled, Still, Morph, PersistentSelectNoJump
};
// clang-format on

using TileAnimationInfo = Pieces::PieceAnimationInfo;

struct TilesAnimationSettings {
  static const std::map<TilesAnimationType, TileAnimationInfo> TileAnimationData;
};

}  // namespace Ombrel::Reading::TileService
