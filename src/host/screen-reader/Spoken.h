#pragma once
#include <string>

#include "host/scene/Component.h"

// What the screen reader is told about objects.
namespace Host {

// Beside a button: the screen reader says this for it, and Tab reaches it.
struct SpokenButton final : Component {
  std::string SpokenText;
  bool ReadsOwnLabel = true;  // after that text
};

// Tab reaches the spoken buttons below a group before those of groups with a lower priority; without a group it is 0.
struct SpokenGroup final : Component {
  int Priority = 0;
};

}  // namespace Host
