#pragma once
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/framework/sound-banks/Sound.h"
#include "legacy/framework/sound-banks/SoundConfig.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {

// Makes sounds at the top of the open scene, through the container's binding of `ISound`.
class SoundFactory final : public Host::Object {
 public:
  static void Describe(Host::Description<SoundFactory>& d);

  Host::Shared<Sound> CreateSound(std::string_view name, Host::Shared<Host::AudioClip> clip);
  // Draws its pitch and its volume. Routing it to the configuration's channel is the caller's business.
  Host::Shared<Sound> CreateSound(std::string_view name, Host::Shared<Host::AudioClip> clip, const SoundConfig& config);

 private:
  Host::Injected<IContainer> _container;
};

}  // namespace Core

namespace Interfaces {
using ISoundFactory = Core::SoundFactory;
}

}  // namespace Ombrel::AudioServices::V1
