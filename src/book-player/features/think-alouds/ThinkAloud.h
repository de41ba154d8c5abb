#pragma once
#include "book-player/page/PageFeature.h"
#include "book-player/util/BookAudio.h"
#include "host/tweens/Tweens.h"

namespace Ombrel::TemplatesBookPlayer {

// A panel that opens over a page that has been read, and in which somebody thinks about it. It can be opened again.
class ThinkAloud : public EndOfPageFeature {
 public:
  static void Describe(Host::Description<ThinkAloud>& d) {
    d.Bases<EndOfPageFeature>().Field("_thinkAloud", &ThinkAloud::_thinkAloud).Inject(&ThinkAloud::_audioService);
  }

  Host::Task<> Initialize() override {
    _thinkAloud->SetLocalScale(Host::Vector3(0));
    return EndOfPageFeature::Initialize();
  }

 protected:
  bool CanRepeat() const final { return true; }

  Host::Task<> ScalePanel(float scale, Host::Duration time) {
    return Host::Tweens::Scale(_thinkAloud, scale, time).Done(_lifetime);
  }
  void BlendMusic(Snapshots snapshot) { _audioService->TransitionToSnapshot(snapshot, BackgroundMusicFadeTime); }

 private:
  Host::Injected<AppAudioService> _audioService;
  Host::Ref<Host::SceneObject> _thinkAloud;
};

}  // namespace Ombrel::TemplatesBookPlayer
