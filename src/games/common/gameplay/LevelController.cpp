/*
 * Runs a level's set-up steps in order, moves it from round to round, and handles its pauses and
 * its end. The derived game supplies the steps, the round counter and the scoring, and its
 * sequences call back into the round methods here. Pauses arrive from the menu or the app and
 * share a few flags, so that the world hears of them in pairs. The session's outcome is the mark
 * of the end: once it is set, later steps, app events and further attempts to finish do nothing.
 */
#include "games/common/gameplay/LevelController.h"

#include "games/common/GuardedSequence.h"
#include "games/common/idle/IdlePrompts.h"
#include "legacy/game-kit/characters/SetupInfos.h"

using namespace Host;

namespace Ombrel::Games::Common {

void LevelSettings::Describe(Description<LevelSettings>& d) {
  d.Bases<IEntityComponentSettings>()
      .Field("GameWorldDataName", &LevelSettings::GameWorldDataName)
      .Field("LevelDataName", &LevelSettings::LevelDataName)
      .Field("PhonemeBlendValuesDataName", &LevelSettings::PhonemeBlendValuesDataName)
      .Field("SoundBankKeys", &LevelSettings::SoundBankKeys)
      .Field("ColorsBlacklist", &LevelSettings::ColorsBlacklist)
      .Field("LevelName", &LevelSettings::LevelName)
      .Field("HelpingHandViewPath", &LevelSettings::HelpingHandViewPath)
      .Field("HelpingHandViewData", &LevelSettings::HelpingHandViewData);
}

void LevelController<>::Describe(Description<LevelController>& d) {
  using Self = LevelController<>;
  d.Bases<EntityComponent>().Mark(
      Injects<&Self::_container, &Self::_injector, &Self::_contentLoadingService, &Self::_gameAudioService,
              &Self::_gameRoutineService, &Self::_waitPromiseService, &Self::_inactivityService,
              &Self::_learningAnalyticsService, &Self::_readingActivityService, &Self::_loadingScreenService,
              &Self::_helpingHandService, &Self::_jsonService, &Self::_gameSessionService, &Self::_menu, &Self::_pause,
              &Self::_soundBanks, &Self::_failure>());
}

// Setting up

IPromise<> LevelController<>::SetupAsync() {
  // Until this line has run, app pauses and focus changes are ignored, because both handlers test
  // _appEvents first.
  _appEvents.emplace(_options.AppEvents, _learningAnalyticsService, _readingActivityService);

  // Goes first because LoadJson, LoadItem and the sounds of a content set all read _contentSet.
  Steps steps{{this, &LevelController<>::TakeContentSet}};
  // After the end a step returns a new promise that nothing here resolves, so the sequence halts
  // there instead of running the rest. The step is captured by value, as the loop variable is gone
  // when the lambda runs.
  for (auto& step : SetupSteps())
    steps.push_back({this, [this, step] { return HasEnded() ? IPromise<>(Make<Promise<>>()) : step(); }});
  return GuardedSequence(steps)->Catch(this, &LevelController<>::OnSetupFailed);
}

void LevelController<>::TakeContentSet() {
  auto& contentSets = Entity()->Scene()->ScenePayload()->ContentSets;
  if (contentSets.empty()) throw InvalidOperationException("The home scene has no content set.");
  _contentSet = contentSets.front();
}

// An intro whose waits are cancelled by the game's end fails too.
void LevelController<>::OnSetupFailed(const Error& exception) {
  if (HasEnded()) return;
  // The failure may have come before the step that hides the loading screen, which would otherwise
  // still be showing behind the popup.
  HideLoadingScreen();
  _failure->Show("Game failed to load: " + exception.Message());
}

IPromise<> LevelController<>::SetupSounds() {
  if (_options.Banks == LevelOptions::BankSource::Bundles) return _soundBanks->FromBundles(SoundBankKeys());
  return _soundBanks->FromContentSet(SoundBankKeys(), *_contentSet);
}

IPromise<> LevelController<>::SetupBackButton() {
  using Self = LevelController<>;
  return _menu->Setup(Entity()->Scene()->Owner(), {this, &Self::OnPause}, {this, &Self::OnResume},
                      {this, &Self::OnQuit});
}

IPromise<> LevelController<>::SetupInactivityService() {
  AddStandardPrompts(*_inactivityService, {this, &LevelController<>::OnInactiveThresholdReached});
  _inactivityService->CancelTimer();
  return Promise<>::Resolved();
}

IPromise<Shared<TileSetupInfo>> LevelController<>::LoadTileSetupInfo() {
  return PromiseRelay::Converted(this, LoadItem<TileSetupInfo>("TileSetupInfo"), [this](Shared<TileSetupInfo> info) {
    _injector->Inject(info);
    info->Init(Owner());
    return info;
  });
}

IPromise<> LevelController<>::HideLoadingScreen() {
  _loadingScreenService->ShowScreen(false);
  return Promise<>::Resolved();
}

// Rounds

IPromise<> LevelController<>::ResetForLevel() {
  Rounds().ResetForLevel();
  return Promise<>::Resolved();
}

IPromise<> LevelController<>::TryStartNextRound() {
  // With no round left the outro is told isSuccess=false; a game that can tell a won level has to
  // decide that itself.
  return Rounds().TryProceedToNextRound() ? StartRound() : PlayLevelOutroSequence(/*isSuccess=*/false);
}

IPromise<> LevelController<>::StartRound() {
  return ResetForRound()->Chain(this, &LevelController<>::PlayRoundIntroSequence);
}

IPromise<> LevelController<>::ResetForRound() {
  Rounds().ResetForRound();
  return Promise<>::Resolved();
}

// Pausing

void LevelController<>::OnPause() {
  _learningAnalyticsService->LogPause(true);
  _isPaused = true;
  // A pause by the menu takes over from one by the app. OnApplicationPause therefore sets the flag
  // only after its call to OnPause.
  _autoPaused = false;
  _pause->Pause();
  // A second pause in a row finds _holdsWorld already true and doesn't reach the world again. A
  // pause before the world is built leaves it false, so the matching resume skips the world too.
  if (_isWorldBuilt && !std::exchange(_holdsWorld, true)) PauseWorld(true);
}

void LevelController<>::OnResume() {
  _learningAnalyticsService->LogPause(false);
  _isPaused = _autoPaused = false;
  _pause->Resume();
  if (std::exchange(_holdsWorld, false)) PauseWorld(false);
}

// A pause that the menu made outlasts a time in the background.
void LevelController<>::OnApplicationPause(bool isPaused) {
  if (!_appEvents || HasEnded()) return;
  _appEvents->OnPause(isPaused);
  if (!_options.PausesWithApp) return;

  // If the menu is open when the app goes to the background, _isPaused is already true and
  // _autoPaused stays false, so coming back resumes nothing.
  if (isPaused && !_isPaused) {
    OnPause();
    _autoPaused = true;
  } else if (!isPaused && _autoPaused) {
    OnResume();
  }
}

void LevelController<>::OnApplicationFocus(bool hasFocus) {
  if (_appEvents && !HasEnded()) _appEvents->OnFocus(hasFocus);
}

// Ending

bool LevelController<>::HasEnded() const { return !_gameSessionService || _gameSessionService->Outcome().has_value(); }

void LevelController<>::Finish(GameEndType endType, Scoring payload, const EndReport& report) {
  if (HasEnded()) return;
  // Written before the payload is serialized and handed to the session, so that both carry the id.
  if (report.NamesActivity) payload->ActivityId = std::to_string(Entity()->Scene()->Game()->GameInfo.GameActivityId);
  if (!report.PayloadLine.empty()) Log::Info("{0}{1}", report.PayloadLine, _jsonService->Serialize(payload));
  if (report.LogsEndActivity) _learningAnalyticsService->LogEndActivity(endType, report.Score);

  _gameSessionService->EndGame(GameEndedEventArgs(endType), payload, report.FinalScore);
  _inactivityService->CancelTimer();
  DisposeOnce();
  if (!report.ClosingLine.empty()) Log::Info("{0}", report.ClosingLine);
}

void LevelController<>::OnDestroyed() {
  // An object can be destroyed before it got its settings or services, and Dispose needs the
  // routine service.
  if (Settings && _gameRoutineService) DisposeOnce();
}

void LevelController<>::DisposeOnce() {
  // The flag is set before the call, so the destruction that follows a finished game doesn't
  // dispose again.
  if (!std::exchange(_isDisposed, true)) Dispose();
}

void LevelController<>::Dispose() {
  for (auto& tag : _options.TagsToKill) _gameRoutineService->KillAll(tag);
  if (_options.RestoresLight) ResetLighting();
}

}  // namespace Ombrel::Games::Common
