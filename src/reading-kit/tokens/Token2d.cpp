/*
 * Shows the flat token's text, and turns its state into a texture offset and a scale.
 */
#include "reading-kit/tokens/Token2d.h"

namespace Ombrel::Reading::TokenService {

using namespace Host;

static constexpr auto BaseMapProperty = "_BaseMap";
static constexpr float SelectionScale = 1.1f;

void Token2d::Describe(Description<Token2d>& d) {
  d.Bases<IToken>()
      .Field("_text", &Token2d::_text)
      .Field("_renderer", &Token2d::_renderer)
      .Field("_bottomTransform", &Token2d::_bottomTransform);
}

void Token2d::SetText(std::string text) {
  _tokenData->Text = text;
  _text->SetText(std::move(text));
}

void Token2d::SetState(State state) {
  if (state < State::NotSelected || state > State::SubmittedWA) return;
  // The remainder picks the column and the quotient the row. SubmittedCA is 2, so 2 % 2 = 0 and 2
  // / 2 = 1 give the offset (0, 0.5).
  int quarter = static_cast<int>(state);
  _renderer->OwnMaterial()->MapOf(BaseMapProperty).Offset = Vector2(quarter % 2, quarter / 2) * 0.5f;
  _bottomTransform->SetLocalScale(Vector3(state == State::NotSelected ? 1 : SelectionScale));
}

}  // namespace Ombrel::Reading::TokenService
