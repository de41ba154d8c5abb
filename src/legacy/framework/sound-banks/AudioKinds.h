#pragma once

namespace Ombrel::AudioServices::V1 {
namespace Interfaces {

// What `Play` does with a sound that is playing. `CreateNew` also has its bank make a new sound for each request.
enum class AudioOverlapType { Continue, Restart, Stack, CreateNew };

// What older banks have instead.
enum class RuntimeSoundType { Cached, OneShot };

// Which of its clips a configuration gives to the next sound. `Default` is always the first.
enum class AudioClipPlayOrder { Default, Sequential, Random, RandomExhaustive };

enum class SoundLoadType { AssetBundle, Resources };

}  // namespace Interfaces

namespace Core {

enum class AudioOutputChannel {
  Background,
  SoundEffects,
  VoiceOver,
  VoiceChat,
  UserInterface,
  Ambient,
  Custom1,
  Custom2,
  Custom3,
};

using Interfaces::AudioClipPlayOrder, Interfaces::AudioOverlapType, Interfaces::RuntimeSoundType;

}  // namespace Core
}  // namespace Ombrel::AudioServices::V1
