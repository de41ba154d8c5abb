#pragma once
#include "host/pointers/PointerHandlers.h"
#include "host/ui/CanvasContent.h"
#include "host/ui/Image.h"

namespace Host {

// What a control's image shows instead of its own sprite. Each may be left out.
struct StateSprites {
  static void Describe(Description<StateSprites>& d);
  Shared<Sprite> Highlighted, Pressed, Selected, Disabled;
};

// Base of what a finger works: buttons, toggles, sliders, fields. Everything on and below its object looks
// darker while it is pressed and pale while it is not interactable. It needs no canvas: colliders will do.
class Control : public Component,
                public virtual IGraphicFilter,
                public virtual IPointerEnterHandler,
                public virtual IPointerDownHandler,
                public virtual IPointerUpHandler,
                public virtual IPointerExitHandler,
                public virtual ISelectionHandler {
 public:
  static void Describe(Description<Control>& d);

  bool IsInteractable() const { return _isInteractable; }  // if not, it still catches pointers but ignores them
  void SetInteractable(bool isInteractable);
  bool IsUsable() const;  // running and interactable, and so are the canvas groups above it

  Ref<Graphic> TargetGraphic() const;  // the one named, or that of its own object
  Ref<Image> TargetImage() const { return TargetGraphic().As<Image>(); }
  const StateSprites& Sprites() const { return _sprites; }
  void SetSprites(StateSprites sprites);

  void OnPointerEnter(Pointer& pointer) override;
  void OnPointerDown(Pointer& pointer) override;
  void OnPointerUp(Pointer& pointer) override;
  void OnPointerExit(Pointer& pointer) override;
  void OnSelectionChanged(bool isSelected) override;
  void OnFieldsSet() override;  // overrides call it

 protected:
  // Overrides call these.
  void OnEnabled() override;
  void OnDisabled() override;

  Color _pressedTint{0.84f, 0.84f, 0.84f, 1}, _disabledTint{0.9f, 0.9f, 0.9f, 0.55f};

 private:
  Color TintOf(const Graphic& graphic) const override;
  bool LooksPressed() const;
  Shared<Sprite> SpriteOfState() const;
  void ShowState();

  bool _isInteractable = true;
  Ref<Graphic> _target;
  StateSprites _sprites;
  Shared<Pointer> _press;
  bool _isHovered = false, _isSelected = false;
};

}  // namespace Host
