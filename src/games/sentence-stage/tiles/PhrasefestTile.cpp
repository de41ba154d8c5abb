#include "games/sentence-stage/tiles/PhrasefestTile.h"

#include "games/common/tiles/WordTileParts.h"
#include "games/common/world/NamedAnimator.h"
#include "games/sentence-stage/gameplay/GuidedBuilding.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

constexpr Duration TimeToLand = 0.35s;  // after which a word changes its looks
constexpr auto TextChangeSound = "DSA_AutoCaptalization_SFX";

void PhrasefestTile::Describe(Description<PhrasefestTile>& d) {
  using Self = PhrasefestTile;
  d.Bases<Tile>().Mark(
      Injects<&Self::_gameRoutineService, &Self::_playerDataService, &Self::_stage, &Self::_tiles, &Self::_controls,
              &Self::_guide, &Self::_reporter, &Self::_gazeFactory, &Self::_viewers, &Self::_cameraVectorResolver>());
}

TileSize PhrasefestTile::SizeOf(std::string_view word) {
  int letters = LetterCount(word);
  if (letters <= 1) return TileSize::Small;
  return letters == 2 ? TileSize::Medium : TileSize::Large;
}

// From its making to its end

void PhrasefestTile::Setup(std::string phrase, TileSize tileSize) {
  TileText = std::move(phrase);
  _camera = _stage->World().MainCamera();
  _size = tileSize;

  _text = Owner().GetBelow<WorldLabel>();
  _collider = Owner().GetBelow<BoxCollider>();
  auto particles = Owner().GetAllBelow<ParticleEffect>();
  _leftSparkle = particles.at(0);
  _rightSparkle = particles.at(2);
  if (_size != TileSize::Small) SetShadowSize(*this, _size == TileSize::Medium ? MediumShadowSize : LargeShadowSize);

  _follow = Make<FollowFinger>(_gameRoutineService, TileTransform());
  _gaze = Make<TileGaze>(*_gazeFactory, _viewers, TileTransform(), "Scaler/" + TileFacePath);
  _idleBreaks = Make<IdleBreaks>(_gameRoutineService, Animator,
                                 IdleBreaks::Setup{.RoutineTag = IdleBreakTag,
                                                   .Triggers = {"IdleBreak", "LookToStageIdleBreak"},
                                                   .Fire = {this, &PhrasefestTile::StartRandomIdleBreak}});
  _idleBreaks->Start();
  _gameRoutineService->Run(ForceCorrectTextOnTile());
}

void PhrasefestTile::SetParent(Place parent, bool zeroLocalPosition, bool zeroLocalRotation) {
  _home = parent;
  _defaultHeight = parent->Position().y;
  Owner().SetParent(parent);
  if (zeroLocalRotation) Owner().SetLocalRotation(NoRotation);
  if (zeroLocalPosition) Owner().SetLocalPosition(Vector3(0));
}

void PhrasefestTile::Destroy() {
  _gameRoutineService->KillAll(IdleBreakTag);
  _idleBreaks->Stop();
  _follow->Drop();
  LookAtTarget(nullptr);
  DestroyWithShadow(*this);
}

// Acting

void PhrasefestTile::SetBool(TileBool name, bool isOn) { Animator->SetBool(NameOf(name), isOn); }

// On the stage only the two calm breaks are played.
void PhrasefestTile::StartRandomIdleBreak() {
  SetInt("RandomInt", MathUtilities::GetRandom(0, 2));
  SetInt("IdleBreakInt", MathUtilities::GetRandom(IsOnStage() ? 4 : 0, 6));
  SetTrigger(LookingAtStage ? "LookToStageIdleBreak" : "IdleBreak");
}

Routine PhrasefestTile::ReactWithin(float seconds, std::string trigger) {
  co_yield Duration(MathUtilities::GetRandom(0.01f, seconds));
  SetTrigger(trigger);
}

IPromise<> PhrasefestTile::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration, Duration delay) {
  auto jump = [=, this] { return Tile::JumpToPosition(position, jumpPower, jumpDuration); };
  return _waitPromiseService->Run(delay)->Chain(this, jump);
}

// What it shows. All tiles share the two tags, so only the latest to take a slot changes.

void PhrasefestTile::HandlePunctuationAndGrammar(Ref<TileDropTarget> target) {
  auto restart = [&](const std::string& tag, Routine change) {
    _gameRoutineService->KillAll(tag);
    _gameRoutineService->Run(std::move(change), tag);
  };
  if (target == _tiles->Bench().front())
    restart("capitalize", CapitalizeTile());
  else if (target == _tiles->Bench().back())
    restart("punctuation", PunctuateTile());
  else
    ShowPlainWord();
}

Routine PhrasefestTile::CapitalizeTile() {
  auto capitalized = CheckCapitalizedText(TileText);
  co_yield TimeToLand;
  if (_follow->IsDragging) co_return;
  if (capitalized != TileText) {
    SetTrigger("CapChange");
    _stage->PlaySound(TextChangeSound);
    co_yield UntilTag(Animator, "Peak");
    _leftSparkle->Play();
  }
  _text->SetText(capitalized);
}

Routine PhrasefestTile::PunctuateTile() {
  co_yield TimeToLand;
  if (_follow->IsDragging) co_return;
  SetTrigger("CapChange");
  co_yield UntilTag(Animator, "Peak");
  _stage->PlaySound(TextChangeSound);
  _rightSparkle->Play();
  _text->SetText(TileText + _playerDataService->Punctuation());
}

Routine PhrasefestTile::ForceCorrectTextOnTile() {
  while (true) {
    if (CurrentTarget != _tiles->Bench().front() && CurrentTarget != _tiles->Bench().back()) ShowPlainWord();
    co_yield 0s;
  }
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
