#pragma once
#include "host/text/Lettering.h"
#include "host/tweens/Tween.h"
#include "host/ui/Image.h"
#include "word-layouts/core/views/CVTokenAnimaitonController.h"

namespace Ombrel::WordLayouts {

enum class CVTockenType { Consonant, Vowel };

// Marks a piece of a widget's template, such as a seat, a token or a bin. It knows the piece's parts, any of which may
// be missing, and carries the values that the widget gives it.
class RefCarrier final : public Host::Component {
 public:
  static void Describe(Host::Description<RefCarrier>& d);

  Host::Ref<Host::Lettering> Text, BucketLabelText;
  Host::Ref<Host::Image> DisplayedImage;
  CVTockenType ToeknType = CVTockenType::Consonant;
  std::string StringValue;
  int IntValue = 0, AnswerValue = 0, BucketItemCount = 0;
  bool TargetItem = false;
  Host::Tween TweenSequence;

  Host::Ref<Host::Image> Image() const { return _image; }
  Host::Ref<Host::Image> HighLightImage() const { return _highlight; }
  Host::Ref<CVTokenAnimaitonController> CvTokenAnimation() const { return _cvTokenAnimation; }
  Host::Ref<Host::SceneObject> DragRootObject() const { return _dragRootObject; }
  void SetRootDraggable(Host::Ref<Host::SceneObject> object) { _dragRootObject = std::move(object); }

  void SetText(std::string_view text);  // trimmed
  void UpdateView_String() { SetText(StringValue); }
  void UpdateView_Integer() { SetText(std::to_string(IntValue)); }
  void UpdateView() { UpdateView_Integer(); }

  // Both only start their motion.
  void CorrectAnswer() { _cvTokenAnimation->PlayGleam(AnimationTime).Forget(); }
  void WrongAnswer(bool shouldPlay) { _cvTokenAnimation->PlayWiggle(AnimationTime).Forget(); }

 private:
  static constexpr Host::Duration AnimationTime{1};

  Host::Ref<Host::Image> _image, _highlight;
  Host::Ref<Host::SceneObject> _dragRootObject;
  Host::Ref<CVTokenAnimaitonController> _cvTokenAnimation;
};

}  // namespace Ombrel::WordLayouts
