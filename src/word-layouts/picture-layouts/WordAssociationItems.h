#pragma once
#include "reading-kit/drag-and-drop/DropZoneBase.h"
#include "word-layouts/picture-layouts/WordAssociationWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::WordAssociation {

enum class HighlightState { CorrectAnswer, WrongAnswer, Select, None };

struct WordAssociationColorScheme {
  static const std::map<HighlightState, Host::Color> HighlightDict;
};

// What cards and zones share: the layer that they are made from, and their highlights. A state without a picture of
// its own tints the plain one.
class IWordAssociationItem {
 public:
  using Picture = Host::Ref<Host::SceneObject>;
  virtual ~IWordAssociationItem() = default;

  virtual Picture SceneObject() const = 0;
  const std::string& Name() const { return _data.Name; }
  void Setup(PhotoshopData data) { _data = std::move(data); }
  Host::Vector3 CalculateLocalPositionFromData(const PhotoshopData& data, float z) const;

  void SetHighlight(Picture picture) { _highlight = picture; }
  void SetSelectHighlight(Picture picture) { _selectHighlight = picture; }
  void SetCAHighlight(Picture picture) { _caHighlight = picture; }
  void SetWAHighlight(Picture picture) { _waHighlight = picture; }

  void Highlight(bool isOn, Host::Color color);  // the plain one
  void Highlight(HighlightState state);

 protected:
  PhotoshopData _data;

 private:
  Picture PictureOf(HighlightState state) const;

  Picture _highlight, _selectHighlight, _caHighlight, _waHighlight;
};

// A card: one of the answers, to be dragged or tapped.
class WordAssociationDraggable final : public Reading::DragAndDrop::DragItemBase, public IWordAssociationItem {
 public:
  using IWordAssociationItem::Name;
  Picture SceneObject() const override { return Owner(); }

  const std::string& AudioAddressableKey() const { return _data.AudioAddressableKey; }
  const std::string& FeedbackAudioAddressableKey() const { return _data.FeedbackAudioAddressableKey; }
  void SetColliderZ(float z);

  bool IsCorrect = false;

 private:
  void OnInit() override {}
};

// A picture that holds one card; another one pushes that out.
class WordAssociationDropzone final : public Reading::DragAndDrop::DropZoneBase, public IWordAssociationItem {
 public:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using IWordAssociationItem::Name;
  Picture SceneObject() const override { return Owner(); }

  Picture GetDropTransform(Item) const override { return Owner(); }
  Item AddDragItem(Item item) override;
  void RemoveDragItem(Item item) override;  // none means the one that it holds, which then goes home
  std::vector<Item> GetDragItems() const override { return {}; }

  Host::Ref<WordAssociationDraggable> Attached() const { return _attached; }
  bool IsCorrect() const { return _attached && _attached->IsCorrect; }
  void HighlightAttached(bool isOn, Host::Color color);
  void HighlightAttached(HighlightState state);

 private:
  // A held card is deeper than its zone, so that a finger meets it first.
  static constexpr float AttachedZ = -100, OriginalZ = 1;

  void OnInit() override {}
  bool CheckIfFull() const override { return bool(_attached); }

  Host::Ref<WordAssociationDraggable> _attached;
};

// A part of the background that speaks when it is tapped.
class WordAssociationInteractable final : public Host::Component {
 public:
  void Setup(PhotoshopData data) { _data = std::move(data); }
  const std::string& Name() const { return _data.Name; }
  const std::string& AudioAddressableKey() const { return _data.AudioAddressableKey; }

 private:
  PhotoshopData _data;
};

void SetColliderDepth(Host::SceneObject& object, float depth);  // of its box

}  // namespace Ombrel::WordLayouts::Widgets::WordAssociation
