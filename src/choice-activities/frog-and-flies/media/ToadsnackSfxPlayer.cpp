/*
 * Plays a sound by its key, with the preloaded clip if there is one and by the key itself if not.
 * Initialize must run before any loading, which uses the clip store unchecked; playing copes
 * without it.
 */
#include "choice-activities/frog-and-flies/media/ToadsnackSfxPlayer.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void ToadsnackSfxPlayer::Initialize(Injected<AddressableLoader> loader) {
  _clips = Make<Preloaded<AudioClip>>(std::move(loader));
}

Task<> ToadsnackSfxPlayer::LoadFrogSounds() {
  std::vector<std::string> keys;
  for (auto sound : MembersOf<FrogSoundAddresses>()) keys.emplace_back(NameOf(sound));
  return LoadVoClips(keys);
}

Task<> ToadsnackSfxPlayer::PlaySfx(FrogSoundAddresses sound) {
  return PlayAudio(std::string(NameOf(sound)), MixerGroupNames::UiSFX);
}

Task<> ToadsnackSfxPlayer::PlayAudio(const std::string& key, MixerGroupNames group) {
  if (key.empty()) return {};
  if (auto clip = _clips ? _clips->Find(key) : nullptr)
    return PlayLoadedAudio ? PlayLoadedAudio(clip, group) : Task<>();
  return PlayUnloadedAudio ? PlayUnloadedAudio(key, group) : Task<>();
}

// Lets go of whatever the two functions hold; a later play then returns an empty task.
void ToadsnackSfxPlayer::OnDestroyed() {
  PlayLoadedAudio = nullptr;
  PlayUnloadedAudio = nullptr;
}

}  // namespace Ombrel::Toadsnack
