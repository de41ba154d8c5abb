/*
 * Gives the feedback services their common steps: a host reaction, loading a line, speaking it,
 * and a processor for themed effects. Injection builds the two helpers from the services, so
 * nothing here works before SetServices has run. Every wait hangs on _lifetime, which Dispose
 * cancels, so a derived class that awaits these steps is cut off together with them.
 */
#pragma once
#include "templates/audio/TemplatesAudioService.h"
#include "templates/feedback/HostFeedbackAnimator.h"
#include "templates/feedback/ThemedVfxProcessor.h"

namespace Ombrel::Templates {

// What the feedback on a wrong and on the right answer share: the host's reactions, effects, and the narrator.
// What is under way when the scene goes ends as cancelled.
class FeedbackServiceBase : public Host::Object {
 public:
  static void Describe(Host::Description<FeedbackServiceBase>& d) { d.Inject(&FeedbackServiceBase::SetServices); }

  void Dispose() override {
    // The cancel comes first, so that waits end before the helpers let go of the services they
    // use.
    _lifetime.Cancel();
    _hostFeedbackAnimator->Dispose();
    _themedVfxProcessor->Dispose();
  }

 protected:
  // The pool is only stored here, because the animator that needs it also needs an injected
  // service.
  explicit FeedbackServiceBase(std::vector<std::string> animationPool) : _animationPool(std::move(animationPool)) {}

  Host::Task<> LetHostReact() { return Host::WaitFor(_hostFeedbackAnimator->PlayHostAnimation(), _lifetime); }

  Host::Task<Host::Shared<Host::AudioClip>> LoadLine(std::string key) {
    return Host::WaitFor(_addressableLoader->LoadAssetAsync<Host::AudioClip>(key), _lifetime);
  }
  // The sound is started by one service and awaited through the other. Cancelling _lifetime during
  // the wait stops the sound too, not just the wait.
  Host::Task<> Narrate(Host::Shared<Host::AudioClip> line) {  // until it ends or is stopped
    auto sound = _audioService->PlaySound(line, {.MixerGroup = MixerGroupNames::Narrator});
    return _templatesAudioService->WaitUntilAudioIsDone(sound, _lifetime);
  }

  Host::Shared<ThemedVfxProcessor> _themedVfxProcessor;
  Host::CancelSource _lifetime;

 private:
  void SetServices(Host::Injected<AudioService::AudioService> audioService,
                   Host::Injected<ITemplatesAudioService> templatesAudioService,
                   Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader,
                   Host::Injected<AnimatedCharacters::AnimatedCharactersService> animatedCharactersService,
                   Host::Injected<ThemeService::ThemeService> themeService,
                   Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> sceneObjectFactory) {
    _audioService = std::move(audioService);
    _templatesAudioService = std::move(templatesAudioService);
    _addressableLoader = std::move(addressableLoader);
    // The pool is copied into the animator, which shuffles its own copy and leaves this one in its
    // given order.
    _hostFeedbackAnimator = Host::Make<HostFeedbackAnimator>(_animationPool, animatedCharactersService);
    _themedVfxProcessor = Host::Make<ThemedVfxProcessor>(themeService, sceneObjectFactory);
  }

  std::vector<std::string> _animationPool;
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<ITemplatesAudioService> _templatesAudioService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Shared<HostFeedbackAnimator> _hostFeedbackAnimator;
};

}  // namespace Ombrel::Templates
