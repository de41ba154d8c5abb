#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/timelines/Track.h"

namespace Host {

// Tracks that run side by side (`Name.timeline.json`, see docs/motion.md), or built in code:
//
//   auto timeline = Make<Timeline>();
//   auto clip = timeline->AddTrack<AnimationTrack>("Wave")->AddClip(content, 0.5s);
class Timeline final : public Asset {
 public:
  static void Describe(Description<Timeline>& d);

  template <class T>
  Shared<T> AddTrack(std::string name = {}) {
    auto track = Make<T>();
    track->Name = std::move(name);
    _tracks.push_back(track);
    return track;
  }
  const std::vector<Shared<Track>>& Tracks() const { return _tracks; }
  std::vector<Shared<Track>> AllTracks() const;  // each followed by its children
  Shared<Track> FindTrack(std::string_view name) const;

  Shared<Timeline> Copy() const;  // its tracks and markers can be changed without touching these

  Duration Length() const;  // as written, or else up to its last clip or marker

 private:
  std::vector<Shared<Track>> _tracks;
  std::optional<Duration> _length;
};

}  // namespace Host
