/*
 * Tests tokens made through the factory: which template they get, how random colours are drawn,
 * how animations end, and what the flat token shows. MakeToken waits for the factory, so Init has
 * run before a test looks at its token.
 */
#include "reading-kit/testing/ReadingKitTest.h"
#include "reading-kit/tokens/Token2d.h"

namespace Ombrel::Reading::TokenService {

namespace {

using namespace Host;
using Animation = TokenAnimationType;
using testing::IsEmpty;

struct TokensTest : Ombrel::Testing::ReadingKitTest {
  // The data keeps its default colour, Random, so each token made here draws one from the factory.
  Ref<IToken> MakeToken(const std::string& text, TokenType type = TokenType::ThreeD,
                        Ref<SceneObject> parent = nullptr) {
    auto data = Make<TokenData>(text);
    data->TokenType = type;
    return Await(Get<ITokensFactory>()->CreateToken(data, parent));
  }
};

TEST_F(TokensTest, KindAndLengthChooseTheTemplateWhichStandsAtTheWorldsOrigin) {
  using enum TokenType;
  auto seat = Spawn(R"({"position": [3, 4, 5]})");
  for (auto [text, type, key] : {std::tuple{"at", ThreeD, "Token_Size_1_Supports_2_Letters"},
                                 {"cat", ThreeD, "Token_Size_2_Supports_4_Letters"},
                                 {"sheep", ThreeD, "Token_Size_3_Supports_5_Letters"},
                                 {"", ThreeD, "Token_Size_4_Supports_9_Letters"},
                                 {"sheep", Teaching, "TeachingToken_5_Letter"},
                                 {"sheep", TwoD, "Token2d"}}) {
    auto token = MakeToken(text, type, seat);
    EXPECT_EQ(token->Owner().Name(), key + std::string("(Clone)"));
    EXPECT_EQ(token->Text(), text);
    // The seat stands at (3, 4, 5), so a token at the world's origin has the opposite local
    // position.
    EXPECT_EQ(token->Owner().LocalPosition(), Vector3(-3, -4, -5));
  }
}

TEST_F(TokensTest, NineRandomTokensHaveNineColoursWithNoneAmongThem) {
  std::set<TokenMaterialColor> drawn;
  for (int i = 0; i < 9; ++i) drawn.insert(MakeToken("a")->Color());
  // A set drops repeats, so nine entries after nine draws mean that no colour came twice. With
  // Random ruled out below, the other nine values, None included, must all be there.
  EXPECT_EQ(drawn.size(), 9u);
  EXPECT_FALSE(drawn.contains(TokenMaterialColor::Random));
}

TEST_F(TokensTest, EveryAnimationReachesItsStateAndAWiggleOutlastsItsTask) {
  auto token = MakeToken("a");
  for (auto& [type, info] : TokenAnimationSettings::TokenAnimationData) {
    auto playing = token->PlayAnimation(type);
    Step(2);
    // The comparison becomes the layer's index: 1 for Wiggle, 0 for the others.
    int layer = type == Animation::Wiggle;
    if (type != Animation::None) EXPECT_EQ(AnimatorOf(*token)->State(layer).Name(), info.AnimatorKey);
    Await(playing);
    // A looping animation is still current when its task has ended; the others have given way to
    // Idle.
    EXPECT_EQ(token->CurrentAnimationType(), token->DoesAnimationLoop(type) ? type : Animation::Idle);
  }
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(TokensTest, AWaitThatEndsLateSendsANewerAnimationToIdleUnlessTheTokenIsGone) {
  auto token = MakeToken("a"), doomed = MakeToken("b");
  StartClock();
  auto all = WhenAll({token->PlayAnimation(Animation::WrongAnswer), doomed->PlayAnimation(Animation::WrongAnswer)});
  StepFor(1s);
  // Destroyed while its wait is still running. Awaiting both tasks at the end checks that this
  // wait finishes without an error.
  doomed->SceneObject()->Destroy();
  Await(token->PlayAnimation(Animation::PersistentCorrectAnswer));
  // The 3.6 seconds are the length of WrongAnswer, counted from its start. Its wait goes on after
  // the looping animation takes over at 1 second, and sends the token to Idle when it ends.
  EXPECT_NEAR(TimeWhen([&] { return token->CurrentAnimationType() == Animation::Idle; }), 3.6, 0.018);
  Await(all);
}

TEST_F(TokensTest, AFlatTokenShowsItsTextWhenToldAndItsStateAsAQuarterOfItsPicture) {
  auto token = MakeToken("cat", TokenType::TwoD).As<Token2d>();
  // Token2d keeps the Init of IToken, which stores the record and writes no label.
  EXPECT_EQ(token->TextRenderer()->Text(), "");
  token->SetText("dog");
  EXPECT_EQ(token->TextRenderer()->Text(), "dog");

  using enum Token2d::State;
  auto chip = token->Owner().FindBelow("Chip");
  // NotSelected comes last, so it has to undo the offset and scale left by the state before it.
  for (auto [state, x, y, scale] : {std::tuple{Selected, 0.5f, 0.f, 1.1f},
                                    {SubmittedCA, 0, 0.5f, 1.1f},
                                    {SubmittedWA, 0.5f, 0.5f, 1.1f},
                                    {NotSelected, 0, 0, 1}}) {
    token->SetState(state);
    EXPECT_EQ(chip->Get<Renderer>()->SharedMaterial()->MainMap().Offset, Vector2(x, y));
    EXPECT_EQ(chip->LocalScale(), Vector3(scale));
  }
}

}  // namespace

}  // namespace Ombrel::Reading::TokenService
