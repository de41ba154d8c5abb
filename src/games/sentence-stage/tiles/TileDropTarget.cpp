#include "games/sentence-stage/tiles/TileDropTarget.h"

#include "games/sentence-stage/tiles/PhrasefestTile.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

constexpr Vector3 ScaledTileSize{1.15f, 1.15f, 1}, DefaultTileSize{1};
constexpr float GapBetweenTiles = 0.001f;
constexpr std::array FirstSlotOffsets{0.0022f, 0.003f, 0.0042f, 0.f};  // by the tile's size

static void LogScale(std::string_view line, const SceneObject& tile) {
  auto scale = tile.LocalScale();
  Log::Info("{0}({1:.2f}, {2:.2f}, {3:.2f})", line, scale.x, scale.y, scale.z);
}

void SetLocalX(SceneObject& object, float x) {
  auto position = object.LocalPosition();
  position.x = x;
  object.SetLocalPosition(position);
}

void TileDropTarget::Describe(Description<TileDropTarget>& d) {
  d.Field("isStageTarget", &TileDropTarget::IsStageTarget).Field("TargetIndex", &TileDropTarget::TargetIndex);
}

void TileDropTarget::Init(Place leftEnd) {
  _leftEnd = leftEnd;
  _smallCollider = Owner().Find(IsStageTarget ? "" : "Small")->Get<BoxCollider>();
  _bigCollider = Owner().Find(IsStageTarget ? "" : "Big")->Get<BoxCollider>();
  _defaultCollider = {_smallCollider->Center(), _smallCollider->Size()};
  _tile = nullptr;
}

void TileDropTarget::Reset() {
  ResetCollider();
  _tile = nullptr;
  TileSlotted.clear();
}

void TileDropTarget::ResetCollider() {
  _smallCollider->SetSize(_defaultCollider.Size);
  _smallCollider->SetCenter(_defaultCollider.Center);
}

void TileDropTarget::OffsetFirstCollider() {
  SetLocalX(Owner(), _leftEnd->Position().x + FirstSlotOffsets[static_cast<int>(_tile->Size())]);
}

void TileDropTarget::AddTile(Ref<IPhrasefestTile> tile) {
  _tile = tile;
  if (IsStageTarget && TargetIndex == 0) OffsetFirstCollider();
  TileSlotted = tile->TileText;
  tile->CurrentTarget = this;

  auto scale = IsStageTarget ? ScaledTileSize : DefaultTileSize;
  LogScale("Tile size before add = ", tile->Owner());
  tile->Owner().SetLocalScale(scale);
  auto size = _smallCollider->Size();
  _smallCollider->SetSize({tile->Collider()->Size().x * scale.x + GapBetweenTiles, size.y, size.z});
  LogScale("Tile size after add = ", tile->Owner());
}

IPromise<> TileDropTarget::RemoveTile(bool animateToStart) {
  auto tile = _tile;
  if (!tile) return Promise<>::Resolved();
  Reset();
  tile->Owner().SetLocalScale(DefaultTileSize);
  tile->CurrentTarget = nullptr;
  return animateToStart ? tile->ReturnToStart(/*autoRemoved=*/true) : Promise<>::Resolved();
}

void TileDropTarget::SetColliderType(ColliderTypes type) {
  _colliderType = type;
  if (auto small = Owner().Find("Small")) small->SetActive(type == ColliderTypes::Small);
  if (auto big = Owner().Find("Big")) big->SetActive(type == ColliderTypes::Big);
}

Bounds TileDropTarget::Bounds() const {
  return (_colliderType == ColliderTypes::Big ? _bigCollider : _smallCollider)->WorldBounds();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
