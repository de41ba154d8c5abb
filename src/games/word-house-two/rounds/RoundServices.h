#pragma once
// All that the scripts of a round reach for.

#include "games/word-house-two/data/QuillfinchAnimationData.h"
#include "games/word-house-two/house/BirdHouseController.h"
#include "games/word-house-two/house/Chickadee.h"
#include "games/word-house-two/house/ElkoninBoxController.h"
#include "games/word-house-two/rounds/QuillfinchRoundManager.h"
#include "games/word-house-two/services/QuillfinchInactivityService.h"
#include "games/word-house-two/services/QuillfinchLearningAnalyticsReporter.h"
#include "games/word-house-two/services/QuillfinchTileAssetManager.h"
#include "games/word-house-two/sound/QuillfinchAudioManager.h"
#include "games/word-house-two/timelines/CutScenes.h"
#include "games/word-house-two/world/QuillfinchWorld.h"
#include "games/word-house-two/world/ScoreTree.h"
#include "legacy/util/PromiseUtilities.h"
