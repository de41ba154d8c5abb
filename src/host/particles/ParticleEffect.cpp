/*
 * Runs a particle effect and draws it. While it is enabled, Advance is called in the media phase:
 * it moves the living particles, then emits the burst and the share of Rate that is due, then
 * moves _time on. _time is set only while a run lasts, and particles may outlive it. Draw turns
 * the particles into copies of a mesh or into one batch of quads, with PoseOf and TintOf reading
 * growth and opacity by age.
 */
#include "host/particles/ParticleEffect.h"

#include <glm/gtc/matrix_transform.hpp>

#include "host/frame/Frames.h"
#include "host/frame/Standstill.h"
#include "host/scene/SceneObject.h"

namespace Host {

namespace {

// What the effects of a run share.
struct Supplies final : Facility {
  std::mt19937 Seeds;
  Shared<Texture> Dot = Make<Texture>(R"(<svg viewBox="0 0 32 32"><circle cx="16" cy="16" r="15" fill="#fff"/></svg>)");
};

}  // namespace

void ParticleEffect::Describe(Description<ParticleEffect>& d) {
  d.Bases<Renderer>()
      .Field("length", &ParticleEffect::Length)
      .Field("loops", &ParticleEffect::Loops)
      .Field("playsWhenEnabled", &ParticleEffect::PlaysWhenEnabled)
      .Field("emitting", &ParticleEffect::IsEmitting)
      .Field("burst", &ParticleEffect::Burst)
      .Field("rate", &ParticleEffect::Rate)
      .Field("life", &ParticleEffect::Life)
      .Field("speed", &ParticleEffect::Speed)
      .Field("size", &ParticleEffect::Size)
      .Field("spin", &ParticleEffect::Spin)
      .Field("color", &ParticleEffect::StartColor)
      .Field("spread", &ParticleEffect::Spread)
      .Field("gravity", &ParticleEffect::Gravity)
      .Field("drag", &ParticleEffect::Drag)
      .Field("area", &ParticleEffect::Area)
      .Field("emitterMesh", &ParticleEffect::EmitterMesh)
      .Field("inWorld", &ParticleEffect::IsInWorld)
      .Field("growth", &ParticleEffect::Growth)
      .Field("opacity", &ParticleEffect::Opacity)
      .Field("particleMesh", &ParticleEffect::ParticleMesh)
      .Method("Play", &ParticleEffect::Play)
      .Method("Stop", &ParticleEffect::Stop);
}

void ParticleEffect::OnEnabled() {
  Renderer::OnEnabled();
  The<Frames>().On(Phase::Media).Add({this, &ParticleEffect::Advance});
  if (PlaysWhenEnabled) Begin();
}

void ParticleEffect::OnDisabled() {
  Renderer::OnDisabled();
  The<Frames>().On(Phase::Media).Remove({this, &ParticleEffect::Advance});
  _time.reset();
  _particles.clear();
  _isPaused = false;
}

void ParticleEffect::Begin() {
  _time = 0s;
  _due = 0;
  _isBurstDue = true;
  // Each run takes the next number of a shared, default-seeded generator, so effects that begin in
  // the same order get the same seeds.
  _chance.seed(The<Supplies>().Seeds());
}

void ParticleEffect::Play() {
  // A paused effect only goes on, one without a run begins, and one that is playing is left alone.
  for (auto& effect : Owner().GetAllBelow<ParticleEffect>())
    if (!std::exchange(effect->_isPaused, false) && !effect->_time && effect->IsRunning()) effect->Begin();
}

void ParticleEffect::Pause() {
  // A stopped effect isn't marked as paused, or Play would take it for one to resume and not begin
  // it.
  for (auto& effect : Owner().GetAllBelow<ParticleEffect>()) effect->_isPaused = !effect->IsStopped();
}

void ParticleEffect::Stop() {
  for (auto& effect : Owner().GetAllBelow<ParticleEffect>()) {
    effect->_time.reset();
    effect->_isPaused = false;
  }
}

void ParticleEffect::Advance() {
  if (!IsPlaying() || The<Standstill>().Holds(*this)) return;
  Move(DeltaSeconds());
  if (!_time) return;
  if (std::exchange(_isBurstDue, false)) Emit(Burst);
  // Carries the fraction over: 90 a second at 60 frames make 1.5 each, so one frame emits 1 and
  // keeps 0.5, and the next has 2.
  _due += Rate.At(Length > 0s ? *_time / Length : 0, Roll()) * DeltaSeconds();
  // The limit comes before the cast, as a float too big for an int has no defined result.
  if (_due >= 1) Emit(static_cast<int>(std::min<float>(_due, MostParticles)));
  _due -= std::trunc(_due);

  *_time += The<Frames>().Delta();
  if (*_time + Frames::Slack < Length) return;
  // A loop keeps the overrun: 1.01 s of a length of 1 s starts the next round at 0.01 s.
  _time = Loops ? std::optional(*_time - Length) : std::nullopt;
  _isBurstDue = true;
}

void ParticleEffect::Move(float seconds) {
  for (auto& particle : _particles) {
    particle.Age += seconds;
    // An exponential, so that the slowing doesn't hang on the frame rate: the factors of two half
    // steps multiply to that of a whole one.
    particle.Velocity = (particle.Velocity - Vector3(0, Gravity * seconds, 0)) * std::exp(-Drag * seconds);
    particle.Position += particle.Velocity * seconds;
  }
  std::erase_if(_particles, [](auto& particle) { return particle.Age >= particle.Life; });
}

Vector3 ParticleEffect::PickOrigin() {
  if (!EmitterMesh || EmitterMesh->Parts.empty()) return (Vector3{Roll(), Roll(), Roll()} - 0.5f) * Area;
  auto& part = EmitterMesh->Parts[_chance() % EmitterMesh->Parts.size()];
  if (part.size() < 3) return Vector3(0);
  // Picks a triangle's first corner: 12 indices are 4 triangles, which start at 0, 3, 6 or 9.
  auto first = _chance() % (part.size() / 3) * 3;
  auto corner = [&](int i) { return EmitterMesh->Points.at(part[first + i]); };
  Vector3 onFarEdge = Lerp(corner(1), corner(2), Roll());
  // The root spreads the points evenly: the part of a triangle within half the way from its corner
  // is only a quarter of its area, and a roll of 0.25 gives 0.5. Without it they would crowd at
  // corner 0.
  return Lerp(corner(0), onFarEdge, std::sqrt(Roll()));
}

void ParticleEffect::Emit(int count) {
  float time = Length > 0s ? *_time / Length : 0;
  auto pick = [&](auto& varying) { return varying.At(time, Roll()); };
  for (count = std::min<int>(count, MostParticles); IsEmitting && count > 0 && ParticleCount() < MostParticles;
       --count) {
    float angle = glm::radians(Spread) * (2 * Roll() - 1);
    // Braces evaluate from left to right, so the order of the rolls is fixed; reordering the
    // fields changes what a seed gives.
    Particle particle{PickOrigin(),     Vector3(std::sin(angle), std::cos(angle), 0) * pick(Speed),
                      pick(StartColor), pick(Size),
                      pick(Spin),       pick(Life)};
    // Converted once, at birth, so the particle stays behind when its object moves on. The 3 x 3
    // matrix turns and scales the velocity without adding the object's position.
    if (IsInWorld) {
      particle.Position = Owner().ToWorld(particle.Position);
      particle.Velocity = glm::mat3(Owner().LocalToWorld()) * particle.Velocity;
    }
    // A life of 0 would divide by zero in PoseOf and TintOf.
    if (particle.Life > 0) _particles.push_back(particle);
  }
}

Matrix ParticleEffect::PoseOf(const Particle& particle, const Matrix& placement, const glm::mat3& facing) const {
  float size = particle.Size * Growth.At(particle.Age / particle.Life) * glm::length(Owner().LocalToWorld()[1]);
  Matrix pose = glm::rotate(Matrix(facing * size), glm::radians(particle.Spin * particle.Age), {0, 0, 1});
  pose[3] = IsInWorld ? Vector4(particle.Position, 1) : placement * Vector4(particle.Position, 1);
  return pose;
}

Color ParticleEffect::TintOf(const Particle& particle) const {
  return particle.Color.WithAlpha(particle.Color.A * Opacity.At(particle.Age / particle.Life));
}

void ParticleEffect::Draw(DrawList& list) {
  const Matrix placement = list.Placement();
  if (ParticleMesh) {
    const glm::mat3 facing = glm::mat3(list.Manner.Turn) * glm::mat3_cast(Owner().Rotation());
    for (auto& particle : _particles) {
      list.PlaceUnturned(PoseOf(particle, placement, facing));
      ParticleMesh->Draw(list, SharedMaterials(), TintOf(particle));
    }
    return;
  }
  auto material = SharedMaterial();
  auto map = material ? material->MapAt(0) : nullptr;
  Color tint = material ? material->MainColor() : Color::White();
  std::vector<Vertex> vertices;
  std::vector<int> corners;
  for (auto& particle : _particles) {
    Matrix pose = PoseOf(particle, placement, list.CameraToWorld());
    // Has to come before the points are added, as vertices.size() is where this quad's begin.
    for (int corner : DrawList::QuadCorners) corners.push_back(vertices.size() + corner);
    for (auto uv : DrawList::QuadPoints)
      vertices.push_back({pose * Vector4(uv - 0.5f, 0, 1), uv, TintOf(particle) * tint});
  }
  // PoseOf has placed the points already.
  list.PlaceUnturned(Matrix(1));
  list.AddTriangles(vertices, corners,
                    {(map && map->Texture ? map->Texture : The<Supplies>().Dot).Get(),
                     material ? material->Blending : Blending::Normal});
}

}  // namespace Host
