#pragma once
#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/activity/BookPlayerTemplateManager.h"
#include "book-player/data/BookSettings.h"
#include "book-player/util/BookAudio.h"
#include "host/scene/Installer.h"

namespace Ombrel::TemplatesBookPlayer {

// Fills the container of the book's scene. It stands beside the scene's root.
class BookBootstrap final : public Host::Installer {
 public:
  void InstallBindings(Host::Container& container) override {
    container.Bind<BookAnalyticsService>().AtStart();
    container.Bind<BookSettingsContainer>().AtStart();
    container.Bind<ITemplatesAudioService>().AtStart();
    container.BindValue(Owner().Get<BookPlayerTemplateManager>());
  }
};

}  // namespace Ombrel::TemplatesBookPlayer
