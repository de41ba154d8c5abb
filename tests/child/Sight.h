#pragma once

#include "host/Host.h"

// What a child can make out on the screen at this moment.
namespace Journeys::Sight {

bool IsLoading();

std::vector<std::string> Texts();    // without tags, and without those that are faded out or behind a loading screen
bool Shows(std::string_view words);  // within one of them

// The object of that name, or at that path from it ("Popup/Yes"), that would answer a finger now. None if it
// is missing, covered or not interactable.
Host::Ref<Host::SceneObject> Touchable(std::string_view path);

}  // namespace Journeys::Sight
