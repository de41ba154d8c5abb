/*
 * Holds what one round puts on screen and hands the work on: tiles in their boxes to the TrayRow,
 * blending to the WordBlender, a submission to a callback that the round supplies. Initialize
 * comes first, then SetupElkoninBoxRound and ClearElkoninBoxData around a round. The small setters
 * only keep flags and states or pass interactivity on to tiles. The choices and the tray share
 * tiles, because a placed choice stays in the list of draggable ones.
 */
#pragma once
#include "legacy/game-kit/elkonin-boxes/WordBlender.h"
#include "legacy/game-kit/tiles/TileFactory.h"
#include "legacy/phonics-tool/ElkoninBoxView.h"
#include "legacy/phonics-tool/RoundData.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

class PhonicsAssessmentTool;
using PhonicsAssessmentToolTileModel = ElkoninTileModel;

// All that the child sees of a round: the choices at their homes, the tray, the slider and the submit button. A full
// tray can be submitted once the slider has been pulled across it.
class ElkoninBoxController final : public BrambletMVC::Core::Controller<IElkoninBoxView> {
 public:
  // PhonicsAssessmentRoundBase uses just two of these: DraggableWithoutResponse while the child
  // may answer, NoInteraction while an answer is read or blended.
  enum class SliderInteractivityState { NoInteraction, DraggableWithResponse, DraggableWithoutResponse, Clickable };
  static void Describe(Host::Description<ElkoninBoxController>& d);

  void Initialize(PhonicsAssessmentTool& tool, const TileSetupInfo& tileSetupInfo);
  void SetupElkoninBoxRound(const RoundData& roundData,
                            const std::string& tileMaterialName);  // throws if it can't be solved
  void ClearElkoninBoxData();

  // Replaces the callback before it, so a single round listens at a time. A round passes an empty
  // one when it cleans up, and then the controller no longer holds a way back to it.
  void SetupSubmitButtonCallback(Host::Callback<> action) { _submitAction = std::move(action); }
  void ToggleSubmitButtonInteractivity(bool active) { _submitEnabled = active; }
  void SetSliderInteractivityState(SliderInteractivityState state) { _sliderInteractivityState = state; }
  // Reaches placed choices too, since they stay in the list; the letters given in the tray are
  // reached only by the next method.
  void ToggleDraggableTilesInteractivity(bool active) { SetInteractable(_draggableTiles, active); }
  void ToggleTrayTilesInteractivity(bool active) { SetInteractable(TrayTiles(), active); }
  void ToggleAllTilesIdleBreakSequences(bool active);

  const LetterTiles& DraggableTiles() const { return _draggableTiles; }  // placed and discarded ones too
  const LetterTiles& TrayTiles() const { return _tray->Slots(); }        // none for an empty box
  LetterTiles AllTiles() const;
  const LetterTiles& GetCorrectAnswerTiles() const { return _correctAnswerList; }
  // One entry for each box, empty where no tile lies: a given c and two open boxes read as "c",
  // "", "".
  std::vector<std::string> GetTileTrayWord() const { return _tray->Word(); }
  bool TileWithinTrayDropZone(const LetterTile& tile) const;
  bool IsTileInTray(const LetterTile& tile) const { return _tray->IndexOf(tile) >= 0; }
  Host::Ref<Host::SceneObject> AnchorOf(const LetterTile& choice) const;

  std::vector<float> CalculateTileTrayXPositions(float spacing) const {
    return _tray->CalculateTileTrayXPositions(spacing);
  }
  void TweenTilesToTrayPositions(Host::Duration duration, Host::Duration delay) {
    _tray->TweenTilesToTrayPositions(duration, delay);
  }
  void PlaceTile(const LetterTile& tile);  // in the nearest box that is the child's to fill
  void RemoveTile(const LetterTile& tile);
  void EmptyTray();  // what belongs to the answer goes home, the rest away

  IPromise<> PlayBlendingSequence(const WordBlendingRule& rule) { return _blender->PlayBlendingSequence(rule); }
  IPromise<> RewindSliderForBlendingSequence() { return _blender->RewindSlider(); }
  IPromise<> ResetSliderPosition();

 private:
  LetterTile CreateTile(const QuillfinchTileData& data, int index, Host::Ref<Host::SceneObject> parent,
                        const std::string& material, bool isChoice);
  void CreateCorrectAnswerList(const RoundData& roundData);
  void OnTrayChanged();
  void DiscardTile(const LetterTile& tile);

  void OnSubmitButtonClicked(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs>);
  void OnSliderDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> drag);
  void CalculateSliderFreeDrag(Host::Vector2 screenPoint);
  void OnSliderDragEnd();
  void OnSliderDrag(float x, bool = false) { _tray->Push(x); }

  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;

  Host::Ref<PhonicsAssessmentTool> _tool;
  // Made together with the controller, so the inline accessors above can read the tray before any
  // round is set up. The blender below has no such default and must be set before a blending call.
  Host::Shared<TrayRow> _tray = Host::Make<TrayRow>();
  Host::Shared<WordBlender> _blender;
  LetterTiles _draggableTiles, _correctAnswerList;
  Host::Callback<> _submitAction;
  // Submit and slider both start out blocked. The round opens the slider, but it only ever
  // switches submitting off.
  bool _submitEnabled = false;
  SliderInteractivityState _sliderInteractivityState = SliderInteractivityState::NoInteraction;
};

using IElkoninBoxController = ElkoninBoxController;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
