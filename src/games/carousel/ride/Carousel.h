#pragma once
#include "games/carousel/rewards/SpinnertextRobotScoreboard.h"
#include "games/carousel/ride/CarouselRing.h"
#include "games/carousel/ride/Mascot.h"
#include "games/carousel/ride/RotateButton.h"
#include "legacy/game-kit/floor-lights/DiscoTileGroup.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// The ride with its mascots, its button and its lights. It judges presses and taps, and tells the round.
//
// A word is built on the *current* mascot, which a turn by one seat moves on. The green button judges the one that
// *last entered* the trigger box on this object, also when that has ridden past since.
class Carousel final : public CarouselRing, public Host::ITriggerHandler {
 public:
  using DiscoGroups = std::vector<Host::Ref<DiscoTileGroupController>>;
  static void Describe(Host::Description<Carousel>& d);

  Host::Event<> OnCorrectAnswer, OnWrongAnswer, OnCarouselRotated;
  bool MaintainSpeed = false;  // a hit does not speed it up

  int SeatCount() const { return std::ssize(_mascotAttachPoints); }
  const DiscoGroups& DiscoGroupController() const { return _discoGroupController; }
  SpinnertextRobotScoreboard& RobotScoreboard() const { return *_robotScoreboard; }

  // Once in a game.
  void Setup(std::vector<float> speedMultipliers);
  void CreateMascots(const Host::Template& mascot);
  void SetCarouselMaterialTexture(const Host::Shared<Host::Texture>& texture);

  // For each round. An identify round brings a word for each seat; a build round sets each of its words up anew.
  void Init(GameMode mode);
  IPromise<> SetupMascots(const SpinnertextRoundDataPayload& round, const TileList& groundTiles,
                          const TileList& finalWordTiles, const TileList& ghostTiles);
  IPromise<> ShowAllMascotWordTiles(bool immediate);
  void CleanupUnusedTiles() { _tiles.clear(); }  // they are the round's to destroy
  void Reset();

  IPromise<> RotateCarousel(bool immediate = false);  // by one seat; in an identify round, on and on
  IPromise<> RotateToTargetMascot(int index);
  void SetMascotsVisible(bool visible);

  Host::Ref<Mascot> GetCurrentMascot() const { return _mascots.at(_currentMascotIndex); }
  Host::Ref<Host::Collider> GetCurrentMascotCollider() const { return GetCurrentMascot()->Collider; }
  const Anchors& GetCurrentMascotTargets() const { return GetCurrentMascot()->Anchors(); }
  void EnableCurrentMascotTargets(bool enable);
  Host::Ref<Mascot> LastEnteredMascot() const { return _lastEnteredMascot; }
  void ForceLastEnteredMascot(Host::Ref<Mascot> mascot);

  // A built word is submitted by a tap on its mascot.
  void EnableSubmitButton(bool enable);
  void PointAtSubmitButton();
  void EnableRotateButton(bool enable) { _rotateButton->Enable(enable); }
  IPromise<> ShowRotateButton(bool show) {
    return show ? _rotateButton->Show() : _rotateButton->Hide(/*playSFX=*/true);
  }
  void PointAtRotateButton();

  void ToggleGuidepostLights(bool on);
  IPromise<> FlashGuidePosts();
  void StartCurrentDiscoPattern();
  void TurnLightsOn() {}  // these two do nothing: the rounds switch the lights through their service
  void TurnLightsOff() {}
  void TriggerCelebrationParticle();

 private:
  void PlaceTileSpots();
  void OnTriggerEnter(Host::Collider& other) override;
  void OnRotateButtonTapped();
  void TurnOnByButton();
  void JudgeLastEnteredMascot();
  void LogButtonTap(bool isInteractable);
  void Answer(const Host::Event<>& answer, const std::string& sound);
  void OnSubmitButtonTapped();
  IPromise<> SwitchLightsAfterBlink(bool on);

  std::vector<Host::Ref<Host::SceneObject>> _mascotAttachPoints, _tileAttachPoints, _guidepostLights;
  Host::Ref<RotateButton> _rotateButton;
  Host::Ref<Host::ParticleEffect> _celebrateParticle;
  Host::Ref<SpinnertextRobotScoreboard> _robotScoreboard;
  DiscoGroups _discoGroupController;

  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<ISpinnertextInactivityService> _inactivityService;
  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<GameAudioData> _gameAudioData;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;

  Host::Ref<Host::Collider> _collider;
  GameMode _gameplayMode = GameMode::build_word;
  std::vector<Host::Ref<Mascot>> _mascots;
  int _currentMascotIndex = 0;
  Host::Ref<Mascot> _lastEnteredMascot;
  TileList _tiles;  // on the ground
  std::string _targetWord;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
