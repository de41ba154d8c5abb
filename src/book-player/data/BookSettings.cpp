/*
 * Reads the platform's settings by their field names and turns video keys into addresses.
 * GetVideoURL rules out bad input first, so that the lookup behind it can count on a map that
 * holds the key.
 */
#include "book-player/data/BookSettings.h"

#include "book-player/data/BookPlayerExceptions.h"
#include "host/assets/Resources.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using namespace Exceptions;

// These strings must match the incoming data, not the member names: activity_id fills CID, from
// which the key of the book data is built.
void BookSettings::Describe(Description<BookSettings>& d) {
  d.Field("activity_id", &BookSettings::CID)
      .Field("mode", &BookSettings::Mode)
      .Field("module_id", &BookSettings::ModuleId)
      .Field("node_id", &BookSettings::NodeId)
      .Field("ReadIterationCount", &BookSettings::ReadIterationCount)
      .Field("adaptive_process_data", &BookSettings::AdaptiveProcessData)
      .Field("video_urls_map", &BookSettings::_videoUrlsMap)
      .Field("using_local_data", &BookSettings::_usingLocalData);
}

std::string BookSettings::GetVideoURL(const std::string& videoKey) const {
  if (videoKey.empty()) throw BookPlayerNullOrEmptyVideoKeyException();
  // Must come before the next check, which looks into the optional map.
  if (!_videoUrlsMap) throw BookPlayerNullVideoMapException();
  if (!_videoUrlsMap->contains(videoKey)) throw BookPlayerInvalidVideoKeyException(videoKey);
  return GetVideoUrlFromMap(videoKey);
}

// Files that come with the app lie in its lowest folder of built-in content.
static Files::Path StreamingAssetsFolder() {
  return Files::Path(The<Resources>().Catalogues().at(0)->Id()) / "StreamingAssets";
}

std::string BookSettings::GetVideoUrlFromMap(const std::string& videoKey) const {
  const std::string& url = _videoUrlsMap->at(videoKey);
  // With local data, an entry "a.mp4" becomes a path ending in StreamingAssets/a.mp4; otherwise
  // the entry is the address as it stands.
  return _usingLocalData ? (StreamingAssetsFolder() / url).string() : url;
}

}  // namespace Ombrel::TemplatesBookPlayer
