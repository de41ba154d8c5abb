#pragma once
#include "reading-kit/pieces/ExhaustivePicker.h"
#include "reading-kit/pieces/PieceFactory.h"
#include "reading-kit/tokens/IToken.h"

namespace Ombrel::Reading::TokenService {

// Nine colours: `None` is one of them.
using ExhaustiveRandomColorPicker = Pieces::ExhaustiveColorPicker<TokenMaterialColor, TokenMaterialColor::Random>;

// Makes an activity's tokens. A random colour is drawn when the template has loaded, and written into the data.
class TokensFactory final : public Pieces::PieceFactory {
 public:
  using PieceFactory::PieceFactory;

  // It stands at the world's origin, wherever its parent is.
  Host::Task<Host::Ref<IToken>> CreateToken(Host::Shared<TokenData> tokenData, Host::Ref<Host::SceneObject> parent);
  void ResetRandomlyExhaustiveColorList() { _colorPicker.ResetRandomlyExhaustiveColorList(); }

 private:
  ExhaustiveRandomColorPicker _colorPicker;
};

using ITokensFactory = TokensFactory;

}  // namespace Ombrel::Reading::TokenService
