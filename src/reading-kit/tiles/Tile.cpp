/*
 * Shows a TileData on a tile: its text, colour and scale, and what an animation needs of the mouth
 * and the shader effects. Init must come first, since the setters write to the record that it
 * stores. OnAnimationStarted sets up the mouth and the effects for a type, and OnAnimationCleared
 * takes them back by the same type.
 */
#include "reading-kit/tiles/Tile.h"

#include "reading-kit/phonemes/PhonemeSettings.h"

namespace Ombrel::Reading::TileService {

using namespace Host;
using enum TilesAnimationType;

static constexpr auto PhonemeAnimationTrigger = "Phonemes", PhonemeNoJumpAnimationTrigger = "PhonemesNoJump",
                      WordAnimationTrigger = "Word", PhonemeBlendKey = "Blend";
static constexpr int PhonemeLayer = 1;
static constexpr float SayWordBlendValue = 4, OutlinePower = 0.4f;

static bool IsSelection(TilesAnimationType type) { return type == PersistentSelect || type == PersistentSelectNoJump; }

void Tile::Describe(Description<Tile>& d) {
  d.Bases<AnimatedPiece>()
      .Field("_tileColorMaterials", &Tile::_tileColorMaterials)
      .Field("_tokenMaterialFront", &Tile::_tokenMaterialFront)
      .Field("_tokenMaterialBack", &Tile::_tokenMaterialBack)
      .Field("_renderer", &Tile::_renderer)
      .Field("_frontText", &Tile::_frontText)
      .Field("_backText", &Tile::_backText)
      .Field("_backTransformAttachPoint", &Tile::_backTransformAttachPoint)
      .Field("_visualOutliner", &Tile::_visualOutliner);
}

void Tile::Init(Shared<TileData> tileData) {
  _tileData = std::move(tileData);
  SetText(_tileData->Text);
  _blendValue = Phonemes::PhonemeSettings::GetAnimationBlendValue(CurrentPhoneme());
  SetTileColor();
  SetScaleRoot(_tileData->Scale, 0s);
  // The mouth's layer has no weight until a type that speaks gives it one.
  _animator->SetLayerWeight(PhonemeLayer, 0);
}

void Tile::SetText(std::string text) {
  // The record takes its copy before the text is moved into the label; the other way round it
  // would keep a moved-from string.
  _tileData->Text = text;
  _frontText->SetText(std::move(text));
}

void Tile::SetColor(TileMaterialColor color) {
  // The exchange stores the new colour and yields the old one, so the same colour again costs no
  // new materials.
  if (std::exchange(_tileData->TileMaterialColor, color) != color) SetTileColor();
}

void Tile::SetScaleRoot(Vector3 newScale, Duration duration) {
  _tileData->Scale = newScale;
  Pieces::ScaleOver(_scaleRoot, newScale, duration);
  // The effects are fitted to the final scale at once, even while a tween is still on its way
  // there.
  Effects().FitTo(newScale, OutlinePower);
}

void Tile::SetTileColor() {
  if (!Pieces::HasFaceAndBack(*_renderer)) return;
  // Only this colour has a face and a back that may differ; the others wear one material on both
  // and need the asset.
  if (Color() == TileMaterialColor::AnimalToken) return Wear(_tokenMaterialFront, _tokenMaterialBack);
  if (!_tileColorMaterials)
    return Log::Warning(
        "You do not have a TileColorMaterialsScriptableObject assigned on this Tile.  Assign one to create a new "
        "tile.");
  auto material = _tileColorMaterials->GetMaterialForColor(Color());
  Wear(material, material);
}

void Tile::Wear(Shared<Material> face, Shared<Material> back) {
  Pieces::WearCopyOf(face, *_renderer, 0);
  Pieces::WearCopyOf(back, *_renderer, 1);
}

void Tile::OnAnimationStarted(TilesAnimationType type) {
  SetupPhoneme(type);
  SetupShaderEffects(type);
}

void Tile::OnAnimationCleared(TilesAnimationType type) {
  ClearPhoneme(type);
  ClearShaderEffects(type);
}

// The mouth's layer follows the type, also on a tile that has no sound.
bool Tile::PhonemeActiveForAnimation(TilesAnimationType type) {
  bool speaks = type == Tapped || type == TappedNoJump || type == Dragging || type == SayWord;
  // Asking has an effect: the layer's weight becomes 1 or 0 here, on a start as well as on a
  // clearing.
  _animator->SetLayerWeight(PhonemeLayer, speaks);
  return speaks && CurrentPhoneme() != Phonemes::PhonemeType::None;
}

void Tile::SetupPhoneme(TilesAnimationType type) {
  if (!PhonemeActiveForAnimation(type)) return;
  // A whole word takes the fixed blend value and its own trigger. Tapped uses the trigger with a
  // jump; TappedNoJump and Dragging use the one without.
  _animator->SetFloat(PhonemeBlendKey, type == SayWord ? SayWordBlendValue : _blendValue);
  if (type == SayWord)
    _animator->SetTrigger(WordAnimationTrigger);
  else
    _animator->SetTrigger(type == Tapped ? PhonemeAnimationTrigger : PhonemeNoJumpAnimationTrigger);
}

void Tile::ClearPhoneme(TilesAnimationType type) {
  if (!PhonemeActiveForAnimation(type)) return;
  _animator->SetFloat(PhonemeBlendKey, 0);
  // A trigger that no transition has used would stay set and could move the mouth later.
  for (auto trigger : {PhonemeNoJumpAnimationTrigger, PhonemeAnimationTrigger, WordAnimationTrigger})
    _animator->ResetTrigger(trigger);
}

// A correct answer gleams without an outline, while a selection has both lines and no glow. Other
// types leave the effects as they are.
void Tile::SetupShaderEffects(TilesAnimationType type) {
  if (type == PersistentCorrectAnswer) {
    SetGleamActive(true);
    SetOutlineActive(false);
  } else if (IsSelection(type)) {
    SetOuterLineActive(true);
    SetOutlineActive(true);
    SetGlowActive(false);
  }
}

void Tile::ClearShaderEffects(TilesAnimationType type) {
  // Types that set no effects must not clear any, or the end of a tap would wipe out a glow that
  // was switched on by SetGlowActive.
  if (type != PersistentCorrectAnswer && !IsSelection(type)) return;
  SetOuterLineActive(false);
  SetOutlineActive(false);
  IsSelection(type) ? SetGlowActive(false) : SetGleamActive(false);
}

}  // namespace Ombrel::Reading::TileService
