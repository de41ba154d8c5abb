/*
 * Runs the letter lesson as one guarded sequence: a pause, a welcome on the first time, then the
 * deck flies in, teaches each letter and leaves before the closing line. The steps share the token
 * list, whose order is the order of the deck: the front entry is the one taught, and a shuffle
 * moves it to the back. Between moves only the front token is active, so the shuffle and the
 * flight out activate all of them first.
 */
#include "games/sound-sleds/teaching/TonesledTeaching.h"

#include "games/common/GuardedSequence.h"
#include "games/sound-sleds/board/Poses.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

using Games::Common::GuardedSequence;
using Teaching = TonesledTeaching;

// As seen from the camera.
constexpr Vector3 TileSpawnPos{0, 0.2f, 0.25f}, TileFloatPos{0, 0, 0.12f};
static Vector3 PlaceInDeck(int index) { return TileFloatPos + Vector3(0, 0, 0.05f * index); }

void TonesledTeaching::Describe(Description<TonesledTeaching>& d) {
  d.Mark(Injects<&Teaching::_waitPromiseService, &Teaching::_helpingHand, &Teaching::_animalLetters,
                 &Teaching::_animalMeshes, &Teaching::_injector, &Teaching::_audioManager, &Teaching::_blackFade,
                 &Teaching::_audioKeys, &Teaching::_inactivityService>());
}

IPromise<> TonesledTeaching::Play(const std::vector<LetterData>& letters, Ref<Camera> camera,
                                  const TemplateOf<TonesledTeachingToken>& tokenTemplate, bool isFirstTime) {
  // `AddToken` attaches each token to this camera, so it must be stored before the loop.
  _camera = camera;
  _tokens.clear();
  for (auto& letter : letters) AddToken(letter, tokenTemplate.Copy());
  _helpingHand->SetScaleOffset(HelpingHandScale);

  auto welcome = _audioKeys->WelcomeToTonesledInThisGameYouWillMatchSoundsToTheirLetters;
  // The second step runs after `Play` has returned, so it holds copies of `isFirstTime` and
  // `welcome`, not references.
  return GuardedSequence({
      {this, [this] { return _waitPromiseService->Run(1.5s); }},
      {this, [=, this] { return isFirstTime ? Say(welcome) : Promise<>::Resolved(); }},
      {this, &Teaching::FlyIn},
      {this, &Teaching::TeachTokens},
      {this, &Teaching::FlyAway},
      {this, &Teaching::Say, _audioKeys->AlrightLetsPlayTheGame},
  });
}

void TonesledTeaching::AddToken(const LetterData& letterData, Token token) {
  _injector->Inject(token);
  token->Setup(letterData, _animalMeshes->CreateAnimalMesh(letterData.Letter),
               _animalLetters->CreateAnimal(letterData.Letter));
  Attach(token->Owner(), _camera->Owner(), TileSpawnPos, LetterSide, Vector3(1.5f));
  _tokens.push_back(token);
}

// The lessons

IPromise<> TonesledTeaching::TeachTokens() {
  Promise<>::Factories steps;
  // Three tokens give five steps: teach, shuffle, teach, shuffle, teach. One token gives no
  // shuffle, and an empty deck no steps.
  for (std::size_t i = 0; i < _tokens.size(); ++i) {
    if (i > 0) steps.push_back({this, &Teaching::Shuffle});
    steps.push_back({this, &Teaching::TeachFrontToken});
  }
  return GuardedSequence(steps);
}

IPromise<> TonesledTeaching::TeachFrontToken() {
  auto token = _tokens.front();
  // Only "x" gets the line about an animal that ends with the sound; the other letters get the one
  // about beginnings.
  auto& tapToFindOut = token->Letter == "x" ? _audioKeys->TapToFindOutWhatAnimalEndsWithTheSoundX
                                            : _audioKeys->TapToFindOutWhatAnimalBeginsWithTheSoundX;
  return GuardedSequence({
      {this, &Teaching::Say, Format(_audioKeys->HereIsTheLetterX, token->Letter)},
      {this, &Teaching::Say, Format(tapToFindOut, token->Phoneme)},
      {this, &Teaching::AskForTap, token},
      {this, &Teaching::OnTapped},
      {token, &TonesledTeachingToken::TeachLetter},
  });
}

// The idle prompt and the pulsing hand stay on until the tap resolves the token's promise.
// `OnTapped`, the next step of the sequence, ends both.
IPromise<> TonesledTeaching::AskForTap(Token token) {
  _inactivityService->SetState(InactivityState::TapToFindOutWhatAnimalEndsWithTheSoundX, token->Phoneme);
  _helpingHand->Show(token->Owner().Position() + Vector3(0.015f, -0.075f, 0.1f), /*continuePulsing=*/true);
  return token->WaitForTap();
}

void TonesledTeaching::OnTapped() {
  _inactivityService->CancelTimer();
  _helpingHand->Hide();
}

// The deck

IPromise<> TonesledTeaching::FlyIn() {
  _blackFade->FadeTo(TonesledBlackFade::Dark, 0.25s);
  for (int i = 0; i < std::ssize(_tokens); ++i) {
    auto& token = _tokens[i]->Owner();
    Tweens::MoveLocal(token, Tweens::Along::Y, TileFloatPos.y, 1s).With(Ease::OutExpo).After(0.1s * i);
    Tweens::MoveLocal(token, Tweens::Along::Z, PlaceInDeck(i).z, 1s).With(Ease::OutQuad).After(0.1s * i);
  }
  // The wait outlasts the last token's flight, so that none is hidden on its way. With three
  // tokens the last one starts at 0.2 s and lands at 1.2 s, and the wait is 1.3 s.
  return _waitPromiseService->Run(0.1s * _tokens.size() + 1s)->Then(this, &Teaching::ShowOnlyFrontToken);
}

// The front token jumps to the back.
IPromise<> TonesledTeaching::Shuffle() {
  ShowAllTokens();
  // After the rotation a token's index names its new place: [a, b, c] becomes [b, c, a], so b and
  // c move up to places 0 and 1 while a jumps to place 2. This needs a deck that is not empty;
  // `TeachTokens` shuffles only between two lessons.
  std::rotate(_tokens.begin(), _tokens.begin() + 1, _tokens.end());
  int last = std::ssize(_tokens) - 1;
  for (int k = 0; k < last; ++k)
    Tweens::MoveLocal(_tokens[k]->Owner(), PlaceInDeck(k), 0.6s).With(Ease::OutQuad).After(0.2s + 0.05s * k);
  Tweens::JumpLocal(_tokens[last]->Owner(), PlaceInDeck(last), 0.05f, 1s);
  return _waitPromiseService->Run(0.2s + 0.05s * last + 0.6s)->Then(this, &Teaching::ShowOnlyFrontToken);
}

// This returns no promise, so the closing line does not wait for the flight. The tokens are
// destroyed later, by the continuation below.
void TonesledTeaching::FlyAway() {
  _blackFade->FadeTo(TonesledBlackFade::Clear, 0.25s);
  ShowAllTokens();
  for (int i = 0; auto& token : _tokens)
    Tweens::MoveLocal(token->Owner(), TileSpawnPos, 1s).With(Ease::InQuad).After(0.1s * i++);
  _waitPromiseService->Run(1s)->Then(this, [this] {
    // The exchange empties the member before the loop, so the list does not keep references to
    // destroyed tokens.
    for (auto& token : std::exchange(_tokens, {})) token->Owner().Destroy();
  });
}

void TonesledTeaching::ShowAllTokens() {
  for (auto& token : _tokens) token->Owner().SetActive(true);
}

void TonesledTeaching::ShowOnlyFrontToken() {
  for (auto& token : _tokens)
    if (token && token != _tokens.front()) token->Owner().SetActive(false);
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
