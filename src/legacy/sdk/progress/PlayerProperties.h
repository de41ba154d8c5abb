#pragma once
#include <cstdint>
#include <string>
#include <variant>

#include "host/core/OrderedMap.h"
#include "host/core/Text.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/sdk/payloads/PlayerPropertiesPayload.h"

namespace Ombrel::GameSdk::V1::inline Games {

// All that a property can be: a stored payload can name nothing else.
using PropertyValue = std::variant<std::monostate, bool, std::int32_t, std::int64_t, std::uint32_t, std::uint64_t,
                                   float, double, std::string>;

// Between numbers, and from their text. Halves go to the even number; what does not fit is an error.
template <Host::OneOf<std::int32_t, std::int64_t, float, double> T>
T ToNumber(const PropertyValue& value);

// The counters, flags and choices of the child who plays. A number keeps its kind, also through export and import.
class PlayerProperties final : public Host::Object {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  explicit PlayerProperties(Host::Injected<IJsonService> jsonService) : _jsonService(std::move(jsonService)) {}

  PropertyValue Get(const std::string& key) const;  // nothing for an absent key
  // An absent key gets the default. The four usual kinds of number are converted; anything else must be a T.
  template <class T>
  T Get(const std::string& key, T defaultValue) {
    if (!HasKey(key)) Set(key, std::move(defaultValue));
    auto value = Get(key);
    if constexpr (Host::OneOf<T, std::int32_t, std::int64_t, float, double>) return ToNumber<T>(value);
    if (auto held = std::get_if<T>(&value)) return *held;
    if (std::is_same_v<T, std::string> && std::holds_alternative<std::monostate>(value)) return T();
    throw Host::InvalidCastException(Host::Format("The player property {0} is of another type", key));
  }
  void Set(const std::string& key, PropertyValue value);  // an empty key is an error
  bool HasKey(const std::string& key) const { return _properties.contains(key); }
  void Clear() { _properties.clear(); }

  // A float makes a whole number a float, or a double if it has 64 bits.
  void Increment(const std::string& key, float amount);
  void Increment(const std::string& key, int amount) { Add(key, amount); }
  void Decrement(const std::string& key, float amount) { Increment(key, -amount); }
  void Decrement(const std::string& key, int amount) { Add(key, -std::int64_t{amount}); }

  IPlayerPropertiesPayload GetPropertiesPayload() const;                  // of those that hold something
  void ImportPropertiesPayload(const IPlayerPropertiesPayload& payload);  // skips those of unknown types

 private:
  void Add(const std::string& key, std::int64_t amount);

  Host::Injected<IJsonService> _jsonService;
  Host::OrderedMap<std::string, PropertyValue> _properties;
};

using IPlayerProperties = PlayerProperties;

}  // namespace Ombrel::GameSdk::V1::inline Games
