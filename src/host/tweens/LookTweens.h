#pragma once
#include <functional>
#include <string>

#include "host/looks/Material.h"
#include "host/looks/SpriteRenderer.h"
#include "host/text/WorldLabel.h"
#include "host/tweens/Tweens.h"
#include "host/ui/CanvasGroup.h"
#include "host/ui/Graphic.h"
#include "host/ui/RectTransform.h"

// Tweens for rectangles, colours and materials.
namespace Host::Tweens {

// The anchored position and the size delta. Like those of a transform, they belong to the rectangle's object.
Tween MoveRect(Ref<RectTransform> rect, Vector2 to, Duration length);
Tween MoveRect(Ref<RectTransform> rect, Axis axis, float to, Duration length);
Tween JumpRect(Ref<RectTransform> rect, Vector2 to, float height, Duration length, int hops = 1);
Tween Resize(Ref<RectTransform> rect, Vector2 to, Duration length);
Tween Resize(Ref<RectTransform> rect, Axis axis, float to, Duration length);

// Whatever has a colour. Of a material it is the main one, unless a property is named.
class Colored {
 public:
  template <HolderOf<const Object> Holder>
  Colored(const Holder& target) : Colored(*target) {}
  Colored(Ref<Material> material, std::string property);

  Ref<const Object> Target;
  std::function<Color()> Read;
  std::function<void(Color)> Write;

 private:
  Colored(Graphic& graphic);
  Colored(WorldLabel& label);
  Colored(SpriteRenderer& sprite);
  Colored(Material& material);
  Colored(CanvasGroup& group);  // its opacity is all that counts
};

Tween Tint(Colored target, Color to, Duration length);
Tween Fade(Colored target, float toAlpha, Duration length);

// The offset of a material's main texture, or of the named one.
Tween Scroll(Ref<Material> material, Vector2 toOffset, Duration length, std::string property = {});

}  // namespace Host::Tweens
