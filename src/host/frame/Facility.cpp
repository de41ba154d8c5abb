/*
 * Owns the facilities in the order in which their making ended, and disposes and releases them
 * from the back.
 */
#include "host/frame/Facility.h"

#include <vector>

#include "host/core/Log.h"

namespace Host {

namespace {

struct Kept {
  Shared<Facility> Instance;
  Facility** Slot;
  bool IsDisposed = false;
};

std::vector<Kept>& All() {
  static std::vector<Kept> all;
  return all;
}

}  // namespace

void Facility::Keep(Shared<Facility> facility, Slot& slot) {
  slot = facility.Get();
  All().push_back({std::move(facility), &slot});
}

void Facility::DisposeAll() {
  // It goes by index because a Dispose that asks for a new facility makes the list grow. The flag
  // is set first, so each is disposed once.
  for (auto i = All().size(); i-- > 0;)
    if (!std::exchange(All()[i].IsDisposed, true)) Guarded([&] { All()[i].Instance->Dispose(); });
}

void Facility::ReleaseAll() {
  while (!All().empty()) {
    DisposeAll();  // those that a destructor has asked for
    *All().back().Slot = nullptr;
    All().pop_back();
    Object::DeleteUnowned();
  }
}

}  // namespace Host
