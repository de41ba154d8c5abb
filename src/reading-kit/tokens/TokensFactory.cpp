/*
 * Makes a token: finds its key, loads the template, copies it under the parent and hands it the
 * data.
 */
#include "reading-kit/tokens/TokensFactory.h"

#include "reading-kit/tokens/TokenExceptions.h"

namespace Ombrel::Reading::TokenService {

using namespace Host;

Task<Ref<IToken>> TokensFactory::CreateToken(Shared<TokenData> tokenData, Ref<SceneObject> parent) {
  auto key = TokenHelpers::DetermineTokenAddressableKey(tokenData->TokenSize, tokenData->TokenType);
  auto objectTemplate = co_await DownloadObjectTemplate(key);
  CopyOptions atOrigin{.Position = Vector3(0), .Rotation = NoRotation};
  auto token = objectTemplate ? CopyUnder(parent, *objectTemplate, atOrigin)->Get<IToken>() : nullptr;
  // Covers both a template that did not load and a copy that carries no IToken.
  if (!token) throw TokenServiceInvalidTokenSizeAddressableKeyException(key);

  // Must come before Init, which paints from the record. Coming after the check, it spends no
  // colour on a failed load.
  if (tokenData->TokenMaterialColor == TokenMaterialColor::Random)
    tokenData->TokenMaterialColor = _colorPicker.ResolveRandomColor();
  token->Init(tokenData);
  co_return token;
}

}  // namespace Ombrel::Reading::TokenService
