/*
 * Runs the carousel game as a chain of promises. Setup finds the scene's objects, loads the audio
 * data and then the carousel's assets; StartGame plays an intro, and the completion of its event
 * starts the rounds. TryNextRound and PlayRound then alternate until the last round is over and
 * ExitGame ends the activity. The round index, the summaries and the score carry over between
 * rounds, while the round object is made anew for each. The audio data is bound before the scene's
 * objects are injected and before the music starts.
 */
#include "games/carousel/SpinnertextGameplayController.h"

#include "games/carousel/rounds/SpinnertextBuildAWordRound.h"
#include "games/carousel/rounds/SpinnertextIdentifyAWordRound.h"
#include "games/carousel/services/LightPatterns.h"
#include "games/common/GuardedSequence.h"
#include "host/physics/Physics.h"
#include "host/scene/Scenes.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Games::Common::GuardedSequence;
using Controller = SpinnertextGameplayController;

constexpr int FastSpinEvent = 1, BuildIntroEvent = 3, IdentifyIntroEvent = 4;  // among the scene's intro events

void SpinnertextGameplayControllerSettings::Describe(Description<SpinnertextGameplayControllerSettings>& d) {
  d.Bases<IGameplaySettings>()
      .Field("LevelDataName", &SpinnertextGameplayControllerSettings::LevelDataName)
      .Field("TileColor", &SpinnertextGameplayControllerSettings::TileColor)
      .Field("Mascot", &SpinnertextGameplayControllerSettings::Mascot);
}

void Controller::Describe(Description<Controller>& d) {
  d.Bases<GameplayController>().Mark(
      Injects<&Controller::_audioManager, &Controller::_spinnertextInactivityService,
              &Controller::_animatedTextureFactory, &Controller::_walkService, &Controller::_discoService>());
}

// Setting up

IPromise<> Controller::SetupGame() {
  _carousel = The<Scenes>().Find<Carousel>();
  // Preparing the game data takes the number of seats, so the carousel has to be found first.
  _gameData->Prepare(_carousel->SeatCount());
  SetAmbientLighting("A1A8B7", SceneLight::Mode::Flat);
  _camera = Owner().GetBelow<Camera>();
  _eventReference = Owner().Get<GameCustomEventAssetReference>();
  _gameAnalyticsBuilder = Make<SpinnertextLearningAnalyticsReporter>();
  _injector->Inject(_gameAnalyticsBuilder);
  SetLayerCollisions();

  // The load starts here, and the sequence below only waits for it. Its value is read in the
  // second step, when the promise has resolved.
  auto audioData = _contentLoadingService->LoadContentItem<TextAsset>(_contentSet, "GameAudioData");
  _eventReference->Setup(*_injector);
  return GuardedSequence({{this, [=]() -> IPromise<> { return audioData; }},
                          {this, [=, this] { SetGameAudioData(*audioData->Value()); }},
                          {this, &Controller::SetupScene}});
}

void Controller::SetGameAudioData(const TextAsset& json) {
  _gameAudioData = _jsonService->Deserialize<GameAudioData>(json.Text());
  _spinnertextInactivityService->SetAudioData(_gameAudioData);
  // From here on injected objects can ask for the audio data. SetupScene injects the photo
  // controller and the carousel, so it has to be a later step.
  _container->BindValue(_gameAudioData);
}

IPromise<> Controller::SetupScene() {
  _photoController = The<Scenes>().Find<SpinnertextPhotoController>();
  _injector->Inject(_photoController);
  _photoController->Setup();
  _injector->Inject(_carousel);
  _carousel->Setup(_gameData->SpeedMultipliers);

  // All four loads are started before any is waited for, so they can run side by side. The steps
  // below read the values only after the combined promise, and so none of them touches an asset
  // that is still loading.
  auto texture = _contentLoadingService->LoadContentItem<Texture>(_contentSet, "CarouselTexture");
  auto mascot = _contentLoadingService->LoadContentItem<Template>(MascotAsset("Mascot_" + Settings->Mascot));
  auto tiles = _contentLoadingService->LoadContentItem<TileSetupInfo>(_contentSet, "TileSetupInfo");
  auto lights = _contentLoadingService->LoadContentItem<DiscoTileStyleGuide>(_contentSet, "DiscoTileStyleGuide");
  auto loaded = PromiseUtilities::All({texture, mascot, tiles, lights});
  return GuardedSequence({{this, [=] { return loaded; }},
                          {this, [=, this] { SetCarouselMaterialTexture(texture->Value()); }},
                          {this, [=, this] { SetCarouselMascot(*mascot->Value()); }},
                          {this, [=, this] { SetupTiles(tiles->Value()); }},
                          {this, [=, this] { SetupDisco(lights->Value()); }}});
}

void Controller::SetupDisco(Shared<DiscoTileStyleGuide> styles) {
  _discoService->Init(_carousel->DiscoGroupController(), std::move(styles));
}

void Controller::SetupTiles(Shared<TileSetupInfo> info) {
  _tileSetupInfo = std::move(info);
  // Injected before Init, so that Init can already use the services.
  _injector->Inject(_tileSetupInfo);
  _tileSetupInfo->Init(Owner());
  _tileSetupInfo->WordBlendData();  // a long table, which the first round would read otherwise
}

// Gives the address of an asset in the mascot's own bundle. With the mascot "Bear", SetupScene
// asks for "Mascot_Bear" and the photo controller's setup for "Bear_Photos", both from
// "Spinnertext-BearAssets".
Shared<Sdk::IContentItemPayload> Controller::MascotAsset(const std::string& name) const {
  return Make<Sdk::RuntimeContentItemPayload>(name, name, "Spinnertext-" + Settings->Mascot + "Assets");
}

// Tiles pass through each other, and mascots meet the carousel's trigger. This holds for the whole app, so it is put
// back however the game ends.
void Controller::SetLayerCollisions() {
  for (auto [name, collides] : {std::pair("GeneralUserLayer1", false), std::pair("Default", true)}) {
    auto layer = Layer::Named(name).value();
    // The old setting is read before the next line overwrites it; in the other order there would
    // be nothing to put back.
    _collisionsBefore.emplace_back(layer, The<Physics>().Collide(layer, layer));
    The<Physics>().SetCollide(layer, layer, collides);
  }
}

void Controller::RestoreLayerCollisions() {
  // ExitGame, Dispose and OnDestroyed all come here, and more than one may run. The exchange
  // empties the list, so the first call restores the settings and later ones do nothing, leaving
  // alone what has been set in the meantime.
  for (auto [layer, collided] : std::exchange(_collisionsBefore, {})) The<Physics>().SetCollide(layer, layer, collided);
}

// The intro. The rounds begin when its event has completed.

IPromise<> Controller::StartGame() {
  StartMusic();
  _gameRoutineService->Run(StartOnPatternEnum());
  // Reads the first round without a check, so the game data must hold at least one.
  bool buildsFirst = _gameData->Rounds.front()->GameplayMode() == GameMode::build_word;
  if (buildsFirst) StartBuildIntro();

  auto& intro = IntroEvent(buildsFirst ? BuildIntroEvent : IdentifyIntroEvent);
  // The handler is added before the event is triggered, so that an event that completes at once is
  // not missed.
  intro.AddToOnCompleteEvent({this, &Controller::OnIntroComplete});
  intro.TriggerCustomEvent();
  // Resolves while the intro is still playing. The game goes on from OnIntroComplete, not from
  // this promise.
  return Promise<>::Resolved();
}

void Controller::StartMusic() {
  _gameAudioService->SetVolumeForChannel(GameAudioOutputChannel::Background, 0.75f);
  auto& key = _gameAudioData->MusicKeys.Music;
  // A game without a music key plays in silence. The carousel gets the music only if playing it
  // has not failed by the time the call returns.
  if (key.empty()) return;
  auto music = _gameAudioService->PlayImmediately(key);
  if (music->State() != PromiseState::Failed) _carousel->SetMusic(music);
}

// The narrator speaks at once and the practice sound follows 2.85 seconds later. Meanwhile the
// carousel turns as in the first shot, until the fast spin event completes and SlowDownCarousel
// takes over.
void Controller::StartBuildIntro() {
  _audioManager->Play(_gameAudioData->NarratorVOBAWKeys.NarrRoundIntro);
  _waitPromiseService->Run(2.85s)->Then(this,
                                        [this] { _audioManager->Play(_gameAudioData->SFXKeys.SfxIntroPractice); });
  DecorateIntroTiles();
  _carousel->IntroShot1Rotation();
  IntroEvent(FastSpinEvent).AddToOnCompleteEvent({this, &Controller::SlowDownCarousel});
}

// The tiles that stand in the scene itself are bare rigs.
void Controller::DecorateIntroTiles() {
  // Looked up once, outside the loop, so all the tiles get the same material whichever one the
  // lookup returns.
  auto material = _tileSetupInfo->MaterialsMap->NamedOrRandom(Settings->TileColor);
  for (auto& renderer : The<Scenes>().FindAll<Renderer>(Inactive::Included))
    if (renderer->Owner().Name() == "Tile_Mesh") renderer->SetMaterials({material, material});

  auto& textures = _tileSetupInfo->SetupData()->AnimatedTextureSetupData;
  for (auto& animator : The<Scenes>().FindAll<Animator>(Inactive::Included))
    if (animator->Owner().Name() == "Tile_Rig")
      _animatedTextureFactory->Create(animator->Owner().Parent(), textures)->Run();
}

GameCustomEventAsset& Controller::IntroEvent(int index) const {
  return *_eventReference->EventAt(CustomEventSystem::EventType::Intro, index);
}

void Controller::SlowDownCarousel() {
  // The handler takes itself off, so the third shot's rotation is not started again if the event
  // completes once more.
  IntroEvent(FastSpinEvent).RemoveFromOnCompleteEvent({this, &Controller::SlowDownCarousel});
  _carousel->IntroShot3Rotation();
}

void Controller::OnIntroComplete() {
  // The handler is not told which intro has played, so it is removed from both events.
  for (int intro : {BuildIntroEvent, IdentifyIntroEvent})
    IntroEvent(intro).RemoveFromOnCompleteEvent({this, &Controller::OnIntroComplete});
  // This promise stands for the rest of the game, not just the first round, because each
  // TryNextRound holds the following one in its sequence.
  TryNextRound()->Catch(this, &Controller::OnFailedToLoadGame);
}

// Run at the start of the game and again for each round. The idle pattern begins when the routine
// resumes after the yielded one.
Routine Controller::StartOnPatternEnum() {
  co_yield LightPatterns::StartOn(*_discoService);
  StartIdlePatternEnum();
}

void Controller::StartIdlePatternEnum() { LightPatterns::StartIdle(*_discoService); }

// The rounds

IPromise<> Controller::TryNextRound() {
  // Checked before the index moves on, so it asks whether the round just played was the last. With
  // three rounds the index goes from -1 to 0, 1 and 2, and the fourth call exits.
  if (IsLastRound()) return ExitGame();
  ++_roundIndex;
  return GuardedSequence({{this, &Controller::PlayRound}, {this, &Controller::TryNextRound}});
}

IPromise<> Controller::PlayRound() {
  auto& roundData = _gameData->Rounds[_roundIndex];
  // Any mode other than identify_word is played as build_word, for the carousel and the round
  // alike.
  bool identifies = roundData->GameplayMode() == GameMode::identify_word;
  _carousel->Init(identifies ? GameMode::identify_word : GameMode::build_word);
  SetupPhotoController(*roundData);
  if (identifies)
    _currentRound = Make<SpinnertextIdentifyAWordRound>();
  else
    _currentRound = Make<SpinnertextBuildAWordRound>();
  _gameRoutineService->Run(StartOnPatternEnum());

  try {
    _injector->Inject(_currentRound);
  } catch (const Exception& error) {  // the round fails only where it needs the missing service
    Log::Warning("Prevent CID Tool from crashing!");
    Log::Warning("The round lacks a service: {0}", error.what());
  }
  // The summary is saved and the next round begun once this promise resolves, so Setup has to keep
  // it open for the whole round. The index has already moved on: the first round gets number 1,
  // and IsLastRound is true for the final round itself.
  return _currentRound
      ->Setup({.RoundData = roundData,
               .AudioData = _gameAudioData,
               .RoundNumber = _roundIndex + 1,
               .IsLastRound = IsLastRound(),
               .Carousel = _carousel,
               .TileSetup = _tileSetupInfo,
               .TileColor = Settings->TileColor,
               .Camera = _camera,
               .Reporter = _gameAnalyticsBuilder})
      ->Then(this, &Controller::SaveRoundSummary, _currentRound);
}

// The round does not wait for its pictures, and a later one does not get them.
void Controller::SetupPhotoController(const SpinnertextRoundDataPayload& round) {
  _photoController->Setup();
  // For the target word "cat" this is "Photo_Word_cat".
  auto name = "Photo_Word_" + round.Words.at(round.TargetKey()).Word;
  auto captionItem = Make<Sdk::RuntimeContentItemPayload>(name, name, "Spinnertext-WordAssets");
  _contentLoadingService->LoadContentItem<Sdk::SpriteDataObject>(captionItem)
      ->Then(this, [this, roundIndex = _roundIndex](const Shared<Sdk::SpriteDataObject>& captions) {
        // If the captions asked for at index 0 arrive when the index is already 1, they are
        // dropped.
        if (roundIndex == _roundIndex) _photoController->SetTextData(captions);
      });
  // Needs no such check, since the photos depend on the mascot alone and are the same in every
  // round.
  _contentLoadingService->LoadContentItem<Sdk::TextureDataObject>(MascotAsset(Settings->Mascot + "_Photos"))
      ->Then(_photoController, &SpinnertextPhotoController::SetPhotoData);
}

void Controller::SaveRoundSummary(Shared<ISpinnertextRound> round) {
  _summary.push_back(round->GetSummary());
  // Without a score to add to, the rounds' scores are left out and the session ends with none.
  if (_score) *_score += round->GetScore();
}

// Pausing and ending

void Controller::OnPause() {
  _walkService->SetIsPaused(true);
  _discoService->IsPaused = true;
  GameplayController::OnPause();
}

void Controller::OnResume() {
  _walkService->SetIsPaused(false);
  _discoService->IsPaused = false;
  GameplayController::OnResume();
}

IPromise<> Controller::ExitGame() {
  RestoreLayerCollisions();
  return OnActivityEnd(GameEndType::Complete);
}

// The summaries are those of the finished rounds: a game that ends during its third round reports
// two. The JSON is parsed again just to log it with indentation; the session service gets the
// payload object.
void Controller::EndGameSession(const GameEndedEventArgs& quitArgs) {
  auto scoring = Make<AdaptiveScoringDataPayload<SpinnertextRoundSummary>>(_summary);
  Log::Info("EndActivity: {0}", ParseJson(_jsonService->Serialize(scoring)).dump(2));
  _gameSessionService->EndGame(quitArgs, scoring, _score);
}

void Controller::Dispose() {
  RestoreLayerCollisions();
  GameplayController::Dispose();
  // There is no round yet if the game is disposed of during setup or the intro.
  if (_currentRound) _currentRound->Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
