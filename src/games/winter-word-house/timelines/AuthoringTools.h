#pragma once
#include "games/winter-word-house/timelines/CutScenes.h"
#include "legacy/game-kit/timelines/TimelineTester.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// These serve a scene in which the cut-scenes are tried out. The game makes none of them.

// An object under a name.
struct Locator {
  static void Describe(Host::Description<Locator>& d);

  Host::Vector3 WorldPosition() const { return Transform->Position(); }

  std::string Name, Description;
  Host::Ref<Host::SceneObject> Transform;
};

// Named places, as notes for whoever writes a timeline.
struct TimelineLocationCollection final : Host::Component {
  static void Describe(Host::Description<TimelineLocationCollection>& d);

  std::vector<Locator> LocatorList;
};

// Answers the game's keys with the objects that it has been given under their names, whatever the timeline.
class QuillfinchTesterDecoder final : public Timeline::Editor::TimelineTesterDecoder {
 public:
  static void Describe(Host::Description<QuillfinchTesterDecoder>& d);

  Host::Ref<Host::Object> GetObject(const TimelineLookupReference& lookupReference) override;
  void SetTimelineKey(const std::string&) override {}

 private:
  std::vector<Locator> _references;
};

// Whenever `_play` is set, it has the tester on its object play a cut-scene as the game would.
class QuillfinchTimelineTester final : public Host::Component {
 public:
  enum class CutScene {
    BonusTileArrival,
    BonusTileDeliveryToScoreTree,
    BonusTilePresentToScreen,
    DeliveryToScoreTree,
    Intro,
    GameOutroBase,
    GameOutroNonPerfect,
    GameOutroPerfect,
    RoundIntroBoss,
    RoundIntroBuild,
    RoundIntroIsolation,
    RoundOutro
  };

  static void Describe(Host::Description<QuillfinchTimelineTester>& d);

 private:
  using Plays = std::vector<std::pair<TimelineKeys, TimelineMetadata>>;

  void OnUpdate() override;
  Plays Timelines() const;
  bool IsAtTree() const;

  CutScene _cutScene = CutScene::Intro;
  bool _play = false, _isTutorial = false;
  int _scoreTreeDropPosition = 1, _numFrontTiles = 4, _numIsolationTiles = 3;
  CutScenes::RoundIntroType _roundIntroType = CutScenes::RoundIntroType::BossRound1;
  Host::Ref<Host::SceneObject> _gameplayScene, _scoreScene;  // of which it shows the one that the cut-scene plays in
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
