/*
 * Lets tests play voice lines made of generated tones and read back the analytics events that the
 * game logs. The constructor stands in for the audio outputs and creates a game; a test then calls
 * `LoadLines` once, which publishes a bundle with a mixer, the tones and a sound bank, and loads
 * them through the ordinary services. After that it steps the game and looks at the time passed or
 * the events taken.
 */
#pragma once
#include "host/testing/Ear.h"
#include "legacy/game-kit/testing/GameKitTest.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel::Testing {

// The kit's services with a voice, and an eye on what they report.
class SpeakingGameTest : public GameKitTest {
 public:
  // Once in a test. "no_mixer" is there too, on a channel that can't play.
  void LoadLines(const Lines& keys, Host::Duration each = Host::Duration(1)) {
    // `keys` must not be empty, as this extra sound borrows the first line's clip. It goes to
    // Ambient, while only VoiceOver gets a mixer below.
    auto sounds = Host::Json::array({Sound("no_mixer", keys.front(), "Ambient")});
    std::map<std::string, std::string> files{{"Voices.mixer.json", R"({"groups": [{"name": "Master"}]})"}};
    for (auto& key : keys) {
      // One key serves as the sound's name, its clip's path and the stem of the wav file, so the
      // three must stay alike.
      sounds.push_back(Sound(key, key, "VoiceOver"));
      files[key + ".wav"] = Host::Testing::ToneFile(each);
    }
    files["Lines-SoundBank.asset.json"] =
        Host::JsonText({{"type", "Ombrel.AudioServices.V1.Core.SoundBank"}, {"_soundConfigs", sounds}});
    PublishBundle("Lines", files);

    auto mixer = Settled(Get<Sdk::IContentFactory>()->Load<Host::Mixer>(Item("Voices")));
    Get<IGameAudioService>()->BindAudioMixer(GameAudioOutputChannel::VoiceOver, mixer);
    // The bank's item has to be cached under this name before `LoadBank` asks for it. The file's
    // stem and the bundle's name must match what `Item` is given.
    Get<IGameSoundBankLocator>()->CacheContentItem("Lines", Item("Lines-SoundBank"));
    Settled(Get<IGameSoundBankLocator>()->LoadBank("Lines"));
  }

  // Counts whole frames, so the result is exact only to one frame.
  double SecondsUntil(const std::function<bool()>& condition) { return (StepUntil(condition) * Frame).count(); }

  // The learning-analytics events since the last take, as they are sent.
  std::vector<Host::Json> TakeEvents() {
    constexpr std::string_view prefix = "Info: Added Analytics Event: ";
    std::vector<Host::Json> events;
    // Taking the log removes its other lines too, and they are dropped here. A test that also
    // checks warnings has to take those first.
    for (auto& line : Logger->Take())
      if (line.starts_with(prefix)) events.push_back(Host::ParseJson(line.substr(prefix.size())));
    return events;
  }

  Host::Testing::Ear Ear;

 protected:
  SpeakingGameTest() {
    Container->BindValue<AudioServices::V1::Interfaces::IAudioOutputService>(Host::Make<Speakers>());
    CreateGame(R"({"gameFormat": "Generic"})");
    // Events are read from lines of the Info level, so `TakeEvents` depends on this.
    Logger->KeepsInfo = true;
  }

 private:
  // Accepts every routing request and does nothing, so no test needs real output channels.
  struct Speakers : Host::Object, virtual AudioServices::V1::Interfaces::IAudioOutputService {
    void OutputAudioMixerToChannel(Host::Shared<Host::Mixer>, GameAudioOutputChannel) override {}
    void OutputAudioSourceToChannel(Host::Ref<Host::AudioSource>, GameAudioOutputChannel) override {}
    void OutputISoundToChannel(Host::Shared<AudioServices::V1::Interfaces::ISound>, GameAudioOutputChannel) override {}
  };

  static Host::Json Sound(const std::string& key, const std::string& clip, const std::string& channel) {
    return {{"_soundName", key}, {"_audioClipAssetPaths", Host::Json::array({clip})}, {"_outputChannel", channel}};
  }
  static Host::Shared<Sdk::IContentItemPayload> Item(const std::string& name) {
    return Host::Make<Sdk::RuntimeContentItemPayload>(name, name, "Lines");
  }
};

}  // namespace Ombrel::Testing
