/*
 * Holds the typed values by key, does arithmetic on them and turns them into stored payloads and
 * back. Export and import share the table of kinds: export looks for the row that holds the value,
 * import for the row with the stored name. Arithmetic reads a value, picks the kind of the result
 * and stores it through Set, which is also where an empty key is refused.
 */
#include "legacy/sdk/progress/PlayerProperties.h"

#include <cmath>
#include <limits>

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Games {
namespace {

using JsonServices::V1::Interfaces::IJsonService;

// A kind of value as stored payloads name it.
struct Kind {
  std::string_view Name;
  bool (*Holds)(const PropertyValue& value);
  std::string (*Write)(IJsonService& json, const PropertyValue& value);
  PropertyValue (*Read)(IJsonService& json, std::string_view text);
};

template <class T>
PropertyValue ReadValue(IJsonService& json, std::string_view text) {
  return json.Deserialize<T>(text);
}

// Described fields end at 63 bits.
template <>
PropertyValue ReadValue<std::uint64_t>(IJsonService& json, std::string_view text) {
  auto number = json.Deserialize<Json>(text);
  // A negative number such as -1 is refused here instead of wrapping to a huge one.
  if (number.is_number_unsigned()) return number.get<std::uint64_t>();
  throw JsonServices::V1::Exceptions::JsonDeserializationException(Format("{0} is no unsigned number", text));
}

// Written is the type given to the serializer. It differs from T only for uint64, which goes
// through Json in both directions.
template <class T, class Written = T>
constexpr Kind KindOf(std::string_view name) {
  return {name, [](const PropertyValue& value) { return std::holds_alternative<T>(value); },
          [](IJsonService& json, const PropertyValue& value) { return json.Serialize(Written(std::get<T>(value))); },
          ReadValue<T>};
}

// The empty value has no row, so it is never exported. A new alternative of PropertyValue needs a
// row here to be stored.
constexpr Kind Kinds[] = {
    KindOf<bool>("bool"),          KindOf<std::int32_t>("int32"),
    KindOf<std::int64_t>("int64"), KindOf<std::uint32_t>("uint32"),
    KindOf<float>("single"),       KindOf<std::uint64_t, Json>("uint64"),
    KindOf<double>("double"),      KindOf<std::string>("string"),
};

template <class T>
T Rounded(long double number) {
  if constexpr (std::integral<T>) {
    number = std::nearbyint(number);
    // Negated so that a NaN, which fails both comparisons, is refused too. The check must precede
    // the cast, which is undefined for a number out of range.
    if (!(number >= std::numeric_limits<T>::min() && number <= std::numeric_limits<T>::max()))
      throw OutOfRangeException(Format("{0} does not fit a whole number of {1} bits", number, 8 * sizeof(T)));
  }
  return static_cast<T>(number);
}

template <class... T>
bool HoldsAnyOf(const PropertyValue& value) {
  return (std::holds_alternative<T>(value) || ...);
}

// Whole numbers wrap at their ends.
template <class T>
T Sum(T number, std::int64_t amount) {
  // Added as unsigned, because signed overflow would be undefined. For an int32, 2147483647 and 1
  // give 2147483648, which the cast turns into -2147483648.
  return static_cast<T>(static_cast<std::uint64_t>(number) + static_cast<std::uint64_t>(amount));
}

}  // namespace

template <OneOf<std::int32_t, std::int64_t, float, double> T>
T ToNumber(const PropertyValue& value) {
  auto convert = []<class Held>(const Held& held) -> T {
    // A bool counts as a number here, so true gives 1; the empty value falls through to 0.
    if constexpr (std::is_arithmetic_v<Held>) {
      return Rounded<T>(held);
    } else if constexpr (std::is_same_v<Held, std::string>) {
      if (auto number = ParseNumber<T>(held)) return *number;
      throw FormatException(Format("\"{0}\" is no such number", held));
    } else {
      return 0;
    }
  };
  return std::visit(convert, value);
}

// The template's body is in this file only, so each type that the header admits has to be
// instantiated here for other files to link.
template std::int32_t ToNumber(const PropertyValue&);
template std::int64_t ToNumber(const PropertyValue&);
template float ToNumber(const PropertyValue&);
template double ToNumber(const PropertyValue&);

PropertyValue PlayerProperties::Get(const std::string& key) const {
  return HasKey(key) ? _properties.at(key) : PropertyValue();
}

void PlayerProperties::Set(const std::string& key, PropertyValue value) {
  if (key.empty()) throw ArgumentException("PlayerProperties: key is empty!");
  _properties[key] = std::move(value);
}

void PlayerProperties::Increment(const std::string& key, float amount) {
  auto value = Get(key);
  // The 64-bit kinds go on as double, the rest as float: an int64 5 less 0.5 becomes the double
  // 4.5, an int32 5 the float 4.5.
  if (HoldsAnyOf<std::int64_t, std::uint64_t, double>(value))
    Set(key, ToNumber<double>(value) + amount);
  else
    Set(key, ToNumber<float>(value) + amount);
}

// Floating kinds and both 64-bit whole kinds stay as they are. A uint32 becomes an int64, so that
// 1 less 2 is -1. All others end as an int32: an absent key counts from 0, and the text "5" less 2
// is stored as the number 3.
void PlayerProperties::Add(const std::string& key, std::int64_t amount) {
  auto value = Get(key);
  if (HoldsAnyOf<double>(value))
    Set(key, std::get<double>(value) + static_cast<double>(amount));
  else if (HoldsAnyOf<float>(value))
    Set(key, std::get<float>(value) + static_cast<float>(amount));
  else if (HoldsAnyOf<std::uint64_t>(value))
    Set(key, Sum(std::get<std::uint64_t>(value), amount));
  else if (HoldsAnyOf<std::int64_t, std::uint32_t>(value))
    Set(key, Sum(ToNumber<std::int64_t>(value), amount));
  else
    Set(key, Sum(ToNumber<std::int32_t>(value), amount));
}

IPlayerPropertiesPayload PlayerProperties::GetPropertiesPayload() const {
  IPlayerPropertiesPayload payload;
  for (auto& [key, value] : _properties)
    for (auto& kind : Kinds)
      if (kind.Holds(value))
        payload.Properties.push_back({key, std::string(kind.Name), kind.Write(*_jsonService, value)});
  return payload;
}

// Entries are applied one by one over what is already there. One that throws leaves those before
// it in place and those after it unread.
void PlayerProperties::ImportPropertiesPayload(const IPlayerPropertiesPayload& payload) {
  for (auto& property : payload.Properties) {
    auto kind = std::ranges::find(Kinds, property.Type, &Kind::Name);
    // Tested before the key, so an entry of unknown type is skipped even if its key is missing.
    if (kind == std::end(Kinds)) continue;
    if (!property.Key) throw ArgumentNullException("PlayerProperties: key is null!");
    Set(*property.Key, kind->Read(*_jsonService, property.Value));
  }
}

}  // namespace Ombrel::GameSdk::V1::inline Games
