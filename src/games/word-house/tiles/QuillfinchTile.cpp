/*
 * Gives a tile its text and animals, its speech, its movement and its removal. Setup comes first,
 * as it sets the world controller, the collider and the idle breaks that other methods use;
 * SetParent has to precede GoHome and ReturnToStart, which head for the parent. Speech goes from
 * the tile's letters through Spoken and MorphPhoneme to the key of a recording. A slide or a
 * return first stops what else is moving the tile, so that two motions don't pull at it at once.
 */
#include "games/word-house/tiles/QuillfinchTile.h"

#include "games/common/tiles/Glide.h"
#include "games/common/tiles/WordTileParts.h"
#include "games/word-house/gameplay/QuillfinchInactivityService.h"
#include "games/word-house/gameplay/RoundTiles.h"
#include "games/word-house/tiles/PhonemeMorphing.h"
#include "host/looks/Renderer.h"
#include "host/text/WorldLabel.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

constexpr std::string_view ElongatedLetters = "aeiouflmnrsvyz";
constexpr auto PhonemePrefix = "voxling_phoneme_", ElongatedPrefix = "voxling_phoneme_elongated_";
constexpr auto WordPrefix = "tile_word_";
constexpr float SlideNearEnough = 0.002f;

void QuillfinchTile::Describe(Description<QuillfinchTile>& d) {
  using Self = QuillfinchTile;
  d.Bases<Tile>().Mark(
      Injects<&Self::_cameraVectorResolver, &Self::_audioManager, &Self::_sounds, &Self::_reporter, &Self::_round,
              &Self::_tiles, &Self::_idle, &Self::_gameRoutineService, &Self::_lookAtTargetFactory, &Self::_viewers>());
}

TileSize QuillfinchTile::TileSizeFromContent(const std::string& text) {
  // No text gives Bonus, "a" Small, "sh" Medium and "cat" Large.
  if (text.size() > 2) return TileSize::Large;
  if (text.size() == 2) return TileSize::Medium;
  return text.empty() ? TileSize::Bonus : TileSize::Small;
}

// From its making to its end

void QuillfinchTile::Setup(const std::string& phrase, Ref<Camera> camera, Ref<IGameWorldController> worldController,
                           TileOptions options) {
  SoundId = phrase;
  _camera = camera;
  WorldController = worldController;
  _collider = Owner().Get<Collider>();
  if (!options.IsBonusCard) ShowText(options);
  // One letter keeps the shadow it has. Two get the medium one, and an empty phrase shares the
  // large one with words.
  if (phrase.size() != 1) SetShadowSize(*this, phrase.size() == 2 ? MediumShadowSize : LargeShadowSize);

  _gaze = Make<TileGaze>(*_lookAtTargetFactory, _viewers, Place(Owner()), TileFacePath);
  _follow = Make<FollowFinger>(_gameRoutineService, Place(Owner()));
  _idleBreaks = Make<IdleBreaks>(_gameRoutineService, Animator, IdleBreaks::Setup{RoutineTags::TileIdleBreak});
  _idleBreaks->Start();
}

void QuillfinchTile::ShowText(const TileOptions& options) {
  auto label = Owner().GetBelow<WorldLabel>();
  label->SetText(options.UsePhraseAsText ? SoundId : PhonemeTextData->GetTextFromPhoneme(SoundId).value_or(SoundId));
  auto oversized = WorldController->GetOversizedWordData(SoundId);
  if (oversized) label->SetFontSize(oversized->FontSize);
  if (!options.GenerateAnimalLetters) return;

  auto holder = TransformUtilities::GetChild(this, TileBodyPath + "/drty_letter_snap/letter_snap_point/Letters");
  _letterSpawnPoint = TransformUtilities::GetChild(holder, "Letters");
  WorldController->BirdHouse->Animals().Spell(SoundId, _letterSpawnPoint);
  // Spell must have run, as it makes the children counted here. "sh" makes a single animal, so its
  // holder keeps its scale.
  if (oversized && _letterSpawnPoint->ChildCount() > 1) holder->SetLocalScale(Vector3(oversized->AnimalLetterScale));
}

void QuillfinchTile::SetParent(Place parent, bool zeroLocalPosition, bool zeroLocalRotation) {
  _parent = parent;
  Owner().SetParent(parent);
  if (zeroLocalPosition) Owner().SetLocalPosition(Vector3(0));
  if (zeroLocalRotation) Owner().SetLocalRotation(NoRotation);
}

void QuillfinchTile::SetMaterial(Shared<Material> material) {
  for (auto& part : TransformUtilities::GetChild(this, TileBodyPath + "/geo_tile")->Children())
    if (auto renderer = part->Get<Renderer>())
      renderer->SetMaterials(Renderer::Materials(renderer->SharedMaterials().size(), material));
}

void QuillfinchTile::RemoveFromGame() {
  // The mark is set at once, while the tile stays in view for 1.5 s more. The wait runs under the
  // core game's tag, so killing that tag also cancels the hiding.
  _removedFromGame = true;
  _gameRoutineService->Run(HideSoon(), WorldController->Settings->CoreGameRoutineTag);
}

Routine QuillfinchTile::HideSoon() {
  co_yield 1.5s;
  Owner().SetActive(false);
}

void QuillfinchTile::DestroyAnimalLetters() {
  if (_letterSpawnPoint) _letterSpawnPoint->Destroy();
}

void QuillfinchTile::Destroy() {
  // The routines go first, as they act on the object that is destroyed last.
  KillLerpRoutine();
  KillSlideRoutine();
  _idleBreaks->Stop();
  DestroyWithShadow(*this);
}

// Acting

void QuillfinchTile::SetTrigger(TileTrigger trigger) { Animator->SetTrigger(NameOf(trigger)); }

void QuillfinchTile::SetBool(TileBool name, bool isOn) { Animator->SetBool(NameOf(name), isOn); }

bool QuillfinchTile::IsLarge() const { return Animator->Bool(NameOf(TileBool::IsLarge)); }

void QuillfinchTile::Reset() {
  using enum TileBool;
  // IsLarge isn't among these flags, so a reset leaves it as it was.
  for (auto flag : {Celebrate, Drag, IsLooking, RunLeft, RunRight}) SetBool(flag, false);
  SetTrigger(TileTrigger::Reset);
}

void QuillfinchTile::KillIdleBreaks() {
  _idleBreaks->Stop();
  SetTrigger(TileTrigger::Reset);
}

// Speaking

bool QuillfinchTile::IsItAPhoneme(const std::string& text) {
  // "thh" has to be listed since Spoken returns it; with three letters it would otherwise be
  // looked up as a word.
  return text.size() < 3 || text == "are" || text == "yue" || text == "thh";
}

bool QuillfinchTile::CanLetterBeElongated(const std::string& letter) {
  return letter.size() == 1 && ElongatedLetters.find(letter) != std::string_view::npos;
}

std::string QuillfinchTile::Spoken(const std::string& phoneme) const {
  return phoneme == "th" && WorldController->IsSoftTHWord(_round->CurrentCorrectWord()) ? "thh" : phoneme;
}

bool QuillfinchTile::PlayPhoneme(const PhonemeOptions& options) {
  auto phoneme = Spoken(options.SpecificPhoneme.empty() ? SoundId : options.SpecificPhoneme);
  auto recording = PhonemeMorphing::MorphPhoneme(phoneme);
  // The test is on the morphed name: "ss" becomes "s" and can be held, "x" becomes "ks" and can't.
  bool isElongated = options.PlayElongated && !options.JustAnimate && CanLetterBeElongated(recording);

  Duration length{};
  if (!options.JustAnimate) {
    // "ss" asked for elongated plays "voxling_phoneme_elongated_s", "qu" plays
    // "voxling_phoneme_kw", and "cat" plays "tile_word_cat", with the word left unmorphed.
    auto key =
        IsItAPhoneme(phoneme) ? (isElongated ? ElongatedPrefix : PhonemePrefix) + recording : WordPrefix + phoneme;
    length = _sounds->PlayImmediately(key).Length;
  }
  PlayPhonemeAnimation(phoneme);
  if (!options.IgnoreLookAt) _tiles->PlayTileLookAt(this, length, options.FromDrag);
  return isElongated;
}

void QuillfinchTile::StopSpeaking() {
  // The name is built by the same steps as in PlayPhoneme, so that the keys match. Which of the
  // two recordings was played isn't kept, so both are stopped, without a warning for the one that
  // wasn't playing.
  auto recording = PhonemeMorphing::MorphPhoneme(Spoken(SoundId));
  for (auto prefix : {ElongatedPrefix, PhonemePrefix})
    _audioManager->Stop(prefix + recording, /*warnIfNotPlaying=*/false);
}

// Moving

Vector3 QuillfinchTile::HalfSize() const { return _collider ? _collider->WorldBounds().Extents() : Vector3(0); }

IPromise<> QuillfinchTile::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration) {
  auto landed = Tile::JumpToPosition(position, jumpPower, jumpDuration);
  // A jump killed halfway would leave its promise pending and whoever waits on it stuck, so the
  // kill resolves it. The check spares a promise that has settled already. A resolved promise
  // therefore doesn't prove that the tile arrived.
  _jumpTween.OnKilled([landed] {
    if (landed->State() == PromiseState::Pending) landed->Resolve();
  });
  return landed;
}

IPromise<> QuillfinchTile::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration, Duration delay) {
  return _waitPromiseService->Run(delay)->Chain(
      this, [=, this] { return JumpToPosition(position, jumpPower, jumpDuration); });
}

IPromise<> QuillfinchTile::GoHome() {
  return WalkToTarget(_parent->Position(), /*shouldUseSafePhysicsSurface=*/true, /*shouldWalkLeft=*/true);
}

void QuillfinchTile::StopMoving() {
  KillLerpRoutine();
  KillSlideRoutine();
  KillJumpTween();
}

IPromise<> QuillfinchTile::ReturnToStart() {
  StopMoving();
  ToggleFrontLayer(*this, true);
  // Dragging comes back and the front layer is dropped when the jump is over, even if it was
  // killed, as the promise resolves then too.
  return JumpToPosition(_parent->Position(), 0.02f, 0.5s)->Then(this, [this] {
    SetIsDraggableEnabled(true);
    ToggleFrontLayer(*this, false);
  });
}

void QuillfinchTile::LerpToSpecificPosition(Vector3 toPosition, bool playClick, float speed, bool honorYandZ) {
  StopMoving();
  _slideRoutine = _gameRoutineService->Run(LerpToSpecificPositionRoutine(toPosition, playClick, speed, honorYandZ));
}

Routine QuillfinchTile::LerpToSpecificPositionRoutine(Vector3 toPosition, bool playClick, float speed,
                                                      bool honorYandZ) {
  if (honorYandZ)
    co_yield Glide(Owner(), toPosition, speed, SlideNearEnough);
  else
    co_yield GlideAlongX(Owner(), toPosition.x, speed, SlideNearEnough);
  // Reached when the glide has ended, so a slide that is killed makes no click.
  if (playClick) _sounds->PlaySound(WorldController->Settings->SfxKeys.TileClick);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
