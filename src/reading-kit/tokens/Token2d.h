#pragma once
#include "reading-kit/tokens/IToken.h"

namespace Ombrel::Reading::TokenService {

// The flat token. It has no colour: its look is the quarter of its picture that its state chooses. The text of
// its data is known at once, but shown only by `SetText`.
class Token2d final : public IToken {
 public:
  enum class State { NotSelected, Selected, SubmittedCA, SubmittedWA };

  static void Describe(Host::Description<Token2d>& d);

  const std::string& Text() const override { return _tokenData->Text; }
  void SetText(std::string text) override;
  Host::Ref<Host::WorldLabel> TextRenderer() const override { return _text; }
  void SetState(State state);

 private:
  void OnCreated() override { SetState(State::NotSelected); }

  Host::Ref<Host::WorldLabel> _text;
  Host::Ref<Host::Renderer> _renderer;
  Host::Ref<Host::SceneObject> _bottomTransform;
};

}  // namespace Ombrel::Reading::TokenService
