/*
 * Gives the game's classes interface-like names by forward declaration, so that headers can hold
 * and inject one another's classes without including them. Code that calls or binds one of them
 * must include its full header. The two helpers below let a promise be settled from more than one
 * place.
 */
#pragma once
#include "legacy/game-kit/elkonin-boxes/LetterTiles.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

using namespace Elkonin;

// What a game has one of. They know each other in rings.
using IBirdHouseController = class BirdHouseController;
using IChickadeeController = class ChickadeeController;
using ICuckooController = class CuckooController;
using IElkoninBoxController = class ElkoninBoxController;
using IQuillfinchAudioManager = class QuillfinchAudioManager;
using IQuillfinchInactivityService = class QuillfinchInactivityService;
using IQuillfinchLearningAnalyticsReporter = class QuillfinchLearningAnalyticsReporter;
using IQuillfinchRound = class QuillfinchRoundBase;
using IQuillfinchRoundManager = class QuillfinchRoundManager;
using IQuillfinchScoreService = class QuillfinchScoreService;
using IQuillfinchTileAssetManager = class QuillfinchTileAssetManager;
using IQuillfinchWorldController = class QuillfinchWorldController;
using IScoreTreeController = class ScoreTreeController;
using IScoreTreeSwingController = class ScoreTreeSwingController;
using ITilesetService = class TilesetService;
using ITimelineDynamicTileManager = class TimelineDynamicTileManager;

using QuillfinchTileModel = ElkoninTileModel;
using IQuillfinchTileModel = QuillfinchTileModel;

enum class TilesetEnum { Spring, Winter };

// A null promise counts as not pending, so callers may ask before one has been made.
inline bool IsPending(const IPromise<>& promise) { return promise && promise->State() == PromiseState::Pending; }

// Does nothing for a null or settled promise, so a second call has no effect.
inline void ResolveIfPending(IPromise<> promise) {
  if (IsPending(promise)) promise->Resolve();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
