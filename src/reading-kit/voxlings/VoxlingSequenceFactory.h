/*
 * Creates the sequence players through the injected container, pairing each record type with the
 * player that reads it. Three of the players need nothing more than their record. The combined one
 * also gets a reference to this factory, from which it later asks for the players of its two
 * parts.
 */
#pragma once
#include "reading-kit/voxlings/VoxlingSequencePlayers.h"

namespace Ombrel::Reading::VoxlingService {

// Makes the player for a record of a reading. A record that can't be played is an error of the call.
class VoxlingSequenceFactory final : public Host::Object {
 public:
  explicit VoxlingSequenceFactory(Host::Injected<Host::Container> container) : _container(std::move(container)) {}

  auto CreateVoxlingSequencePlayerSegmentedRead(Host::Shared<VoxlingSequenceDataSegmentedRead> data) {
    return Pieces::CreatePlayer<VoxlingSequencePlayerSeqmentedRead>(*_container, data);
  }
  auto CreateVoxlingSequencePlayerElongatedRead(Host::Shared<VoxlingSequenceDataElongatedRead> data) {
    return Pieces::CreatePlayer<VoxlingSequencePlayerElongatedRead>(*_container, data);
  }
  auto CreateVoxlingSequencePlayerNormalRead(Host::Shared<VoxlingSequenceDataNormalRead> data) {
    return Pieces::CreatePlayer<VoxlingSequencePlayerNormalRead>(*_container, data);
  }
  auto CreateVoxlingSequencePlayerElongatedAndNormalRead(Host::Shared<VoxlingSequenceDataElongatedAndNormalRead> data) {
    auto player = Pieces::CreatePlayer<VoxlingSequencePlayerElongatedAndNormalRead>(*_container, data);
    // `PlaySequence` of this player calls back into the factory, so the reference has to be in
    // place before the player is handed out.
    player->AssignAdditionalDependiencies(this);
    return player;
  }

 private:
  Host::Injected<Host::Container> _container;
};

using IVoxlingSequenceFactory = VoxlingSequenceFactory;

}  // namespace Ombrel::Reading::VoxlingService
