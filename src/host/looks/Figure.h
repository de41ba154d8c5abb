#pragma once
#include "host/drawing/Drawable.h"
#include "host/types/Description.h"

namespace Host {

// Holds the pictures on and below its object together: they are sorted as one thing that stands at its origin,
// and among themselves by sorting order and hierarchy, whatever their depth. A figure may be part of another.
class Figure final : public Drawable {
 public:
  static void Describe(Description<Figure>& d);

  int SortingOrder = 0;
  float Opacity = 1;  // fades each of its parts
  // It is drawn parallel to the screen, with its turn about z only. Transforms and colliders stay as they are.
  bool IsFacing = false;

  DrawOrder Order() const override;
  void Draw(DrawList& list) override;  // sets the manner in which its parts are added
};

}  // namespace Host
