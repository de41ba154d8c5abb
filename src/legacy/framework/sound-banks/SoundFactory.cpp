/*
 * Builds a sound on a scene object of its own. The plain overload resolves the sound through the
 * container and sets its clip; the one with a config calls it first and then applies names and
 * play settings.
 */
#include "legacy/framework/sound-banks/SoundFactory.h"

#include "host/frame/Chance.h"
#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::AudioServices::V1::Core {

static std::string ObjectName(std::string_view name) { return Format("[Sound {0}]", name); }

static std::string UniqueName(std::string_view name, const SceneObject& object) {
  // The cast keeps a negative id free of a minus sign: -1 gives "ffffffff".
  return Format("{0}-{1:08x}", name, static_cast<std::uint32_t>(object.InstanceId()));
}

void SoundFactory::Describe(Description<SoundFactory>& d) { d.Mark(Injects<&SoundFactory::_container>()); }

Shared<Sound> SoundFactory::CreateSound(std::string_view name, Shared<AudioClip> clip) {
  Shared<Sound> sound = _container->Resolve<Interfaces::ISound>(SceneObject::Create(ObjectName(name)));
  sound->SetClip(std::move(clip));
  return sound;
}

Shared<Sound> SoundFactory::CreateSound(std::string_view name, Shared<AudioClip> clip, const SoundConfig& config) {
  auto sound = CreateSound(name, std::move(clip));
  sound->SoundName = config.SoundName;
  if (config.OverlapType == AudioOverlapType::CreateNew) {
    // The id is known only once the object exists, so the object is renamed afterwards.
    sound->Owner().SetName(ObjectName(UniqueName(name, sound->Owner())));
    sound->SoundName = UniqueName(config.SoundName, sound->Owner());
  }
  sound->Layer = config.Layer;
  sound->SetLoop(config.Loop);
  sound->DestroyOnComplete = config.DestroyOnComplete;
  // Pitch and volume are drawn once per build, so a cached sound keeps them for all its plays.
  sound->SetPitch(The<Chance>().Float(config.PitchMin, config.PitchMax));
  sound->SetVolume(The<Chance>().Float(config.VolumeMin, config.VolumeMax));
  sound->SetTime(config.Time);
  sound->OverlapType = config.OverlapType;
  return sound;
}

}  // namespace Ombrel::AudioServices::V1::Core
