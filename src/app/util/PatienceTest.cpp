/*
 * Measures in stepped frames how long IsOver takes to say yes, after speech and after a touch.
 * Each measurement goes on from the reset that ended the one before.
 */
#include "app/util/Patience.h"

#include "host/sound/AudioSource.h"
#include "host/sound/Sounds.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"

namespace Ombrel::Shell {
namespace {

using namespace Host;

struct PatienceTest : Host::Testing::HostTest {
  double Seconds(Patience& patience) {
    return StepUntil([&] { return patience.IsOver(); }, 100s) * Frame.count();
  }
};

TEST_F(PatienceTest, NobodyIsAskedOverAVoiceAndATouchBringsTheQuestionSooner) {
  The<Sounds>().Crowds.emplace();
  auto narrator = SceneObject::Create("Narrator")->Add<AudioSource>();
  narrator->SetClip(AudioClip::Decode(Host::Testing::SpokenFile("narrator", 5s), "Line"));

  Patience patience(2s);
  narrator->Play();
  // The 5 s of speech hold the count at zero, so the 2 s begin after them.
  EXPECT_NEAR(Seconds(patience), 5 + 2, 0.1);
  EXPECT_NEAR(Seconds(patience), 60, 0.1);
  narrator->Play();
  EXPECT_NEAR(Seconds(patience), 5 + 60, 0.1);

  The<Pointers>().Press(0, {10, 10});
  The<Pointers>().Release(0, {10, 10});
  // The touch cuts the wait from 60 s to 20 s.
  EXPECT_NEAR(Seconds(patience), 20, 0.1);
}

}  // namespace
}  // namespace Ombrel::Shell
