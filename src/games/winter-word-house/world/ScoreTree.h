#pragma once
#include "games/winter-word-house/Pieces.h"
#include "games/winter-word-house/world/Anchors.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

struct ScoreTreeView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<ScoreTreeView>& d);
  void OnReady() override;

  Host::Ref<Host::SceneObject> RootObject, ChickadeeNest, SwingLocatorTransform;
  Host::Ref<Host::SceneObject> ChickSpawnLocation, TileRunnerSpawnLocation, TileHideAndSeekSpawnLocation;
  Host::Ref<Host::Animator> ScoreTreeAnimator;
  AnchorList NestBaskets{"TreeScoreCard/Tree_Base_grp/Tree_Ctrl_Base/Baskets_Mesh"}, DropLocations{"DropLocations"};
};

// The scoreboard: a nest for each round, as far as there are nests. It owns the tiles that it is given.
class ScoreTreeController final : public BrambletMVC::Core::Controller<ScoreTreeView> {
 public:
  void Setup(int numRounds);
  void Dispose() override;

  void AddTileToScoreTree(const LetterTile& tile);   // twice counts once
  LetterTile GetScoreTreeTile(int nestIndex) const;  // or none

  int GetMaxNumScoreTreeNests() const { return View()->NestBaskets.Count(); }
  int GetCurrNumScoreTreeTiles() const { return static_cast<int>(_scoreTreeTiles.size()); }
  bool DidCompleteScoreTree() const;

 private:
  LetterTiles _scoreTreeTiles;
  int _maxNumRounds = 0;
};

struct ScoreTreeSwingView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<ScoreTreeSwingView>& d);

  Host::Ref<Host::SceneObject> SwingTransform, SeatAttachTransform;
  Host::Ref<Host::Animator> SwingAnimator;
};

// The swing beside the tree, which only timelines move.
class ScoreTreeSwingController final : public BrambletMVC::Core::Controller<ScoreTreeSwingView> {};

using IScoreTreeView = ScoreTreeView;
using IScoreTreeSwingView = ScoreTreeSwingView;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
