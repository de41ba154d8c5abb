/*
 * Shapes the level data by filling shared templates with this game's round type. One service
 * stores the level and the other walks its rounds. The I-names are aliases, so binding one binds
 * the class itself.
 */
#pragma once
#include <string>

#include "games/common/data/MockAttemptDataPayload.h"
#include "games/common/data/RoundWalker.h"
#include "games/read-along/ReadingWithPimm.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {
namespace GameData {

// The first round starts the story, which does not go by them.
struct RoundDataPayload {
  static void Describe(Host::Description<RoundDataPayload>& d) { d.Field("Action", &RoundDataPayload::Action); }

  std::string Action;
};

// Content must send at least one round, as the entry manager throws on an empty list.
struct LevelDataPayload final : Common::LevelOf<RoundDataPayload> {};

using Common::MockAttemptDataPayload;
using ReadingWithPimmEndActivityDataPayload = AdaptiveSimpleScorePayload;

using GameDataService = Common::LevelStore<LevelDataPayload>;
using IGameDataService = GameDataService;

}  // namespace GameData

namespace PlayerData {

using PlayerDataService = Common::RoundWalker<GameData::IGameDataService>;
using IPlayerDataService = PlayerDataService;

}  // namespace PlayerData
}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
