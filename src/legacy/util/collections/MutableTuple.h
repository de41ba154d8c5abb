#pragma once

namespace Ombrel {
namespace Keldra::Reading::Utilities::Collections {

// Two items that can be replaced. It has no equality: a tuple is told from its clone by where it stands.
template <class T1, class T2>
struct MutableTuple {
  T1 Item1{};
  T2 Item2{};

  MutableTuple Clone() const { return *this; }
};

}  // namespace Keldra::Reading::Utilities::Collections

using Keldra::Reading::Utilities::Collections::MutableTuple;

}  // namespace Ombrel
