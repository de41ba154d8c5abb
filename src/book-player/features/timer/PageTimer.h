#pragma once
#include "book-player/features/timer/Timer.h"
#include "book-player/page/PageFeature.h"
#include "book-player/util/BookAudio.h"

namespace Ombrel::TemplatesBookPlayer {

// Holds the child on its page for a while, counted from the beginning of the reading. Cancelled, it still ends a
// frame later.
class PageTimer final : public PageFeature {
 public:
  static void Describe(Host::Description<PageTimer>& d);

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // ends with the countdown
  void Pause() override { _timer->PauseTimer(); }
  void Resume() override { _timer->ResumeTimer(); }
  Host::Task<> Cancel() override;
  void Dispose() override;

  bool IsRunning() const { return _isRunning; }  // paused or not
  bool IsPrompting() const { return _isPrompting; }
  bool ResetActiviated() const { return _resetActivated; }
  Host::Task<> ResetTimer();  // the first time only: says the prompt, and holds the countdown meanwhile

 private:
  Host::Injected<ITemplatesAudioService> _audioService;
  Host::Duration _startTime{};
  ClipReference _audioClip;
  Host::Shared<Timer> _timer = Host::Make<Timer>();
  FeatureSound _soundplayInstance;
  bool _isRunning = false, _resetActivated = false, _isPrompting = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
