/*
 * Plays clips of the animator, audio, particle and parenting tracks on one shared actor and checks
 * what they leave on its components. The fixture builds the actor, and each test then loads a
 * player with a single track bound to it. Frames are stepped by hand at 60 a second, so the step
 * counts in the tests stand for exact times.
 */
#include "host/assets/Resources.h"
#include "host/frame/Chance.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"
#include "host/timelines/TimelinePlayer.h"
#include "presentation/timeline/AnimatorTrack.h"
#include "presentation/timeline/AudioSourceTrack.h"
#include "presentation/timeline/ParticleControlTrack.h"

using namespace Host;

namespace Ombrel::TimelineTracks {
namespace {

using testing::ElementsAre;

class TracksTest : public Host::Testing::HostTest {
 protected:
  // The tones last 1 and 2 seconds, and the expected clip lengths below derive from them. The
  // effect does not play by itself, so a playing effect is a clip's doing.
  TracksTest() {
    AddContent("Short.wav", Host::Testing::ToneFile(1s));
    AddContent("Long.wav", Host::Testing::ToneFile(2s));
    _actor = Spawn(R"({"name": "Actor", "position": [1, 2, 3], "components": [{"type": "Host.AudioSource"},
        {"type": "Host.ParticleEffect", "playsWhenEnabled": false}, {"type": "Host.Animator", "chart": {
         "parameters": {"Count": 0, "Wave": "Trigger"}, "states": {"Rest": {}, "Far": {"length": 4, "keys": {"scale": [[0, 3]]}}}}}]})");
    _source = _actor->Get<AudioSource>();
  }

  // A stopped player of one track, which is bound to the actor.
  void Load(std::string_view trackType, std::string_view clips) {
    // The player does not start by itself, which leaves room to bind the track and to change clips
    // before `Play`. "Holder" is a reference to the child "Hand" at (5, 0, 0).
    auto stage = Spawn(Format(R"({{"children": [{{"name": "Hand", "position": [5, 0, 0]}}], "components": [
        {{"type": "Host.TimelinePlayer", "autoPlay": false, "references": {{"Holder": "Hand"}},
          "timeline": {{"length": 9, "tracks": [{{"type": "Ombrel.TimelineTracks.{0}", "clips": {1}}}]}}}}]}})",
                              trackType, clips));
    _player = stage->Get<TimelinePlayer>();
    _track = _player->Timeline()->Tracks()[0];
    _player->Bind(*_track, _actor);
  }
  void Play(std::string_view trackType, std::string_view clips) {
    Load(trackType, clips);
    _player->Play();
  }
  Shared<AudioClip> Sound(const std::string& name) { return The<Resources>().Load<AudioClip>(name); }

  Ref<SceneObject> _actor;
  Ref<AudioSource> _source;
  Ref<TimelinePlayer> _player;
  Shared<Track> _track;
};

TEST_F(TracksTest, AClipWaitsForItsObjectAndActsOnceInAPlay) {
  Play("AnimatorTrack", R"([{"_parameterList": [{"_parameterName": "Count", "parameterType": "Int", "_intValue": 4},
                                                {"_parameterName": "Wave", "parameterType": "Trigger"}]}])");
  auto animator = _actor->Get<Animator>();
  _player->Bind(*_track, nullptr);
  Step(2);
  // One message for each of the two steps: the clip keeps trying until it has an object.
  EXPECT_THAT(TakeLog(), ElementsAre("No animator assigned!", "No animator assigned!"));

  _player->Bind(*_track, animator);
  Step();
  EXPECT_EQ(animator->Int("Count"), 4);
  EXPECT_TRUE(animator->Bool("Wave"));

  // Going back to time 0 within the same play must not set the parameter again, so the 0 written
  // here stays. Stopping and playing anew does set it to 4.
  animator->SetInt("Count", 0);
  _player->SetTime(0s);
  Step();
  EXPECT_EQ(animator->Int("Count"), 0);
  _player->Stop();
  _player->Play();
  Step();
  EXPECT_EQ(animator->Int("Count"), 4);
}

TEST_F(TracksTest, ATransitionTakesSecondsOrAPartOfTheState) {
  // The scale blends from 1 to 3, so 2 is half of the way and 1.25 an eighth. Measured as a part
  // of the 4-second state, the same duration value takes four times as long, and the blend gets a
  // quarter as far.
  for (auto [method, scale] : {std::pair{"CrossFadeInFixedTime", 2.0}, {"CrossFade", 1.25}}) {
    _actor->SetLocalScale(Vector3(1));
    Play("AnimatorTrack", Format(R"([{{"type": "Ombrel.TimelineTracks.AnimatorTransitionClip", "_stateName": "Far",
                                       "_transitionMethod": "{0}"}}])",
                                 method));
    Step(16);
    EXPECT_FLOAT_EQ(_actor->LocalScale().x, scale) << method;
    // Leaves "Far" so that the second method also starts its transition from "Rest".
    _actor->Get<Animator>()->Play("Rest");
  }
}

TEST_F(TracksTest, AControlClipPlaysAndHoldsItsVolume) {
  Play("AudioSourceTrack", R"([{"_doSetAudioClip": true, "_audioClip": "Long", "behaviour": {"volume": 0.25}},
                               {"start": 1, "length": 0, "_playbackOperation": "Pause", "behaviour": {"volume": 0.5}}])");
  // The clip gives no length in the JSON and takes that of its sound.
  EXPECT_EQ(_track->Clips()[0]->Length, 2s);
  Step();
  // The clip writes its volume again on the next frame, which undoes this change.
  _source->SetVolume(1);
  Step();
  EXPECT_TRUE(_source->IsPlaying());
  EXPECT_EQ(_source->Volume(), 0.25f);
  // Passes second 1, where the pausing clip has length 0 and must act all the same.
  StepFor(1s);
  EXPECT_TRUE(_source->IsPaused());
}

TEST_F(TracksTest, ASequenceLeavesItsPaddingBetweenTheSounds) {
  Play("AudioSourceTrack",
       R"([{"type": "Ombrel.TimelineTracks.AudioSourceSequenceClip", "_audioClipSequence": ["Short", null, "Long"]}])");
  // 1 second, 0.5 of padding and 2 seconds. The null entry adds neither sound nor padding.
  EXPECT_EQ(_track->Clips()[0]->Length, 3.5s);
  Step();
  EXPECT_TRUE(_source->Clip() == Sound("Short"));
  // The second sound is due 1.5 seconds after the first, which is 90 steps. The tolerance covers
  // the frame on which the change is seen.
  EXPECT_NEAR(StepUntil([&] { return _source->Clip() == Sound("Long"); }), 91, 1);
  EXPECT_TRUE(_source->IsPlaying());
}

TEST_F(TracksTest, ARandomClipPicksOneAndEmptyListsPlayNothing) {
  Play("AudioSourceTrack", R"([{"type": "Ombrel.TimelineTracks.AudioSourceRandomClip", "length": 1},
      {"type": "Ombrel.TimelineTracks.AudioSourceSequenceClip", "length": 1},
      {"type": "Ombrel.TimelineTracks.AudioSourceRandomClip", "start": 1, "_audioClipList": ["Short", "Long"]}])");
  // Fixes the random pick at index 1, which is "Long".
  The<Chance>().Script({1});
  // Stops just short of second 1, so only the clips with empty lists have had their turn. Of these
  // two, the sequence logs a message and the random clip stays silent.
  Step(59);
  EXPECT_FALSE(_source->IsPlaying());
  Step(2);
  EXPECT_TRUE(_source->Clip() == Sound("Long"));
  EXPECT_THAT(TakeLog(), ElementsAre("No audio clips specified on AudioSourceSequenceClip."));
}

TEST_F(TracksTest, ReplacedAudioLastsOnePlayHoweverOftenItWasReplaced) {
  Load("AudioSourceTrack", R"([{"_doSetAudioClip": true, "_audioClip": "Short"},
      {"type": "Ombrel.TimelineTracks.AudioSourceSequenceClip", "start": 5, "_audioClipSequence": ["Short"]}])");
  auto& clips = _track->Clips();
  auto control = clips[0]->Content.As<AudioSourceControlClip>();
  auto sequence = clips[1]->Content.As<AudioSourceSequenceClip>();
  control->TriggeringClip = clips[0];
  sequence->TriggeringClip = clips[1];
  // The second round replaces audio that is already a replacement. The original must still be
  // "Short" afterwards, not the "Long" of the first round.
  for (int i = 0; i < 2; ++i) {
    control->SetAudioClip(Sound("Long"));
    sequence->SetAudioClipSequence({Sound("Long"), Sound("Long")});
    for (auto& clip : clips) clip->Length = clip->Content->NaturalLength();
  }
  _player->Play();
  Step();
  EXPECT_TRUE(_source->Clip() == Sound("Long"));

  // Destroying the player ends the play and restores both clips, including the sequence at second
  // 5 that had not been reached.
  _player->Owner().DestroyNow();
  EXPECT_TRUE(control->AudioClip() == Sound("Short"));
  EXPECT_TRUE(sequence->AudioClipSequence() == AudioClips{Sound("Short")});
  // Saving and resetting once more, with nothing replaced, must leave the restored length of 1
  // second alone.
  control->SaveOriginalClip();
  control->ResetClip();
  for (auto& clip : clips) EXPECT_EQ(clip->Length, 1s);
}

TEST_F(TracksTest, AParticleClipOverridesOnlyWhenItPlays) {
  Play("ParticleControlTrack", R"([{"_playSystem": true,
       "_emissionSettingsList": [{"_rateType": "curve", "_emissionCurveA": [[0, 0], [1, 80]]}, {"_emissionRateMin": 1}],
       "_colorSettingsList": [{"_colorType": "RandomTwoColors", "_startColorA": "#000", "_startColorB": "#FFF"}]},
      {"start": 0.5, "_colorSettingsList": [{"_startColorA": "#F00"}]}])");
  auto effect = _actor->Get<ParticleEffect>();
  // A looping effect does not run out, so its stop further down has to come from the second clip.
  effect->Loops = true;
  EXPECT_THAT(TakeLog(), ElementsAre("the rate type is: curve", "Its curve"));
  Step();
  EXPECT_TRUE(effect->IsPlaying());
  // The curve rises from 0 to 80, so a quarter of the way gives 20. The second entry of the list,
  // with its minimum of 1, has no effect.
  EXPECT_FLOAT_EQ(effect->Rate.At(0.25f), 20);
  StepFor(3s);
  EXPECT_TRUE(effect->IsStopped());
  // White is the upper of the first clip's two colours. The second clip stops the effect and
  // leaves its own red unapplied.
  EXPECT_EQ(effect->StartColor.At(0, 1), Color::White());
}

TEST_F(TracksTest, AParentingClipKeepsItsObjectAtTheParentsOrigin) {
  Play("SetParentTransformTrack", R"([{"ParentTransform": "Holder"}, {"start": 2, "ParentTransform": "Nobody"}])");
  Step();
  // Moves the object away while the first clip runs. It must return to the position of "Hand".
  _actor->SetPosition({9, 9, 9});
  StepFor(1.5s);
  EXPECT_EQ(_actor->Position(), Vector3(5, 0, 0));
  StepFor(1s);
  // "Nobody" can't be found, so the object ends up without a parent, at the origin of the scene.
  EXPECT_FALSE(_actor->Parent());
  EXPECT_EQ(_actor->Position(), Vector3(0));
}

}  // namespace
}  // namespace Ombrel::TimelineTracks
