#pragma once
#include "games/winter-word-house/data/QuillfinchConstants.h"
#include "legacy/game-kit/timelines/TimelineMetadata.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// A timeline has the tracks for every case. These tell which are muted in one play.
namespace CutScenes {

enum class RoundIntroType { BossRound1, BossOther, Build, Isolation };

TimelineMetadata Intro(int variation);  // 0 or 1
TimelineMetadata RoundIntro(RoundIntroType type);
TimelineMetadata FrontTiles(int count);
TimelineMetadata IsolationTiles(int traySize, int emptySlot);
TimelineMetadata Presentation(bool isTutorial);
TimelineMetadata FilledNests(int filled, int nests);
TimelineMetadata Delivery(int filled, int nests, bool isTutorial);

constexpr int NestsWithDrop = 6;
TimelineKeys DropInto(int nest);  // from 0

}  // namespace CutScenes

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
