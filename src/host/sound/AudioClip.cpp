#include "host/sound/AudioClip.h"

#include "host/assets/BundleCache.h"
#include "host/core/Text.h"
#include "host/sound/Recording.h"

namespace Host {

static constexpr std::uintmax_t LargestSound = 256 << 20;

Shared<AudioClip> AudioClip::Decode(std::string bytes, const std::string& name) {
  auto clip = Make<AudioClip>(std::make_shared<Recording>(std::move(bytes), name));
  clip->SetName(name);
  return clip;
}

Shared<AudioClip> AudioClip::Load(const Files::Path& file) {
  std::error_code unreadable;
  if (std::filesystem::file_size(file, unreadable) > LargestSound && !unreadable)
    throw FormatException(Format("{0} is too long for a sound", file.string()));
  auto clip = The<BundleCache>().Holds(file) ? Decode(Files::Read(file), file.string())
                                             : Make<AudioClip>(std::make_shared<Recording>(file));
  clip->SetName(file.stem());
  return clip;
}

Duration AudioClip::Length() const { return Duration(static_cast<double>(SampleCount()) / SampleRate()); }

int AudioClip::SampleRate() const { return _samples->Rate(); }

std::int64_t AudioClip::SampleCount() const { return _samples->Count(); }

}  // namespace Host
