/*
 * Registers what the host can load and create: asset formats, which tie a file ending to an asset
 * type, and other types by way of `TypeRegistry`. `RegisterHostTypes` runs one function per area.
 * Registering reads no files; the functions given to `AssetFormat` run when an asset is loaded,
 * and one of them, `ReadSprite`, then looks up another format and goes through `LoadedAssets`. The
 * registration therefore has to come before the first asset is loaded.
 */
#include "host/Types.h"

#include "host/animators/Animator.h"
#include "host/animators/ClipPlayer.h"
#include "host/assets/AssetFormat.h"
#include "host/assets/LoadedAssets.h"
#include "host/assets/TextAsset.h"
#include "host/cameras/CameraRig.h"
#include "host/looks/Figure.h"
#include "host/looks/Lighting.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"
#include "host/looks/SpriteSheet.h"
#include "host/looks/TrailRenderer.h"
#include "host/particles/ParticleEffect.h"
#include "host/physics/Body.h"
#include "host/physics/BoxCollider.h"
#include "host/physics/BoxCollider2D.h"
#include "host/physics/CircleCollider2D.h"
#include "host/physics/ColliderRaycaster.h"
#include "host/physics/ColliderRaycaster2D.h"
#include "host/physics/PolygonCollider2D.h"
#include "host/physics/SphereCollider.h"
#include "host/scene/Template.h"
#include "host/sound/AudioSource.h"
#include "host/sound/AudioTrack.h"
#include "host/text/Label.h"
#include "host/text/WorldLabel.h"
#include "host/timelines/ActivationTrack.h"
#include "host/timelines/AnimationTrack.h"
#include "host/timelines/SignalResponder.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/ui/Button.h"
#include "host/ui/CanvasGroup.h"
#include "host/ui/CanvasRaycaster.h"
#include "host/ui/Dropdown.h"
#include "host/ui/GridLayout.h"
#include "host/ui/InputField.h"
#include "host/ui/LayoutHints.h"
#include "host/ui/LineLayout.h"
#include "host/ui/Mask.h"
#include "host/ui/RawImage.h"
#include "host/ui/ScrollView.h"
#include "host/ui/SizeFitter.h"
#include "host/ui/Slider.h"
#include "host/ui/Toggle.h"
#include "host/video/VideoSource.h"

using namespace Host;

// `.json` is also the tail of longer endings such as `.clip.json`. A name like `Walk.clip.json`
// fits both, but the formats differ in their asset type, which `AssetFormat::For` takes along with
// the path.
static void RegisterTextFormats() {
  for (auto ending : {".txt", ".csv", ".json"})
    AssetFormat::Add({ending, &TypeInfo::Of<TextAsset>(),
                      [](const AssetFile& file) { return Make<TextAsset>(Files::Read(file.Path)); }});
}

static void RegisterSceneTypes() {
  AssetFormat::AddDescribed<Asset>(".asset.json");
  AssetFormat::Add({".template.json", &TypeInfo::Of<Template>(), [](const AssetFile& file) -> Shared<Asset> {
                      return Template::Read(file.Document(), file.Reader(), file.Name);
                    }});
  AssetFormat::Add({".scene.json", &TypeInfo::Of<SceneTemplate>(), [](const AssetFile& file) -> Shared<Asset> {
                      return SceneTemplate::Read(file.Document(), file.Reader());
                    }});
}

// A format error is thrown again with the path in front, so that the message tells which image is
// meant: `bad size` becomes `art/owl.png: bad size`. Exceptions of other types pass through
// unchanged.
static Shared<Texture> ReadTexture(const AssetFile& file) {
  try {
    return Make<Texture>(Files::Read(file.Path));
  } catch (const FormatException& error) {
    throw FormatException(file.Path.string() + ": " + error.what());
  }
}

// Its texture is the one that sheets and materials get.
static Shared<Sprite> ReadSprite(const AssetFile& file) {
  // The texture format for the same ending has to be registered, as `format` is used without a
  // check; the loop in `RegisterLooksTypes` adds the two together. Going through `LoadedAssets`
  // rather than calling `ReadTexture` is what lets the sprite share the loaded texture.
  auto format = AssetFormat::For(file.Path.native(), TypeInfo::Of<Texture>());
  return Make<Sprite>(The<LoadedAssets>().Get(file.Path, *format, file.Links).As<Texture>());
}

static void RegisterLooksTypes() {
  // Each image ending is registered twice, and the type asked for decides: `owl.png` wanted as a
  // `Texture` is read from the file, while wanted as a `Sprite` it is a sprite made around that
  // texture.
  for (auto ending : {".png", ".jpg", ".jpeg", ".svg"}) {
    AssetFormat::Add({ending, &TypeInfo::Of<Texture>(), ReadTexture});
    AssetFormat::Add({ending, &TypeInfo::Of<Sprite>(), ReadSprite});
  }
  AssetFormat::AddDescribed<Sprite>(".sprite.json");
  AssetFormat::AddDescribed<SpriteSheet>(".sheet.json");
  AssetFormat::AddDescribed<Material>(".material.json");
  AssetFormat::AddDescribed<Mesh>(".mesh.json");
  TypeRegistry::Add<Figure, SpriteRenderer, MeshRenderer, LineRenderer, TrailRenderer, ParticleEffect, Lighting>();
  TypeRegistry::Add<Camera, VirtualCamera, CameraRig>();
}

static void RegisterInterfaceTypes() {
  TypeRegistry::Add<RectTransform, Canvas, CanvasRaycaster, CanvasGroup, Image, RawImage, Mask>();
  TypeRegistry::Add<RowLayout, ColumnLayout, GridLayout, LayoutHints, SizeFitter>();
  TypeRegistry::Add<Button, Toggle, Slider, InputField, Dropdown, ScrollView>();
}

static void RegisterTextTypes() {
  TypeRegistry::Add<Label, WorldLabel, Font>();
  // A typeface is given the path and not the content, unlike a text or a texture.
  for (auto ending : {".ttf", ".otf"})
    AssetFormat::Add(
        {ending, &TypeInfo::Of<Typeface>(), [](const AssetFile& file) { return Make<Typeface>(file.Path); }});
}

static void RegisterSoundTypes() {
  TypeRegistry::Add<AudioSource, AudioTrack, TrackSound>();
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
  AssetFormat::Add({".animator.json", &TypeInfo::Of<AnimatorChart>(), [](const AssetFile& file) -> Shared<Asset> {
                      auto reader = file.Reader();
                      return AnimatorChart::Read(file.Document(), reader);
                    }});
  // Clips, timelines and animator charts are files with endings of their own, while the types from
  // here on are registered by type alone.
  TypeRegistry::Add<Animator, ClipPlayer, TimelinePlayer, SignalResponder, Signal, SignalMarker>();
  TypeRegistry::Add<Track, SignalTrack, ActivationTrack, Activation, AnimationTrack, Animation>();
}

static void RegisterPhysicsTypes() {
  TypeRegistry::Add<Body, BoxCollider, SphereCollider, ColliderRaycaster>();
  TypeRegistry::Add<BoxCollider2D, CircleCollider2D, PolygonCollider2D, ColliderRaycaster2D>();
}

static void RegisterVideoTypes() { TypeRegistry::Add<VideoSource>(); }

// A new host type stays unknown by name until one of these functions adds it.
void RegisterHostTypes() {
  RegisterTextFormats();
  RegisterPhysicsTypes();
  RegisterSceneTypes();
  RegisterLooksTypes();
  RegisterInterfaceTypes();
  RegisterTextTypes();
  RegisterSoundTypes();
  RegisterMotionTypes();
  RegisterVideoTypes();
}
