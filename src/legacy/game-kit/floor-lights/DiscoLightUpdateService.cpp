/*
 * Keeps tile groups in a list, where their position is the index that callers use, and passes them
 * the time of each fixed step once Init has subscribed Advance. The start methods look up a group
 * and a pattern, then leave the playing to the group, which also works out the length. An index
 * out of range gives 0 and leaves the lights as they are.
 */
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Disco {

void DiscoLightUpdateService::Describe(Description<DiscoLightUpdateService>& d) {
  d.Mark(Injects<&DiscoLightUpdateService::_updateService>());
}

void DiscoLightUpdateService::Init(std::vector<Group> groups, Shared<DiscoTileStyleGuide> styleGuide) {
  _groups = std::move(groups);
  _styleGuide = std::move(styleGuide);
  // Dispose removes this same pair of object and method, so a change to one needs the other.
  _updateService->OnFixedUpdate().Add({this, &DiscoLightUpdateService::Advance});
  IsActive = true;
  IsPaused = false;
}

// Erases just the first equal entry. Later groups move down by one: after the removal of index 1,
// the group that was at 2 answers to 1.
void DiscoLightUpdateService::RemoveTileGroup(const Group& group) {
  if (auto found = std::find(_groups.begin(), _groups.end(), group); found != _groups.end()) _groups.erase(found);
}

void DiscoLightUpdateService::Dispose() {
  if (_updateService) _updateService->OnFixedUpdate().Remove({this, &DiscoLightUpdateService::Advance});
  RemoveAllTileGroups();
}

void DiscoLightUpdateService::Advance(float seconds) {
  if (!IsActive || IsPaused) return;
  // An empty list stops the service from the next step on. A group added after that stays still
  // until IsPaused is cleared or Init runs again.
  IsPaused = _groups.empty();
  for (auto& group : _groups)
    if (group) group->Advance(Duration(seconds));
}

DiscoLightUpdateService::Group DiscoLightUpdateService::GroupAt(int index) const {
  return index >= 0 && index < std::ssize(_groups) ? _groups[index] : nullptr;
}

Duration DiscoLightUpdateService::StartTargetGroupWithCurrentPattern(int groupIndex) {
  auto group = GroupAt(groupIndex);
  // Start takes the style by value, so the group can overwrite the member that CurrentStyle refers
  // to.
  return group && group->CurrentStyle() ? group->Start(group->CurrentStyle()) : 0s;
}

Duration DiscoLightUpdateService::StartTargetGroupWithNewIntroPattern(int groupIndex, int patternIndex) {
  return Start(groupIndex, &DiscoTileStyleGuide::Intros, patternIndex);
}

Duration DiscoLightUpdateService::StartTargetGroupWithNewOutroPattern(int groupIndex, int patternIndex) {
  return Start(groupIndex, &DiscoTileStyleGuide::Outros, patternIndex);
}

Duration DiscoLightUpdateService::StartTargetGroupWithNewGameplayPattern(int groupIndex, int patternIndex) {
  return Start(groupIndex, &DiscoTileStyleGuide::Gameplay, patternIndex);
}

Duration DiscoLightUpdateService::StartTargetGroupWithNewLanePattern(int groupIndex, std::string_view colorName) {
  // The part after the last underscore decides, whatever its case: "gREEN" finds a lane called
  // "Lane_Green", and the first match wins. A missing group or guide ends in the same error as an
  // unknown colour.
  if (auto group = GroupAt(groupIndex); group && _styleGuide)
    for (auto& lane : _styleGuide->Lanes)
      if (EqualIgnoringCase(Split(lane->Name(), '_').back(), colorName)) return group->Start(lane);
  Log::Error("No lane pattern for: {0}", colorName);
  return 0s;
}

Duration DiscoLightUpdateService::Start(int groupIndex, DiscoTileStyleGuide::Styles DiscoTileStyleGuide::* kind,
                                        int patternIndex) {
  auto group = GroupAt(groupIndex);
  if (!group || !_styleGuide) return 0s;
  auto& styles = *_styleGuide.*kind;
  return patternIndex >= 0 && patternIndex < std::ssize(styles) ? group->Start(styles[patternIndex]) : 0s;
}

}  // namespace Ombrel::Keldra::Reading::Disco
