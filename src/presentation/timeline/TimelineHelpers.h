#pragma once
#include <string>
#include <type_traits>
#include <vector>

#include "host/core/Log.h"
#include "host/core/TypeName.h"
#include "host/timelines/Timeline.h"

// Reading and pruning the signal emitters of a track. Where T is a subclass of the plain signal marker,
// its type selects the emitters; else the signal's name does.
namespace Ombrel::TimelineSignals::TimelineHelpers {

inline float GetDuration(const Host::Shared<Host::Timeline>& timeline) {
  return timeline ? static_cast<float>(timeline->Length().count()) : 0;
}

inline bool CheckSignalAssetName(const Host::Shared<Host::SignalMarker>& emitter, std::string_view signalName) {
  return emitter && emitter->Gives(signalName);
}

template <class T>
constexpr bool IsSelectedByName = std::is_same_v<T, Host::SignalMarker>;

// In the track's order.
template <class T = Host::SignalMarker>
std::vector<Host::Shared<T>> GetSignalEmittersFromTrack(const Host::Shared<Host::Track>& track,
                                                        std::string_view signalAssetName) {
  std::vector<Host::Shared<T>> emitters;
  if (!track) return emitters;
  for (auto& marker : track->Markers())
    if (T* emitter = marker.As<T>().Get())
      if (IsSelectedByName<T> ? emitter->Gives(signalAssetName) : typeid(*emitter) == typeid(T))
        emitters.push_back(emitter);
  return emitters;
}

// Keeps the first `allowedCount` of them and deletes the others from the track.
template <class T>
void PruneExtraEmitters(const Host::Shared<Host::Track>& track, std::string_view signalAssetName, int allowedCount,
                        const std::vector<Host::Shared<T>>& emitters) {
  int seen = 0, deleted = 0;
  for (auto& emitter : emitters) {
    if (IsSelectedByName<T> && !CheckSignalAssetName(emitter, signalAssetName)) continue;
    if (++seen <= allowedCount) continue;
    track->RemoveMarker(emitter);
    ++deleted;
  }
  if (deleted)
    Host::Log::Info("{0} named {1}: Deleted {2} extra Signal Emitters of type {3}. Only {4} is allowed.",
                    Host::FullTypeName(typeid(T)), track->Name, deleted, signalAssetName, allowedCount);
}

template <class T = Host::SignalMarker>
void PruneExtraEmitters(const Host::Shared<Host::Track>& track, std::string_view signalAssetName, int allowedCount) {
  PruneExtraEmitters(track, signalAssetName, allowedCount, GetSignalEmittersFromTrack<T>(track, signalAssetName));
}

}  // namespace Ombrel::TimelineSignals::TimelineHelpers
