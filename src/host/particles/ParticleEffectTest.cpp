/*
 * Steps effects through simulated time and checks what can be seen from outside: particle counts,
 * the playing state and the colours of single pixels.
 */
#include "host/particles/ParticleEffect.h"

#include "host/cameras/Camera.h"
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/window/Screen.h"

namespace Host::Testing {
namespace {

class ParticleEffectTest : public HostTest {
 protected:
  static void LookAtASquare() {  // of 10 x 10 units, in 100 x 100 pixels
    The<Screen>().SetSize({100, 100});
    auto camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->Owner().SetPosition({0, 0, -10});
    camera->Lens = {.IsOrthographic = true, .LeastAspect = 1};
  }
  Ref<ParticleEffect> Effect(const std::string& fields, Ref<SceneObject> parent = nullptr) {
    return Spawn(R"({"components": [{"type": "Host.ParticleEffect", )" + fields + "}]}", parent)->Get<ParticleEffect>();
  }
};

TEST_F(ParticleEffectTest, ItStopsByItselfWhenItsLastParticleIsGoneAndStartsAnewWhenSwitchedOn) {
  auto effect = Effect(R"("length": 1, "burst": 5, "rate": {"course": [0, 40]}, "life": 2)");
  // The rate climbs from 0 to 40 over the 1 s length, so it averages 20 particles; with the burst
  // of 5 that makes 25. None has died by 1.5 s, as each lives 2 s.
  StepFor(1.5s);
  EXPECT_NEAR(effect->ParticleCount(), 25, 1);
  EXPECT_TRUE(effect->IsPlaying());
  effect->Owner().SetActive(false);
  effect->Owner().SetActive(true);
  EXPECT_EQ(effect->ParticleCount(), 0);
  // The last particle sets out just before 1 s and lives 2 s more, so the end comes after 3 s,
  // which is 180 steps at 60 a second.
  EXPECT_NEAR(StepUntil([&] { return effect->IsStopped(); }), 180, 3);
}

TEST_F(ParticleEffectTest, PlayPauseAndStopReachTheEffectsBelow) {
  auto effect = Effect(R"("playsWhenEnabled": false)");
  auto sparks = Effect(R"("playsWhenEnabled": false, "loops": true, "rate": 30)", effect->Owner());
  effect->Pause();
  // The parent was not playing, so its pause did nothing and was not passed on.
  EXPECT_FALSE(sparks->IsPaused());
  effect->Play();
  StepFor(0.5s);
  effect->Pause();
  StepFor(5s);
  // Half a second at 30 a second gives 15, and the 5 s spent paused neither add nor age any.
  EXPECT_NEAR(sparks->ParticleCount(), 15, 1);
  effect->Play();
  StepFor(5s);
  // Particles live 1 s by default, so at 30 a second the count levels off at 30.
  EXPECT_NEAR(sparks->ParticleCount(), 30, 1);
  effect->Stop();
  EXPECT_FALSE(sparks->IsStopped());
  StepFor(1.1s);
  EXPECT_TRUE(sparks->IsStopped());
}

TEST_F(ParticleEffectTest, ParticlesInTheWorldStayBehindAndTheOthersGoAlong) {
  LookAtASquare();
  auto left = Effect(R"("burst": 1, "speed": 0, "size": 2, "color": "#F00", "inWorld": true)");
  Effect(R"("burst": 1, "speed": 0, "size": 2, "color": {"between": ["#0F0", "#0F0"]})", left->Owner());
  Step();
  // One unit is 10 pixels, so the move by 3 takes the green particle from x = 50 to 80, while the
  // red one stays.
  left->Owner().SetPosition({3, 0, 0});
  EXPECT_EQ(ColorAt(50, 50) + ColorAt(80, 50), "#FF0000#00FF00");
}

TEST_F(ParticleEffectTest, MeshesGiveTheParticlesTheirPlaceAndTheirShape) {
  LookAtASquare();
  Effect(R"("burst": 3, "speed": 0, "size": 2, "color": "#F00",
            "emitterMesh": {"points": [[2, 0], [2, 0.1], [2.1, 0]], "parts": [[0, 1, 2]]},
            "particleMesh": {"points": [[0, 0], [0, 1], [1, 0]], "parts": [[0, 1, 2]]})");
  Step();
  // The emitter is a sliver near (2, 0), or pixel (70, 50), and size 2 makes the particle's legs
  // 20 pixels long. The second point lies left of it; the third, 16 pixels along each leg, lies
  // past the slanted side, where both add up to 20.
  EXPECT_EQ(ColorAt(75, 55) + ColorAt(65, 55) + ColorAt(86, 66), "#FF0000#000000#000000");
}

}  // namespace
}  // namespace Host::Testing
