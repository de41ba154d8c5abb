#pragma once
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "host/sound/AudioClip.h"
#include "host/timelines/TimelinePlayer.h"

// A director's tracks and clips by their names. What is not found is logged and left out. Mutes and sounds are
// changed in the timeline asset, which all its plays share.
namespace Ombrel::Keldra::Timeline::TimelineUtils {

using Director = Host::TimelinePlayer;
using AudioClips = std::vector<Host::Shared<Host::AudioClip>>;

std::vector<Host::Shared<Host::Track>> OutputTracks(const Host::Timeline& timeline);  // all but mere groups
std::vector<std::string> GetBindingNames(const Director& director);
Host::Shared<Host::Track> GetTrackByName(const Director& director, const std::string& trackName);  // if just one has it
Host::Shared<Host::TrackClip> GetClipByName(const Director& director, const std::string& clipName);  // the first

void SetBinding(Director& director, const std::string& trackName, Host::Ref<Host::Object> target);
void SetBinding(Director& director, const Host::OrderedMap<std::string, Host::Ref<Host::Object>>& targets);

void MuteTimelineTrack(Director& director, const std::string& trackName);  // the first
void UnmuteAllTimelineTracks(Director& director);

// The clips take the length of their new sounds. These two last until a play ends.
void SetAudioSourceSequence(Director& director, const std::string& clipName, const AudioClips& audioClipList);
void SetAudioSourceControlClip(Director& director, const std::string& clipName,
                               Host::Shared<Host::AudioClip> audioClip);
// This one, for every such clip on the host's own audio tracks, stays.
void SwapAudioClip(Director& director, const std::string& trackName, const std::string& clipName,
                   Host::Shared<Host::AudioClip> newClip);

}  // namespace Ombrel::Keldra::Timeline::TimelineUtils
