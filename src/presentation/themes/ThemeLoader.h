#pragma once
#include <vector>

#include "host/types/Description.h"
#include "presentation/themes/BaseResolver.h"

namespace Ombrel::ThemeService::Loaders {

// Has a list of theme resolvers load side by side.
class ThemeLoader : public Host::Component {
 public:
  static void Describe(Host::Description<ThemeLoader>& d);

  Host::Task<> Load();  // the first failure fails it; the others go on

 private:
  std::vector<Host::Ref<Resolvers::BaseResolver>> _themeResolvers;
};

// The same, as soon as its object wakes.
class AwakeThemeLoader final : public ThemeLoader {
 public:
  static void Describe(Host::Description<AwakeThemeLoader>& d) { d.Bases<ThemeLoader>(); }

 private:
  void OnCreated() override { Load().Forget(); }
};

}  // namespace Ombrel::ThemeService::Loaders
