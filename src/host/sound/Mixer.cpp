#include "host/sound/Mixer.h"

#include <algorithm>
#include <cmath>

#include "host/core/Text.h"
#include "host/frame/Frames.h"

namespace Host {

static float FactorOf(float decibels) { return decibels <= Mixer::Silence ? 0 : std::pow(10.f, decibels / 20); }

const std::string& MixerGroup::Name() const { return _mixer->_groups[_index].Name; }

float MixerGroup::Gain() const { return _mixer ? _mixer->GainOf(_index) : 1; }

struct Mixer::AuthoredGroup {
  static void Describe(Description<AuthoredGroup>& d) {
    d.Field("name", &AuthoredGroup::Name)
        .Required()
        .Field("level", &AuthoredGroup::Level)
        .Field("groups", &AuthoredGroup::Groups);
  }
  std::string Name, Level;
  std::vector<AuthoredGroup> Groups;
};

struct Mixer::Authored {
  static void Describe(Description<Authored>& d) {
    d.Field("groups", &Authored::Groups).Field("snapshots", &Authored::Snapshots).Field("start", &Authored::Start);
  }
  std::vector<AuthoredGroup> Groups;
  decltype(_snapshots) Snapshots;
  std::string Start;
};

Shared<Mixer> Mixer::Read(const Json& document, JsonReader reader) {
  Authored authored;
  reader.Read(authored, document);
  auto mixer = Make<Mixer>();
  mixer->AddGroups(authored.Groups, std::nullopt);
  mixer->_snapshots = std::move(authored.Snapshots);

  for (auto& [snapshot, levels] : mixer->_snapshots)
    for (auto& level : levels)
      if (!mixer->IndexOf(&Group::Name, level.first))
        reader.Fail(Format("the snapshot \"{0}\" names \"{1}\", which is no group", snapshot, level.first));
  if (!authored.Start.empty() && !mixer->BlendTo(authored.Start, 0s))
    reader.Fail(Format("there is no snapshot \"{0}\" to start with", authored.Start));
  return mixer;
}

void Mixer::AddGroups(const std::vector<AuthoredGroup>& groups, std::optional<std::size_t> parent) {
  for (auto& group : groups) {
    auto above = parent ? _groups[*parent].Path : "";
    _groups.push_back(
        {.Name = group.Name, .Path = above + "/" + group.Name, .LevelName = group.Level, .Parent = parent});
    AddGroups(group.Groups, _groups.size() - 1);
  }
}

std::optional<std::size_t> Mixer::IndexOf(std::string Group::* name, std::string_view wanted) const {
  for (std::size_t i = 0; i < _groups.size(); ++i)
    if (!wanted.empty() && _groups[i].*name == wanted) return i;
  return std::nullopt;
}

MixerGroup Mixer::FindGroup(std::string_view path) {
  auto ending = Format("/{0}", path);
  for (std::size_t i = 0; i < _groups.size(); ++i)
    if (_groups[i].Path.ends_with(ending)) return {this, i};
  return {};
}

std::optional<float> Mixer::Level(std::string_view name) const {
  if (auto index = IndexOf(&Group::LevelName, name)) return _groups[*index].Level;
  return std::nullopt;
}

bool Mixer::SetLevel(std::string_view name, float decibels) {
  auto index = IndexOf(&Group::LevelName, name);
  if (index) _groups[*index].Level = decibels;
  return index.has_value();
}

bool Mixer::BlendTo(const std::string& snapshot, Duration time) {
  auto levels = _snapshots.find(snapshot);
  if (levels == _snapshots.end()) return false;
  for (auto& group : _groups) {
    auto level = levels->second.find(group.Name);
    group.BlendFrom = SnapshotGain(group);
    group.BlendTo = level == levels->second.end() ? 1 : FactorOf(level->second);
  }
  _snapshot = snapshot;
  _blendStart = The<Frames>().Time();
  _blendTime = time;
  return true;
}

void Mixer::SetOutput(MixerGroup group) {
  for (auto* next = &group; *next; next = &next->Owner()._output)
    if (&next->Owner() == this) throw ArgumentException(Format("The mixer {0} can't play into itself", Name()));
  _output = std::move(group);
}

float Mixer::SnapshotGain(const Group& group) const {
  auto passed = The<Frames>().Time() - _blendStart;
  if (passed >= _blendTime) return group.BlendTo;
  return std::lerp(group.BlendFrom, group.BlendTo, static_cast<float>(passed / _blendTime));
}

float Mixer::GainOf(std::size_t index) const {
  auto& group = _groups[index];
  return FactorOf(group.Level) * SnapshotGain(group) * (group.Parent ? GainOf(*group.Parent) : _output.Gain());
}

}  // namespace Host
