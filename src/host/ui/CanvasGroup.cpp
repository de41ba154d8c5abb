/*
 * Stores a group's opacity and switches and spreads word of a switch: TellChanged raises the
 * canvases' change count before it calls the listeners, so one that asks for the version already
 * gets the new one. A new opacity is told to nobody; TintOf reads it when called.
 */
#include "host/ui/CanvasGroup.h"

#include <algorithm>

#include "host/ui/CanvasListener.h"
#include "host/ui/Canvases.h"

namespace Host {

void CanvasGroup::Describe(Description<CanvasGroup>& d) {
  d.OnePerObject()
      .Field("alpha", &CanvasGroup::_alpha)
      .Field("interactable", &CanvasGroup::_isInteractable)
      .Field("catchesPointers", &CanvasGroup::_catchesPointers);
}

void CanvasGroup::SetAlpha(float alpha) { _alpha = std::clamp(alpha, 0.0f, 1.0f); }

void CanvasGroup::SetInteractable(bool isInteractable) {
  if (std::exchange(_isInteractable, isInteractable) != isInteractable) TellChanged();
}

void CanvasGroup::SetCatchesPointers(bool catches) {
  if (std::exchange(_catchesPointers, catches) != catches) TellChanged();
}

void CanvasGroup::TellChanged() {
  The<Canvases>().CountChange();
  for (auto& listener : Owner().GetAllBelow<ICanvasListener>()) listener->OnCanvasGroupChanged();
}

}  // namespace Host
