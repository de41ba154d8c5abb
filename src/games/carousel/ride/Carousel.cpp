/*
 * Runs the ride: it seats the mascots, lays out the letter tiles, turns the ring and judges the
 * taps. Setup comes once before the rounds; a round then goes through Init, SetupMascots and
 * Reset. In a build round the carousel turns seat by seat and the child taps the current mascot.
 * In an identify round it keeps turning, and a trigger at the front notes which mascot the green
 * button would choose. Results leave through OnCorrectAnswer, OnWrongAnswer and OnCarouselRotated.
 */
#include "games/carousel/ride/Carousel.h"

#include "host/physics/BoxCollider.h"
#include "legacy/framework/ioc/Injector.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

constexpr float TileGap = 0.043f;  // on the ground

static Ghosts GhostsOf(const SpinnertextRoundDataPayload& round, const std::string& word, const TileList& tiles) {
  Ghosts ghosts{.Tiles = tiles};
  if (word.empty()) Log::Warning("Null ignore during CID Testing Tool.");
  // A word without phonemes gets the ghost tiles but no sounds or letters.
  if (!round.Phonemes.contains(word)) return ghosts;
  for (auto& letter : round.Phonemes.at(word)) {
    ghosts.Phonemes.push_back(letter.SoundId());
    ghosts.Texts.push_back(letter.Text);
  }
  return ghosts;
}

// Both flags change together here, but a right answer clears CanTap alone, so that mascot cannot
// count twice until it comes to the front again.
static void SetAtTheFront(Mascot& mascot, bool isAtTheFront) {
  mascot.IsWithinTappableBounds = mascot.CanTap = isAtTheFront;
}

// Setting up

void Carousel::Describe(Description<Carousel>& d) {
  d.Bases<CarouselRing>()
      .Field("_mascotAttachPoints", &Carousel::_mascotAttachPoints)
      .Field("_tileAttachPoints", &Carousel::_tileAttachPoints)
      .Field("_rotateButton", &Carousel::_rotateButton)
      .Field("_celebrateParticle", &Carousel::_celebrateParticle)
      .Field("_robotScoreboard", &Carousel::_robotScoreboard)
      .Field("_guidepostLights", &Carousel::_guidepostLights)
      .Field("_discoGroupController", &Carousel::_discoGroupController)
      .Mark(Injects<&Carousel::_injector, &Carousel::_helpingHand, &Carousel::_waitPromiseService,
                    &Carousel::_inactivityService, &Carousel::_audioManager, &Carousel::_gameAudioData,
                    &Carousel::_learningAnalyticsService>());
}

void Carousel::Setup(std::vector<float> speedMultipliers) {
  _speedMultipliers = std::move(speedMultipliers);
  // Init goes no further than the mode without this collider, so Setup has to come first.
  _collider = Owner().Get<BoxCollider>();
  _injector->Inject(_rotateButton);
  _rotateButton->Init();
  _rotateButton->OnButtonTapped.Add({this, &Carousel::OnRotateButtonTapped});
  _injector->Inject(_robotScoreboard);
  _helpingHand->SetScaleOffset(Vector3(1));
}

void Carousel::CreateMascots(const Template& mascot) {
  _mascots.clear();
  // Mascots are made in the order of the attach points, so one index serves for the seat and its
  // mascot.
  for (auto& seat : _mascotAttachPoints) {
    _mascots.push_back(mascot.Copy(seat)->Get<Mascot>());
    _injector->Inject(_mascots.back());
  }
}

void Carousel::SetCarouselMaterialTexture(const Shared<Texture>& texture) {
  _carouselObject->Get<Renderer>()->OwnMaterial()->MainMap().Texture = texture;
  _rotateButton->SetMaterialTexture(texture);
}

// Rounds

void Carousel::Init(GameMode mode) {
  _gameplayMode = mode;
  if (!_collider) return;
  // The trigger serves identify rounds, where the ring turns without stopping and mascots pass the
  // front by themselves.
  _collider->SetEnabled(mode == GameMode::identify_word);
  // The photos come at the end of a round whose mascots are already set up, so they are not set up
  // again and get no second tap handler.
  if (mode == GameMode::photos) return;
  for (auto& mascot : _mascots) {
    mascot->Init(mode);
    mascot->MascotTapEvent.Add({this, &Carousel::OnSubmitButtonTapped});
  }
}

IPromise<> Carousel::SetupMascots(const SpinnertextRoundDataPayload& round, const TileList& groundTiles,
                                  const TileList& finalWordTiles, const TileList& ghostTiles) {
  // The ghosts are made for the word on the first tile, so the target's tile must be the first one
  // in an identify round.
  auto ghosts = GhostsOf(round, finalWordTiles.at(0)->SoundId, ghostTiles);
  auto layout = Mascot::GetLayoutGroup(ghosts.Phonemes);
  if (_gameplayMode == GameMode::identify_word) {
    _targetWord = round.TargetKey();
    // Needs a final tile for each mascot, since at() throws on a shorter list. Ghosts go just to
    // the mascots that carry the target word.
    for (std::size_t seat = 0; seat < _mascots.size(); ++seat) {
      auto& word = finalWordTiles.at(seat);
      if (word->SoundId == _targetWord)
        _mascots[seat]->SetupIdentifyWord(word, layout, ghosts);
      else
        _mascots[seat]->SetupIdentifyWord(word);
    }
  } else if (auto mascot = GetCurrentMascot()) {
    mascot->SetupBuildWord(finalWordTiles.front(), ghosts, layout);
  }

  // Must be stored before PlaceTileSpots, which measures these tiles.
  _tiles = groundTiles;
  PlaceTileSpots();
  for (std::size_t i = 0; i < _tiles.size(); ++i) {
    _tiles[i]->SetParent(_tileAttachPoints.at(i), Vector3(0), /*zeroLocalPosition=*/true, /*zeroLocalRotation=*/true);
    _tiles[i]->SetupToWalkOnScreen();
  }
  return Promise<>::Resolved();
}

// Few or many, narrow or wide, they stand in the middle with as much room between any two.
void Carousel::PlaceTileSpots() {
  auto widthOf = [](const Ref<SpinnertextTile>& tile) { return tile->Owner().Get<BoxCollider>()->Size().x; };
  // Starts at half the total width to the left. Tiles of 0.1 and 0.2 give -0.1715, so their
  // centres are at -0.1215 and 0.0715, and the row ends at 0.1715.
  float left = TileGap / 2;
  for (auto& tile : _tiles) left -= (widthOf(tile) + TileGap) / 2;
  for (std::size_t i = 0; i < _tiles.size(); ++i) {
    const float width = widthOf(_tiles[i]);
    _tileAttachPoints.at(i)->SetLocalPosition({left + width / 2, 0, 0});
    left += width + TileGap;
  }
}

// At once, all the tiles show within this call and the sequence is empty. Otherwise a pause of
// about 3.3s follows each mascot, so three take at least ten seconds.
IPromise<> Carousel::ShowAllMascotWordTiles(bool immediate) {
  Promise<>::Factories steps;
  for (auto& mascot : _mascots) {
    if (immediate) {
      mascot->ShowFinalWordTile(/*withCelebration=*/false);
      continue;
    }
    steps.push_back({mascot, &Mascot::ShowFinalWordTile, /*withCelebration=*/false});
    steps.push_back({this, [this] { return _waitPromiseService->Run(10.0s / 3); }});
  }
  return PromiseUtilities::Sequence(steps);
}

// All cheer as long as the confetti falls.
void Carousel::TriggerCelebrationParticle() {
  _celebrateParticle->Play();
  for (auto& mascot : _mascots) mascot->PlayAnimation(Mascot::AnimationState::Celebrate);
}

void Carousel::Reset() {
  // A tile may already be gone, so each is tested before it is destroyed.
  for (; !_tiles.empty(); _tiles.pop_back())
    if (_tiles.back()) _tiles.back()->Destroy();
  for (auto& mascot : _mascots) {
    // Takes off the handler that Init added, so the two belong in pairs.
    mascot->MascotTapEvent.Remove({this, &Carousel::OnSubmitButtonTapped});
    mascot->Reset();
  }
  ResetSpeed();
}

// The mascot in front

IPromise<> Carousel::RotateCarousel(bool immediate) {
  // An identify round has no end of a turn to wait for, so the promise is already resolved. In a
  // build round it belongs to the turn by one seat.
  if (_gameplayMode == GameMode::identify_word) {
    TurnOnAndOn(immediate);
    return Promise<>::Resolved();
  }
  // After the last seat it goes on with the first: with eight seats, 7 leads to 0.
  _currentMascotIndex = (_currentMascotIndex + 1) % SeatCount();
  return TurnOneSeat();
}

IPromise<> Carousel::RotateToTargetMascot(int index) {
  // RotateCarousel counts on from this index, so the next turn goes to the seat after it.
  _currentMascotIndex = index;
  return TurnToSeat(index);
}

void Carousel::SetMascotsVisible(bool visible) {
  for (auto& seat : _mascotAttachPoints) seat->SetActive(visible);
}

void Carousel::OnTriggerEnter(Collider& other) {
  // The mascot that was in front loses its flags before the new one gets them, so that two are not
  // open to an answer at once.
  if (_lastEnteredMascot) SetAtTheFront(*_lastEnteredMascot, false);
  if (auto mascot = other.Owner().Get<Mascot>()) {
    _lastEnteredMascot = mascot;
    SetAtTheFront(*mascot, true);
  }
  // In a build round TurnOnByButton raises this event instead, when the turn has ended.
  if (_gameplayMode == GameMode::identify_word) OnCarouselRotated.Raise();
}

// With null no mascot can be tapped. The last one is still remembered, but its cleared flags keep
// the button from judging it.
void Carousel::ForceLastEnteredMascot(Ref<Mascot> mascot) {
  for (auto& each : _mascots) SetAtTheFront(*each, each == mascot);
  if (mascot) _lastEnteredMascot = mascot;
}

void Carousel::EnableCurrentMascotTargets(bool enable) {
  for (auto& slot : GetCurrentMascotTargets()) slot->SetCanDrop(enable);
}

// The green button

void Carousel::PointAtRotateButton() {
  _helpingHand->Show(_rotateButton->Owner().Position() + Vector3(0, 0.015f, 0), /*continuePulsing=*/true);
}

void Carousel::OnRotateButtonTapped() {
  _inactivityService->RestartTimer();
  _helpingHand->Hide();
  if (_gameplayMode == GameMode::build_word) TurnOnByButton();
  if (_gameplayMode == GameMode::identify_word) JudgeLastEnteredMascot();
}

void Carousel::TurnOnByButton() {
  LogButtonTap(/*isInteractable=*/true);
  // The button goes away before the turn begins, so that a second tap cannot start another turn on
  // top of it.
  ShowRotateButton(false);
  EnableRotateButton(false);
  _audioManager->Play(_gameAudioData->SFXKeys.SfxButtonPressCorrect);
  RotateCarousel()->Then(this, [this] { OnCarouselRotated.Raise(); });
}

void Carousel::JudgeLastEnteredMascot() {
  auto mascot = _lastEnteredMascot;
  // A tap with no mascot in front, or on one already answered, is logged but is neither right nor
  // wrong.
  bool canAnswer = mascot && mascot->IsWithinTappableBounds && mascot->CanTap;
  LogButtonTap(canAnswer);
  if (!canAnswer) return;
  if (mascot->Word != _targetWord) return Answer(OnWrongAnswer, _gameAudioData->SFXKeys.SfxButtonPressWrong);

  // Cleared before the answer is raised, so a quick second tap on the same mascot is not counted.
  mascot->CanTap = false;
  mascot->PlayMascotSelectAnim();
  if (!MaintainSpeed) SpeedUp();
  RotateCarousel();
  Answer(OnCorrectAnswer, _gameAudioData->SFXKeys.SfxButtonPressCorrect);
}

void Carousel::LogButtonTap(bool isInteractable) {
  _learningAnalyticsService->LogTap(Vector2(_rotateButton->Owner().Position()), isInteractable, "green_button");
}

// One that nobody listens to makes no sound.
void Carousel::Answer(const Event<>& answer, const std::string& sound) {
  if (answer.IsEmpty()) return;
  _audioManager->Play(sound);
  answer.Raise();
}

// The tap on a mascot

void Carousel::EnableSubmitButton(bool enable) {
  GetCurrentMascot()->AllowClickMascot(enable);
  // While the mascot can be tapped the trigger is off, so no other mascot takes its place at the
  // front.
  if (_gameplayMode == GameMode::identify_word) _collider->SetEnabled(!enable);
}

void Carousel::PointAtSubmitButton() {
  _helpingHand->Show(GetCurrentMascot()->Owner().Position() + Vector3(0, 0.15f, 0), /*continuePulsing=*/true);
}

void Carousel::OnSubmitButtonTapped() {
  auto mascot = GetCurrentMascot();
  _helpingHand->Hide();
  // Logged before the tap is switched off below, so that the record shows whether the mascot could
  // be tapped at that moment.
  _learningAnalyticsService->LogTap(Vector2(mascot->Owner().Position()), mascot->CanTap, "animal");
  if (!mascot->CanTap) return;

  mascot->AllowClickMascot(false);
  if (mascot->HasCorrectAnswer()) return OnCorrectAnswer.Raise();
  // A wrong answer is reported after the tiles have been removed, a right one at once.
  mascot->RemoveAllTiles()->Then(this, [this] { OnWrongAnswer.Raise(); });
}

// Lights

void Carousel::ToggleGuidepostLights(bool on) {
  for (auto& light : _guidepostLights) light->SetActive(on);
}

IPromise<> Carousel::FlashGuidePosts() {
  Promise<>::Factories steps;
  // Each switch waits 0.2s first: on at 0.2, off at 0.4, on at 0.6 and off at 0.8, so the lights
  // end dark.
  for (bool on : {true, false, true, false}) steps.push_back({this, &Carousel::SwitchLightsAfterBlink, on});
  return PromiseUtilities::Sequence(steps);
}

IPromise<> Carousel::SwitchLightsAfterBlink(bool on) {
  return _waitPromiseService->Run(0.2s)->Then(this, [=, this] {
    ToggleGuidepostLights(on);
    // The robot's lamp blinks in time with the posts, and is also left off.
    _robotScoreboard->ToggleLights(on);
  });
}

void Carousel::StartCurrentDiscoPattern() {
  auto& group = _discoGroupController.at(0);
  // Starts the first group again with the style it already has; without a style nothing happens.
  if (group->CurrentStyle()) group->Start(group->CurrentStyle());
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
