/*
 * Lets an author try out the game's timelines from fields set by hand. When _play is set, the
 * tester's next update shows the scene that suits the chosen cut scene, builds the list of its
 * timelines with their metadata, and hands each to the TimelineTester on the same object. The
 * tester decoder resolves lookup keys to the objects listed in _references.
 */
#include "games/winter-word-house/timelines/AuthoringTools.h"

#include "games/winter-word-house/timelines/QuillfinchTimelineDecoder.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void Locator::Describe(Host::Description<Locator>& d) {
  d.Field("_name", &Locator::Name)
      .Field("_transform", &Locator::Transform)
      .Field("_description", &Locator::Description);
}

void TimelineLocationCollection::Describe(Description<TimelineLocationCollection>& d) {
  d.Field("_locatorList", &TimelineLocationCollection::LocatorList);
}

void QuillfinchTesterDecoder::Describe(Description<QuillfinchTesterDecoder>& d) {
  d.Bases<TimelineTesterDecoder>().Field("_references", &QuillfinchTesterDecoder::_references);
}

Ref<Object> QuillfinchTesterDecoder::GetObject(const TimelineLookupReference& lookupReference) {
  auto& key = lookupReference.Key;
  // Asks the game's own decoder first, so a key it doesn't know is reported differently from a
  // known key that has no object assigned.
  if (!QuillfinchTimelineDecoder::IsKey(key)) {
    Log::Error("Decoder key was not found: {0}. Press the Update Decoder button in Lookup Table.", key);
    return nullptr;
  }
  // The first locator with the name decides. A second one of the same name isn't tried, even if
  // the first has no transform.
  auto given = std::ranges::find(_references, key, &Locator::Name);
  if (given == _references.end() || !given->Transform) {
    Log::Error("Missing Reference: Assign {0} in the QuillfinchTesterDecoder inspector.", key);
    return nullptr;
  }
  if (lookupReference.Type == TimelineReferenceType::Animator) return given->Transform->Get<Animator>();
  if (lookupReference.Type == TimelineReferenceType::AudioSource) return given->Transform->Get<AudioSource>();
  // Types other than Animator and AudioSource get the transform itself.
  return given->Transform;
}

void QuillfinchTimelineTester::Describe(Description<QuillfinchTimelineTester>& d) {
  using Self = QuillfinchTimelineTester;
  d.Field("_cutScene", &Self::_cutScene)
      .Field("_play", &Self::_play)
      .Field("_isTutorial", &Self::_isTutorial)
      .Field("_scoreTreeDropPosition", &Self::_scoreTreeDropPosition)
      .Field("_numFrontTiles", &Self::_numFrontTiles)
      .Field("_numIsolationTiles", &Self::_numIsolationTiles)
      .Field("_roundIntroType", &Self::_roundIntroType)
      .Field("_gameplayScene", &Self::_gameplayScene)
      .Field("_scoreScene", &Self::_scoreScene);
}

void QuillfinchTimelineTester::OnUpdate() {
  // Clears the flag as it reads it, so setting it once plays the cut scene once and not on every
  // update.
  if (!std::exchange(_play, false)) return;
  // The two scenes are switched in opposite ways, and either may be left unassigned.
  if (_gameplayScene) _gameplayScene->SetActive(!IsAtTree());
  if (_scoreScene) _scoreScene->SetActive(IsAtTree());
  for (auto& [key, metadata] : Timelines())
    Owner().Get<Timeline::Editor::TimelineTester>()->PlayTimeline(key, metadata);
}

bool QuillfinchTimelineTester::IsAtTree() const {
  using enum CutScene;
  // A new cut scene that plays at the score tree must be added here, or it is shown with the
  // gameplay scene.
  constexpr std::array atTree{BonusTileDeliveryToScoreTree, DeliveryToScoreTree, GameOutroBase, GameOutroNonPerfect,
                              GameOutroPerfect};
  return std::ranges::count(atTree, _cutScene) > 0;
}

auto QuillfinchTimelineTester::Timelines() const -> Plays {
  using enum TimelineKeys;
  constexpr int nests = CutScenes::NestsWithDrop;
  // The position counts from 1, and values outside the range are pulled in: 0 becomes 1.
  int position = std::clamp(_scoreTreeDropPosition, 1, nests);
  auto filled = CutScenes::FilledNests(position, nests);
  Plays::value_type front{RoundIntroFrontTilesEnter, CutScenes::FrontTiles(_numFrontTiles)};
  Plays::value_type isolation{RoundIntroIsolationTilesEnter, CutScenes::IsolationTiles(_numIsolationTiles, 1)};
  Plays::value_type intro{RoundIntroBase, CutScenes::RoundIntro(_roundIntroType)};
  // The tutorial's intro replaces the base one, so _roundIntroType has no effect on it.
  if (_isTutorial) intro = {RoundIntroBaseTutorial, {}};
  // clang-format off
  switch (_cutScene) {
    case CutScene::BonusTileArrival: return {{BonusTileArrival, {}}};
    case CutScene::BonusTileDeliveryToScoreTree: return {{BonusTileDeliveryToScoreScreen, {}}};
    case CutScene::BonusTilePresentToScreen: return {{BonusTilePresentedToScreen, {}}};
    case CutScene::DeliveryToScoreTree:
      // The nest index counts from 0, hence the - 1: position 1 is delivered to and dropped into
      // nest 0. FilledNests above takes the position unshifted.
      return {{ScoreTreeDropBase, CutScenes::Delivery(position - 1, nests, _isTutorial)},
              {CutScenes::DropInto(position - 1), {}}};
    // Draws afresh at each play, so the same settings can give a different intro.
    case CutScene::Intro: return {{Intro, CutScenes::Intro(The<Chance>().Int(0, 2))}};
    case CutScene::GameOutroBase: return {{GameOutro_PerfectBase, filled}};
    case CutScene::GameOutroNonPerfect: return {{GameOutro_NonPerfect, filled}};
    // Adds a second timeline to the one that GameOutroBase plays alone.
    case CutScene::GameOutroPerfect: return {{GameOutro_PerfectBase, filled}, {GameOutro_Perfect, {}}};
    case CutScene::RoundIntroBoss: return {intro, {RoundIntroBossTilesEnter, {}}};
    case CutScene::RoundIntroBuild: return {intro, front};
    // The isolation tiles come on top of the intro and front tiles that RoundIntroBuild plays.
    case CutScene::RoundIntroIsolation: return {intro, front, isolation};
    case CutScene::RoundOutro: return {{RoundOutroPresentedToScreen, CutScenes::Presentation(_isTutorial)}};
  }
  // clang-format on
  return {};
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
