/*
 * Declares the coloured token and the asset that supplies its materials. Painting has two ways in:
 * Init, and the base's SetColor when the colour changes.
 */
#pragma once
#include "reading-kit/pieces/ColorMaterials.h"
#include "reading-kit/tokens/IToken.h"
#include "reading-kit/tokens/TokenExceptions.h"

namespace Ombrel::Reading::TokenService {

struct TokenColorMaterialsAsset final
    : Pieces::ColorMaterials<TokenMaterialColor, TokenServiceEmptyColorMaterialsListException,
                             TokenServiceNullMaterialException> {
  static void Describe(Host::Description<TokenColorMaterialsAsset>& d) { d.Bases<ColorMaterials>(); }
};

// The coloured token with a face and a back, for play and for teaching.
class Token final : public IToken {
 public:
  static void Describe(Host::Description<Token>& d);

  void Init(Host::Shared<TokenData> tokenData) override;
  // Read from the front label and not from the record, so it gives the data's text only once Init
  // or SetText has written the label.
  const std::string& Text() const override { return _frontText->Text(); }
  void SetText(std::string text) override;
  Host::Ref<Host::WorldLabel> TextRenderer() const override { return _frontText; }
  Host::Ref<Host::WorldLabel> BackTextRenderer() const { return _backText; }

 private:
  void SetTokenColor() override;

  // May be unset: SetTokenColor then logs a warning and leaves the materials alone.
  Host::Shared<TokenColorMaterialsAsset> _tokenColorMaterials;
  Host::Ref<Host::WorldLabel> _frontText, _backText;
  Host::Ref<Host::Renderer> _renderer;
};

}  // namespace Ombrel::Reading::TokenService
