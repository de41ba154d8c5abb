/*
 * `Describe` names the fields that content fills in, and `SetupServices` builds the shadow, and
 * the face where asked, from the JSON text among them.
 */
#include "games/common/world/TileShadow.h"

using namespace Host;

namespace Ombrel::Games::Common {

void TileShadow::Describe(Description<TileShadow>& d) {
  d.Field("UseRoundShadow", &TileShadow::UseRoundShadow)
      .Field("AnimateFaces", &TileShadow::AnimateFaces)
      .Field("_tileSetupDataJson", &TileShadow::_tileSetupDataJson)
      .Field("ShadowOwnerTransform", &TileShadow::ShadowOwnerTransform);
}

void TileShadow::SetupServices(IShadowFactory& shadowFactory, IJsonService& jsonService,
                               IAnimatedTextureFactory& textureFactory) {
  // Parsed on the first call and kept, as the shadow and the face both read from it. The text
  // asset has to be set by then.
  if (!_tileSetupData) _tileSetupData = jsonService.Deserialize<TileSetupData>(_tileSetupDataJson->Text());
  auto model = Make<ShadowModel>(_tileSetupData->ShadowViewData);
  shadowFactory.Create(ShadowOwnerTransform, model, UseRoundShadow)->SetIsEnabled(true);
  if (AnimateFaces) textureFactory.Create(Owner(), _tileSetupData->AnimatedTextureSetupData)->Run();
}

}  // namespace Ombrel::Games::Common
