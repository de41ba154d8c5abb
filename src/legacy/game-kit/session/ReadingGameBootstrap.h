#pragma once
#include "legacy/framework/ioc/Container.h"

namespace Ombrel {
namespace Keldra::Reading::GameSession {

// Binds what every game has in its own container. A game's bootstrap calls it first, and adds its own.
class ReadingGameBootstrap : public Host::Object, public virtual IBootstrap {
 public:
  static void Describe(Host::Description<ReadingGameBootstrap>& d) { d.Bases<IBootstrap>(); }
  void SetupBindings(IContainer& container) override;
};

}  // namespace Keldra::Reading::GameSession

using Keldra::Reading::GameSession::ReadingGameBootstrap;

}  // namespace Ombrel
