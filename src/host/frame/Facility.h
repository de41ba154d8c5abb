#pragma once
#include "host/core/Object.h"

namespace Host {

// Something of which a running host has one: its tweens, its mixer, its preferences. It is made when
// `The<T>()` first asks for it. At the host's end, after scenes and containers, all are disposed,
// the youngest first, so nothing of one run (or test) reaches the next.
class Facility : public Object {
 public:
  static void DisposeAll();
  static void ReleaseAll();

 private:
  template <class T>
  friend T& The();
  using Slot = Facility*;
  static void Keep(Shared<Facility> facility, Slot& slot);
};

template <class T>
T& The() {
  static Facility::Slot slot = nullptr;
  if (!slot) Facility::Keep(Make<T>(), slot);
  return static_cast<T&>(*slot);
}

}  // namespace Host
