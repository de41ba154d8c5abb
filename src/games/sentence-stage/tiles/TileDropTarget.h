#pragma once
#include "games/sentence-stage/Phrasefest.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

void SetLocalX(Host::SceneObject& object, float x);

// A place where a tile can be dropped. One of the bench becomes as wide as its tile; its parent must leave x as it is.
class TileDropTarget final : public Host::Component {
 public:
  enum class ColliderTypes { Small, Big };
  static void Describe(Host::Description<TileDropTarget>& d);

  bool IsStageTarget = false;  // any other has its colliders on the children "Small" and "Big"
  int TargetIndex = 0;
  std::string TileSlotted;

  void Init(Place leftEnd);  // of the stage
  void Reset();
  void ResetCollider();
  void OffsetFirstCollider();

  void AddTile(Host::Ref<IPhrasefestTile> tile);
  IPromise<> RemoveTile(bool animateToStart);
  Host::Ref<IPhrasefestTile> GetTileInUse() const { return _tile; }
  bool HasTile() const { return bool(_tile); }
  bool HasCorrectAnswer() const { return HasTile(); }

  ColliderTypes ColliderType() const { return _colliderType; }
  void SetColliderType(ColliderTypes type);
  Host::Bounds Bounds() const;

 private:
  Place _leftEnd;
  Host::Ref<IPhrasefestTile> _tile;
  Host::Ref<Host::BoxCollider> _smallCollider, _bigCollider;
  Host::Bounds _defaultCollider;
  ColliderTypes _colliderType = ColliderTypes::Big;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
