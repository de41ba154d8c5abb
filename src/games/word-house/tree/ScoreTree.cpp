#include "games/word-house/tree/ScoreTree.h"

#include "games/word-house/world/GameWorldController.h"
#include "host/looks/Renderer.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline ScoreTree {

constexpr int IdlePoses = 6;

void ScoreTreeViewData::Describe(Description<ScoreTreeViewData>& d) {
  d.Field("AnimatorPath", &ScoreTreeViewData::AnimatorPath)
      .Field("ResetTrigger", &ScoreTreeViewData::ResetTrigger)
      .Field("TileLocatorPathFormat", &ScoreTreeViewData::TileLocatorPathFormat)
      .Field("NestLocatorPathFormat", &ScoreTreeViewData::NestLocatorPathFormat);
}

void ScoreTreeTextureSwap::Describe(Description<ScoreTreeTextureSwap>& d) {
  d.Field("_fourNestsTexture", &ScoreTreeTextureSwap::_fourNestsTexture)
      .Field("_fiveNestsTexture", &ScoreTreeTextureSwap::_fiveNestsTexture)
      .Field("_objectToSwap", &ScoreTreeTextureSwap::_objectToSwap);
}

void ScoreTreeTextureSwap::UpdateScoreTreeTexture(int num) {
  if (num != 4 && num != 5) return;
  _objectToSwap->Get<Renderer>()->SharedMaterial()->MainMap().Texture =
      num == 5 ? _fiveNestsTexture : _fourNestsTexture;
}

void ScoreTreeView::Describe(Description<ScoreTreeView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&ScoreTreeView::_transform))
      .Mark(Injects<&ScoreTreeView::_gameRoutineService>());
}

void ScoreTreeView::OnReady() {
  _animator = TransformUtilities::GetComponentInChild<Animator>(_transform, Model()->ViewData.AnimatorPath);
  LocateTileTransforms();
}

void ScoreTreeView::LocateTileTransforms() {
  auto& data = Model()->ViewData;
  for (int i = 0; auto place = _transform->Find(Format(data.TileLocatorPathFormat, i / 10, i + 1)); ++i) {
    _tileTransforms.push_back(place);
    _nestTransforms.push_back(
        TransformUtilities::GetChild(_transform, Format(data.NestLocatorPathFormat, i / 10, i + 1)));
  }
}

void ScoreTreeView::DisableUnusedNests(int nestsToUse) {
  _nestsInUse = nestsToUse;
  for (int i = 0; i < TransformsFound(); ++i)
    if (i >= nestsToUse && _nestTransforms[i]) _nestTransforms[i]->SetActive(false);
}

void ScoreTreeView::UpdateScoreTreeTexture(int num) {
  _transform->Get<ScoreTreeTextureSwap>()->UpdateScoreTreeTexture(num);
}

Place ScoreTreeView::AddNewCard() {
  if (_totalCards < TransformsFound()) return _tileTransforms[_totalCards++];
  Log::Info("ScoreTree Already full!");
  return nullptr;
}

void ScoreTreeView::AddTileReferenceToList(Ref<QuillfinchTile> tileToAdd) { _nestTiles.push_back(tileToAdd); }

TileTrigger ScoreTreeView::GetIdleTreeTrigger(int fromInt) {
  bool hasOwn = fromInt >= 1 && fromInt <= IdlePoses;
  return hasOwn ? Numbered(TileTrigger::TreeIdle1, IdlePoses, fromInt - 1) : TileTrigger::TreeIdle6;
}

void ScoreTreeView::MakeAllNestTilesIdle() {
  CollectionUtilities::Shuffle(_nestTiles);
  for (int number = 1; auto& tile : _nestTiles) tile->SetTrigger(GetIdleTreeTrigger(number++));
}

void ScoreTreeView::MakeAllNestTilesCelebrate() {
  _gameRoutineService->Run(OneAfterAnother([](QuillfinchTile& tile) { tile.SetBool(TileBool::Celebrate, true); }));
}

void ScoreTreeView::MakeAllNestTilesDisappointed() {
  _gameRoutineService->Run(OneAfterAnother([](QuillfinchTile& tile) { tile.SetTrigger(TileTrigger::Disappointed); }));
}

Routine ScoreTreeView::OneAfterAnother(std::function<void(QuillfinchTile&)> act) {
  CollectionUtilities::Shuffle(_nestTiles);
  for (auto& tile : TileList(_nestTiles)) {
    act(*tile);
    co_yield 0.15s;
  }
}

void ScoreTreeController::ShowScoreScene(bool toActive) { WorldController->ScoreCardScene->SetActive(toActive); }

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline ScoreTree
