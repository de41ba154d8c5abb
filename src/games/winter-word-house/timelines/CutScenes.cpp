/*
 * Works out which tracks of a timeline stay silent or still in one play, so that a single timeline
 * can serve several cases. Each list is built afresh from the arguments alone, with no state kept
 * between calls. Tracks are named by plain text, so a track renamed in a timeline needs the same
 * change here.
 */
#include "games/winter-word-house/timelines/CutScenes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Each tile of a timeline has a track for its place and one for its animator.
static void MuteTile(TimelineMetadata& metadata, const std::string& tile) {
  metadata.MuteList.push_back(tile + " Transform");
  metadata.MuteList.push_back(tile + " Animator");
}

TimelineMetadata CutScenes::Intro(int variation) {
  if (variation == 1) return {{"Narrator Intro Var1 Audio Source", "Chickadee Intro Var1 Audio Source"}};
  return {{"Narrator Intro Var2 Audio Source", "Chickadee Intro Var2 Audio Source"}};
}

TimelineMetadata CutScenes::RoundIntro(RoundIntroType type) {
  // The order must be that of RoundIntroType, whose value is the index of the one voice that is
  // kept. Build is 2, so "VO Build Rounds" leaves the list and the other three are muted.
  std::vector<std::string> voices{"VO Boss Round 1", "VO Boss Other Rounds", "VO Build Rounds", "VO Isolate Rounds"};
  voices.erase(voices.begin() + static_cast<int>(type));
  return {voices};
}

TimelineMetadata CutScenes::FrontTiles(int count) {
  TimelineMetadata metadata;
  if (count <= 4) MuteTile(metadata, "Tile Right Outer");
  return metadata;
}

TimelineMetadata CutScenes::IsolationTiles(int traySize, int emptySlot) {
  constexpr std::array tiles{"Tile Left", "Tile Mid", "Tile Right", "Tile 4"};
  TimelineMetadata metadata;
  // With a tray of 3 and slot 1 empty, "Tile Mid" and "Tile 4" are muted.
  for (int slot = 0; slot < std::ssize(tiles); ++slot)
    if (slot >= traySize || slot == emptySlot) MuteTile(metadata, tiles[slot]);
  return metadata;
}

TimelineMetadata CutScenes::Presentation(bool isTutorial) {
  return {.MuteList = {isTutorial ? "VO Standard Audio" : "VO Tutorial Audio"}};
}

TimelineMetadata CutScenes::FilledNests(int filled, int nests) {
  TimelineMetadata metadata;
  // With 4 of 6 nests filled, tiles 5 and 6 are muted; with all filled, none.
  for (int nest = filled + 1; nest <= nests; ++nest) MuteTile(metadata, Format("Tile {0}", nest));
  return metadata;
}

TimelineMetadata CutScenes::Delivery(int filled, int nests, bool isTutorial) {
  auto metadata = FilledNests(filled, nests);
  metadata.MuteList.push_back(isTutorial ? "Narrator Standard Audio Source" : "Narrator Tutorial Audio Source");
  return metadata;
}

TimelineKeys CutScenes::DropInto(int nest) {
  // Counts on the drop positions following one another in TimelineKeys.
  return static_cast<TimelineKeys>(static_cast<int>(TimelineKeys::ScoreTreeDropPos1) + nest);
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
