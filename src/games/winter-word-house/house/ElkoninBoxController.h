#pragma once
#include "games/winter-word-house/data/QuillfinchAnimationData.h"
#include "games/winter-word-house/services/QuillfinchLearningAnalyticsReporter.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/elkonin-boxes/WordBlender.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Learning analytics names each box of a free tray, and a locked one as a whole.
enum class ElkoninBoxTrayMode { FreeForm, Locked };

struct ElkoninBoxView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<ElkoninBoxView>& d);

  Host::Ref<Host::SceneObject> TileParent, TilePlacementTracker, MergeTileParent, DiscardedTileParent;
  Host::Ref<Host::SceneObject> LightVfxParent, LightVfxPlacementTracker, LightVfxObjectTemplate;
  Host::Ref<Host::BoxCollider> Collider;
};

// The house's tray of sound boxes. It takes tiles in and throws them out, keeps slider and check mark in step with
// them, and makes one word tile of them. What it holds at the end of a round it destroys.
class ElkoninBoxController final : public BrambletMVC::Core::Controller<ElkoninBoxView> {
 public:
  static void Describe(Host::Description<ElkoninBoxController>& d);

  void Initialize(const Characters::TileSetupInfo& tileSetupInfo) { _row->Initialize(tileSetupInfo); }
  void SetupElkoninBoxRound(ElkoninBoxTrayMode mode, LetterTiles initialTraySetup,
                            Host::Callback<LetterTile> removeTileAction);
  void ClearElkoninBoxData();

  const TrayRow& Row() const { return *_row; }
  const LetterTiles& GetAllTilesInTray() const { return _row->Slots(); }           // none for an empty box
  const LetterTiles& GetCorrectAnswerTiles() const { return _correctAnswerList; }  // one for each box
  std::vector<std::string> GetTileTrayWord() const { return _row->Word(); }
  Host::Vector3 GetTrayPositionForIndex(int index) const { return _row->PositionOf(index); }
  bool IsTileInTray(const LetterTile& tile) const { return _row->IndexOf(tile) >= 0; }
  bool IsTrayFull() const { return _isTrayFull; }
  bool TileWithinTrayDropZone(const LetterTile& tile) const;

  void ToggleTrayTileInteractivity(bool active) { SetInteractable(_row->Slots(), active); }
  void ToggleTrayLightVfx(int index, bool active);  // only a box that began empty has a light
  void ToggleAllTrayLights(bool active);
  void TweenTilesToTrayPositions(Host::Duration duration, Host::Duration delay);

  void PlaceTile(const LetterTile& tile, const DraggableEventArgs& args);      // in the nearest box that takes tiles
  void PlaceWafbTile(const LetterTile& tile, const DraggableEventArgs& args);  // in the first empty one
  void RemoveTile(const LetterTile& tile);
  void EmptyTray();              // given tiles stay, right ones go home, the others through the hatch
  IPromise<> ClearTilesOutro();  // all go through the hatch, the unused ones last

  // Blending, in ElkoninBoxWords.cpp.
  void ToggleSliderTrayResponse(bool active) { _enableSliderResponse = active; }
  IPromise<> PlayBlendingSequence(const WordBlendingRule& rule);
  IPromise<> RewindSliderForBlendingSequence() { return _blender->RewindSlider(); }
  void TrackSliderPosition(Host::Duration duration, int startIndex, int endIndex) {
    _blender->TrackSliderPosition(duration, startIndex, endIndex);
  }

  // Word tiles. In a reading round the merged one stands in the tray.
  IPromise<> CreateMergedTile();
  IPromise<> SplitWordTile();
  LetterTile GetMergedTile(int index, bool removeFromList);  // these two give none for an index outside
  LetterTile GetTrayTileForCafb(int index, bool removeFromList);

 private:
  using ChangeType = QuillfinchLearningAnalyticsReporter::ChangeType;

  void CreateLights();
  void CreateCorrectAnswerList();
  Host::Vector3 LightPositionOf(int slot) const;
  std::string DropZoneName(int slot) const;
  void ReportChange(ChangeType type, const LetterTile& tile, const std::string& dropZone);
  void PutIntoSlot(const LetterTile& tile, int slot);
  void TakeOut(const LetterTile& tile, ChangeType type);
  void DiscardTile(const LetterTile& tile);
  void Rearrange();
  void OfferNextStep();
  IPromise<> HideSoon(const LetterTile& tile);
  IPromise<> ClearUnusedTiles();
  IPromise<> DraggableTileExitSequence(int interval, TileBool walk, LetterTile tile,
                                       Host::Ref<Host::SceneObject> target);

  void SetupSlider();
  void OnSliderDrag(float posX);
  void OnSliderDragEnd();
  void OnSliderSwept(float posX, bool isWithinWindow);
  void PutAside(const LetterTile& tile);

  Host::Injected<IQuillfinchWorldController> _worldController;
  Host::Injected<IBirdHouseController> _birdHouseController;
  Host::Injected<IQuillfinchLearningAnalyticsReporter> _learningAnalyticsReporter;
  Host::Injected<IQuillfinchAudioManager> _audioManager;
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  Host::Injected<IQuillfinchTileAssetManager> _tileAssetManager;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;

  Host::Shared<TrayRow> _row = Host::Make<TrayRow>();
  Host::Shared<WordBlender> _blender;
  Host::Callback<LetterTile> _removeTileAction;
  ElkoninBoxTrayMode _trayMode = ElkoninBoxTrayMode::FreeForm;
  bool _isTrayFull = false, _enableSliderResponse = false;
  LetterTiles _correctAnswerList, _discardedTiles, _mergedTiles;
  std::vector<Host::Ref<Host::SceneObject>> _lightVfxObjects;
};

using IElkoninBoxView = ElkoninBoxView;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
