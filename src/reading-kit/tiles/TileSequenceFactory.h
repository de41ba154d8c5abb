#pragma once
#include "reading-kit/tiles/TileSequencePlayers.h"

namespace Ombrel::Reading::TileService {

// Makes the player for a record of a reading. A record that can't be played is an error of the call.
class TileSequenceFactory final : public Host::Object {
 public:
  explicit TileSequenceFactory(Host::Injected<Host::Container> container) : _container(std::move(container)) {}

  auto CreateTileSequencePlayerSegmentedRead(Host::Shared<TileSequenceDataSegmentedRead> data) {
    return Pieces::CreatePlayer<TileSequencePlayerSeqmentedRead>(*_container, data);
  }
  auto CreateTileSequencePlayerElongatedRead(Host::Shared<TileSequenceDataElongatedRead> data) {
    return Pieces::CreatePlayer<TileSequencePlayerElongatedRead>(*_container, data);
  }
  auto CreateTileSequencePlayerNormalRead(Host::Shared<TileSequenceDataNormalRead> data) {
    return Pieces::CreatePlayer<TileSequencePlayerNormalRead>(*_container, data);
  }
  auto CreateTileSequencePlayerOnsetRimeRead(Host::Shared<TileSequenceDataOnsetRimeRead> data) {
    return Pieces::CreatePlayer<TileSequencePlayerOnsetRimeRead>(*_container, data);
  }

 private:
  Host::Injected<Host::Container> _container;
};

using ITileSequenceFactory = TileSequenceFactory;

}  // namespace Ombrel::Reading::TileService
