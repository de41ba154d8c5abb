#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/looks/Renderer.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::AnimatedTextures {

// A renderer that shows one cell of a sheet, and the two objects whose local scales say which. All are paths.
struct AnimatedTextureMeshData {
  static void Describe(Host::Description<AnimatedTextureMeshData>& d);

  std::string MeshPath;
  std::string ChangePath;  // x is the column, y the row
  std::string LayoutPath;  // their numbers
};

struct AnimatedTextureSetupData {
  static void Describe(Host::Description<AnimatedTextureSetupData>& d);

  std::vector<AnimatedTextureMeshData> MeshDatas;
};

// The object whose textures are animated.
class AnimatedTextureView final : public BrambletMVC::Core::View<> {
 public:
  static void Describe(Host::Description<AnimatedTextureView>& d);

  Host::Ref<Host::SceneObject> Transform;
  Host::Ref<BrambletMVC::Engine::Interfaces::IEngineLifeCycleComponent> LifeCycleComponent;
};

// After each frame's animation, shows the cells that it asks for. A cell counts once its number has all but stopped
// moving, so that a fade does not leaf through the sheet.
class AnimatedTextureController final : public BrambletMVC::Core::Controller<AnimatedTextureView> {
 public:
  static void Describe(Host::Description<AnimatedTextureController>& d);

  void OnReady() override;
  void Setup(const std::optional<AnimatedTextureSetupData>& setupData);
  void Run();  // reads the layouts, also anew
  void Dispose() override;

 private:
  struct MeshInfo {
    const char* MissingPart() const;
    void ReadLayout();
    void ShowCell();

    std::string Name;
    Host::Ref<Host::SceneObject> Controller, Layout;
    Host::Ref<Host::Renderer> Renderer;
    Host::Vector2 Cells{1}, Offset{0};
    Host::Vector2 PreviousFrameValue{0}, ProcessedValue{0};
  };

  void UpdateCells(float deltaTime);

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Injected<IUpdateService> _updateService;
  bool _isSetUp = false;
  std::vector<MeshInfo> _meshInfos;
};

// Makes the controllers of animated textures. Their owner lets them run.
class AnimatedTextureFactory final : public ControllerFactory {
 public:
  static void Describe(Host::Description<AnimatedTextureFactory>& d) { d.Bases<ControllerFactory>(); }

  Host::Shared<AnimatedTextureController> Create(Host::Ref<Host::SceneObject> owner,
                                                 const std::optional<AnimatedTextureSetupData>& setupData);
};

using IAnimatedTextureView = AnimatedTextureView;
using IAnimatedTextureController = AnimatedTextureController;
using IAnimatedTextureFactory = AnimatedTextureFactory;

}  // namespace Keldra::Reading::AnimatedTextures

using Keldra::Reading::AnimatedTextures::AnimatedTextureSetupData;
using Keldra::Reading::AnimatedTextures::IAnimatedTextureController;
using Keldra::Reading::AnimatedTextures::IAnimatedTextureFactory;
using Keldra::Reading::AnimatedTextures::IAnimatedTextureView;

}  // namespace Ombrel
