#pragma once
#include <string>

#include "games/common/sound/GameSounds.h"
#include "games/letter-tracing/canvas/CanvasParts.h"
#include "games/letter-tracing/canvas/TracingReporter.h"
#include "games/letter-tracing/data/GameData.h"
#include "host/tweens/Tween.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

namespace Gameplay {
class PracticeGameplayController;
}

// Directs a level. The child traces the capital in paint and again in the coat of its animal, colours that animal, and
// traces the small letter twice; then all three are shown together. `SetupLetters` and `PlayIntro` begin it, and from
// there on each routine, or a painter whose stroke is complete, starts the next.
class PaintCanvas final : public Host::Component, public CanvasParts {
 public:
  enum class TraceStates { TraceSolid, TraceTexture, PaintAnimal };
  using Painter = Host::Ref<PointerPainter>;

  static void Describe(Host::Description<PaintCanvas>& d);
  static std::string AnimalQuestion(const PointerPainter& painter);

  Host::Ref<Gameplay::PracticeGameplayController> MainGameplayController;
  Painter UppercasePainter, LowercasePainter, AnimalPainter;
  Host::Event<bool> Complete;  // of a stroke. Only the handlers that it has at `SetupLetters` hear of any

  void SetupLetters();
  Host::Routine PlayIntro();

  // What the painters and the mover go by.
  bool IsPlaying() const;  // neither paused nor over
  TraceStates CurrentTraceState = TraceStates::TraceSolid;
  Painter CurrentPointerPainter;
  int StrokeCounter = 0, RoundCounter = 0;
  bool IntroFinished = false;
  bool TweenOverride = false;           // the Voxling glides onto the star
  bool CanCompleteAnimalTrace = false;  // the child is colouring
  bool ArrowIsTracing = false;
  Host::Ref<HelpingHandTracer> AnimalHelpingHandTracer;

  // And what they ask for.
  void OnTraceComplete(bool inOrder);
  Host::Routine PlayDragVoxlingToStar();
  Host::Routine PlayTraceOverTheTracks();
  Host::Routine PlayLetterName();
  void BeginArrowTrace();
  void ResetArrowTrace();
  void PlayHeroAnimalParticles();

 private:
  static constexpr auto LetterRound = "gameplay_round", AnimalRound = "free_round";

  // PaintCanvas.cpp
  void SetupPainter(PointerPainter& painter);
  void SetupVoxlings();
  void ShowVoxlings(Place primaryPlace, Place secondaryPlace, const char* trigger);
  void ClearStageForTracing();
  Host::Routine PlayTraceOnePrompt();
  void TurnTo(Painter painter);
  IPromise<> PlaySound(const std::string& key) { return _sounds->PlaySound(key); }
  Host::Routine Say(std::string key, Host::Duration pauseAfter = {}) {
    return _sounds->Say(std::move(key), {}, pauseAfter);
  }
  const std::string& Letter() const;  // of the current painter
  void RestartTimer() { _inactivityService->RestartTimer(); }

  // CanvasStrokes.cpp
  Host::Routine TraceCompleteSequence();
  void HandleNextStep();
  Host::Routine GoOnToNextStroke();
  Host::Routine FinishSolidPass();
  Host::Routine FinishUppercase();
  Host::Routine FinishLowercase();
  void CheerStroke(bool hidesStar);
  Host::Routine CheerLetter();
  void VoxlingOff();

  // CanvasHints.cpp
  Host::Routine PromptFirstStroke(std::string key, bool isDue);
  void EndTracingPrompts();

  // CanvasEffects.cpp
  void PlayTraceCompleteParticles();
  void PlayLetterAppearParticles(Painter painter = nullptr);  // which becomes the current one
  void PlayColorPatternParticles();

  // CanvasFinale.cpp
  Host::Routine SwapToUpperCaseAnimalReveal();
  Host::Routine FinishAnimalTrace();
  Host::Routine SetupLowercaseTrace();
  Host::Routine ActivityCompleteSequence();
  void LineUpForFinale();
  Host::Routine PlayOutro();

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<GameData::IGameDataService> _gameDataService;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<TracingReporter> _reporter;

  bool _uppercaseTraced = false;
  Place _primaryVoxling, _secondaryVoxling, _voxlingOriginalParent;
  Moves _secondaryVoxlingAnimator;
  Host::Tween _arrowTween;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
