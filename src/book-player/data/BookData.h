#pragma once
#include "book-player/data/PageData.h"

namespace Ombrel::TemplatesBookPlayer {

// What a book consists of. A key that is absent, null or empty means that it has no such music or video.
struct BookData {
  static void Describe(Host::Description<BookData>& d) {
    d.Field("BackgroundMusicKey", &BookData::BackgroundMusicKey)
        .Field("PagesData", &BookData::PagesData)
        .Field("IntroVideoKey", &BookData::IntroVideoKey)
        .Field("OutroVideoKey", &BookData::OutroVideoKey)
        .Field("OutroYesVideoKey", &BookData::OutroYesVideoKey)
        .Field("OutroNoVideoKey", &BookData::OutroNoVideoKey);
  }

  std::string BackgroundMusicKey;
  std::vector<Host::Shared<PageData>> PagesData;  // in reading order
  std::string IntroVideoKey, OutroVideoKey;
  std::string OutroYesVideoKey, OutroNoVideoKey;  // with both, a question follows the outro
};

}  // namespace Ombrel::TemplatesBookPlayer
