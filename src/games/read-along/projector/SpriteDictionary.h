#pragma once
#include <string>

#include "host/looks/Sprite.h"
#include "legacy/util/collections/ScriptableDictionary.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// The picture of a slide: held under the slide's number, or in an atlas of a bundle.
struct SpriteInfo : SerializableKvp<std::string, Host::Shared<Host::Sprite>> {
  static void Describe(Host::Description<SpriteInfo>& d) {
    d.Bases<SerializableKvp>().Field("BundleName", &SpriteInfo::BundleName).Field("AssetName", &SpriteInfo::AssetName);
  }

  std::string BundleName, AssetName;
};

// A story's pictures: the title's, one for each sentence, and the end page's.
struct SpriteDictionary final : ScriptableDictionary<SpriteInfo> {
  static void Describe(Host::Description<SpriteDictionary>& d) {
    d.Bases<ScriptableDictionary>()
        .Field("UseDynamicBundles", &SpriteDictionary::UseDynamicBundles)
        .Field("PanelBundleName", &SpriteDictionary::PanelBundleName);
  }

  bool UseDynamicBundles = false;  // each is fetched when its slide comes up, by its place among the entries
  std::string PanelBundleName;     // then the bundle, and its atlas, with the story's cover
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
