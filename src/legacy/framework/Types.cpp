#include "legacy/framework/Types.h"

#include "host/Types.h"
#include "legacy/framework/cache/CacheFile.h"
#include "legacy/framework/contracts/ActivityInfo.h"
#include "legacy/framework/contracts/UserActivityInfo.h"
#include "legacy/framework/logging/EngineLogWriter.h"
#include "legacy/framework/sound-banks/SoundBank.h"
#include "legacy/framework/ui/components/FlexibleGridLayoutGroup.h"
#include "legacy/framework/ui/components/PooledScrollRect.h"

using namespace Host;

static void RegisterLoggingTypes() { TypeRegistry::Add<Ombrel::LogServices::Engine::V1::Core::EngineLogWriter>(); }

static void RegisterRecordTypes() {
  using namespace Ombrel::DescriptiveDataServices::V1::Payloads;
  TypeRegistry::Add<ActivityInfo, UserActivityInfo, Ombrel::CacheServices::V1::Payloads::CacheFile>();
}

static void RegisterSoundTypes() {
  using namespace Ombrel::AudioServices::V1::Core;
  TypeRegistry::Add<SoundBank, SoundConfig>();
}

static void RegisterUiTypes() {
  using namespace Ombrel::UIServices::V1::Components;
  TypeRegistry::Add<FlexibleGridLayoutGroup, PooledScrollRect, UIElementEventAdapter>();
}

void RegisterFrameworkTypes() {
  RegisterHostTypes();
  RegisterLoggingTypes();
  RegisterRecordTypes();
  RegisterSoundTypes();
  RegisterUiTypes();
}
