/*
 * Fades the image behind a word in and out, and holds the time stamp that a narrated box compares
 * with its clip's clock. Nothing here watches the time: the box calls Initialize to hide the
 * highlight at once, then FadeOn and FadeOff when it sees fit.
 */
#pragma once
#include "host/Host.h"
#include "host/tweens/LookTweens.h"
#include "host/ui/Image.h"

namespace Ombrel::TemplatesBookPlayer {

// A coloured rectangle behind a word, and the moment of the narration at which it lights up.
class ReadingHighlight final : public Host::Component {
 public:
  static void Describe(Host::Description<ReadingHighlight>& d) {
    d.Field("_timeStamp", &ReadingHighlight::_timeStamp).Field("_image", &ReadingHighlight::_image);
  }

  // A set _image wins; otherwise the image on the same object is looked up at each call.
  Host::Ref<Host::Image> Image() const { return _image ? _image : Owner().Get<Host::Image>(); }
  Host::Duration TimeStamp() const { return _timeStamp; }
  void SetTimestamp(Host::Duration timeStamp) { _timeStamp = timeStamp; }

  void Initialize() { SetAlpha(0); }
  Host::Task<> FadeOn() { return Host::Tweens::Fade(Image(), 1, FadeTime).Done(); }
  Host::Task<> FadeOff() { return Host::Tweens::Fade(Image(), 0, FadeTime).Done(); }
  void SetColor(Host::Color newColor) { Image()->SetColor(newColor); }
  void SetAlpha(float newAlpha) { Image()->SetAlpha(newAlpha); }

 private:
  static constexpr Host::Duration FadeTime{0.55};

  Host::Duration _timeStamp{};
  Host::Ref<Host::Image> _image;
};

}  // namespace Ombrel::TemplatesBookPlayer
