#include "word-layouts/picture-layouts/WordAssociationItems.h"

#include "host/looks/SpriteRenderer.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::WordLayouts::Widgets::WordAssociation {
using namespace Host;
using enum HighlightState;

const std::map<HighlightState, Color> WordAssociationColorScheme::HighlightDict = {
    {None, {0, 0, 0, 0}}, {Select, {0, 1, 1, 1}}, {CorrectAnswer, {0, 1, 0, 1}}, {WrongAnswer, {1, 0, 0, 1}}};

void SetColliderDepth(SceneObject& object, float depth) {
  auto box = object.Get<BoxCollider>();
  box->SetSize({box->Size().x, box->Size().y, depth});
}

// Highlights

Vector3 IWordAssociationItem::CalculateLocalPositionFromData(const PhotoshopData& data, float z) const {
  return {_data.X - data.X, _data.Y - data.Y, z};
}

void IWordAssociationItem::Highlight(bool isOn, Color color) {
  if (!_highlight) return;
  _highlight->SetActive(isOn);
  _highlight->Get<SpriteRenderer>()->Color = color;
}

void IWordAssociationItem::Highlight(HighlightState state) {
  Picture own = PictureOf(state);
  if (!own) Highlight(state != None, WordAssociationColorScheme::HighlightDict.at(state));
  if (!own && state != None) return;
  for (auto& picture : {_selectHighlight, _caHighlight, _waHighlight})
    if (picture) picture->SetActive(picture == own);
}

IWordAssociationItem::Picture IWordAssociationItem::PictureOf(HighlightState state) const {
  if (state == CorrectAnswer) return _caHighlight;
  if (state == WrongAnswer) return _waHighlight;
  return state == Select ? _selectHighlight : nullptr;
}

// Cards and zones

void WordAssociationDraggable::SetColliderZ(float z) { SetColliderDepth(Owner(), z); }

WordAssociationDropzone::Item WordAssociationDropzone::AddDragItem(Item item) {
  auto displaced = std::exchange(_attached, item.As<WordAssociationDraggable>());
  if (displaced) displaced->SetColliderZ(OriginalZ);
  _attached->SetColliderZ(AttachedZ);
  _attached->SetCurrentDropZone(this);
  return displaced;
}

void WordAssociationDropzone::RemoveDragItem(Item item) {
  auto card = item ? item.As<WordAssociationDraggable>() : _attached;
  if (!card) return;
  if (!item) card->TweenTo(0.25s, card->OriginParent(), card->OriginLocalOffset());
  if (card == _attached) _attached = nullptr;
  card->SetColliderZ(OriginalZ);
  card->SetCurrentDropZone(nullptr);
}

void WordAssociationDropzone::HighlightAttached(bool isOn, Color color) {
  if (_attached) _attached->Highlight(isOn, color);
}

void WordAssociationDropzone::HighlightAttached(HighlightState state) {
  if (_attached) _attached->Highlight(state);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordAssociation
