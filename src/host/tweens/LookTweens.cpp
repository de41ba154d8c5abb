/*
 * Builds tweens for parts of the interface and for looks out of functions that read and write the
 * live value. Where only one component is to change, the write reads the whole value anew and
 * replaces that component, so that tweens of the others can run at the same time. `Colored` brings
 * different kinds of targets to one pair of functions, which `Tint` and `Fade` then use without
 * knowing the kind.
 */
#include "host/tweens/LookTweens.h"

#include "host/tweens/Route.h"

namespace Host::Tweens {

static Tween ChangeAlong(Ref<RectTransform> rect, Vector2 (RectTransform::*read)() const,
                         void (RectTransform::*write)(Vector2), Axis axis, float to, Duration length) {
  auto index = static_cast<int>(axis);
  // At (5, 10), writing 30 to the vertical axis gives (5, 30). A vector captured once at the start
  // would undo what another tween does to the other axis.
  auto writeOne = [=](float value) {
    auto whole = (*rect.*read)();
    whole[index] = value;
    (*rect.*write)(whole);
  };
  return Change(rect->Owner(), [=] { return (*rect.*read)()[index]; }, writeOne, to, length);
}

Tween MoveRect(Ref<RectTransform> rect, Vector2 to, Duration length) {
  return Property(rect, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition, to, length)
      .For(rect->Owner());
}

Tween MoveRect(Ref<RectTransform> rect, Axis axis, float to, Duration length) {
  return ChangeAlong(rect, &RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition, axis, to, length);
}

Tween JumpRect(Ref<RectTransform> rect, Vector2 to, float height, Duration length, int hops) {
  // The outer function fixes start and end when it is run, not when the tween is made; the writer
  // it returns only places the rectangle between them. If relative, a start of (10, 0) and a `to`
  // of (5, 0) end at (15, 0).
  return Tween(Make<ValueTween>(rect->Owner(), length, [=](TweenManner manner) -> ValueTween::Writer {
    auto from = rect->AnchoredPosition(), end = manner.IsRelative ? from + to : to;
    return [=](float part) { rect->SetAnchoredPosition(OnJump({from, 0}, {end, 0}, height, hops, part)); };
  }));
}

Tween Resize(Ref<RectTransform> rect, Vector2 to, Duration length) {
  return Property(rect, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta, to, length).For(rect->Owner());
}

Tween Resize(Ref<RectTransform> rect, Axis axis, float to, Duration length) {
  return ChangeAlong(rect, &RectTransform::SizeDelta, &RectTransform::SetSizeDelta, axis, to, length);
}

Colored::Colored(Graphic& graphic)
    : Target(graphic),
      Read(std::bind_front(&Graphic::Color, Ref(graphic))),
      Write(std::bind_front(&Graphic::SetColor, Ref(graphic))) {}

Colored::Colored(WorldLabel& label)
    : Target(label),
      Read(std::bind_front(&WorldLabel::Color, Ref(label))),
      Write(std::bind_front(&WorldLabel::SetColor, Ref(label))) {}

Colored::Colored(SpriteRenderer& sprite)
    : Target(sprite),
      Read([self = Ref(sprite)] { return self->Color; }),
      Write([self = Ref(sprite)](Color color) { self->Color = color; }) {}

// Reads as white with the group's opacity and writes back only the alpha, so a tint changes
// nothing but the opacity here.
Colored::Colored(CanvasGroup& group)
    : Target(group),
      Read([self = Ref(group)] { return Color::White().WithAlpha(self->Alpha()); }),
      Write([self = Ref(group)](Color color) { self->SetAlpha(color.A); }) {}

Colored::Colored(Material& material)
    : Target(material),
      Read(std::bind_front(&Material::MainColor, Ref(material))),
      Write(std::bind_front(&Material::SetMainColor, Ref(material))) {}

Colored::Colored(Ref<Material> material, std::string property)
    : Target(material),
      Read([=] { return material->ColorOf(property); }),
      Write([=](Color color) { material->SetColor(property, color); }) {}

Tween Tint(Colored target, Color to, Duration length) {
  return Change(target.Target, target.Read, target.Write, to, length);
}

Tween Fade(Colored target, float toAlpha, Duration length) {
  // Takes the colour afresh at each write, so red, green and blue may change elsewhere during the
  // fade.
  auto write = [=](float alpha) { target.Write(target.Read().WithAlpha(alpha)); };
  return Change(target.Target, [=] { return target.Read().A; }, write, toAlpha, length);
}

Tween Scroll(Ref<Material> material, Vector2 toOffset, Duration length, std::string property) {
  // The reference as return type matters: a lambda without it would return a copy, and the
  // assignment in the writer below would be lost.
  auto offset = [=]() -> Vector2& {
    return (property.empty() ? material->MainMap() : material->MapOf(property)).Offset;
  };
  return Change(material, offset, [=](Vector2 value) { offset() = value; }, toOffset, length);
}

}  // namespace Host::Tweens
