/*
 * Drives a floating pointer and text highlights from timeline clips. For each play, a linker looks
 * up the objects listed under its key and hands them to a new behaviour, which updates them on
 * every frame and makes them transparent when the clip is left.
 */
#include "book-player/features/teaching/LinkClips.h"

#include "book-player/widgets/FloatingPointer.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

namespace {

class PointerBehaviour final : public ClipBehaviour {
 public:
  void SetPointer(Ref<RectTransform> pointer) {
    // An entry is empty when its reference lacks the wanted component, so a found list can still
    // hold nulls.
    if (!pointer) return;
    pointer->Owner().SetLocalScale(Vector3(1));
    _pointer = pointer->Owner().Get<FloatingPointer>();
  }

  void OnFrame(const ClipFrame& frame) override {
    if (_pointer) _pointer->ManualUpdate(frame.Time, frame.Clip.Length);
  }

  void OnLeave() override {
    if (auto image = _pointer ? _pointer->Owner().GetBelow<Image>(Inactive::Included) : nullptr) image->SetAlpha(0);
  }

 private:
  Ref<FloatingPointer> _pointer;
};

class TextHighlightBehaviour final : public ClipBehaviour {
 public:
  void SetHighlights(std::vector<Ref<Image>> newHighlights) { _highlights = std::move(newHighlights); }

  void OnFrame(const ClipFrame& frame) override {
    // Alpha follows the distance to the nearer edge, capped at 1. In a 2 s clip it is 0.2 at 0.07
    // s, 1 at 1 s and 0.4 at 1.86 s.
    Duration fromEdge = frame.Time < FadeTime ? frame.Time : frame.Clip.Length - frame.Time;
    SetAlpha(static_cast<float>(std::min(fromEdge / FadeTime, 1.0)));
  }

  void OnLeave() override { SetAlpha(0); }

 private:
  static constexpr Duration FadeTime = 0.35s;

  void SetAlpha(float alpha) {
    for (auto& image : _highlights)
      if (image) image->SetAlpha(alpha);
  }

  std::vector<Ref<Image>> _highlights;
};

}  // namespace

void WebFormLinker::Describe(Description<WebFormLinker>& d) {
  d.Bases<ClipContent>().Field("_key", &WebFormLinker::_key);
}

WebFormLinker::~WebFormLinker() {
  // `_content` is set by the first lookup, so a linker that was never played removes nothing.
  if (_content) _content->RemoveReferencedComponent(_key);
}

Shared<ClipBehaviour> PointerWebFormLinker::MakeBehaviour(TimelinePlayer& player) {
  auto behaviour = Make<PointerBehaviour>();
  // Just the first object under the key is used. With none, the behaviour has no pointer and its
  // callbacks do nothing.
  if (auto linked = Linked<RectTransform>(player); !linked.empty()) behaviour->SetPointer(linked.front());
  return behaviour;
}

Shared<ClipBehaviour> TextHighlightWebFormLinker::MakeBehaviour(TimelinePlayer& player) {
  auto behaviour = Make<TextHighlightBehaviour>();
  behaviour->SetHighlights(Linked<Image>(player));
  return behaviour;
}

}  // namespace Ombrel::TemplatesBookPlayer
