#pragma once
#include <string>
#include <vector>

#include "host/animators/Animator.h"
#include "host/looks/Material.h"
#include "host/looks/Mesh.h"
#include "host/looks/Sprite.h"
#include "host/scene/Template.h"
#include "legacy/util/collections/ScriptableDictionary.h"

// The data assets in which games look things up. Keys and letters are compared exactly; the first that fits counts.
namespace Ombrel {
namespace Keldra::Reading::Containers {

using MaterialInfo = SerializableKvp<std::string, Host::Shared<Host::Material>>;
using SpriteInfo = SerializableKvp<std::string, Host::Shared<Host::Sprite>>;

// The colours of characters, by name.
struct MaterialDictionary final : ScriptableDictionary<MaterialInfo> {
  static void Describe(Host::Description<MaterialDictionary>& d) { d.Bases<ScriptableDictionary>(); }

  Host::Shared<Host::Material> NamedOrRandom(const std::string& name) const;
};

// The pictures of cards, by word.
struct SpriteDictionary final : ScriptableDictionary<SpriteInfo> {
  static void Describe(Host::Description<SpriteDictionary>& d);
};

// Makes the animal of a letter, at the top of the scene. A letter that has none is logged as an error.
class AnimalLettersContainer final : public Host::Asset {
 public:
  static void Describe(Host::Description<AnimalLettersContainer>& d);

  Host::Ref<Host::Animator> CreateAnimal(const std::string& letter) const;
  Host::Ref<Host::SceneObject> CreateAnimalLetterSceneObject(const std::string& letter) const;
  bool AnimalLetterExists(const std::string& letter) const;

 private:
  struct AnimalSoundPair {
    static void Describe(Host::Description<AnimalSoundPair>& d);
    std::string Letter;
    Host::Shared<Host::Template> AnimalObjectTemplate;
  };

  std::vector<AnimalSoundPair> _animalPairs;
};

// The shapes of the letters' animals.
class AnimalMeshContainer final : public Host::Asset {
 public:
  static void Describe(Host::Description<AnimalMeshContainer>& d);

  Host::Shared<Host::Mesh> CreateAnimalMesh(const std::string& letter) const;  // the one that it holds; else it warns

 private:
  struct AnimalSoundPair {
    static void Describe(Host::Description<AnimalSoundPair>& d);
    std::string Letter;
    Host::Shared<Host::Mesh> AnimalMesh;
  };

  std::vector<AnimalSoundPair> _animalPairs;
};

// Their pictures.
class AnimalSpritesContainer final : public Host::Asset {
 public:
  static void Describe(Host::Description<AnimalSpritesContainer>& d);

  Host::Shared<Host::Sprite> GetSprite(const std::string& letter) const;  // may be none

 private:
  struct AnimalPair {
    static void Describe(Host::Description<AnimalPair>& d);
    std::string Letter;
    Host::Shared<Host::Sprite> Sprite;
  };

  std::vector<AnimalPair> _animalPairs;
};

}  // namespace Keldra::Reading::Containers

using Keldra::Reading::Containers::AnimalLettersContainer;
using Keldra::Reading::Containers::AnimalMeshContainer;
using Keldra::Reading::Containers::AnimalSpritesContainer;
using Keldra::Reading::Containers::MaterialDictionary;
using Keldra::Reading::Containers::SpriteDictionary;

}  // namespace Ombrel
