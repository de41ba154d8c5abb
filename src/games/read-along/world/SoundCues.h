#pragma once
#include <map>
#include <string>

#include "host/sound/AudioSource.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// Lets a figure act on what is heard, through the animator beside it: clips set triggers, and "IsSpeaking" holds while
// one of its own voice plays.
class SoundCues final : public Host::Component {
 public:
  static void Describe(Host::Description<SoundCues>& d);

 private:
  void OnEnabled() override;
  void OnDisabled() override;
  void OnUpdate() override;
  void OnSoundBegan(const Host::AudioClip& clip, const Host::AudioSource& source);

  std::map<std::string, std::string> _triggers;  // by the names of clips
  std::string _voice;                            // what the names of its own clips begin with; empty if it has none
  Host::Ref<const Host::AudioSource> _speaker;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
