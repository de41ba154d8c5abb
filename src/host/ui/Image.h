#pragma once
#include "host/looks/Sprite.h"
#include "host/ui/Graphic.h"

namespace Host {

// Where a partly filled image begins. Around is clockwise from the top.
enum class FillFrom { Left, Right, Bottom, Top, Around };

// Shows a sprite in its rectangle, in nine slices if that has a border. Without a sprite it is a shape of
// its colour, with round corners, an outline and a soft shadow if it is given them.
class Image final : public Graphic {
 public:
  static void Describe(Description<Image>& d);

  const Shared<Host::Sprite>& Sprite() const { return _sprite; }
  void SetSprite(Shared<Host::Sprite> sprite) { _sprite = std::move(sprite); }
  void SetStandIn(Shared<Host::Sprite> sprite) { _standIn = std::move(sprite); }  // shown instead, while there is one

  void SetKeepsAspect(bool keeps) { _keepsAspect = keeps; }
  Rect ShownRect() const;  // the part of its rectangle that the sprite takes

  void SetRadius(float radius) { _radius = radius; }

  void Draw(DrawList& list, Host::Color tint) override;
  void OnFieldsSet() override {}  // it asks for no room, so animating it lays nothing out

 private:
  const Shared<Host::Sprite>& ShownSprite() const { return _standIn ? _standIn : _sprite; }
  Rect FilledPart(const Rect& whole) const;
  void DrawShape(DrawList& list, const Rect& area, Host::Color tint) const;
  void DrawSector(DrawList& list, const Rect& area, Host::Color color) const;

  Shared<Host::Sprite> _sprite, _standIn;
  bool _keepsAspect = false;
  float _borderScale = 1;
  float _fillAmount = 1;
  FillFrom _fillFrom = FillFrom::Left;

  float _radius = 0;
  bool _isRound = false;  // the largest radius that fits: a circle or a pill
  float _outline = 0;
  Host::Color _outlineColor = Host::Color::White();
  float _shadow = 0;  // the width of its blur
  Vector2 _shadowOffset{0, -6};
  Host::Color _shadowColor{0.08f, 0.13f, 0.25f, 0.28f};
};

}  // namespace Host
