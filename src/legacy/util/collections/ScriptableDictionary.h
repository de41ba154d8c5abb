#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "host/assets/Asset.h"
#include "host/types/Description.h"
#include "legacy/util/collections/CollectionUtilities.h"

namespace Ombrel {
namespace Keldra::Reading::Utilities::Collections {

// An entry of a dictionary asset: {"_key": ..., "_value": ...}.
template <class TKey, class TValue>
class SerializableKvp {
 public:
  using KeyType = TKey;
  using ValueType = TValue;

  static void Describe(Host::Description<SerializableKvp>& d) {
    d.Field("_key", &SerializableKvp::_key).Field("_value", &SerializableKvp::_value);
  }

  const TKey& Key() const { return _key; }
  const TValue& Value() const { return _value; }

 private:
  TKey _key{};
  TValue _value{};
};

// Base of the data assets that list values by key. Of two entries with one key the first counts.
//
//   using MaterialInfo = SerializableKvp<std::string, Shared<Material>>;
//   struct MaterialDictionary final : ScriptableDictionary<MaterialInfo> {
//     static void Describe(Description<MaterialDictionary>& d) { d.Bases<ScriptableDictionary>(); }
//   };
template <class TKvpType, class TKey = typename TKvpType::KeyType, class TValue = typename TKvpType::ValueType>
class ScriptableDictionary : public Host::Asset {
 public:
  static void Describe(Host::Description<ScriptableDictionary>& d) {
    d.Field("_entries", &ScriptableDictionary::_entries);
  }

  const std::vector<TKvpType>& Entries() const { return _entries; }

  std::optional<TValue> TryGetValue(const TKey& key) const {
    for (auto& entry : _entries)
      if (Compare(entry.Key(), key)) return entry.Value();
    return std::nullopt;
  }

  TKvpType GetRandom() const { return CollectionUtilities::RandomElement(_entries); }
  // Any entry, if none fits.
  TKvpType GetRandomWhich(const std::function<bool(const TKvpType&)>& predicate) const {
    return CollectionUtilities::RandomElementWhich(_entries, predicate);
  }

  template <class T>
  static bool Compare(const T& x, const T& y) {
    return x == y;
  }

 private:
  std::vector<TKvpType> _entries;
};

}  // namespace Keldra::Reading::Utilities::Collections

using Keldra::Reading::Utilities::Collections::ScriptableDictionary;
using Keldra::Reading::Utilities::Collections::SerializableKvp;

}  // namespace Ombrel
