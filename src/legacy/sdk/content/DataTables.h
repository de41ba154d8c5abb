#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/looks/Sprite.h"
#include "host/looks/Texture.h"
#include "host/types/Description.h"
#include "legacy/sdk/Sdk.h"

// The fixed data of the games' tiles and creatures. Keys are compared exactly.
namespace Ombrel::GameSdk::V1::inline Data {

// The number by which an animator shapes a sound or a word: {"blend_values": {"sh": 12}}.
struct BlendData {
  static void Describe(Host::Description<BlendData>& d) { d.Field("BlendValues", &BlendData::BlendValues); }

  std::map<std::string, int> BlendValues;

  int GetPhonemeBlendValue(const std::string& sound) const {
    auto found = BlendValues.find(sound);
    return found == BlendValues.end() ? 0 : found->second;
  }
};

// The letters that are shown for a sound: {"phoneme_to_text_dict": {"long_a": "a"}}.
struct PhonemeToTextData {
  static void Describe(Host::Description<PhonemeToTextData>& d) {
    d.Field("PhonemeToTextDict", &PhonemeToTextData::PhonemeToTextDict);
  }

  std::map<std::string, std::string> PhonemeToTextDict;

  std::optional<std::string> GetTextFromPhoneme(const std::string& phoneme) const {
    auto found = PhonemeToTextDict.find(phoneme);
    return found == PhonemeToTextDict.end() ? std::nullopt : std::optional(found->second);
  }
};

struct SpriteDataObject final : Host::Asset {
  static void Describe(Host::Description<SpriteDataObject>& d) { d.Field("Sprites", &SpriteDataObject::Sprites); }

  std::vector<Host::Shared<Host::Sprite>> Sprites;
};

struct TextureDataObject final : Host::Asset {
  static void Describe(Host::Description<TextureDataObject>& d) { d.Field("Textures", &TextureDataObject::Textures); }

  std::vector<Host::Shared<Host::Texture>> Textures;
};

}  // namespace Ombrel::GameSdk::V1::inline Data
