#pragma once

#include "host/Host.h"
#include "host/ui/Button.h"
#include "host/ui/Image.h"

namespace Sample {

// One of the pictures that the child can tap. Its object is named after its word.
class PictureCard final : public Host::Component {
 public:
  static void Describe(Host::Description<PictureCard>& d);

  const std::string& Word() const { return Owner().Name(); }

  void Appear(std::string word, Host::Shared<Host::Sprite> picture, Host::Duration delay);
  void Celebrate();
  void StepBack();  // it stays in its place, pale, and takes no more taps

  Host::Event<Host::Ref<PictureCard>> Tapped;

 private:
  void OnCreated() override;
  void OnClicked() { Tapped.Raise(this); }

  Host::Ref<Host::Button> _button;
  Host::Ref<Host::Image> _frame, _picture;
  Host::Ref<Host::SceneObject> _tick;
};

}  // namespace Sample
