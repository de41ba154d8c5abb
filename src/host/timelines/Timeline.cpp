#include "host/timelines/Timeline.h"

#include <algorithm>

namespace Host {

void Timeline::Describe(Description<Timeline>& d) {
  d.Field("length", &Timeline::_length).Field("tracks", &Timeline::_tracks);
}

static void Collect(const std::vector<Shared<Track>>& tracks, std::vector<Shared<Track>>& all) {
  for (auto& track : tracks) {
    all.push_back(track);
    Collect(track->Children(), all);
  }
}

std::vector<Shared<Track>> Timeline::AllTracks() const {
  std::vector<Shared<Track>> all;
  Collect(_tracks, all);
  return all;
}

Shared<Track> Timeline::FindTrack(std::string_view name) const {
  for (auto& track : AllTracks())
    if (track->Name == name) return track;
  return nullptr;
}

Shared<Timeline> Timeline::Copy() const {
  auto copy = Make<Timeline>();
  copy->SetName(Name());
  copy->_length = _length;
  for (auto& track : _tracks) copy->_tracks.push_back(track->Copy());
  return copy;
}

Duration Timeline::Length() const {
  if (_length) return *_length;
  Duration end{};
  for (auto& track : _tracks) end = std::max(end, track->End());
  return end;
}

}  // namespace Host
