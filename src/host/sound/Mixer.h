#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/assets/Asset.h"
#include "host/core/Duration.h"
#include "host/json/JsonReader.h"
#include "host/types/Description.h"

namespace Host {

class Mixer;

// One channel of a mixer, through which sources play. An empty one, which tests false, is the straight way
// to the speakers.
class MixerGroup {
 public:
  MixerGroup() = default;

  explicit operator bool() const { return bool(_mixer); }
  bool operator==(const MixerGroup&) const = default;

  const std::string& Name() const;
  Mixer& Owner() const { return *_mixer; }
  float Gain() const;  // the factor of all that lies between it and the speakers

 private:
  friend class Mixer;
  MixerGroup(Shared<Mixer> mixer, std::size_t index) : _mixer(std::move(mixer)), _index(index) {}

  Shared<Mixer> _mixer;
  std::size_t _index = 0;
};

// A tree of groups whose loudness code and snapshots rule together: a group's named level and what the
// active snapshot says of it add in decibels. From `Name.mixer.json`.
class Mixer final : public Asset {
 public:
  static constexpr float Silence = -80;  // in decibels; from here down nothing is heard

  static Shared<Mixer> Read(const Json& document, JsonReader reader);

  // The first, parents before children, whose path ("Master/Voices/Narrator") ends in those names.
  MixerGroup FindGroup(std::string_view path);

  std::optional<float> Level(std::string_view name) const;  // in decibels, as code set it; 0 at first
  bool SetLevel(std::string_view name, float decibels);     // false if there is no such level

  bool BlendTo(const std::string& snapshot, Duration time);  // from where it is; false if there is no such one
  const std::string& Snapshot() const { return _snapshot; }  // the one last asked for

  const MixerGroup& Output() const { return _output; }
  void SetOutput(MixerGroup group);  // of another mixer

 private:
  friend class MixerGroup;
  struct Group {
    std::string Name, Path, LevelName;
    std::optional<std::size_t> Parent;
    float Level = 0;
    float BlendFrom = 1, BlendTo = 1;  // factors
  };
  struct AuthoredGroup;
  struct Authored;

  void AddGroups(const std::vector<AuthoredGroup>& groups, std::optional<std::size_t> parent);
  std::optional<std::size_t> IndexOf(std::string Group::* name, std::string_view wanted) const;
  float SnapshotGain(const Group& group) const;
  float GainOf(std::size_t index) const;

  std::vector<Group> _groups;
  std::map<std::string, std::map<std::string, float>> _snapshots;  // decibels by group
  std::string _snapshot;
  Duration _blendStart{}, _blendTime{};
  MixerGroup _output;
};

}  // namespace Host
