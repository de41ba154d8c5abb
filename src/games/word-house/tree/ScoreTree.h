#pragma once
#include "games/word-house/Quillfinch.h"
#include "games/word-house/tiles/TileTrigger.h"
#include "host/animators/Animator.h"
#include "host/looks/Texture.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline ScoreTree {

// The two formats take a place's index divided by 10, and that index plus 1.
struct ScoreTreeViewData {
  static void Describe(Host::Description<ScoreTreeViewData>& d);

  std::string AnimatorPath, ResetTrigger, TileLocatorPathFormat, NestLocatorPathFormat;
};

using ScoreTreeModel = ModelOf<ScoreTreeViewData>;

// Gives the tree the branches for four nests or for five.
class ScoreTreeTextureSwap final : public Host::Component {
 public:
  static void Describe(Host::Description<ScoreTreeTextureSwap>& d);

  void UpdateScoreTreeTexture(int num);

 private:
  Host::Shared<Host::Texture> _fourNestsTexture, _fiveNestsTexture;
  Place _objectToSwap;
};

// The nests, and the tiles that sit in them.
class ScoreTreeView final : public BrambletMVC::Core::View<ScoreTreeModel> {
 public:
  static void Describe(Host::Description<ScoreTreeView>& d);
  static TileTrigger GetIdleTreeTrigger(int fromInt);  // from 1

  void OnReady() override;
  Place GetTransform() const { return _transform; }
  void SetTrigger(const std::string& trigger) { _animator->SetTrigger(trigger); }
  void Reset() { SetTrigger(Model()->ViewData.ResetTrigger); }

  int TransformsFound() const { return static_cast<int>(_tileTransforms.size()); }
  void DisableUnusedNests(int nestsToUse);  // for good
  void UpdateScoreTreeTexture(int num);

  int GetNumberOfCards() const { return _totalCards; }
  bool WordsEarnedAtMax() const { return _totalCards >= _nestsInUse; }
  Place GetCurrentNestTransform() const { return _tileTransforms.at(_totalCards); }  // the next free place
  Place AddNewCard();                                                                // claims it; none if there is none
  void AddTileReferenceToList(Host::Ref<QuillfinchTile> tileToAdd);
  void RemoveAllCards() { _totalCards = 0; }

  void MakeAllNestTilesIdle();
  void MakeAllNestTilesCelebrate();
  void MakeAllNestTilesGiggle() { MakeAllNestTilesCelebrate(); }
  void MakeAllNestTilesDisappointed();

 private:
  void LocateTileTransforms();
  Host::Routine OneAfterAnother(std::function<void(QuillfinchTile&)> act);

  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Ref<Host::Animator> _animator;
  Place _transform;
  std::vector<Place> _tileTransforms, _nestTransforms;
  TileList _nestTiles;
  int _nestsInUse = 0, _totalCards = 0;
};

// The level's score card: each word that the child earns fills a nest, and a full tree wins. Its view does the work.
class ScoreTreeController final : public BrambletMVC::Core::Controller<ScoreTreeModel, ScoreTreeView> {
 public:
  Host::Ref<IGameWorldController> WorldController;

  void ShowScoreScene(bool toActive);
};

using IScoreTreeModel = ScoreTreeModel;
using IScoreTreeView = ScoreTreeView;
using IScoreTreeController = ScoreTreeController;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline ScoreTree
