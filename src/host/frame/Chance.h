#pragma once
#include <cstdint>
#include <deque>
#include <initializer_list>
#include <random>
#include <string>
#include <utility>

#include "host/frame/Facility.h"

namespace Host {

// The one source of chance. With the same seed it draws the same on every machine.
class Chance final : public Facility {
 public:
  Chance();

  int Int(int min, int end);          // `end` is never drawn; an empty range gives `min`
  float Float(float min, float max);  // both ends can be drawn
  std::string Guid();                 // 36 characters, lower case; not for secrets

  template <class List>
  void Shuffle(List& list) {
    for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[Int(0, i + 1)]);
  }

  void Seed(std::uint64_t seed) { _engine.seed(seed); }
  // For tests: the next calls of Int and Float give these. One outside its call's range is an error.
  void Script(std::initializer_list<double> draws) { _script.insert(_script.end(), draws); }

 private:
  double TakeScripted(double min, double max);

  std::mt19937_64 _engine;
  std::deque<double> _script;
};

}  // namespace Host
