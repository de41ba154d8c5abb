/*
 * Runs a letter tile whose behaviour on touch is supplied by the game. `Init` stores the animation
 * data and adds shadow and animator, then `Setup` fills in the model and the game's callbacks and,
 * the first time, starts listening to pointers. From there drags and clicks pass through the
 * private handlers to those callbacks, with this controller as the first argument. `Destroy` takes
 * apart what lies outside the tile's own object as well.
 */
#include "legacy/game-kit/tiles/TileController.h"

#include "legacy/framework/mvc/InjectReference.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tiles {

// Leaves the tile size alone, which the other overload sets from `Init`. A tile can therefore be
// given a new letter without losing its size.
void TileModel::SetupModel(std::string tileValue, std::string soundId, int index, bool interactable,
                           std::string analyticsTag) {
  TileValue = std::move(tileValue);
  SoundId = std::move(soundId);
  _index = index;
  Interactable = interactable;
  AnalyticsTag = std::move(analyticsTag);
}

void TileView::Describe(Description<TileView>& d) {
  // These paths must match the rig's hierarchy name by name. The back side, the text and the mesh
  // hang below `ctrl_body`, and the centre is that node's parent.
  const std::string center = "Tile_Rig/grp_master/ctrl_master/grp_root/ctrl_root/drty_body",
                    body = center + "/ctrl_body";
  d.Bases<View>()
      .Mark(InjectReference(&TileView::RootObject))
      .Mark(InjectReference(&TileView::Collider))
      .Mark(InjectReference(&TileView::TileCenter, center))
      .Mark(InjectReference(&TileView::BackSideParent, body + "/drty_back_snap/back_snap_point"))
      .Mark(InjectReference(&TileView::TileAnimator, "Tile_Rig"))
      .Mark(InjectReference(&TileView::Text, body + "/drty_letter_snap/letter_snap_point/Text"))
      .Mark(InjectReference(&TileView::TileBodyMeshRenderer, body + "/geo_tile/Tile_Mesh"));
}

void TileController::Describe(Description<TileController>& d) {
  d.Bases<Controller>().Mark(Services()).Mark(Injects<&TileController::_clickableFactory>()).Mark(FactoriesOf("Tile"));
}

// The size goes only into the model. The shadow's owner is the back side's snap point, not the
// root, so the shadow follows the animated body. At least one walk style is needed.
void TileController::Init(int tileSize, Parsed<TileSetupData> data, const std::string&,
                          Parsed<Sdk::PhonemeToTextData> phonemeToTextData, Parsed<Sdk::BlendData> phonemeBlendData,
                          Parsed<Sdk::BlendData> wordBlendData, const PathFinding::WalkStyles& walkStyles) {
  Model()->SetupModel(tileSize);
  _tileSetupData = data;
  PhonemeTextData = phonemeToTextData;
  PhonemeBlendData = phonemeBlendData;
  _wordBlendData = wordBlendData;
  AddShadow(View()->BackSideParent, data->ShadowViewData, false);
  Animate(View()->RootObject, data->AnimatorPath, walkStyles.at(0));
}

void TileController::Setup(std::string tileValue, std::string soundId, int index, bool interactable,
                           std::string analyticsTag, DragAction dragAction, ClickAction buttonClickAction,
                           ClickAction buttonDownAction, ClickAction buttonUpAction) {
  // `Draggable` doubles as the sign that the listeners are in place. A second `Setup` only
  // replaces callbacks and model values; adding the listeners again would report each touch twice.
  if (!Draggable) ListenToPointers();
  _dragAction = dragAction;
  _buttonClickAction = buttonClickAction;
  _buttonDownAction = buttonDownAction;
  _buttonUpAction = buttonUpAction;
  Model()->SetupModel(tileValue, soundId, index, interactable, analyticsTag);
}

void TileController::ListenToPointers() {
  Draggable = _draggableFactory->CreateDefault(View()->RootObject);
  Draggable->Dragged.Add({this, &TileController::OnDragged});

  auto clickable = _clickableFactory->CreateDefault(View()->RootObject);
  clickable->ButtonClicked.Add({this, &TileController::OnButtonClicked});
  clickable->ButtonDown.Add({this, &TileController::OnButtonDown});
  clickable->ButtonUp.Add({this, &TileController::OnButtonUp});
}

void TileController::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  // Walking is dealt with before the game hears of the drag, so its callback finds the tile
  // already stopped if the touch ends a walk.
  StopWalkingIfTouched(*args);
  _dragAction(this, args);
}

void TileController::Destroy() {
  if (Draggable) Draggable->Dragged.Remove({this, &TileController::OnDragged});
  // The shadow's object lies under the shadows' parent and outlives its owner, so destroying the
  // root would leave it behind. It is fetched before `DropParts`, while `Shadow` can still be
  // asked for it.
  if (auto shadow = Shadow ? Shadow->View()->ShadowTransform() : nullptr) shadow->Destroy();
  DropParts();
  // The root comes last, and may already be gone, for instance with its scene.
  if (auto root = View()->RootObject) root->Destroy();
}

// The failure arrives through the promise and not as a thrown exception, so callers meet it where
// they handle the walk's end.
IPromise<> TileController::WalkToTarget(Vector3, bool, bool) {
  return Promise<>::Failed(NotImplementedException("A tile's controller does not walk"));
}

IPromise<> TileController::PlayPhonemeAnimation(const std::string& phoneme) {
  SetBlend(_tileSetupData->BlendParam, PhonemeBlendData, phoneme);
  return PlayExpression(_tileSetupData->PhonemeTrigger, PhonemeTime);
}

IPromise<> TileController::PlayWordAnimation(const std::string& word) {
  // As with phonemes, the blend goes first and the trigger second, but from the table for words.
  // `Init` must have run, since both tables and the trigger names come from it.
  SetBlend(_tileSetupData->BlendParam, _wordBlendData, word);
  return PlayExpression(_tileSetupData->WordTrigger, WordTime);
}

}  // namespace Ombrel::Keldra::Reading::Tiles
