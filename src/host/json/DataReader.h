#pragma once
#include <string>

#include "host/json/Values.h"

namespace Host {

// The mark of a component that reads a record of what a lesson says where it names the component's template:
//
//   void Quiz::Describe(Description<Quiz>& d) { d.Bases<Component>().Mark(Reads<QuizData>()); }
//
// The packer lets it read each lesson, and so finds a mistake there before a child does.
struct DataReader {
  void (*Read)(const Json& data, const std::string& member, JsonReader& reader);
  std::string Member;  // that alone is read; empty for all
  std::string File;    // or the lesson's JSON files whose keys end so
};

template <class V>
DataReader Reads(std::string member = "") {
  auto read = [](const Json& data, const std::string& member, JsonReader& reader) {
    V value{};
    if (member.empty())
      reader.Read(value, data);
    else
      reader.ReadMember(value, data, member);
  };
  return {.Read = read, .Member = std::move(member)};
}

template <class V>
DataReader ReadsFile(std::string keyEnding) {
  auto reads = Reads<V>();
  reads.File = std::move(keyEnding);
  return reads;
}

}  // namespace Host
