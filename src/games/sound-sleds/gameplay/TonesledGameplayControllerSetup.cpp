/*
 * Prepares the game before it starts, in steps that build on each other. The first wave of loads
 * fills the audio keys, the tile factory, the disco lights and the container; the second creates
 * one creature for each round; then the board takes the creatures, and everything is drawn ahead.
 * Each asset passes through Load, which hands the loaded value to a handler and reports a failure
 * of either as a failed promise. The shuffled order of RoundData, settled at the very start, is
 * the order that creatures, tiles and rounds share from then on.
 */
#include "games/common/GuardedSequence.h"
#include "games/sound-sleds/gameplay/TonesledGameplayController.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

using Games::Common::GuardedSequence;
using Controller = TonesledGameplayController;

// One that the packet need not list.
static Shared<Sdk::IContentItemPayload> ItemOf(const std::string& bundle, const std::string& key) {
  // The key fills the first two arguments and the bundle comes last, the reverse of this
  // function's own order.
  return Make<Sdk::RuntimeContentItemPayload>(key, key, bundle);
}

IPromise<> TonesledGameplayController::SetupGame() {
  _gameBoard = Owner().GetBelow<TonesledBoard>();
  _camera = Owner().GetBelow<Camera>();
  _gameBoard->CheckFits(*_gameData);
  // Shuffled in place before any creature exists. CreateVoxlings and PlayRound both walk this
  // list, so shuffling it later would pair rounds with the wrong creatures.
  CollectionUtilities::Shuffle(_gameData->RoundData);
  _container->BindValue(_gameData);
  SetAmbientLighting("695E5B", SceneLight::Mode::Flat);
  // FinishRound adds to the score through a dereference, so it must hold a value before the first
  // round ends.
  _score = 0;

  return GuardedSequence({{this, &Controller::LoadFirstWave},
                          {this, &Controller::LoadSecondWave},
                          {this, &Controller::SetupGameBoard},
                          {this, &Controller::PreloadAssets}});
}

// It also fails if `use` throws.
template <class T, class F>
IPromise<> TonesledGameplayController::Load(F use, const auto&... item) {
  // The load starts here and not inside the sequence, so the loads of one wave run side by side.
  // The promise is captured by both steps: the first waits for it, and the second reads its value
  // once it is there.
  auto load = _contentLoadingService->LoadContentItem<T>(item...);
  return GuardedSequence({{this, [load]() -> IPromise<> { return load; }}, {this, [=] { use(load->Value()); }}});
}

IPromise<> TonesledGameplayController::LoadFirstWave() {
  auto bind = [this](const auto& asset) { _container->BindValue(asset); };
  // These handlers may run in whatever order the assets arrive, so none of them may count on
  // another. What they share, such as _gameBoard for SetupDisco, was set in SetupGame.
  std::vector<IPromise<>> loads{
      Load<TextAsset>(std::bind_front(&Controller::LoadAudioData, this),
                      ItemOf("Tonesled-CoreAssets", "Tonesled_AudioData")),
      Load<TileSetupInfo>(std::bind_front(&Controller::InitTileFactory, this), _contentSet, "TileSetupInfo"),
      Load<DiscoTileStyleGuide>(std::bind_front(&Controller::SetupDisco, this), _contentSet, "DiscoTileStyleGuide"),
      Load<AnimalLettersContainer>(bind, _contentSet, "AnimalLettersContainer"),
      Load<AnimalMeshContainer>(bind, _contentSet, "AnimalMeshContainer"),
  };
  if (_gameData->IsTonesledV2()) {
    // This container has the same type as the one bound above; the category keeps the two bindings
    // apart.
    auto bindPairs = [this](const auto& pairs) { _container->BindValue(pairs).WithCategory(PhonemesCategory); };
    loads.push_back(
        Load<AnimalLettersContainer>(bindPairs, ItemOf("Tonesled-CoreAssetsV2", "AnimatedLettersContainer")));
  }
  return PromiseUtilities::All(loads);
}

IPromise<> TonesledGameplayController::LoadSecondWave() {
  std::vector<IPromise<>> loads{
      Load<VoxlingSetupInfo>(std::bind_front(&Controller::CreateVoxlings, this), _contentSet, "VoxlingSetupInfo")};
  if (_gameData->ShouldTeachPhonemes) {
    auto keep = [this](const Shared<Template>& token) { _teachingTokenObjectTemplate = token; };
    loads.push_back(Load<Template>(keep, _contentSet, "TeachingToken"));
  }
  return PromiseUtilities::All(loads);
}

// The music stands ready, to start with the game.
void TonesledGameplayController::LoadAudioData(const Shared<TextAsset>& json) {
  // Apply must come first, as it fills in the key that the calls below read.
  _audioKeys->Apply(json->Text());
  _gameAudioService->Play(_audioKeys->Music);
  _gameAudioService->Pause(_audioKeys->Music, true);
  _gameAudioService->SetVolumeForChannel(GameAudioOutputChannel::Background, 0.75f);
}

void TonesledGameplayController::InitTileFactory(const Shared<TileSetupInfo>& info) {
  // The info gets its dependencies before Init, and the factory receives it only after both.
  _injector->Inject(info);
  info->Init(Owner());
  _tileFactory->Setup(info);
}

void TonesledGameplayController::SetupDisco(const Shared<DiscoTileStyleGuide>& styleGuide) {
  _discoService->Init(_gameBoard->DiscoTileGroupControllers(), styleGuide);
  _discoService->StartTargetGroupWithNewIntroPattern(0, 0);
  _discoService->StartTargetGroupWithNewIntroPattern(1, 1);
}

// One for each round, and no two of one colour.
void TonesledGameplayController::CreateVoxlings(const Shared<VoxlingSetupInfo>& info) {
  _injector->Inject(info);
  info->Init(Owner());
  auto texts = Make<PhonemeTexts>();
  texts->PhonemeToTextData = info->PhonemeToTextData();
  // Bound before the first creature is made, so that whatever the container builds from here on
  // can ask for the table.
  _container->BindValue(texts);
  _voxlingFactory->Setup(info);

  auto colors = info->MaterialsMap->Entries();
  CollectionUtilities::Shuffle(colors);
  for (auto& round : _gameData->RoundData) {
    // The number of creatures made so far serves as the index: the third round finds two and takes
    // colors.at(2). No index comes twice, so no entry does either, but the map must have at least
    // as many entries as there are rounds.
    auto& color = colors.at(_voxlings.size());
    auto voxling =
        _voxlingFactory->Create<TonesledVoxling>(Vector3(0), nullptr, IVoxlingFactory::MaterialMethod::Random);
    // Set after Create, so the material from the map is the one that stands, whatever the factory
    // picked.
    voxling->SetMaterial(color.Value());
    voxling->Setup(round->Target(), _camera, color.Key());
    // Locked until its own round makes it playable, so that creatures waiting in the queue do not
    // respond.
    voxling->AllowInteractions = false;
    _voxlings.push_back(voxling);
    // This list is never shortened, unlike _voxlings, and keeps the tiles in round order for the
    // outro.
    _tilesRef.push_back(voxling->Tile);
  }
}

void TonesledGameplayController::SetupGameBoard() {
  _injector->Inject(_gameBoard);
  // Needs the full queue, which is why this step stands behind the second wave.
  _gameBoard->Init(_voxlings);
}

IPromise<> TonesledGameplayController::PreloadAssets() {
  // Two drawings for each creature, then the board and the scene: four rounds make ten. The step
  // ends when all of them are done, so the game does not start before that.
  std::vector<IPromise<>> drawings;
  for (auto& voxling : _voxlings) {
    drawings.push_back(_prerenderer->PreRender(voxling));
    drawings.push_back(_prerenderer->PreRender(voxling->Tile));
  }
  drawings.push_back(_prerenderer->PreRender(_gameBoard));
  drawings.push_back(_prerenderer->PreRender(Entity()->Scene()));
  return PromiseUtilities::All(drawings);
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
