#pragma once
#include <random>
#include <vector>

#include "host/looks/Mesh.h"
#include "host/looks/Renderer.h"
#include "host/particles/Varying.h"

namespace Host {

// Sends out small pictures that fly, fall and fade. Playing, pausing and stopping reach the effects below
// it too. It starts anew when its object is switched on, and never draws on the game's own chance.
class ParticleEffect final : public Renderer {
 public:
  static void Describe(Description<ParticleEffect>& d);

  Duration Length = 1s;  // for which it emits
  bool Loops = false, PlaysWhenEnabled = true, IsEmitting = true;
  int Burst = 0;             // particles at the beginning
  Varying<float> Rate = 10;  // and in a second
  int MostParticles = 1000;  // under way at a time

  // Of a particle as it sets out. It flies along the object's up axis, or up to `Spread` degrees beside it.
  Varying<float> Life = 1, Speed = 1, Size = 0.2f, Spin = 0;
  Varying<Host::Color> StartColor = Color::White();
  float Spread = 180, Gravity = 0, Drag = 0;
  Vector3 Area{0};           // the box in which it begins,
  Shared<Mesh> EmitterMesh;  // or this one's surface
  bool IsInWorld = false;    // else it goes along with the object

  // Factors over a particle's life.
  Varying<float> Growth = 1;
  Varying<float> Opacity = Varying<float>::Along({1, 1, 1, 0});

  // It is this mesh, else its material's texture facing the camera, else a dot.
  Shared<Mesh> ParticleMesh;

  void Play();   // goes on if paused, begins if it does not emit
  void Pause();  // if it plays
  void Stop();   // emits no more; what is under way lives out its time

  bool IsPlaying() const { return !IsStopped() && !_isPaused; }
  bool IsPaused() const { return _isPaused; }
  bool IsStopped() const { return !_time && _particles.empty(); }
  int ParticleCount() const { return static_cast<int>(_particles.size()); }

  Bounds LocalBounds() const override { return {Vector3(0), Area}; }
  void Draw(DrawList& list) override;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  struct Particle {
    Vector3 Position, Velocity;
    Host::Color Color;
    float Size, Spin, Life, Age = 0;
  };

  void Begin();
  void Advance();
  void Move(float seconds);
  void Emit(int count);
  Vector3 PickOrigin();
  float Roll() { return std::uniform_real_distribution<float>()(_chance); }
  Matrix PoseOf(const Particle& particle, const Matrix& placement, const glm::mat3& facing) const;
  Host::Color TintOf(const Particle& particle) const;

  std::vector<Particle> _particles;
  std::optional<Duration> _time;  // while it emits
  float _due = 0;                 // particles that the rate has earned
  bool _isPaused = false, _isBurstDue = false;
  std::mt19937 _chance;
};

}  // namespace Host
