/*
 * Holds the table that says how a tile's animations play and end.
 */
#include "reading-kit/tiles/TilesAnimationSettings.h"

namespace Ombrel::Reading::TileService {

using enum TilesAnimationType;
using enum Pieces::SequenceEndOptions;

// A row gives the animator's state, what follows at the end and, unless it loops, the length in
// seconds. Types may share a state: SayWord and TappedNoJump both play "Tapped", so the type, not
// the key, tells them apart. Flip alone ends without going back to Idle, which leaves the tile at
// None until FlipReturn or another animation is played.
const std::map<TilesAnimationType, TileAnimationInfo> TilesAnimationSettings::TileAnimationData = {
    {None, {"", Loop}},
    {Idle, {"Idle", Loop}},
    {Tapped, {"Tapped", ResetToIdleOnComplete, 1.633f}},
    {TappedNoJump, {"Tapped", ResetToIdleOnComplete, 1.633f}},
    {Attract, {"Celebrate", ResetToIdleOnComplete, 2.6f}},
    {Dragging, {"Drag", Loop}},
    {Dropped, {"Drop", ResetToIdleOnComplete, 0.5f}},
    {CorrectAnswer, {"CorrectAnswer", ResetToIdleOnComplete, 1.933f}},
    {PersistentCorrectAnswer, {"PersistentCorrectAnswer", Loop}},
    {WrongAnswer, {"WrongAnswer", ResetToIdleOnComplete, 3.6f}},
    {PersistentSelect, {"PersistentSelect", Loop}},
    {Flip, {"Flip", ClearTriggerButNoResetToIdleOnComplete, 0.533f}},
    {FlipReturn, {"FlipReturn", ResetToIdleOnComplete, 1.133f}},
    {SayWord, {"Tapped", ResetToIdleOnComplete, 1.633f}},
    {DragDisabled, {"DragDisabled", ResetToIdleOnComplete, 1.233f}},
    {Still, {"Still", Loop}},
    {Morph, {"Morph", ResetToIdleOnComplete, 0.833f}},
    {PersistentSelectNoJump, {"Idle", Loop}},
};

}  // namespace Ombrel::Reading::TileService
