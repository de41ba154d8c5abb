#pragma once
#include <memory>
#include <optional>
#include <string>

#include "legacy/game-kit/animated-textures/AnimatedTexture.h"
#include "legacy/game-kit/shadows/ShadowView.h"
#include "legacy/sdk/content/DataTables.h"

namespace Ombrel {
namespace Keldra::Reading::Characters {

// What was read from a set-up text, for any number of characters. A table may be missing.
template <class T>
using Parsed = std::shared_ptr<const T>;

// Where the parts of a rig are, from its root, and what its animator's parameters are called.
struct CharacterSetupData {
  static void Describe(Host::Description<CharacterSetupData>& d);

  std::string AnimatorPath;
  std::optional<Ombrel::AnimatedTextureSetupData> AnimatedTextureSetupData;
  std::string SkinnedMeshParentPath;  // its children wear the character's colour
  std::string ShadowOwnerPath;
  Ombrel::ShadowViewData ShadowViewData;
  Host::Vector3 CenterOffsetFromRoot{0};  // in the world
  std::string LinkPositionKey, VersionParam;
  std::string LinkUpTrigger, UnlinkTrigger, PhonemeTrigger, UnisonTrigger;
};

struct TileSetupData : CharacterSetupData {
  static void Describe(Host::Description<TileSetupData>& d);

  std::string BlendParam;  // gets the blend value of a sound or a word
  std::string WordTrigger;
};

struct VoxlingSetupData : CharacterSetupData {
  static void Describe(Host::Description<VoxlingSetupData>& d);

  std::string PhonemeParam;  // gets the blend value of a sound
};

}  // namespace Keldra::Reading::Characters

using Keldra::Reading::Characters::Parsed;
using Keldra::Reading::Characters::TileSetupData;
using Keldra::Reading::Characters::VoxlingSetupData;

}  // namespace Ombrel
