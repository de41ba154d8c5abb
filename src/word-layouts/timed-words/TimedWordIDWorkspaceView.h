#pragma once
#include "presentation/characters/ThemedCharacterResolver.h"
#include "word-layouts/timed-words/LaneView.h"
#include "word-layouts/timed-words/ScoreboardView.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {

// The theme's toy with its lanes and its scoreboard. Toy and lanes leave the widget's own tree, so `Deinit` has to
// take them away.
class TimedWordIDWorkspaceView final : public Host::Component {
 public:
  static void Describe(Host::Description<TimedWordIDWorkspaceView>& d);

  Host::Task<> Init(Host::CancelToken token);
  Host::Task<> Deinit();  // also after an `Init` that did not finish

  const std::vector<Host::Ref<LaneView>>& Lanes() const { return _laneViews; }
  Host::Ref<WordTileView> GetWordTileView(int lane) const { return _laneViews.at(lane)->Tile(); }
  ScoreboardView& Lights() const { return *_scoreboardView; }
  TimedWordID::Scoreboard& Scoreboard() const { return _scoreboardView->Scoreboard; }

  Host::Task<> LaunchWordTile(int lane, LaunchData launch, Host::CancelToken token);
  void ToggleScoreboardLight(int index, bool isCorrect) { _scoreboardView->ToggleLight(index, isCorrect); }
  void UpdateLastLaunchTime();

  WordTileView::Event OnWordTileClicked;
  Host::Duration LastLaunchTime{0};  // on any lane; 0 before the first

 private:
  Host::Task<> LoadToy(Host::CancelToken token);
  void DestroyToy();
  void OnInternalWordTileClicked(Host::Ref<WordTileView> tile) { OnWordTileClicked.Raise(tile); }

  Host::Ref<AnimatedCharacters::Resolvers::ThemedCharacterResolver> _themedCharacterResolver;
  Host::Ref<Host::SceneObject> _root3D;
  Host::Ref<ScoreboardView> _scoreboardView;
  std::vector<Host::Ref<LaneView>> _laneViews;
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;

  Host::Ref<Host::SceneObject> _loadedToy, _toyRoot;  // the second is the copy that plays
  Host::Ref<ZoomcartDirector> _toyDirector;
};

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
