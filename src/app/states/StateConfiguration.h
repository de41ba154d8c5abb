#pragma once
#include <string>

#include "host/assets/AssetReference.h"
#include "host/assets/TextAsset.h"
#include "host/scene/Template.h"

namespace Ombrel::ApplicationFramework {

// A state of the app, as a data asset: its scene, its loading screen, and the JSON that the scene starts from.
class StateConfiguration : public Host::Asset {
 public:
  static void Describe(Host::Description<StateConfiguration>& d);

  const std::string& Identifier() const { return _identifier; }
  const Host::AssetReference<Host::SceneTemplate>& MainScene() const { return _mainScene; }
  const Host::AssetReference<Host::Template>& LoadingScreen() const { return _loadingScreen; }  // may be unset

  const std::string& Data() const { return _data; }
  void SetData(std::string data);  // every later load of this run sees it; an empty text changes nothing

 protected:
  StateConfiguration() = default;

 private:
  std::string _identifier;
  Host::AssetReference<Host::SceneTemplate> _mainScene;
  Host::AssetReference<Host::Template> _loadingScreen;
  Host::Shared<Host::TextAsset> _localSettings;
  std::string _data;
};

// A state of the shell: sign-in, child selection, hub, wrap-up.
class ApplicationStateConfiguration final : public StateConfiguration {
 public:
  static void Describe(Host::Description<ApplicationStateConfiguration>& d) { d.Bases<StateConfiguration>(); }
};

// The state of one activity, a template's or a legacy game's.
class ActivityConfiguration final : public StateConfiguration {
 public:
  static void Describe(Host::Description<ActivityConfiguration>& d) { d.Bases<StateConfiguration>(); }
};

}  // namespace Ombrel::ApplicationFramework
