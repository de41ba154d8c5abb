#pragma once
// All that the scripts of a round reach for.

#include "games/winter-word-house/data/QuillfinchAnimationData.h"
#include "games/winter-word-house/house/BirdHouseController.h"
#include "games/winter-word-house/house/Chickadee.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/services/QuillfinchInactivityService.h"
#include "games/winter-word-house/services/QuillfinchLearningAnalyticsReporter.h"
#include "games/winter-word-house/services/QuillfinchTileAssetManager.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "games/winter-word-house/timelines/CutScenes.h"
#include "games/winter-word-house/world/QuillfinchWorld.h"
#include "games/winter-word-house/world/ScoreTree.h"
#include "legacy/util/PromiseUtilities.h"
