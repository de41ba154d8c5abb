#include "host/core/Pending.h"

namespace Host {

Link& Pending::All() {
  static Link all;
  return all;
}

void Pending::DropAll() {
  while (!All().IsAlone()) {
    auto pending = static_cast<Pending*>(All().Next());
    pending->Leave();
    pending->Drop();
  }
}

}  // namespace Host
