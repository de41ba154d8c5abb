#pragma once
#include "host/Host.h"
#include "host/ui/Image.h"

namespace Ombrel::TemplatesBookPlayer {

// A pointing picture that fades in, bobs and fades out: switched by a label, or driven by a timeline's clip.
class FloatingPointer final : public Host::Component {
 public:
  static void Describe(Host::Description<FloatingPointer>& d);

  void ToggleEnabled(bool turnOn);
  void ManualUpdate(Host::Duration currentTime, Host::Duration duration);  // fades out only once it is switched off

 private:
  void OnCreated() override;
  void OnUpdate() override;

  Host::Ref<Host::Image> _image;
  Host::Ref<Host::RectTransform> _imageRect;
  bool _toUpdate = false;
  Host::Duration _currentTime{};
  std::optional<Host::Duration> _duration;  // when it will be gone, once it has been switched off
};

}  // namespace Ombrel::TemplatesBookPlayer
