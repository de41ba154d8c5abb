/*
 * Deals the letters of a round to the lanes, judges where a slide ends and tells the result
 * through two callbacks. CheckFits goes before Init, which gives each creature a slot; a round is
 * then SetupRound, RoundIntro, the slides and RoundOutro. SetupRound leaves the creature and the
 * target token in fields that OnSlide and TurnTargetTokenIntoTile use, so these two need a round
 * that is set up.
 */
#include "games/sound-sleds/board/TonesledBoard.h"

#include "legacy/game-kit/animation/GameAnimationUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

constexpr Duration TokenStagger = 0.1s;

void TonesledBoard::Describe(Description<TonesledBoard>& d) {
  using Self = TonesledBoard;
  d.Field("_tokens", &Self::_tokens)
      .Field("_slotPoints", &Self::_slotPoints)
      .Field("_collectedTokenPoints_4", &Self::_collectedTokenPoints_4)
      .Field("_collectedTokenPoints_5", &Self::_collectedTokenPoints_5)
      .Field("_collectedTokenPoints_6", &Self::_collectedTokenPoints_6)
      .Field("_collectedTokenSlots_4", &Self::_collectedTokenSlots_4)
      .Field("_collectedTokenSlots_5", &Self::_collectedTokenSlots_5)
      .Field("_collectedTokenSlots_6", &Self::_collectedTokenSlots_6)
      .Field("_centerDropPoint", &Self::_centerDropPoint)
      .Field("_gutterAnchor", &Self::_gutterAnchor)
      .Field("_blackFadeSceneObject", &Self::_blackFadeSceneObject)
      .Field("_trailParticle", &Self::_trailParticle)
      .Field("_tileParticle", &Self::_tileParticle)
      .Field("_slotParticle", &Self::_slotParticle)
      .Field("_cameraAnim", &Self::_cameraAnim)
      .Field("_light", &Self::_light)
      .Field("_discoTileGroupControllers", &Self::_discoTileGroupControllers)
      .Mark(Injects<&Self::_injector, &Self::_waitPromiseService, &Self::_routineService, &Self::_audioManager,
                    &Self::_audioKeys, &Self::_blackFade, &Self::_animalLetters>());
}

// The game

void TonesledBoard::CheckFits(const TonesledGameDataPayload& game) const {
  auto& rounds = game.RoundData;
  if (rounds.empty()) throw OutOfRangeException("The game data has no rounds");
  if (rounds.size() > _slotPoints.size())
    throw OutOfRangeException(Format("The queue has no room for {0} rounds", rounds.size()));
  // The letters counted include the target: with three lanes a round needs at least two
  // distractors.
  for (auto& round : rounds)
    if (round->AllLetters().size() < _tokens.size())
      throw OutOfRangeException(Format("The round \"{0}\" has fewer letters than there are lanes", round->TargetKey()));
}

void TonesledBoard::Init(const Voxlings& voxlings) {
  _blackFade->SetSceneObject(*_blackFadeSceneObject);
  for (int slot = 0; auto& voxling : voxlings) {
    voxling->SetParent(_slotPoints.at(slot++), /*zeroLocalPosition=*/false);
    voxling->SetAnchors(_slotPoints.front(), _centerDropPoint, _gutterAnchor);
  }
  for (int lane = 0; auto& token : _tokens) {
    token->Owner().SetActive(false);
    token->SetLaneIndex(lane++);
  }
  ShowHolders(std::ssize(voxlings));
}

// Any count but 5 and 6 gets the row of four, so a game of two rounds can fill just the first two
// of its places.
void TonesledBoard::ShowHolders(int creatureCount) {
  bool isSix = creatureCount == 6, isFive = creatureCount == 5;
  _collectedTokenPoints = isSix ? _collectedTokenPoints_6 : isFive ? _collectedTokenPoints_5 : _collectedTokenPoints_4;
  _collectedTokenSlots_6->SetActive(isSix);
  _collectedTokenSlots_5->SetActive(isFive);
  _collectedTokenSlots_4->SetActive(!isSix && !isFive);
}

void TonesledBoard::PlayCamera(const std::string& trigger) {
  _cameraAnim->SetEnabled(true);
  _cameraAnim->SetTrigger(trigger);
}

// A round

void TonesledBoard::SetupRound(const TonesledRoundDataPayload& roundData, Ref<ITonesledVoxling> voxling) {
  auto target = roundData.Target();
  auto letters = Deal(roundData);
  for (auto& token : _tokens) {
    auto& dealt = letters.at(token->LaneIndex);
    _injector->Inject(token);
    // A token gets an animal only if its letter is the target's; the others get null.
    token->Setup(dealt, dealt.Letter == target.Letter ? _animalLetters->CreateAnimal(dealt.Letter) : nullptr);
    if (dealt == target) TargetToken = token;
  }
  _voxling = voxling;
  _voxling->OnSlide.Add({this, &TonesledBoard::OnSlide});
  _voxling->GetClosestToken = [board = Ref(this)](Vector3 position) { return board->GetClosestToken(position); };
}

// The distractors for which there is no lane go before the shuffle, so that the target is always dealt.
std::vector<LetterData> TonesledBoard::Deal(const TonesledRoundDataPayload& roundData) const {
  auto letters = roundData.AllLetters();
  // The target is the last letter. With 9 letters and 3 lanes the indexes 2 to 7 are erased, which
  // leaves the first two distractors and the target.
  if (letters.size() > _tokens.size()) letters.erase(letters.begin() + _tokens.size() - 1, letters.end() - 1);
  CollectionUtilities::Shuffle(letters);
  return letters;
}

IPromise<> TonesledBoard::RoundIntro() {
  for (auto& token : _tokens) token->Reveal(TokenStagger * token->LaneIndex);
  _audioManager->Play(_audioKeys->SFX_TokensRaise);
  // The last of three tokens starts after 0.2 s and the wait is 1.3 s, so it has 1.1 s to rise.
  return _waitPromiseService->Run(TokenStagger * _tokens.size() + 1s);
}

IPromise<> TonesledBoard::RoundOutro(const Voxlings& voxlings) {
  for (auto& token : _tokens) token->Hide(TokenStagger * token->LaneIndex);
  _audioManager->Play(_audioKeys->SFX_TokensSink);

  Duration delay{};
  // The list still begins with the creature whose round is over. The second one moves to slot 0 at
  // once, the third to slot 1, and each later one starts 0.03 to 0.1 s after the one before.
  for (std::size_t k = 1; k < voxlings.size(); ++k) {
    auto& slot = _slotPoints[k - 1];
    voxlings[k]->SetParent(slot, /*zeroLocalPosition=*/false);
    voxlings[k]->ShiftToSlot(slot->Position(), delay);
    delay += Duration(MathUtilities::GetRandom(0.03f, 0.1f));
  }
  return _waitPromiseService->Run(delay + 1s);
}

void TonesledBoard::ToggleTokensTappable(bool isTappable) {
  for (auto& token : _tokens) token->CanTap(isTappable);
}

IPromise<> TonesledBoard::WiggleTargetToken() { return GameAnimationUtilities::Wiggle(TargetToken, *_routineService); }

// A slide

auto TonesledBoard::GetClosestToken(Vector3 position) const -> Token {
  auto distance = [&](const Token& token) { return std::abs(position.x - token->Owner().Position().x); };
  // ranges::min may not be called on an empty range, so a board without tokens answers null.
  return _tokens.empty() ? nullptr : std::ranges::min(_tokens, {}, distance);
}

void TonesledBoard::OnSlide(Token token) {
  // Letters are compared, not sounds: for the target c with the sound c, a slide to k with the
  // same sound is wrong.
  if (_voxling->Letter == token->Letter) {
    _voxling->PlayPhoneme(0s);
    _voxling->TurnIntoTile();
    // An empty std::function throws when it is called, hence the check.
    if (OnRoundCorrect) OnRoundCorrect(token);
  } else {
    if (OnRoundWrong) OnRoundWrong(token);
    _voxling->TravelGutterToReturnShoot();
  }
}

Ref<ITonesledTile> TonesledBoard::TurnTargetTokenIntoTile() {
  auto tile = _voxling->TurnIntoTile();
  // Reveal takes the token's parent as the tile's own and makes the token vanish; the particles
  // then play where the token was.
  tile->Reveal(*TargetToken);
  _tileParticle->Owner().SetPosition(TargetToken->Owner().Position());
  _tileParticle->Play();
  return tile;
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
