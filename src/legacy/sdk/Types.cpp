/*
 * Puts the game model's base classes and the SDK's data assets into the host's type registry,
 * after the app's and the utilities' own registrations.
 */
#include "legacy/sdk/Types.h"

#include "app/Types.h"
#include "legacy/sdk/content/DataTables.h"
#include "legacy/sdk/content/VideoBank.h"
#include "legacy/sdk/model/Game.h"
#include "legacy/util/Types.h"

using namespace Ombrel::Sdk;

void RegisterLegacySdkTypes() {
  RegisterAppTypes();
  RegisterLegacyUtilTypes();
  Host::TypeRegistry::Add<Game<>, Ombrel::Sdk::Scene<>, Entity<>, EntityComponent<>>();
  Host::TypeRegistry::Add<SpriteDataObject, TextureDataObject, VideoBank>();
}
