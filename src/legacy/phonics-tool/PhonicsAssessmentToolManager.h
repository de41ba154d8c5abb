#pragma once
#include <map>

#include "legacy/phonics-tool/PhonicsAssessmentTool.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

// What a game's bootstrap calls, beside the bindings of its tiles.
void BindPhonicsAssessmentTool(IContainer& container);

// All that a tool is made of. Its tiles come from the game's tile factory, which must have the same set-up.
struct ToolParts {
  Host::Ref<Host::SceneObject> Parent;
  Host::Shared<Host::Template> ObjectTemplate;
  Host::Ref<Host::Camera> Camera;
  Host::Shared<Ombrel::TileSetupInfo> TileSetupInfo;
  RoundList RoundsData;
  std::vector<std::string> TileMaterialNames;
};

// Makes tools that are ready to play.
class PhonicAssessmentToolFactory final : public Host::Object {
 public:
  explicit PhonicAssessmentToolFactory(Host::Injected<Ioc::Interfaces::IInjector> injector)
      : _injector(std::move(injector)) {}

  Host::Shared<IPhonicsAssessmentTool> Create(const ToolParts& parts);

 private:
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
};

using IPhonicAssessmentToolFactory = PhonicAssessmentToolFactory;

// Keeps a game's tools by name.
class PhonicsAssessmentToolManager final : public Host::Object {
 public:
  explicit PhonicsAssessmentToolManager(Host::Injected<IPhonicAssessmentToolFactory> factory)
      : _phonicAssessmentToolFactory(std::move(factory)) {}

  void CreatePhonicsAssessmentTool(const std::string& id, const ToolParts& parts);   // throws if the id is taken
  Host::Shared<IPhonicsAssessmentTool> GetPhonicsTool(const std::string& id) const;  // none, and logged, if unknown

 private:
  Host::Injected<IPhonicAssessmentToolFactory> _phonicAssessmentToolFactory;
  std::map<std::string, Host::Shared<IPhonicsAssessmentTool>> _phonicsAssessmentTools;
};

using IPhonicsAssessmentToolManager = PhonicsAssessmentToolManager;

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
