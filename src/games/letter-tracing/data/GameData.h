/*
 * Describes the level's data and keeps it for the rest of the game. The store adds the Voxlings'
 * texture data to what the common `LevelStore` holds: the gameplay controller sets it during
 * setup, and `VoxlingPair::Choose` reads it when a letter's Voxlings are picked. The player's data
 * service is the common round walker on top of this store.
 */
#pragma once
#include <optional>
#include <string>

#include "games/common/data/MockAttemptDataPayload.h"
#include "games/common/data/RoundWalker.h"
#include "games/letter-tracing/Scrivenpath.h"
#include "legacy/game-kit/animated-textures/AnimatedTexture.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {
namespace GameData {

// Rounds are counted, but the tracing does not go by them.
struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d) {
    d.Field("TestVar", &RoundDataPayload::TestVar).Named("testVar");
    d.Field("TestVarInt", &RoundDataPayload::TestVarInt).Named("testVarInt");
  }

  std::string TestVar;
  int TestVarInt = 0;
};

struct LevelDataPayload final : Common::LevelOf<RoundDataPayload> {};

using Common::MockAttemptDataPayload;

// Which pictures of a Voxling are cells of a sheet.
struct VoxlingAnimatedTextureDataPayload {
  static void Describe(Host::Description<VoxlingAnimatedTextureDataPayload>& d) {
    d.Field("AnimatedTextureSetupData", &VoxlingAnimatedTextureDataPayload::AnimatedTextureSetupData);
  }

  // Empty when the data names no setup, so a reader has two things to check: that the payload was
  // stored, and that it holds this.
  std::optional<Ombrel::AnimatedTextureSetupData> AnimatedTextureSetupData;
};

using ScrivenpathEndActivityDataPayload = AdaptiveSimpleScorePayload;

// Keeps the three data files of the level.
class GameDataService final : public Common::LevelStore<GameData::LevelDataPayload> {
 public:
  using TextureData = GameData::VoxlingAnimatedTextureDataPayload;

  const std::optional<TextureData>& VoxlingAnimatedTextureDataPayload() const { return _textureData; }
  // Nothing is waited for. The resolved promise lets the call be chained behind the loading of the
  // data, and a second call replaces what the first stored.
  IPromise<> SetVoxlingAnimatedTextureData(const TextureData& voxlingAnimatedTextureData) {
    _textureData = voxlingAnimatedTextureData;
    return Promise<>::Resolved();
  }

 private:
  std::optional<TextureData> _textureData;
};

using IGameDataService = GameDataService;

}  // namespace GameData

namespace PlayerData {

using PlayerDataService = Common::RoundWalker<GameData::IGameDataService>;
using IPlayerDataService = PlayerDataService;

}  // namespace PlayerData
}  // namespace Ombrel::Keldra::Reading::Scrivenpath
