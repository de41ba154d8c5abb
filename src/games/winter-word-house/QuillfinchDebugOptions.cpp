/*
 * Passes the debug panel's round and theme cheats on to the game that is running. The panel edits
 * the page's fields, and a button reads them when it is pressed, so the value must be entered
 * first.
 */
#include "games/winter-word-house/QuillfinchDebugOptions.h"

#include "games/winter-word-house/QuillfinchGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Looks the game up afresh for each press, so the page holds no reference to a game that has
// ended. Gives null while no scene has exactly this name, suffix included.
static Ref<QuillfinchGameplayController> RunningGame() {
  auto scene = The<Scenes>().Find("Quillfinch_Scene(Clone)");
  return scene ? scene->Get<QuillfinchGameplayController>() : nullptr;
}

DebugPage::DebugOptions QuillfinchDebugOptions::Options() {
  using Self = QuillfinchDebugOptions;
  return DebugOptionsOf(this)
      .Category("Quill Finch 2.0 Round Cheats")
      .Value("QuillfinchRoundNumber", "Round Number", &Self::QuillfinchRoundNumber)
      .Button("GO TO ROUND", &Self::GoToQuillfinchTwoRound)
      .Category("Quill Finch 2.0 House and Tileset Cheats")
      .Value("QuillfinchHouseTheme", "Bird House Theme", &Self::QuillfinchHouseTheme)
      .Button("Swap Bird House", &Self::SwapBirdHouseTheme)
      .Button("Print Tile Colors", &Self::GetTileMaterialColorList);
}

// The number counts from 0, and JumpToRoundNumber clamps it to the rounds there are.
void QuillfinchDebugOptions::GoToQuillfinchTwoRound() {
  if (auto game = RunningGame()) game->JumpToRoundNumber(QuillfinchRoundNumber);
}

void QuillfinchDebugOptions::SwapBirdHouseTheme() {
  if (auto game = RunningGame()) game->SwapBirdHouseTheme(QuillfinchHouseTheme);
}

void QuillfinchDebugOptions::GetTileMaterialColorList() {
  if (auto game = RunningGame()) game->PrintTileMaterialColorList();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
