#include "host/pointers/Raycaster.h"

#include "host/pointers/Pointers.h"

namespace Host {

void Raycaster::OnEnabled() { The<Pointers>().Raycasters.Join(*this, _place); }

void Raycaster::OnDisabled() { The<Pointers>().Raycasters.Leave(_place); }

}  // namespace Host
