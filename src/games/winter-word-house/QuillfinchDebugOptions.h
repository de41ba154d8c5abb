#pragma once
#include "host/debug-panel/DebugPage.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The game's cheats, a page of the debug panel. Without a running game they do nothing.
class QuillfinchDebugOptions final : public Host::DebugPage {
 public:
  DebugOptions Options() override;

  void GoToQuillfinchTwoRound();
  void SwapBirdHouseTheme();
  void GetTileMaterialColorList();

  int QuillfinchRoundNumber = 0;
  std::string QuillfinchHouseTheme;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
