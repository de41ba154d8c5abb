#pragma once
#include <map>
#include <set>
#include <string>

#include "host/json/Values.h"

namespace Ombrel {

// What has been made of a document. Among a reader's converters it sees all that is read, and lets the reader go on
// after a mistake.
class ReadingNotes final : public Host::JsonConverter {
 public:
  using Names = std::set<std::string>;

  bool Converts(const Host::ValueType&) const override { return true; }
  void Read(void* value, const Host::ValueType& type, const Host::Json& json, Host::JsonReader& reader) const override {
    _read.insert(&json);
    try {
      type.Read(value, json, reader);
    } catch (const std::exception& error) {
      _errors.try_emplace(&json, error.what());
    }
    if (json.is_object() && type.Type != typeid(Host::Json)) NoteMembers(json, value, type, reader.Rules());
  }
  Host::Json Write(const void*, const Host::ValueType&, Host::JsonWriter&) const override { return true; }

  bool IsRead(const Host::Json& value) const { return _read.contains(&value); }
  const std::string* ErrorIn(const Host::Json& value) const { return Find(_errors, value); }
  // All that its readers know. None for one that is only kept whole.
  const Names* MembersOf(const Host::Json& object) const { return Find(_members, object); }

 private:
  // A value writes all the members that it can read, if it can be written. Only their names are asked for.
  void NoteMembers(const Host::Json& json, const void* value, const Host::ValueType& type,
                   const Host::JsonRules& rules) const {
    Host::JsonWriter writer(rules);
    Host::Json written;
    try {
      written = type.Write(value, writer);
    } catch (const std::exception&) {
    }
    if (!written.is_object()) return;
    for (auto& member : written.items()) _members[&json].insert(member.key());
  }

  template <class V>
  static const V* Find(const std::map<const Host::Json*, V>& all, const Host::Json& value) {
    auto found = all.find(&value);
    return found == all.end() ? nullptr : &found->second;
  }

  mutable std::set<const Host::Json*> _read;
  mutable std::map<const Host::Json*, Names> _members;
  mutable std::map<const Host::Json*, std::string> _errors;
};

}  // namespace Ombrel
