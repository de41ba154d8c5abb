#pragma once
#include <initializer_list>
#include <string>
#include <string_view>

#include "host/json/JsonRules.h"
#include "host/types/TypeInfo.h"

namespace Host {

// Finds what a content file refers to. Both throw when there is no such thing.
class References {
 public:
  virtual ~References() = default;
  virtual Object& ObjectAt(const std::string& path, const TypeInfo& type) const;
  virtual Shared<Object> AssetWith(const std::string& key, const TypeInfo& type) const;
};

// Reads one document into values, and knows where in it it is. Most callers want `Read<V>(json)`.
class JsonReader {
 public:
  // The rules and references must outlive the reader. `source` names the document in errors.
  explicit JsonReader(const JsonRules& rules, std::string source = {}, const References* references = nullptr);
  explicit JsonReader(JsonRules&&, std::string = {}, const References* = nullptr) = delete;

  template <class V>
  void Read(V& value, const Json& json) {
    Read(&value, ValueType::Of<V>(), json);
  }
  void Read(void* value, const ValueType& type, const Json& json);

  // The same for the member of that exact name; false if there is none.
  template <class V>
  bool ReadMember(V& value, const Json& object, const std::string& name) {
    auto found = object.find(name);
    if (found == object.end()) return false;
    Place place(*this, name);
    Read(value, *found);
    return true;
  }

  // Fills described fields; absent ones stay as they are. `others` are members that the caller reads itself.
  void ReadFields(void* value, const TypeInfo& type, const Json& json,
                  std::initializer_list<std::string_view> others = {});
  // What a `Shared<declared>` gets: a new object, the asset of a key, or none for null.
  Shared<Object> ReadObject(const TypeInfo& declared, const Json& json);
  // The registered class that the member "type" names.
  const TypeInfo& ReadType(const TypeInfo& base, const Json& json);
  Object& ReadReference(const TypeInfo& type, const Json& json);

  const JsonRules& Rules() const { return _rules; }
  const References& Links() const { return *_references; }
  void SetLinks(const References& references) { _references = &references; }

  [[noreturn]] void Fail(std::string_view reason) const;
  [[noreturn]] void FailKind(std::string_view expected, const Json& found) const;

  // One step further down the path that errors name, for as long as it lives.
  class Place {
   public:
    Place(JsonReader& reader, std::string_view member);
    Place(JsonReader& reader, std::size_t index);
    ~Place() { _reader._path.resize(_length); }
    Place(const Place&) = delete;

   private:
    JsonReader& _reader;
    std::size_t _length;
  };

 private:
  const TypeInfo& ClassFor(const TypeInfo& declared, const Json& json);

  const JsonRules& _rules;
  std::string _source, _path;
  const References* _references;
};

}  // namespace Host
