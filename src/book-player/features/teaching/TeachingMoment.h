#pragma once
#include "book-player/page/PageFeature.h"
#include "book-player/util/BookAudio.h"

namespace Ombrel::TemplatesBookPlayer {

class TeachingMomentContent;

// A short lesson before or after its page is read, on one reading of the book. The music is low meanwhile.
// Cancelled, it still brings the music back and ends.
class TeachingMoment final : public PageFeature {
 public:
  static void Describe(Host::Description<TeachingMoment>& d);

  bool PlayBeforeReading() const { return _playBeforeReading; }
  int ReadIterationToTrigger() const { return _readIterationToTrigger; }

  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // ends with the lesson
  void Pause() override;
  void Resume() override;
  Host::Task<> Cancel() override;

 private:
  Host::Injected<AppAudioService> _audioService;
  bool _playBeforeReading = true;
  int _readIterationToTrigger = 1;
  Host::Ref<TeachingMomentContent> _content;
};

}  // namespace Ombrel::TemplatesBookPlayer
