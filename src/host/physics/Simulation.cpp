#include "host/physics/Simulation.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <set>

#include "host/physics/Physics.h"

namespace Host {

constexpr float Thinnest = 0.0005f;  // half the depth of a flat box
constexpr float SleepySpeed = 0.02f, SleepySpin = 0.2f, SecondsToFallAsleep = 0.25f;
constexpr float SpinDamping = 0.5f;
constexpr int FewestSubsteps = 4, MostSubsteps = 64;

static btVector3 ToBullet(Vector3 v) { return {v.x, v.y, v.z}; }
static btTransform ToBullet(Vector3 position, Quaternion q) {
  return btTransform({q.x, q.y, q.z, q.w}, ToBullet(position));
}
static Vector3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
static Quaternion FromBullet(const btQuaternion& q) { return Quaternion(q.w(), q.x(), q.y(), q.z()); }

struct Simulation::World : btOverlapFilterCallback {
  World() {
    gDeactivationTime = SecondsToFallAsleep;
    Dynamics.getPairCache()->setOverlapFilterCallback(this);
    Dynamics.getSolverInfo().m_splitImpulsePenetrationThreshold = 0;  // or small things bounce out of the floor
  }

  bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
    auto &one = *static_cast<btCollisionObject*>(a->m_clientObject),
         &other = *static_cast<btCollisionObject*>(b->m_clientObject);
    return !(one.isStaticObject() && other.isStaticObject()) &&
           The<Physics>().Collide({one.getUserIndex()}, {other.getUserIndex()});
  }

  static btDefaultCollisionConstructionInfo SmallPools() {
    btDefaultCollisionConstructionInfo info;
    info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 64;
    return info;
  }

  btDefaultCollisionConfiguration Configuration{SmallPools()};
  btCollisionDispatcher Dispatcher{&Configuration};
  btDbvtBroadphase Broadphase;
  btSequentialImpulseConstraintSolver Solver;
  btDiscreteDynamicsWorld Dynamics{&Dispatcher, &Broadphase, &Solver, &Configuration};
};

// All that a solid is made from.
struct Simulation::Form {
  static Form Of(const Collider& fixed) { return {.Parts = {fixed.Shape()}, .Layer = fixed.Owner().Layer()}; }
  static Form Of(const Body& body) {
    auto& owner = body.Owner();
    Form form{owner.Position(), owner.Rotation(), {}, owner.Layer(), std::max(body.Mass, 1e-6f)};
    form.Freedom = {!body.Frozen.X, !body.Frozen.Y, !body.Frozen.Z};
    form.Gravity = body.UsesGravity ? The<Physics>().Gravity * form.Freedom : Vector3(0);
    for (auto each : body.Colliders())
      if (!each->IsTrigger) form.Parts.push_back(each->Shape());
    return form;
  }

  Bounds Box() const {
    Bounds box = Parts.empty() ? Bounds{Position} : Parts.front().Box();
    for (auto& part : Parts) box = box.With(part.Box());
    return box;
  }
  bool operator==(const Form&) const = default;

  Vector3 Position{0};
  Quaternion Rotation = NoRotation;
  std::vector<Volume> Parts;
  Host::Layer Layer;
  float Mass = 0;  // none for what does not fall
  Vector3 Freedom{0}, Gravity{0};
};

// A falling body or a fixed collider in Bullet's world.
class Simulation::Solid {
 public:
  Solid(World& world, Form form) : Mirrored(std::move(form)), _world(world) {
    auto center = ToBullet(Mirrored.Box().Center, Mirrored.Rotation);
    _origin = center.invXform(ToBullet(Mirrored.Position));
    for (auto& part : Mirrored.Parts)
      _shape.addChildShape(center.inverseTimes(ToBullet(part.Center, part.Rotation)), &AddShape(part));

    btRigidBody::btRigidBodyConstructionInfo info(Mirrored.Mass, nullptr, &_shape);
    if (Mirrored.Parts.empty())
      info.m_collisionShape = &_nothing;
    else
      _shape.calculateLocalInertia(Mirrored.Mass, info.m_localInertia);
    info.m_startWorldTransform = center;
    info.m_angularDamping = SpinDamping;
    info.m_linearSleepingThreshold = SleepySpeed;
    info.m_angularSleepingThreshold = SleepySpin;

    _body = std::make_unique<btRigidBody>(info);
    _body->setUserIndex(Mirrored.Layer.Number);
    _body->setLinearFactor(ToBullet(Mirrored.Freedom));
    _world.Dynamics.addRigidBody(_body.get());
    _body->setGravity(ToBullet(Mirrored.Gravity));
  }
  ~Solid() { _world.Dynamics.removeRigidBody(_body.get()); }

  void TakeMotionOf(const Body& body) {
    if (body._isAsleep) return;
    if (!_body->isActive()) _body->activate();
    _body->setLinearVelocity(ToBullet(body._velocity * Mirrored.Freedom));
    _body->setAngularVelocity(ToBullet(body._spin));
  }

  // Short enough that it can't pass through a flat floor.
  float SubstepsFor(float seconds) const { return _body->getLinearVelocity().length() * seconds * 2 / _leastHalfSize; }

  void GiveMotionTo(Body& body) {
    bool wasAsleep = std::exchange(body._isAsleep, !_body->isActive());
    if (wasAsleep && body._isAsleep) return;
    body._velocity = FromBullet(_body->getLinearVelocity());
    body._spin = FromBullet(_body->getAngularVelocity());
    body.Owner().SetRotation(FromBullet(_body->getWorldTransform().getRotation()));
    body.Owner().SetPosition(FromBullet(_body->getWorldTransform() * _origin));
    Mirrored = Form::Of(body);
  }

  Form Mirrored;

 private:
  btCollisionShape& AddShape(const Volume& part) {
    Vector3 half = glm::max(part.HalfSize + part.Radius, Thinnest);
    _leastHalfSize = std::min({_leastHalfSize, half.x, half.y, half.z});
    if (part.Radius > 0) return *_parts.emplace_back(std::make_unique<btSphereShape>(part.Radius));
    auto& box = *_parts.emplace_back(std::make_unique<btBoxShape>(ToBullet(half)));
    box.setMargin(0);
    return box;
  }

  World& _world;
  std::vector<std::unique_ptr<btCollisionShape>> _parts;
  btCompoundShape _shape{false};
  btEmptyShape _nothing;
  std::unique_ptr<btRigidBody> _body;
  btVector3 _origin;  // of its object, seen from its centre of mass
  float _leastHalfSize = INFINITY;
};

Simulation::Simulation() : _world(std::make_unique<World>()) {}

Simulation::~Simulation() = default;

void Simulation::Step(const std::vector<Body*>& falling, Duration time) {
  Mirror(falling);
  if (std::all_of(falling.begin(), falling.end(), [](auto each) { return each->IsAsleep(); })) return;
  Advance(falling, static_cast<float>(time.count()));
}

void Simulation::Mirror(const std::vector<Body*>& falling) {
  std::map<int, std::unique_ptr<Solid>> kept;
  std::vector<Bounds> changes;
  std::set<const Collider*> carried;
  for (auto body : falling) {
    Keep(body->InstanceId(), Form::Of(*body), kept, changes);
    for (auto each : body->Colliders()) carried.insert(each);
  }
  The<Physics>().Colliders.Walk([&](Collider& each) {
    if (!each.IsTrigger && !carried.contains(&each)) Keep(each.InstanceId(), Form::Of(each), kept, changes);
  });
  for (auto& [id, outdated] : _solids) changes.push_back(outdated->Mirrored.Box());
  _solids = std::move(kept);

  for (auto body : falling) {
    Bounds around = _solids[body->InstanceId()]->Mirrored.Box();
    around.Size *= 1.1f;
    if (std::any_of(changes.begin(), changes.end(), [&](auto& each) { return each.Overlaps(around); })) body->Wake();
  }
}

void Simulation::Keep(int id, Form form, std::map<int, std::unique_ptr<Solid>>& kept, std::vector<Bounds>& changes) {
  if (auto known = _solids.find(id); known != _solids.end() && known->second->Mirrored == form) {
    kept.insert(_solids.extract(known));
    return;
  }
  changes.push_back(form.Box());
  kept[id] = std::make_unique<Solid>(*_world, std::move(form));
}

void Simulation::Advance(const std::vector<Body*>& falling, float seconds) {
  float needed = FewestSubsteps;
  for (auto body : falling) {
    auto& solid = *_solids[body->InstanceId()];
    solid.TakeMotionOf(*body);
    needed = std::max(needed, solid.SubstepsFor(seconds));
  }
  int substeps = static_cast<int>(std::min<float>(std::ceil(needed), MostSubsteps));
  for (int i = 0; i < substeps; ++i) _world->Dynamics.stepSimulation(seconds / substeps, 0);
  for (auto body : falling) _solids[body->InstanceId()]->GiveMotionTo(*body);
}

}  // namespace Host
