/*
 * Registers the round, workspace and view types of the timed words with the type registry, after
 * those shared by all word layouts.
 */
#include "word-layouts/timed-words/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/timed-words/TimedWordIDRoundController.h"

using namespace Host;
using namespace Ombrel::WordLayouts;
using namespace Ombrel::WordLayouts::Widgets::TimedWordID;

void RegisterTimedWordsTypes() {
  RegisterWordLayoutsTypes();
  TypeRegistry::Add<TimedWordIDRoundController, TimedWordIDWorkspaceController>();
  TypeRegistry::Add<TimedWordIDWorkspaceView, ScoreboardView, LaneView, WordTileView>();
}
