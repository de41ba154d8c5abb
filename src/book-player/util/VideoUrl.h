#pragma once
#include "app/video-player/IVideoPlayer.h"

namespace Ombrel::TemplatesBookPlayer {

// A player tells nobody of an address that fails its check. This logs it, and has the video count as skipped.
inline Host::Task<> SetVideoUrlOrSkip(Host::Shared<VideoPlayerService::IVideoPlayer> player, std::string url,
                                      Host::CancelToken token) {
  Host::Error error = co_await player->SetVideoUrl(url).Outcome();
  if (!error || token.IsCancelled() || player->Disposed()) co_return;
  Host::Log::Exception(error);
  player->Skip();
}

}  // namespace Ombrel::TemplatesBookPlayer
