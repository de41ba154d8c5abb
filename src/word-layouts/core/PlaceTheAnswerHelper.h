#pragma once
#include "app/audio/AudioService.h"
#include "host/frame/Chance.h"
#include "host/ui/RectTransform.h"
#include "reading-kit/drag-and-drop/DragAndDropRaycastSchema.h"
#include "templates/settings/PSDLayerData.h"

// What the widgets share in which an answer is dragged to its place.
namespace Ombrel::WordLayouts::PlaceTheAnswerHelper {

inline constexpr Host::Duration WaDragItemReturnTime{0.33};

inline Host::Shared<Reading::DragAndDrop::RaycastSchemaConfiguration> CreateDragDropSchemaConfigurationObject() {
  auto configuration = Host::Make<Reading::DragAndDrop::RaycastSchemaConfiguration>();
  configuration->TweenTime = WaDragItemReturnTime;
  return configuration;
}

// Each element changes places with any other, so some orders are a little likelier than others.
template <class T>
void ShuffleArray(std::vector<T>& scrambleMe) {
  int count = static_cast<int>(scrambleMe.size());
  for (int i = 0; i < count; ++i) std::swap(scrambleMe[i], scrambleMe[Host::The<Host::Chance>().Int(0, count)]);
}

inline void SetPosAndSize(Host::SceneObject& target, const Templates::PSDLayerData& widgetData) {
  target.SetPosition({widgetData.X, widgetData.Y, 0});
  target.Get<Host::RectTransform>()->SetSize({widgetData.Width, widgetData.Height});
}

// These widgets play clips by key; none of them has a sound configuration.
inline Host::Task<Host::Shared<AudioService::SoundConfig>> LoadSoundConfig(std::string key) { co_return nullptr; }

}  // namespace Ombrel::WordLayouts::PlaceTheAnswerHelper
