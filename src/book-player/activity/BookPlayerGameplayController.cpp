#include "book-player/activity/BookPlayerGameplayController.h"

#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/activity/QuizComprehensionObjectTemplate.h"
#include "book-player/carousel/CarouselNavigationController.h"
#include "book-player/widgets/BookUIController.h"
#include "book-player/widgets/ProgressMeterController.h"
#include "host/assets/TextAsset.h"
#include "host/cameras/Cameras.h"
#include "host/json/DataReader.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using AudioService::MixerGroupNames;

void BookPlayerGameplayController::Describe(Description<BookPlayerGameplayController>& d) {
  using Self = BookPlayerGameplayController;
  d.OnePerObject()
      .Field("_screenSpaceCanvasContainer", &Self::_screenSpaceCanvasContainer)
      .Field("_overlayCanvasContainer", &Self::_overlayCanvasContainer)
      .Field("_quizComprehensionVideo", &Self::_quizComprehensionVideo)
      .Method("SkipPage", &Self::SkipPage)
      .Method("SkipVideo", &Self::SkipVideo)
      .Inject(&Self::_templatesAudioService, &Self::_audioService, &Self::_diContainer, &Self::_addressableLoader,
              &Self::_bookSettingsContainer, &Self::_bookAnalyticsService, &Self::_videoPlayerFactory)
      .Mark(ReadsFile<BookData>(BookSettings::BookDataEnding));
}

// Opening and closing

Task<> BookPlayerGameplayController::Init(BookSettings settings, Callback<bool> toggleBackButton,
                                          Callback<> onActivityEnd, Callback<> onStuck) {
  _bookSettingsContainer->SetBookSettingsContainer(settings);
  _toggleBackButton = toggleBackButton;
  _onActivityEnd = onActivityEnd;
  _onStuck = onStuck;
  _readIterationCount = settings.ReadIterationCount;

  Log::Warning("initializing audio service (this should happen from a more global spot)");
  co_await WaitFor(_templatesAudioService->Initialize(), _lifetime);
  co_await SetupData();
  co_await SetupWidgets(CreatePages());
  _quizComprehensionVideo->Initialize(_templatesAudioService);

  _bookAnalyticsService->StartActivity(settings.CID, settings.Mode, std::to_string(settings.ModuleId),
                                       std::to_string(settings.NodeId), settings.AdaptiveProcessData);
  StartActivity().Forget();
}

// The page is not disposed: its end would be reported after the activity's.
void BookPlayerGameplayController::Deinit() {
  _lifetime.Cancel();
  if (_navController) _navController->Abandon();
  if (_uiController) _uiController->Disable();
  Owner().SetActive(false);
  DisposeVideoPlayer();
  if (!_audioService->IsInitialized()) return;
  _audioService->StopMixerChannel(MixerGroupNames::BackgroundMusic);
  _audioService->StopAllSounds();
}

Task<> BookPlayerGameplayController::SetupData() {
  std::string key = _bookSettingsContainer->BookSettings().BookDataAddressableKey();
  auto text = co_await AssetReference<TextAsset>(key).Load(_lifetime);
  _bookData = Read<BookData>(ParseJson(text->Text(), key));
}

std::vector<BookPlayerGameplayController::CardPtr> BookPlayerGameplayController::CreatePages() {
  std::vector<CardPtr> pages;
  for (int index = 0; auto& data : _bookData.PagesData) {
    data->Initialize(index++, static_cast<int>(_bookData.PagesData.size()));
    pages.push_back(MakePage(data, Page::PageType::Normal));
  }
  return pages;
}

Shared<Page> BookPlayerGameplayController::MakePage(const Shared<PageData>& data, Page::PageType pageType) {
  using Self = BookPlayerGameplayController;
  Page::Book book{.ToggleBackButton = _toggleBackButton,
                  .ToggleBookNavigation = {this, &Self::ToggleBookNavigation},
                  .ToggleBookUINextButton = {this, &Self::ToggleNextButton},
                  .ToggleProgressBar = {this, &Self::ToggleProgressBar},
                  .GetNewPage = [self = Ref(this)](auto... page) { return self->CreateNewPage(page...); },
                  .FinishBook = {this, &Self::EndActivity}};
  auto page = Make<Page>(data, book, _readIterationCount, pageType);
  page->SetBookAnalyticService(_bookAnalyticsService);
  return page;
}

Task<Shared<Page>> BookPlayerGameplayController::CreateNewPage(int pageId, Ref<SceneObject> parent,
                                                               Page::PageType pageType) {
  auto& records = _bookData.PagesData;
  auto record = std::find_if(records.begin(), records.end(), [=](auto& data) { return data->Id() == pageId; });
  if (record == records.end()) {
    Log::Error("No page data found with ID: {0}", pageId);
    co_return nullptr;
  }
  auto page = MakePage(*record, pageType);
  co_await page->Load(_diContainer, parent, _lifetime);
  co_return page;
}

Task<> BookPlayerGameplayController::SetupWidgets(std::vector<CardPtr> pages) {
  co_await SetupNavigationController();
  co_await SetupUIController();
  co_await SetupProgressMeter();
  _progressMeter->SetMaxSteps(static_cast<int>(pages.size()) - 1);
  co_await _navController->Initialize(pages, false);
}

Task<> BookPlayerGameplayController::SetupNavigationController() {
  using Self = BookPlayerGameplayController;
  auto widget = co_await LoadWidget("CarouselNavigationPrefab", _screenSpaceCanvasContainer);
  _navController = widget->Get<CarouselNavigationController>();
  _navController->OnSwipeNavigationAttempted.Add({this, &Self::OnPageSwipeAttempted});
  _navController->OnStartTurnCard.Add({this, &Self::OnStartTurnPage});
  _navController->OnEndTurnCard.Add({this, &Self::OnEndTurnPage});
  _navController->OnCompleteCard = {this, &Self::OnCompletePage};
  _navController->OnComplete.Add({this, &Self::EndActivity});
  _navController->OnStuck.Add(_onStuck);
  _navController->Init(false);
}

Task<> BookPlayerGameplayController::SetupUIController() {
  auto widget = co_await LoadWidget("BookUIPrefab", _overlayCanvasContainer);
  _uiController = widget->Get<BookUIController>();
  _uiController->OnPreviousButtonPressed.Add({this, &BookPlayerGameplayController::OnPreviousButtonPressed});
  _uiController->OnNextButtonPressed.Add({this, &BookPlayerGameplayController::OnNextButtonPressed});
  auto canvas = widget->Get<Canvas>();
  canvas->SetMode(CanvasMode::Camera);
  canvas->SetWorldCamera(The<Cameras>().Main());
  _uiController->Init();
}

Task<> BookPlayerGameplayController::SetupProgressMeter() {
  auto widget = co_await LoadWidget("ProgressMeterPrefab", _overlayCanvasContainer);
  _progressMeter = widget->Get<ProgressMeterController>();
  _progressMeter->Init();
}

// A copy of that template, stretched over the parent.
Task<Ref<SceneObject>> BookPlayerGameplayController::LoadWidget(std::string key, Ref<SceneObject> parent) {
  auto source = co_await WaitFor(_addressableLoader->LoadAssetAsync<Template>(key), _lifetime);
  auto widget = source->Copy(parent, {.Services = _diContainer});
  widget->Get<RectTransform>()->FillParent();
  widget->SetLocalScale(Vector3(1));
  co_return widget;
}

Task<> BookPlayerGameplayController::StartActivity() {
  _navController->DisableNavigation(false);
  co_await PlayIntroVideo();
  _navController->EnableNavigation();
  _navController->StartCurrentCard();
  co_await PlayBackgroundMusic();
}

Task<> BookPlayerGameplayController::PlayBackgroundMusic() {
  if (_bookData.BackgroundMusicKey.empty()) co_return Log::Info("BackgroundAudioKey has not been set");
  FeatureSound music = co_await _templatesAudioService->PlayAudio(
      _bookData.BackgroundMusicKey, {}, MixerGroupNames::BackgroundMusic, {.Loop = LoopType::SetPitch});
  if (_lifetime.IsCancelled()) music.Stop();
}

// Turning pages

Shared<Page> BookPlayerGameplayController::CurrentPage() const {
  return _navController ? _navController->CurrentCard().As<Page>() : nullptr;
}

Task<bool> BookPlayerGameplayController::MayLeavePage(bool isForward) {
  auto page = CurrentPage();
  if (!isForward && page->Data()->IsFirstPage()) co_return false;
  co_return co_await page->IsNavigationAttemptValid(isForward);
}

Task<> BookPlayerGameplayController::OnPageTurnAttempted(bool isForward) {
  if (!co_await MayLeavePage(isForward)) co_return;
  if (isForward)
    _navController->GoToNextScreen();
  else
    _navController->GoToPreviousScreen();
}

void BookPlayerGameplayController::OnStartTurnPage(CardPtr, CardPtr, bool) {
  _uiController->UpdateUIOnPageTransitionBegin();
}

void BookPlayerGameplayController::OnEndTurnPage(CardPtr from, CardPtr to, bool isForward) {
  _uiController->UpdateUIOnPageTransitionEnd(*to);
  if (isForward && !std::exchange(from->Data()->HasCollectedProgress, true)) _progressMeter->UpdateProgress().Forget();
}

void BookPlayerGameplayController::OnCompletePage(CardPtr card) { _uiController->UpdateUIOnPageCompletion(*card); }

void BookPlayerGameplayController::SkipPage() {
  if (auto page = CurrentPage()) page->ForceFinishReading().Forget();
}

// What pages ask for

void BookPlayerGameplayController::ToggleBookNavigation(bool turnOn, Shared<PageData> data) {
  if (_isEnding) return;
  _uiController->ToggleNavButtons(turnOn && !data->IsFirstPage(),
                                  turnOn && data->HasFinishedAll && !data->IsLastPage());
  if (turnOn)
    _navController->EnableNavigation();
  else
    _navController->DisableNavigation(true);
}

void BookPlayerGameplayController::ToggleNextButton(bool enabled) { _uiController->ToggleNextButton(enabled); }

void BookPlayerGameplayController::ToggleProgressBar(bool turnOn) {
  if (turnOn) return _progressMeter->Enable();
  _progressMeter->Disable();
  _progressMeter->Hide(0s, 0.5s).Forget();
}

}  // namespace Ombrel::TemplatesBookPlayer
