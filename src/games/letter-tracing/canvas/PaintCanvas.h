#pragma once
#include "games/letter-tracing/canvas/StrokeTracing.h"
#include "games/letter-tracing/canvas/VoxlingPair.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Directs a level. The child traces the capital in paint and again in the coat of its animal, colours that animal, and
// traces the small letter twice; then all three are shown together. `SetupLetters` and `PlayIntro` begin it, and from
// there on each routine starts the next, or the child does with the last stroke.
class PaintCanvas final : public CanvasParts {
 public:
  static void Describe(Host::Description<PaintCanvas>& d);
  static std::string AnimalQuestion(const PointerPainter& painter);

  void SetupLetters();
  Host::Routine PlayIntro();
  Host::Event<> Finished;

 private:
  void SetupAnimal();
  void ClearStageForTracing();

  // The capital
  Host::Routine PlayTraceOnePrompt();
  void OnLastStrokeTraced();
  Host::Routine FinishSolidPass();
  Host::Routine FinishUppercase();

  // The animal
  Host::Routine SwapToUpperCaseAnimalReveal();
  Host::Routine FinishAnimalTrace();

  // The small letter
  Host::Routine SetupLowercaseTrace();
  Host::Routine FinishLowercase();
  Host::Routine ShowLowercaseAsAnimal();

  // All three
  Host::Routine ActivityCompleteSequence();
  void LineUpForFinale();
  Host::Routine PlayOutro();

  const std::string& Letter() const;
  void FadeCover(float alpha);
  Host::Routine CheerLetter();
  IPromise<> PlaySound(const std::string& key) { return _sounds->PlaySound(key); }
  Host::Routine Say(std::string key, Host::Duration pauseAfter = {}) {
    return _sounds->Say(std::move(key), {}, pauseAfter);
  }
  void RestartTimer() { _inactivityService->RestartTimer(); }

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<TracingReporter> _reporter;
  Host::Injected<StrokeTracing> _tracing;
  Host::Injected<VoxlingPair> _voxlings;
  Host::Ref<AnimalColouring> _colouring;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
