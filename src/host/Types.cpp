#include "host/Types.h"

#include "host/assets/AssetFormat.h"
#include "host/scene/Template.h"
#include "host/sound/AudioSource.h"
#include "host/timelines/ActivationTrack.h"
#include "host/timelines/AnimationTrack.h"
#include "host/timelines/SignalResponder.h"
#include "host/timelines/TimelinePlayer.h"

using namespace Host;

static void RegisterSceneTypes() {
  AssetFormat::AddDescribed<Asset>(".asset.json");
  AssetFormat::Add({".template.json", &TypeInfo::Of<Template>(), [](const AssetFile& file) -> Shared<Asset> {
                      return Template::Read(file.Document(), file.Reader(), file.Name);
                    }});
  AssetFormat::Add({".scene.json", &TypeInfo::Of<SceneTemplate>(), [](const AssetFile& file) -> Shared<Asset> {
                      return SceneTemplate::Read(file.Document(), file.Reader());
                    }});
}

static void RegisterSoundTypes() {
  TypeRegistry::Add<AudioSource>();
  for (auto ending : {".wav", ".ogg", ".flac", ".mp3"})
    AssetFormat::Add({ending, &TypeInfo::Of<AudioClip>(),
                      [](const AssetFile& file) -> Shared<Asset> { return AudioClip::Load(file.Path); }});
  AssetFormat::Add({".mixer.json", &TypeInfo::Of<Mixer>(), [](const AssetFile& file) -> Shared<Asset> {
                      return Mixer::Read(file.Document(), file.Reader());
                    }});
}

static void RegisterMotionTypes() {
  AssetFormat::AddDescribed<AnimationClip>(".clip.json");
  AssetFormat::AddDescribed<Timeline>(".timeline.json");
  TypeRegistry::Add<TimelinePlayer, SignalResponder, Signal, SignalMarker>();
  TypeRegistry::Add<Track, SignalTrack, ActivationTrack, Activation, AnimationTrack, Animation>();
}

void RegisterHostTypes() {
  RegisterSceneTypes();
  RegisterSoundTypes();
  RegisterMotionTypes();
}
