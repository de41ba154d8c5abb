#pragma once
#include "games/word-house/data/QuillfinchReporter.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

// An answer box. It holds one tile, tells the bird house of every change, and catches drops with the collider of its
// child "Small" or "Big".
class TileDropTarget final : public Host::Component {
 public:
  enum class ColliderTypes { Small, Big };

  Host::Ref<IBirdHouseController> BirdHouse;

  void Init();
  int DropTargetNumber() const { return _dropTargetNumber; }
  void SetDropTargetNumber(int numberToSet) { _dropTargetNumber = numberToSet; }

  ColliderTypes ColliderType() const { return _colliderType; }
  void SetColliderType(ColliderTypes type);
  Host::Bounds Bounds() const;

  bool HasTile() const;
  bool HasCorrectAnswer() const { return HasTile(); }
  Host::Ref<QuillfinchTile> GetTileInUse() const { return _tile; }

  // A change of the kind `None` is not reported.
  void AddTile(Host::Ref<QuillfinchTile> tile, bool updateDoneButton, AnswerChange change);
  IPromise<> RemoveTile(AnswerChange answerChangeType, bool animateToStart, bool fireEvent);
  void Reset();  // forgets its tile without telling anybody

 private:
  Host::Ref<QuillfinchTile> _tile;
  Host::Ref<Host::BoxCollider> _colliderSmall, _colliderBig;
  int _dropTargetNumber = -1;
  ColliderTypes _colliderType = ColliderTypes::Big;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
