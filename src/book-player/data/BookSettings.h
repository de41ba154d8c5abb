#pragma once
#include "host/Host.h"

namespace Ombrel::TemplatesBookPlayer {

// What the platform says about one reading of a book.
class BookSettings {
 public:
  static constexpr auto BookDataEnding = "_BookData";
  static void Describe(Host::Description<BookSettings>& d);

  std::string BookDataAddressableKey() const { return CID + BookDataEnding; }
  std::string GetVideoURL(const std::string& videoKey) const;  // or one of BookPlayerExceptions.h

  std::string CID, Mode;
  std::int64_t ModuleId = 0, NodeId = 0;
  int ReadIterationCount = 0;  // which reading this is: it chooses the teaching moments
  Host::Json AdaptiveProcessData;

 private:
  std::string GetVideoUrlFromMap(const std::string& videoKey) const;

  std::optional<std::map<std::string, std::string>> _videoUrlsMap;
  bool _usingLocalData = false;  // the map names files that came with the app
};

// Where the features of a page find the settings.
class BookSettingsContainer final : public Host::Object {
 public:
  const TemplatesBookPlayer::BookSettings& BookSettings() const { return _bookSettings; }
  void SetBookSettingsContainer(TemplatesBookPlayer::BookSettings settings) { _bookSettings = std::move(settings); }

 private:
  TemplatesBookPlayer::BookSettings _bookSettings;
};

}  // namespace Ombrel::TemplatesBookPlayer
