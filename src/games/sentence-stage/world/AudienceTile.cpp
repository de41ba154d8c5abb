#include "games/sentence-stage/world/AudienceTile.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

void AudienceTile::Describe(Description<AudienceTile>& d) {
  d.Field("_tileSetupDataJson", &AudienceTile::_tileSetupDataJson);
}

void AudienceTile::SetupServices(Injected<IGameRoutineService> routineService, Injected<IJsonService> jsonService,
                                 Injected<IAnimatedTextureFactory> textureFactory) {
  IdleBreaks::Setup breaks{
      .RoutineTag = IdleBreakTag, .IdleTag = "Default", .Fire = {this, &AudienceTile::StartRandomIdleBreak}};
  _idleBreaks = Make<IdleBreaks>(routineService, Animator, breaks);
  _idleBreaks->Start();

  _jsonService = jsonService;
  _animatedTextureFactory = textureFactory;
  Animator->SetTrigger("Reset");
  SetupTextureController();
}

void AudienceTile::SetupTextureController() {
  _animatedTextureFactory->Create(Owner(), SetupData().AnimatedTextureSetupData)->Run();
}

const TileSetupData& AudienceTile::SetupData() {
  if (!_tileSetupData) _tileSetupData = _jsonService->Deserialize<TileSetupData>(_tileSetupDataJson->Text());
  return *_tileSetupData;
}

void AudienceTile::StartRandomIdleBreak() {
  int which = MathUtilities::GetRandom(0, 5);
  Animator->SetInt("IdleBreakInt", which);
  Animator->SetInt("RandomInt", which);
  Animator->SetTrigger("IdleBreak");
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
