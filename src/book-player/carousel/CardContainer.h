#pragma once
#include "host/Host.h"
#include "host/ui/Image.h"

namespace Ombrel::TemplatesBookPlayer {

// A card's place on the carousel: a background for its content, and a cover for the time that it has none.
class CardContainer final : public Host::Component {
 public:
  static void Describe(Host::Description<CardContainer>& d);

  Host::Ref<Host::SceneObject> CardParent() const { return _background; }

  void SetCoverColor(Host::Color color) { _cover->SetColor(color); }
  void ShowCover();
  void HideCover();
  void Show();
  void Hide();
  void UpdateScale(float scrollSnapChildSize);  // it shrinks as it leaves the middle, and is gone one place away

 private:
  void OnStart() override;

  Host::Ref<Host::SceneObject> _background;
  Host::Ref<Host::Image> _cover;
};

}  // namespace Ombrel::TemplatesBookPlayer
