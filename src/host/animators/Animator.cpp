/*
 * Runs an animator chart: keeps the parameters' values, a `RunningLayer` for each layer of the
 * chart, and the `Puppet` that writes the mixed pose. `Prepare` builds these on first need, so
 * parameters and states can be set before the first pass. In a pass, `Advance` moves the layers
 * on, clears the triggers that were used, poses the object and then tells the layers so.
 */
#include "host/animators/Animator.h"

#include <algorithm>

#include "host/animators/RunningLayer.h"

namespace Host {

void Animator::Describe(Description<Animator>& d) {
  d.Bases<Playback>()
      .Field("chart", &Animator::_chart)
      .Field("speed", &Animator::Speed)
      .Method("SetTrigger", &Animator::Fire)
      .Inject(&Animator::_services);
}

Animator::Animator() : Playback(Phase::Animators) {}

Animator::~Animator() = default;

void Animator::SetChart(Shared<AnimatorChart> chart) {
  _chart = std::move(chart);
  // `_layers` is emptied before the old layers retire, so a call that comes back into the animator
  // meanwhile doesn't find them.
  for (auto& layer : std::exchange(_layers, {})) layer->Retire();
  _values.clear();
  _isPosed = false;
}

void Animator::Prepare() {
  if (!_chart || !_layers.empty()) return;
  ResetValues();
  _puppet = Make<Puppet>(Owner());
  for (int i = 0; i < LayerCount(); ++i) _layers.push_back(Make<RunningLayer>(*this, i));
}

void Animator::ResetValues() {
  _values.clear();
  for (auto& parameter : _chart->Parameters) _values.push_back({parameter.Initial});
}

// The pointer leads into `_values` and holds only until these are reset, so callers use it at
// once.
Animator::ParameterValue* Animator::Find(AnimatorName name) {
  Prepare();
  if (auto index = _chart ? _chart->FindParameter(name) : std::nullopt) return &_values[*index];
  if (!IsDestroyed()) Log::Warning("The animator of \"{0}\" has no parameter \"{1}\"", Owner().Name(), name.Text());
  return nullptr;
}

void Animator::Set(AnimatorName name, double value) {
  // Assigning the whole parameter also clears `IsUsed`: a trigger set again after its use in this
  // pass survives the clearing in `Advance`.
  if (auto parameter = Find(name)) *parameter = {value};
}

double Animator::Get(AnimatorName name) {
  auto parameter = Find(name);
  return parameter ? parameter->Value : 0;
}

StateInfo Animator::State(int layer) {
  // Static, because `StateInfo` is given a pointer to it that outlasts this call.
  static const AnimatorState nameless;
  Prepare();
  return layer >= 0 && layer < LayerCount() ? _layers[layer]->Info() : StateInfo{&nameless, layer, 0};
}

bool Animator::IsEntering(int layer) {
  Prepare();
  return layer >= 0 && layer < LayerCount() && _layers[layer]->IsEntering();
}

int Animator::LayerNamed(std::string_view name) const {
  for (int i = 0; i < LayerCount(); ++i)
    if (_chart->Layers[i].Name == name) return i;
  return -1;
}

void Animator::SetLayerWeight(int layer, float weight) {
  Prepare();
  if (layer >= 0 && layer < LayerCount())
    _layers[layer]->Weight = std::clamp(weight, 0.f, 1.f);
  else
    Log::Warning("The animator of \"{0}\" has no layer {1}", Owner().Name(), layer);
}

void Animator::Play(AnimatorName state, std::optional<int> layer, float progress) {
  if (auto found = FindState(state, layer)) found->Layer->Play(found->Index, progress * found->Length, 0s);
}

void Animator::PlayAt(AnimatorName state, Duration time, std::optional<int> layer) {
  if (auto found = FindState(state, layer)) found->Layer->Play(found->Index, time, 0s);
}

void Animator::FadeTo(AnimatorName state, Duration fade, std::optional<int> layer) {
  if (auto found = FindState(state, layer)) found->Layer->Play(found->Index, 0s, fade);
}

void Animator::FadeToOver(AnimatorName state, float partOfItsLength, std::optional<int> layer) {
  if (auto found = FindState(state, layer)) found->Layer->Play(found->Index, 0s, partOfItsLength * found->Length);
}

std::optional<Animator::FoundState> Animator::FindState(AnimatorName name, std::optional<int> layer) {
  Prepare();
  for (int i = 0; i < LayerCount(); ++i) {
    auto& states = _chart->Layers[i].States;
    // Without a layer, `value_or(i)` equals `i`, and each layer is searched in turn. The length is
    // in played time: a 3 s clip at speed 2 gives 1.5 s, and `Play` with progress 0.5 starts at
    // 0.75 s.
    for (std::size_t index = 0; index < states.size() && layer.value_or(i) == i; ++index)
      if (auto& state = states[index]; state.Is(name))
        return FoundState{_layers[i].Get(), index, _layers[i]->ClipFor(state)->Length() / state.Speed};
  }
  Log::Warning("The animator of \"{0}\" has no state \"{1}\"", Owner().Name(), name.Text());
  return std::nullopt;
}

std::vector<Shared<StateBehaviour>> Animator::AllBehaviours() {
  Prepare();
  std::vector<Shared<StateBehaviour>> all;
  for (auto& layer : _layers) layer->CollectBehaviours(all);
  return all;
}

void Animator::OnFieldsSet() {
  // Writing the `chart` field bypasses `SetChart`; the layers still know the old chart, which is
  // how the change is noticed. Other fields, such as `speed`, leave the play alone.
  if (!_layers.empty() && _layers[0]->Chart() != _chart) SetChart(_chart);
}

void Animator::OnDisabled() {
  Playback::OnDisabled();
  if (Owner().IsActiveInHierarchy() || _layers.empty()) return;
  ResetValues();
  for (auto& layer : _layers) layer->Restart();
  _isPosed = false;
}

void Animator::OnDestroyed() { SetChart(nullptr); }

// The walks go by index: a behaviour or an event may switch the animator off, or give it another chart.
void Animator::Advance(Duration passed) {
  ++_passes;
  Prepare();
  for (std::size_t i = 0; i < _layers.size() && IsRunning(); ++i) _layers[i]->Advance(passed * std::max(Speed, 0.f));
  // Used triggers are cleared only after the layers have advanced, so several layers can use the
  // same one in a pass.
  for (auto& parameter : _values)
    if (parameter.IsUsed) parameter = {0};
  if (!Owner().IsActiveInHierarchy()) return;
  Pose();
  // The layers are told only now, when the pose has been written.
  for (std::size_t i = 0; i < _layers.size() && IsRunning(); ++i) _layers[i]->TellPosed();
}

void Animator::ShowFirstPose() {
  if (!_isPosed) Pose();
}

void Animator::Pose() {
  Prepare();
  if (_layers.empty()) return;
  _isPosed = true;
  // The layers mix before the single `Write`, so the object gets their combined pose in one go.
  for (auto& layer : _layers) layer->Mix();
  _puppet->Write();
}

}  // namespace Host
