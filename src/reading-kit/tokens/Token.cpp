/*
 * Writes a token's text to its record and front label, and dresses slots 0 and 1 in the material
 * of its colour.
 */
#include "reading-kit/tokens/Token.h"

#include "reading-kit/pieces/BodyEffects.h"

namespace Ombrel::Reading::TokenService {

using namespace Host;

void Token::Describe(Description<Token>& d) {
  d.Bases<IToken>()
      .Field("tokenColorMaterials", &Token::_tokenColorMaterials)
      .Field("_frontText", &Token::_frontText)
      .Field("_backText", &Token::_backText)
      .Field("_renderer", &Token::_renderer);
}

void Token::Init(Shared<TokenData> tokenData) {
  IToken::Init(tokenData);
  SetText(tokenData->Text);
  // Called directly, because SetColor would skip a colour equal to the one already in the record.
  SetTokenColor();
}

void Token::SetText(std::string text) {
  // Copied first, because the next line moves the string away.
  _tokenData->Text = text;
  _frontText->SetText(std::move(text));
}

void Token::SetTokenColor() {
  // The loop below writes two slots, so a renderer without both keeps what it wears.
  if (!Pieces::HasFaceAndBack(*_renderer)) return;
  if (!_tokenColorMaterials)
    return Log::Warning(
        "You do not have a TokenColorMaterialsScriptableObject assigned on this Token.  Assign one to create a new "
        "Token.");
  auto material = _tokenColorMaterials->GetMaterialForColor(Color());
  for (std::size_t slot : {0, 1}) Pieces::WearCopyOf(material, *_renderer, slot);
}

}  // namespace Ombrel::Reading::TokenService
