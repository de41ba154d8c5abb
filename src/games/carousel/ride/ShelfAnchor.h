#pragma once
#include "games/carousel/ride/SpinnertextTile.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// One slot of a mascot's shelf. It holds a tile, and can show the ghost of the one that belongs there.
class ShelfAnchor final : public Host::Component {
 public:
  std::string SoundID, Text;  // that it expects

  void Init(std::string soundId, std::string text, Host::Ref<ISpinnertextTile> ghostTile);
  void Reset();

  bool CanDrop() const { return _collider->IsEnabled(); }
  void SetCanDrop(bool value) { _collider->SetEnabled(value); }
  Host::Bounds Bounds() const { return _collider->WorldBounds(); }

  bool HasTile() const { return bool(_tile); }
  Host::Ref<ISpinnertextTile> Tile() const { return _tile; }
  bool HasCorrectAnswer() const { return _tile && !Text.empty() && Host::EqualIgnoringCase(_tile->Text, Text); }

  void AddTile(Host::Ref<ISpinnertextTile> tile);
  IPromise<> RemoveTile(bool animateToStart);
  void AttachTile();  // from then on the tile rides along

  void ShowGhostTile(bool show);
  IPromise<> FocusGhostTile();

 private:
  Host::Ref<ISpinnertextTile> _tile, _ghostTile;
  Host::Ref<Host::Collider> _collider;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
