/*
 * Checks the factory, the animations and the readings by stepping frames and looking at what can
 * be observed: animator states, arm scales, colours, sounds heard and the log. The fixture makes
 * its Voxlings through the injected factory, as an activity would. Work is mostly started without
 * being awaited, so that it can be looked at midway. `StartClock` sets the zero from which the
 * following `TimeWhen` calls measure, and the expected times are sums of animation, clip and pause
 * lengths.
 */
#include "host/looks/SpriteRenderer.h"
#include "reading-kit/phonemes/PhonemeSettings.h"
#include "reading-kit/testing/ReadingKitTest.h"

namespace Ombrel::Reading::VoxlingService {

namespace {

using namespace Host;
using Action = VoxlingAction;
using Host::Testing::Tone;
using Phonemes::PhonemeType;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

// Margin for the timings, since a change is noticed only once a frame has been stepped.
constexpr double AFrame = 0.018;

struct VoxlingsTest : Ombrel::Testing::ReadingKitTest {
  // The colour is fixed, so that the tests know what a creature must return to; the skin is still
  // drawn at random.
  Ref<Voxling> MakeVoxling(PhonemeType phoneme) {
    auto data = Make<VoxlingData3D>();
    data->PhonemeType = phoneme;
    data->Color = VoxlingColor::Blue;
    return Await(factory->CreateVoxling3d(data));
  }
  VoxlingList MakeShip() {
    return {MakeVoxling(PhonemeType::sh), MakeVoxling(PhonemeType::i), MakeVoxling(PhonemeType::p)};
  }
  static std::string StateOf(Ref<Voxling> voxling, int layer = 0) { return AnimatorOf(*voxling)->State(layer).Name(); }
  static bool Reaches(Ref<Voxling> voxling, std::string_view arm) {
    return voxling->Owner().FindBelow(arm)->LocalScale().y > 1.2f;
  }
  // Gives the name of the mouth sprite three frames into a Tap, by which time the animator shows
  // it, or no name if the mouth is hidden.
  std::string MouthFor(Ref<Voxling> voxling, PhonemeType phoneme) {
    voxling->PlayAnimation(Action::Tap, phoneme).Forget();
    Step(3);
    return Shows(*voxling, "Speech") ? voxling->Owner().FindBelow("Speech")->Get<SpriteRenderer>()->Sprite->Name() : "";
  }

  Injected<IVoxlingFactory> factory = Get<IVoxlingFactory>();
  Injected<IVoxlingSequenceFactory> readings = Get<IVoxlingSequenceFactory>();
};

TEST_F(VoxlingsTest, SkinsAndColoursAreDrawnInTheCallAndAllComeBeforeOneRepeats) {
  // Uses up one skin and one colour. Without the reset after it, nine different skins could not be
  // counted on.
  factory->CreateVoxling3d(Make<VoxlingData3D>()).Forget();
  factory->ResetRandomlyExhaustiveVoxlingList();
  std::set<VoxlingType3d> skins;
  std::set<VoxlingColor> colors;
  for (std::size_t i = 1; i <= 9; ++i) {
    auto data = Make<VoxlingData3D>();
    auto making = factory->CreateVoxling3d(data);
    // Read before the making is awaited, which shows that the draw happens in the call itself.
    skins.insert(data->VoxlingType);
    colors.insert(data->Color);
    EXPECT_EQ(skins.size(), i);
    // There are nine skins but eight colours, so the ninth colour has to be a repeat: min(9, 8) is
    // 8.
    EXPECT_EQ(colors.size(), std::min<std::size_t>(i, 8));
    EXPECT_EQ(Await(making)->VoxlingType(), data->VoxlingType);
  }
  EXPECT_FALSE(skins.contains(VoxlingType3d::Random) || colors.contains(VoxlingColor::Random));
}

TEST_F(VoxlingsTest, AMakingFailsWithoutAKeyAndIsCancelledAfterTheLoad) {
  // One past `Dragon`, which is 9, so no key can be formed.
  EXPECT_THROW(Await(factory->CreateVoxling3d(Make<VoxlingData3D>(VoxlingType3d{10}))),
               VoxlingServiceAddressableNotFoundException);

  CancelSource source;
  auto making = factory->CreateVoxling3d(Make<VoxlingData3D>(), source);
  source.Cancel();
  // The making is still waiting for its template here. The error comes after the load, and the
  // search below shows that nothing was copied into the scene.
  EXPECT_FALSE(making.IsDone());
  EXPECT_THROW(Await(making), OperationCancelledException);
  EXPECT_FALSE(The<Scenes>().Find<Voxling>());
}

TEST_F(VoxlingsTest, TheObsoleteKindIsStillMadeWithAWarning) {
  auto data = Make<VoxlingData2D>();
  auto voxling = Await(factory->CreateVoxling2d(nullptr, data));
  // The copy is named after its template, so this also checks the key that was formed.
  EXPECT_EQ(voxling->Owner().Name(), "2D_Voxling_" + NameOf(data->VoxlingType) + "_Prefab(Clone)");
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("obsolete")));
}

TEST_F(VoxlingsTest, EverySoundHasItsMouth) {
  using enum PhonemeType;
  auto voxling = MakeVoxling(None);
  EXPECT_EQ(MouthFor(voxling, None), "");
  // Without a phoneme of its own the creature showed no mouth. From here on `None` falls back to
  // `m`, which is why the first pair expects a mouth.
  voxling->SetPhoneme(m);
  for (auto [sound, mouth] : {std::pair{None, "MouthA"},
                              {a, "MouthD"},
                              {e, "MouthC"},
                              {oo, "MouthF"},
                              {or_, "MouthE"},
                              {f, "MouthG"},
                              {l, "MouthH"},
                              {th, "MouthI"},
                              {sh, "MouthJ"},
                              {z, "MouthB"},
                              {Silent, "MouthX"}})
    EXPECT_EQ(MouthFor(voxling, sound), mouth) << NameOf(sound);

  // The pairs above are samples. This goes through all phonemes, so a new one whose blend value
  // has no clip fails here.
  auto& table = voxling->Owner().FindBelow("Speech")->Get<Animator>()->Chart()->Layers[0].States[0].Pick->Clips;
  for (auto sound : MembersOf<PhonemeType>())
    EXPECT_TRUE(table.contains(Phonemes::PhonemeSettings::GetAnimationBlendValue(sound))) << NameOf(sound);
}

TEST_F(VoxlingsTest, EveryActionIsSeenAndLastsAsItsRowSays) {
  auto voxling = MakeVoxling(PhonemeType::a);
  for (auto& [action, info] : VoxlingAnimationSettings::VoxlingAnimationData) {
    StepFor(0.2s);
    StartClock();
    auto playing = voxling->PlayAnimation(action);
    Step(2);
    EXPECT_NE(StateOf(voxling), "Idle") << info.AnimatorKey;
    // The flag is already off again after two frames, while the state that it started still shows.
    EXPECT_FALSE(AnimatorOf(*voxling)->Bool(info.AnimatorKey));
    // An action with a duration of 0 holds, so it has no end to measure.
    if (info.Duration > 0) EXPECT_NEAR(TimeWhen([&] { return playing.IsDone(); }), info.Duration, AFrame);
  }
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(VoxlingsTest, AHoldEndsQuietlyByANewerCallOrTheCreaturesEndButNotByTheCallersToken) {
  auto voxling = MakeVoxling(PhonemeType::a);
  auto drag = voxling->PlayAnimation(Action::Drag);
  StepFor(5s);
  EXPECT_FALSE(drag.IsDone());

  CancelSource source;
  auto wrong = voxling->PlayAnimation(Action::WrongAnswer, PhonemeType::None, source);
  // Returns instead of throwing: being replaced by a newer animation counts as a normal end.
  Await(drag);
  EXPECT_EQ(StateOf(voxling), "WrongAnswer");
  source.Cancel();
  // The caller's own token does raise an error, and a step later the creature is idle again.
  EXPECT_THROW(Await(wrong), OperationCancelledException);
  Step();
  EXPECT_EQ(StateOf(voxling), "Idle");

  // Two calls in the same frame: the later one decides the state.
  voxling->PlayAnimation(Action::Attract).Forget();
  auto drop = voxling->PlayAnimation(Action::Drop);
  Step(3);
  EXPECT_EQ(StateOf(voxling), "Drop");
  // Destroying the creature also ends its animation without an error.
  voxling->Owner().Destroy();
  Await(drop);
}

TEST_F(VoxlingsTest, StatesAndColoursShowOnAllOfIt) {
  auto voxling = MakeVoxling(PhonemeType::a);
  auto colorOf = [&](std::string_view part) {
    return voxling->Owner().FindBelow(part)->Get<Renderer>()->SharedMaterial()->MainColor();
  };
  voxling->SetState(VoxlingState::Selected);
  Step(2);
  EXPECT_EQ(StateOf(voxling), "Selected");
  EXPECT_TRUE(Shows(*voxling, "Ring") && !Shows(*voxling, "Gleam"));
  // Goes straight from one state to the other, so the ring has to be taken away as the gleam
  // appears.
  voxling->SetState(VoxlingState::Correct);
  Step(2);
  EXPECT_TRUE(!Shows(*voxling, "Ring") && Shows(*voxling, "Gleam"));

  auto blue = colorOf("Body");
  voxling->SetColor(VoxlingColor::Red);
  Step();
  EXPECT_NE(colorOf("Body"), blue);
  EXPECT_EQ(colorOf("ArmL"), colorOf("Body"));
  // `Random` is not drawn here as it is in the factory. The body shows its first blue and not the
  // red, and two messages are logged.
  voxling->SetColor(VoxlingColor::Random);
  EXPECT_EQ(colorOf("Body"), blue);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("only in the factory"), HasSubstr("no material for Random")));
}

TEST_F(VoxlingsTest, ASmallOneHasLargerStarsAndAHigherPowerSoftensItsRing) {
  auto voxling = MakeVoxling(PhonemeType::a);
  auto starsAt = [&](float scale) {
    voxling->SetScale(Vector3(scale), 0s);
    Step();
    return voxling->Owner().FindBelow("Gleam")->Find("Left")->LocalScale().x;
  };
  voxling->SetState(VoxlingState::Correct);
  // Stars have their plain size at a scale of 40. At 20 their own scale rises above 1.2, which
  // makes up for part of the shrinking.
  EXPECT_FLOAT_EQ(starsAt(40), 1);
  EXPECT_GT(starsAt(20), 1.2f);

  auto effects = voxling->Owner().Get<VoxlingShaderEffects>();
  auto ring = voxling->Owner().FindBelow("Ring")->Get<SpriteRenderer>();
  auto power = Pieces::BodyEffects::OutlinePowerShaderPropertyName;
  voxling->SetState(VoxlingState::Selected);
  Step();
  EXPECT_EQ(effects->GetShaderFloatValueFrontFace(power), 2.3f);
  float usual = ring->Color.A;
  // Raised from the usual 2.3 to 6, the power must give the ring a lower alpha.
  effects->SetShaderFloatValueFrontFace(power, 6);
  Step();
  EXPECT_LT(ring->Color.A, usual);
}

TEST_F(VoxlingsTest, AnElongatedReadJoinsHandsSpeaksByTheStampsAndPutsAllBack) {
  auto row = MakeShip();
  auto data = Make<VoxlingSequenceDataElongatedRead>(row, Tone("ship", 3s), std::vector{0.2f, 0.9f, 1.6f},
                                                     VoxlingColor::Yellow);
  StartClock();
  auto reading = readings->CreateVoxlingSequencePlayerElongatedRead(data)->PlaySequence();
  // The recording waits for the hands: it is first heard when the 1.567 s of linking up are over.
  EXPECT_NEAR(TimeWhen([&] { return ear.Heard("ship"); }), 1.567, AFrame);
  // The ends of the row reach inwards only, and the middle creature reaches both ways.
  EXPECT_TRUE(!Reaches(row[0], "ArmL") && Reaches(row[0], "ArmR"));
  EXPECT_TRUE(Reaches(row[1], "ArmL") && Reaches(row[1], "ArmR"));
  EXPECT_TRUE(Reaches(row[2], "ArmL") && !Reaches(row[2], "ArmR"));

  // Restarted as the clip is first heard, because the stamps count from there.
  StartClock();
  for (std::size_t i = 0; i < row.size(); ++i)
    EXPECT_NEAR(TimeWhen([&] { return row[i]->Color() == VoxlingColor::Yellow; }), data->TimeStamps[i], AFrame);
  // The clip outlasts the speaking, so the end comes after 3 s of clip, 1.1 s of pause and 1.567 s
  // of letting go, or 5.667 s.
  EXPECT_NEAR(TimeWhen([&] { return reading.IsDone(); }), 3 + 1.1 + 1.567, AFrame);
  for (auto& voxling : row) {
    EXPECT_EQ(voxling->Color(), VoxlingColor::Blue);
    EXPECT_FALSE(Reaches(voxling, "ArmL") || AnimatorOf(*voxling)->Bool("IsLinked"));
  }
}

TEST_F(VoxlingsTest, BothReadsInOneLinkOnceAndACancelledOneCanBeSilenced) {
  auto row = MakeShip();
  // The second stamp lies before the first, and the reading must still get through, with the 2 s
  // clip setting the length of the slow part.
  auto data = Make<VoxlingSequenceDataElongatedAndNormalRead>(row, Tone("slow", 2s), std::vector{0.5f, 0.2f, 0.6f},
                                                              Tone("fast", 1s), PhonemeType::oo);
  auto player = readings->CreateVoxlingSequencePlayerElongatedAndNormalRead(data);
  StartClock();
  auto reading = player->PlaySequence();
  // Linking, slow clip and pause come to 4.667 s. Letting go and linking again in between would
  // make the fast clip later.
  EXPECT_NEAR(TimeWhen([&] { return ear.Heard("fast"); }), 1.567 + 2 + 1.1, AFrame);
  for (auto& voxling : row) EXPECT_EQ(AnimatorOf(*voxling)->Float("PhonemeUsed"), 57);
  EXPECT_TRUE(Reaches(row[1], "ArmL"));
  StartClock();
  // Here the unison animation of 1.467 s outlasts the 1 s clip and sets the length.
  EXPECT_NEAR(TimeWhen([&] { return reading.IsDone(); }), 1.467 + 1.1 + 1.567, 2 * AFrame);

  Shared<AudioService::SoundPlayInstance> sound;
  Get<AudioService::AudioService>()->AddOnSoundPlayedCallback([&](auto played) { sound = played; });
  CancelSource source;
  reading = player->PlaySequence(source);
  // Past the 1.567 s of linking, so the cancel falls about 0.43 s into the slow clip.
  StepFor(2s);
  source.Cancel();
  EXPECT_THROW(Await(reading), OperationCancelledException);
  EXPECT_TRUE(AnimatorOf(*row[1])->Bool("IsLinked"));
  EXPECT_FALSE(sound->HasEnded());
  // Called on the combined player, this must reach the inner part that started the sound.
  player->DeInit();
  EXPECT_TRUE(sound->HasEnded());
}

TEST_F(VoxlingsTest, ASegmentedReadPassesOverMissingClipsAndCreatures) {
  auto row = MakeShip();
  row[2] = nullptr;
  // The 5 s clip shows that a step lasts as long as its animation and not its sound.
  std::vector<Shared<AudioClip>> clips{Tone("sh", 5s), nullptr, Tone("p", 1s)};
  StartClock();
  auto reading = readings->CreateVoxlingSequencePlayerSegmentedRead(Make<VoxlingSequenceDataSegmentedRead>(row, clips))
                     ->PlaySequence();
  // Two Taps of 0.933 s; the missing creature adds no time, though its clip is still heard.
  EXPECT_NEAR(TimeWhen([&] { return reading.IsDone(); }), 2 * 0.933, AFrame);
  EXPECT_THAT(ear.Take(), ElementsAre("sh", "p"));
}

TEST_F(VoxlingsTest, ARecordThatCannotBeReadIsRefused) {
  auto row = MakeShip();
  auto clip = Tone("ship", 1s);
  std::vector<float> two{0, 1}, three{0, 1, 2};
  using Refusal = VoxlingServiceInvalidDataOnSequencePlayer;
  // One clip for three creatures.
  EXPECT_THROW(readings->CreateVoxlingSequencePlayerSegmentedRead(
                   Make<VoxlingSequenceDataSegmentedRead>(row, std::vector{clip})),
               Refusal);
  // Two stamps for three creatures.
  EXPECT_THROW(
      readings->CreateVoxlingSequencePlayerElongatedRead(Make<VoxlingSequenceDataElongatedRead>(row, clip, two)),
      Refusal);
  // The clip and the row are good, so it is the explicit `Random` that is refused.
  EXPECT_THROW(readings->CreateVoxlingSequencePlayerNormalRead(
                   Make<VoxlingSequenceDataNormalRead>(row, clip, VoxlingColor::Random, PhonemeType::a)),
               Refusal);
  // The stamps match the row, which leaves the missing normal clip as the reason.
  EXPECT_THROW(readings->CreateVoxlingSequencePlayerElongatedAndNormalRead(
                   Make<VoxlingSequenceDataElongatedAndNormalRead>(row, clip, three, nullptr, PhonemeType::a)),
               Refusal);
}

}  // namespace

}  // namespace Ombrel::Reading::VoxlingService
