#pragma once
#include "book-player/data/BookSettings.h"
#include "book-player/page/PageFeature.h"
#include "host/ui/RawImage.h"
#include "host/video/VideoSource.h"

namespace Ombrel::TemplatesBookPlayer {

// A small video in the page, placed by its top left corner. It shows its first frame until the page starts it, then
// runs by itself and never ends as a feature.
class FloatingVideo final : public PageFeature {
 public:
  static constexpr Host::Duration FirstFrameLimit{5};  // after that the page opens without the still

  static void Describe(Host::Description<FloatingVideo>& d);

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;
  void Abandon() override;
  void Dispose() override;

 private:
  void GrabThumbnail();
  void OnFinished();
  void CleanUpVideo();

  Host::Injected<BookSettingsContainer> _bookSettingsContainer;
  Host::Ref<Host::VideoSource> _videoPlayer;
  Host::Ref<Host::RawImage> _rawImage;
  std::string _videoPath;  // a key of the settings' videos
  bool _loops = false, _thumbnailObtained = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
