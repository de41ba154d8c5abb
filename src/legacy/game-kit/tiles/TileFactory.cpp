/*
 * Turns a tile size or a phoneme into a spawned letter tile. A phoneme is first reduced to a size,
 * and the size picks one of the set-up's object templates. Data comes from the inherited
 * `_characterSetupInfo` or from `_tileSetupInfo`, so one of them must be set before a Create; the
 * overload that returns a controller reads the latter alone. A working tile then gets its data,
 * texture animation and material.
 */
#include "legacy/game-kit/tiles/TileFactory.h"

#include "host/text/Utf8.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tiles {

// The character set-up wins if both are set.
const Characters::SetupInfo& TileFactory::Info() const {
  if (_characterSetupInfo) return *_characterSetupInfo;
  return *_tileSetupInfo;
}

Ref<SceneObject> TileFactory::Create(Vector3 spawnPosition, Tile::Size tileSize, Ref<SceneObject> containerTransform) {
  return Spawn(*Info().ObjectTemplates.at(static_cast<int>(tileSize)), spawnPosition, containerTransform);
}

Ref<SceneObject> TileFactory::Create(Vector3 spawnPosition, const std::string& phoneme,
                                     Ref<SceneObject> containerTransform) {
  return Create(spawnPosition, SizeFor(phoneme), containerTransform);
}

// A sound that the table lacks counts as its own text.
Tile::Size TileFactory::SizeFor(const std::string& phoneme) const {
  auto texts = _tileSetupInfo ? _tileSetupInfo->PhonemeToTextData() : _characterSetupInfo->PhonemeToTextData();
  auto text = texts ? texts->GetTextFromPhoneme(phoneme).value_or(phoneme) : phoneme;
  auto sizes = (_tileSetupInfo ? _tileSetupInfo->ObjectTemplates : Info().ObjectTemplates).size();
  // The length is capped at the number of templates, then made an index from 0. With 4 templates,
  // 3 letters give 2, 6 letters give 3, and an empty text gives 0 instead of -1. Decoding comes
  // first so that characters are counted, not bytes.
  int size = std::min(Utf8::Decode(text).size(), sizes);
  return static_cast<Tile::Size>(std::max(size - 1, 0));
}

Shared<Material> TileFactory::MaterialNamed(const std::string& name) const {
  return Info().MaterialsMap->NamedOrRandom(name);
}

void TileFactory::Prepare(Tile& tile) {
  if (auto info = _characterSetupInfo) {
    tile.Init(info->GetSetupData<TileSetupData>(), "", info->PhonemeToTextData(), info->PhonemeBlendData(),
              info->WordBlendData(), info->WalkStyles);
  } else {
    auto& own = *_tileSetupInfo;
    tile.Init(own.SetupData(), own.TileGameData(), own.PhonemeToTextData(), own.PhonemeBlendData(), own.WordBlendData(),
              own.WalkStyles);
  }
  AnimateTextures(tile, tile.Owner(), *tile.Data);
}

Shared<TileController> TileFactory::Create(Vector3 spawnPosition, int tileSize, Shared<TileModel> model,
                                           Ref<SceneObject> containerTransform, bool assignMaterial,
                                           const std::string& material) {
  auto& info = *_tileSetupInfo;
  auto root = Spawn(*info.ObjectTemplates.at(tileSize), spawnPosition, containerTransform);
  // Undoes the placing by `spawnPosition`, whatever value was passed.
  root->SetLocalPosition(Vector3(0));

  auto tile = Build<ITileController, ITileView>(root, model);
  tile->Init(tileSize, info.SetupData(), info.TileGameData(), info.PhonemeToTextData(), info.PhonemeBlendData(),
             info.WordBlendData(), info.WalkStyles);
  if (assignMaterial) tile->SetMaterial(info.MaterialsMap->NamedOrRandom(material));
  AnimateTextures(*tile, root, *info.SetupData());
  return tile;
}

}  // namespace Ombrel::Keldra::Reading::Tiles
