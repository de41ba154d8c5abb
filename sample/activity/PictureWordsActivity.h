#pragma once

#include "app/activity-events/ActivityState.h"
#include "app/asset-loader/AddressableLoader.h"
#include "host/Host.h"
#include "host/text/Label.h"
#include "sample/activity/Narrator.h"
#include "sample/activity/PictureCard.h"
#include "sample/activity/PictureWordsSettings.h"
#include "shell/analytics/IKeldraActivityAnalyticsService.h"
#include "shell/popups/KeldraSharedPopupsService.h"

namespace Sample {

// A whole activity on one screen: a word is shown and spoken, and the child taps its picture. Every tap is
// scored, and a round goes on until the picture is found. The word "cow" needs the assets `Picture_cow` and
// `Word_cow`.
class PictureWordsActivity final : public Ombrel::ActivityFramework::ActivityState {
 public:
  static void Describe(Host::Description<PictureWordsActivity>& d);

  Host::Task<> Initialize() override;

 private:
  struct WordAssets {
    Host::Shared<Host::Sprite> Picture;
    Host::Shared<Host::AudioClip> Sound;
  };

  void OnStart() override;
  void OnDestroyed() override;

  Host::Task<> LoadWord(std::string word);

  Host::Task<> Run();
  Host::Task<> Play();
  Host::Task<> PlayRound(int index);
  void ShowRound(const PictureWordsRound& round);
  Host::Task<Host::Ref<PictureCard>> AskUntilFound(std::string word);
  Host::Task<> Praise(Host::Ref<PictureCard> found, int roundIndex);

  void OnCardTapped(Host::Ref<PictureCard> card);
  void OnReplay();
  void OnBack();
  void Leave(const std::string& reason);

  Host::Ref<Host::Label> _title, _word;
  Host::Ref<Host::Button> _replayButton, _backButton;
  Host::Ref<Host::SceneObject> _cardRow, _dotRow;
  Host::TemplateOf<PictureCard> _cardTemplate;
  Host::TemplateOf<Host::Image> _dotTemplate;
  Host::Shared<Host::AudioClip> _task, _tryAgain, _chime;
  std::vector<Host::Shared<Host::AudioClip>> _praises;

  Host::Injected<Ombrel::AddressableLoadingFramework::Loaders::AddressableLoader> _loader;
  Host::Injected<Ombrel::AudioService::AudioService> _audioService;
  Host::Injected<Ombrel::Shell::IKeldraActivityAnalyticsService> _analytics;
  Host::Injected<Ombrel::Shell::IKeldraPopupService> _popupService;
  Host::Injected<Ombrel::Shell::KeldraSharedPopupsService> _sharedPopups;

  PictureWordsSettings _settings;
  std::map<std::string, WordAssets> _words;
  Host::Shared<Narrator> _narrator;
  std::optional<Host::TaskSource<Host::Ref<PictureCard>>> _answer;  // while one is asked for
  Host::CancelSource _playing = Host::CancelSource::LinkedTo({_lifetime});
};

}  // namespace Sample
