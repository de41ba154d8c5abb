// A chart as content writes it, and how its names become numbers.

#include <algorithm>
#include <span>

#include "host/animators/AnimatorChart.h"
#include "host/core/OrderedMap.h"

namespace Host {
namespace {

struct WrittenTransition {
  static void Describe(Description<WrittenTransition>& d) {
    d.Field("to", &WrittenTransition::To)
        .Required()
        .Field("when", &WrittenTransition::When)
        .Field("after", &WrittenTransition::After)
        .Field("fade", &WrittenTransition::Fade);
  }
  std::string To, When;
  std::optional<float> After;
  Duration Fade{};
};

struct WrittenPick {
  static void Describe(Description<WrittenPick>& d) {
    d.Field("by", &WrittenPick::By).Required().Field("clips", &WrittenPick::Clips);
  }
  std::string By;
  OrderedMap<std::string, Shared<AnimationClip>> Clips;  // by values like "5, 46, 59"
};

// A state as written, with either a clip that it names or keys, length, loop and events from which
// ClipOf makes one. Parameters, groups and other states are still names here; State turns them
// into indices.
struct WrittenState {
  static void Describe(Description<WrittenState>& d) {
    d.Field("tags", &WrittenState::Tags)
        .Field("group", &WrittenState::Group)
        .Field("speed", &WrittenState::Speed)
        .Field("clip", &WrittenState::Clip)
        .Field("pick", &WrittenState::Pick)
        .Field("timeBy", &WrittenState::TimeBy)
        .Field("timeRange", &WrittenState::TimeRange)
        .Field("speedBy", &WrittenState::SpeedBy)
        .Field("keys", &WrittenState::Keys)
        .Field("length", &WrittenState::Length)
        .Field("loop", &WrittenState::Loops)
        .Field("events", &WrittenState::Events)
        .Field("transitions", &WrittenState::Transitions)
        .Field("behaviours", &WrittenState::Behaviours);
  }
  std::vector<std::string> Tags;
  std::string Group;
  double Speed = 1;
  Shared<AnimationClip> Clip;
  std::optional<WrittenPick> Pick;
  std::string TimeBy, SpeedBy;
  Vector2 TimeRange{0, 1};
  Channels Keys;
  std::optional<Duration> Length;
  bool Loops = false;
  std::vector<ClipEvent> Events;
  std::vector<WrittenTransition> Transitions;
  std::vector<Shared<StateBehaviour>> Behaviours;
};

struct WrittenLayer {
  static void Describe(Description<WrittenLayer>& d) {
    d.Field("name", &WrittenLayer::Name)
        .Field("number", &WrittenLayer::Number)
        .Field("weight", &WrittenLayer::Weight)
        .Field("rest", &WrittenLayer::Rest)
        .Field("states", &WrittenLayer::States)
        .Field("anyState", &WrittenLayer::FromAnyState)
        .Field("groups", &WrittenLayer::Groups)
        .Field("behaviours", &WrittenLayer::Behaviours);
  }
  std::string Name = "Base";
  std::optional<int> Number;
  std::optional<float> Weight;
  Channels Rest;
  OrderedMap<std::string, WrittenState> States;
  std::vector<WrittenTransition> FromAnyState;
  OrderedMap<std::string, std::vector<Shared<StateBehaviour>>> Groups;
  std::vector<Shared<StateBehaviour>> Behaviours;
};

// It is its own first layer.
struct WrittenChart : WrittenLayer {
  static void Describe(Description<WrittenChart>& d) {
    d.Bases<WrittenLayer>()
        .Field("extends", &WrittenChart::Extended)
        .Field("parameters", &WrittenChart::Parameters)
        .Field("layers", &WrittenChart::MoreLayers);
  }
  Shared<AnimatorChart> Extended;
  OrderedMap<std::string, Json> Parameters;
  std::vector<WrittenLayer> MoreLayers;
};

// The rest comes first, so that keys for one number of a property go over those for all of it.
Channels Completed(const Channels& keys, Channels rest) {
  // A written channel drops the one for the same property and goes to the end. With a rest of
  // scale and keys for scale.x both stay, scale first, so x comes from the state and y and z from
  // the rest.
  for (auto& channel : keys.List) {
    std::erase_if(rest.List, [&](auto& each) { return each.Property() == channel.Property(); });
    rest.List.push_back(channel);
  }
  return rest;
}

// The item of that name, which is added if there is none.
template <class T>
T& Named(std::vector<T>& items, const std::string& name) {
  // An item that is found keeps its index, by which transitions and conditions refer to it. The
  // reference holds only until the vector grows.
  auto found = std::ranges::find(items, name, &T::Name);
  return found != items.end() ? *found : items.emplace_back(T{.Name = name});
}

// Builds on whatever the chart has inherited. Parameters have to be added before the layers whose
// conditions name them. It relies on Fail to throw, since the code behind a failed lookup goes on
// to use the result.
class ChartBuilder {
 public:
  ChartBuilder(AnimatorChart& chart, JsonReader& reader) : _chart(chart), _reader(reader) {}

  void AddParameter(const std::string& name, const Json& value) {
    using enum AnimatorParameter::Type;
    AnimatorParameter parameter{name, HashOf(name)};
    if (value.is_boolean() || value.is_number()) {
      // Booleans are asked for first, then the way the number is written decides: 0 makes an Int,
      // 0.0 a Float.
      parameter.Kind = value.is_boolean() ? Bool : value.is_number_integer() ? Int : Float;
      parameter.Initial = value.is_boolean() ? value.get<bool>() : value.get<double>();
    } else {
      JsonReader::Place place(_reader, name);
      _reader.Read(parameter.Kind, value);
    }
    // Overwriting in place keeps the index of an inherited parameter, so the inherited conditions
    // still point at it.
    Named(_chart.Parameters, name) = parameter;
  }

  // Fills a new layer or adds to the inherited one of that name. Groups come first, then the names
  // of all states, then the states, and last the transitions from any state, because each step
  // looks up indices that the earlier ones have settled.
  void AddLayer(const WrittenLayer& written) {
    auto& layer = LayerFor(written.Name);
    // The first inherited state's keys stand in for the rest of the extended chart, which is not
    // kept. They are taken here because that state may be replaced further down.
    auto rest = layer.States.empty() ? written.Rest : Completed(written.Rest, {layer.States.front().Clip->Keys()});
    layer.Weight = written.Weight.value_or(layer.Weight);
    layer.Behaviours.insert(layer.Behaviours.end(), written.Behaviours.begin(), written.Behaviours.end());
    for (auto& [name, behaviours] : written.Groups)
      Named(layer.Groups, name) = {name, HashOf(written.Name + "." + name), behaviours};

    for (auto& [name, state] : written.States) Named(layer.States, name);  // transitions may lead to later ones
    // A layer that only adds to an inherited one may leave its states out.
    if (layer.States.empty()) _reader.Fail(Format("the layer \"{0}\" has no states", written.Name));
    for (auto& [name, state] : written.States) Named(layer.States, name) = State(name, state, layer, rest);
    auto fromAnyState = Transitions(written.FromAnyState, layer);
    // The chart's own go in front of the inherited ones, so that they come first when several
    // hold.
    layer.FromAnyState.insert(layer.FromAnyState.begin(), fromAnyState.begin(), fromAnyState.end());
  }

  // Moves an added layer to the number it asks for. With Base, Mouth and Trip, a 1 for Trip gives
  // Base, Trip, Mouth.
  void Renumber(const WrittenLayer& written) {
    if (!written.Number) return;
    auto& layers = _chart.Layers;
    if (*written.Number < 0 || *written.Number >= std::ssize(layers))
      _reader.Fail(Format("there is no layer number {0}", *written.Number));
    auto place = layers.begin() + IndexOf(written.Name, layers, "layer");
    auto layer = std::move(*place);
    layers.erase(place);
    // The erase has left one layer fewer, so the highest number allowed is now the end, where
    // inserting is still valid.
    layers.insert(layers.begin() + *written.Number, std::move(layer));
  }

 private:
  // A chart's own layers need no names of their own.
  AnimatorLayer& LayerFor(const std::string& name) {
    // Searching just the inherited ones keeps two unnamed layers of one chart apart, although both
    // are called Base. It also needs the inherited layers to be still in front, hence no
    // renumbering before all are added.
    for (auto& layer : std::span(_chart.Layers).first(_inheritedLayers))
      if (layer.Name == name) return layer;
    return _chart.Layers.emplace_back(AnimatorLayer{.Name = name});
  }

  template <class T>
  std::size_t IndexOf(const std::string& name, const std::vector<T>& items, std::string_view kind) {
    auto found = std::ranges::find(items, name, &T::Name);
    if (found == items.end()) _reader.Fail(Format("there is no {0} \"{1}\"", kind, name));
    return std::distance(items.begin(), found);
  }

  AnimatorState State(const std::string& name, const WrittenState& written, const AnimatorLayer& layer,
                      const Channels& rest) {
    JsonReader::Place place(_reader, name);
    if (written.Speed <= 0) _reader.Fail("a state's speed must be above 0");
    if (written.TimeRange.x == written.TimeRange.y) _reader.Fail("the ends of a time range must differ");
    // The path of a state A in the group Play of the layer Base is Base.Play.A, and without a
    // group Base.A.
    auto path = layer.Name + "." + (written.Group.empty() ? "" : written.Group + ".") + name;
    AnimatorState state{.Name = name,
                        .NameHash = HashOf(name),
                        .PathHash = HashOf(path),
                        .Tags = written.Tags,
                        .Clip = ClipOf(name, written, rest),
                        .Speed = written.Speed,
                        .TimeRange = written.TimeRange,
                        .Transitions = Transitions(written.Transitions, layer),
                        .Behaviours = written.Behaviours};
    if (!written.Group.empty()) state.Group = IndexOf(written.Group, layer.Groups, "group");
    if (written.Pick) state.Pick = TableOf(*written.Pick);
    if (!written.TimeBy.empty()) state.TimeBy = Parameter(written.TimeBy);
    if (!written.SpeedBy.empty()) state.SpeedBy = Parameter(written.SpeedBy);
    return state;
  }

  // A key such as "5, 46" gives one clip to both numbers. "1, 2" next to "2" fails, since emplace
  // finds 2 already taken.
  AnimatorState::ClipTable TableOf(const WrittenPick& written) {
    AnimatorState::ClipTable table{Parameter(written.By)};
    for (auto& [values, clip] : written.Clips)
      for (auto& text : Split(values, ',')) {
        auto value = ParseNumber<int>(Trim(text));
        if (!value || !clip) _reader.Fail(Format("\"{0}\" must be whole numbers with a clip", values));
        if (!table.Clips.emplace(*value, clip).second) _reader.Fail(Format("{0} picks two clips", *value));
      }
    return table;
  }

  Shared<AnimationClip> ClipOf(const std::string& name, const WrittenState& written, const Channels& rest) {
    bool hasOwn = !written.Keys.List.empty() || written.Length || written.Loops || !written.Events.empty();
    if (written.Clip && hasOwn) _reader.Fail("a state that names a clip takes keys, length, loop and events from it");
    // A named clip is shared as it is, so the rest is not worked into it.
    if (written.Clip) return written.Clip;
    auto clip = Make<AnimationClip>(Completed(written.Keys, rest), written.Loops, written.Length);
    clip->SetName(name);
    clip->Events = written.Events;
    return clip;
  }

  std::vector<AnimatorTransition> Transitions(const std::vector<WrittenTransition>& list, const AnimatorLayer& layer) {
    std::vector<AnimatorTransition> transitions;
    for (auto& written : list) {
      auto& transition = transitions.emplace_back();
      transition.To = IndexOf(written.To, layer.States, "state");
      // Without conditions the state plays through once before it is left; with them it may be
      // left at once. A written value goes over both, even 0.
      transition.After = written.After.value_or(written.When.empty() ? 1 : 0);
      transition.Fade = written.Fade;
      if (written.When.empty()) continue;
      for (auto& condition : Split(written.When, ',')) transition.Conditions.push_back(Condition(Trim(condition)));
    }
    return transitions;
  }

  // "Open", "!Open", or "Count > 2" with one of == != < >.
  AnimatorCondition Condition(std::string_view text) {
    using enum AnimatorCondition::Test;
    // "Count < 2" is cut at the sign into the parameter "Count ", whose space Parameter trims, and
    // the number 2. "N >= 1" is found by its >, which leaves "= 1" and fails for want of a number.
    for (auto [sign, test] : {std::pair{"==", Equal}, {"!=", NotEqual}, {"<", Less}, {">", Greater}}) {
      auto at = text.find(sign);
      if (at == text.npos) continue;
      auto number = ParseNumber<double>(text.substr(at + std::string_view(sign).size()));
      if (!number) _reader.Fail(Format("\"{0}\" does not end in a number", text));
      return {Parameter(text.substr(0, at)), test, *number};
    }
    // A bare name asks for anything but 0, and a ! for exactly 0. The bool serves as the count of
    // characters to skip, so "!Open" becomes "Open".
    bool isNegated = text.starts_with('!');
    return {Parameter(text.substr(isNegated)), isNegated ? Equal : NotEqual, 0};
  }

  std::size_t Parameter(std::string_view name) {
    auto index = _chart.FindParameter(Trim(name));
    if (!index) _reader.Fail(Format("there is no parameter \"{0}\"", Trim(name)));
    return *index;
  }

  AnimatorChart& _chart;
  JsonReader& _reader;
  // Declared after _chart, from which it is initialised, and fixed from then on, so the builder
  // must be made once the inherited layers are in the chart.
  const std::size_t _inheritedLayers = _chart.Layers.size();
};

}  // namespace

Shared<AnimatorChart> AnimatorChart::Read(const Json& json, JsonReader& reader) {
  WrittenChart written;
  reader.Read(written, json);
  auto chart = Make<AnimatorChart>();
  if (written.Extended) {
    // These are copies, so what the builder changes leaves the extended chart as it was, though
    // both still share the clips and behaviours.
    chart->Parameters = written.Extended->Parameters;
    chart->Layers = written.Extended->Layers;
  }
  ChartBuilder builder(*chart, reader);
  for (auto& [name, value] : written.Parameters) builder.AddParameter(name, value);
  builder.AddLayer(written);
  for (auto& layer : written.MoreLayers) builder.AddLayer(layer);
  for (auto& layer : written.MoreLayers) builder.Renumber(layer);
  return chart;
}

}  // namespace Host
