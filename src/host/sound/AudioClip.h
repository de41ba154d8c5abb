#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "host/assets/Asset.h"
#include "host/core/Duration.h"
#include "host/core/Files.h"

namespace Host {

class Recording;

// A sound from a WAV, Ogg, FLAC or MP3 file. Its length is known at once; its samples are decoded when
// somebody first listens.
class AudioClip final : public Asset {
 public:
  // What is no sound, is cut off or is too long is a FormatException that names it.
  static Shared<AudioClip> Decode(std::string bytes, const std::string& name);
  static Shared<AudioClip> Load(const Files::Path& file);

  explicit AudioClip(std::shared_ptr<const Recording> samples) : _samples(std::move(samples)) {}

  Duration Length() const;
  int SampleRate() const;
  std::int64_t SampleCount() const;  // of one channel
  const std::shared_ptr<const Recording>& Samples() const { return _samples; }

 private:
  std::shared_ptr<const Recording> _samples;
};

}  // namespace Host
