#pragma once
#include <string_view>
#include <vector>

#include "legacy/game-kit/floor-lights/DiscoTileGroup.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::Disco {

// Runs a game's floor lights in the fixed step.
class DiscoLightUpdateService final : public Host::Object {
 public:
  using Group = Host::Ref<DiscoTileGroupController>;
  static void Describe(Host::Description<DiscoLightUpdateService>& d);

  bool IsActive = false;
  bool IsPaused = false;  // it sets this itself when it has no groups

  void Init(std::vector<Group> groups, Host::Shared<DiscoTileStyleGuide> styleGuide);
  void AddTileGroup(Group group) { _groups.push_back(std::move(group)); }
  void RemoveTileGroup(const Group& group);
  void RemoveAllTileGroups() { _groups.clear(); }
  void Dispose() override;

  // Each tells how long the pattern will play: 0 for an endless one, and where there is no such group or pattern.
  Host::Duration StartTargetGroupWithCurrentPattern(int groupIndex);
  Host::Duration StartTargetGroupWithNewIntroPattern(int groupIndex, int patternIndex);
  Host::Duration StartTargetGroupWithNewOutroPattern(int groupIndex, int patternIndex);
  Host::Duration StartTargetGroupWithNewGameplayPattern(int groupIndex, int patternIndex);
  Host::Duration StartTargetGroupWithNewLanePattern(int groupIndex, std::string_view colorName);

 private:
  Group GroupAt(int index) const;
  Host::Duration Start(int groupIndex, DiscoTileStyleGuide::Styles DiscoTileStyleGuide::* kind, int patternIndex);
  void Advance(float seconds);

  Host::Injected<IUpdateService> _updateService;
  std::vector<Group> _groups;
  Host::Shared<DiscoTileStyleGuide> _styleGuide;
};

using IDiscoLightUpdateService = DiscoLightUpdateService;

}  // namespace Keldra::Reading::Disco

using Keldra::Reading::Disco::IDiscoLightUpdateService;

}  // namespace Ombrel
