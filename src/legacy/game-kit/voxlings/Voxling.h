#pragma once
#include "legacy/game-kit/characters/CharacterComponent.h"

namespace Ombrel {
namespace Keldra::Reading::Voxlings {

// The creature of one sound, its `SoundId`. `VoxlingFactory` makes them.
class Voxling : public Characters::CharacterComponent {
 public:
  static void Describe(Host::Description<Voxling>& d);

  Parsed<VoxlingSetupData> Data;

  virtual void Init(Parsed<VoxlingSetupData> data, Parsed<Sdk::PhonemeToTextData> phonemeToTextData,
                    Parsed<Sdk::BlendData> phonemeBlendData, const std::string& voxlingGameData);

  Host::Ref<Host::SceneObject> Transform() const { return Owner(); }
  std::optional<std::string> Text() const;  // the letters of its sound
  const Host::Shared<Host::Material>& Material() const { return _material; }
  void SetMaterial(Host::Shared<Host::Material> material) final;

  IPromise<> WalkToTarget(Host::Vector3 target, bool shouldUseSafePhysicsSurface);
  // Cancelling the promise stops that jump, and fails it.
  IPromise<> JumpToPosition(Host::Vector3 position, float jumpPower, Host::Duration jumpDuration) final;

  IPromise<> PlayPhonemeAnimation(const std::string& phoneme);
  IPromise<> PlayLinkAnimation(bool toLink);
  IPromise<> PlayUnisonAnim();
  IPromise<> PlayUnison();  // mouthing its sound

 private:
  Host::Shared<Host::Material> _material;
};

using IVoxling = Voxling;

}  // namespace Keldra::Reading::Voxlings

using Keldra::Reading::Voxlings::IVoxling;
using Keldra::Reading::Voxlings::Voxling;

}  // namespace Ombrel
