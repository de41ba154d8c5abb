#pragma once

// The parameters of a tile's animator, each named like its member.
namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

// clang-format off
enum class TileTrigger {
  Idle, ToCuckoo, Position1, Position2, Position3, Position4, Celebrate, Blink, Word, Phonemes, Disappointed, Stairs,
  Reset, DropIn, HopHatchL, HopHatchM, HopHatchR, HopAway1, HopAway2, HopAway3, HopAway4, DropIn1, DropIn2, DropIn3,
  DropIn4, DropIn5, DropIn6, DropIn7, ToCuckooBonus, HopOutDoor, UnusedPos1, UnusedPos2, UnusedPos3, UnusedPos4, Flip,
  HopOutDoorL, HopOutDoorM, HopOutDoorR, IdleBreak, WAMoveLeft, WAMoveMid, WAMoveRight, LargeWA, Tap1, Tap2,
  HopOutBonus, JumpToCuckoo, BirdReact1, BirdReact2, BirdReact3, BirdReact4, TreeIdle1, TreeIdle2, TreeIdle3,
  TreeIdle4, TreeIdle5, TreeIdle6, CuckooFlip, CuckooReturn, FlipReturn
};
// clang-format on

enum class TileBool { Celebrate, IsLooking, Drag, RunRight, RunLeft, IsLarge };

// One of a row of triggers, counted from 0; the first for a number beyond the row.
constexpr TileTrigger Numbered(TileTrigger first, int count, int num) {
  return static_cast<TileTrigger>(static_cast<int>(first) + (num >= 0 && num < count ? num : 0));
}

// By the number of a nest, a home or a box.
constexpr TileTrigger GetDropTileTriggerFromInt(int num) { return Numbered(TileTrigger::DropIn1, 7, num); }
constexpr TileTrigger GetTileTriggerPositionFromInt(int num) { return Numbered(TileTrigger::Position1, 4, num); }
constexpr TileTrigger GetHopAwayTriggerFromInt(int num) { return Numbered(TileTrigger::HopAway1, 4, num); }
constexpr TileTrigger GetBirdReactTriggerFromInt(int num) { return Numbered(TileTrigger::BirdReact1, 4, num); }
constexpr TileTrigger GetUnusedHopTriggerFromInt(int num) { return Numbered(TileTrigger::UnusedPos1, 4, num); }
constexpr TileTrigger GetHopOutDoorTriggerFromInt(int num) { return Numbered(TileTrigger::HopOutDoorL, 3, num); }
constexpr TileTrigger GetHopHatchTriggerFromInt(int num) { return Numbered(TileTrigger::HopHatchL, 3, num); }
constexpr TileTrigger GetWAMoveTriggerFromInt(int num) { return Numbered(TileTrigger::WAMoveLeft, 3, num); }

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
