#pragma once
#include "games/word-house/Quillfinch.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

// What the child does to the bird house. The house raises these, and the world raises them again.
struct BirdHouseEvents {
  ClickableEvent DoneButtonClicked, PendulumClicked, GroundClicked, Slot1Clicked, Slot2Clicked, Slot3Clicked;
  DraggableEvent PendulumDragged, SliderDragged;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
