/*
 * Resolves a typed key, with an optional word or phoneme, to a sound's name, and plays, stops or
 * looks up that sound. The maps must be registered first, since each lookup goes through the
 * tables that RegisterAudioMap fills. SoundName does the resolving for every route, and playing
 * and stopping treat an empty name as silence.
 */
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"

#include "games/winter-word-house/data/QuillfinchConstants.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

static const EnumInfo* FamilyOf(const std::string& mapName) {
  if (mapName == QuillfinchConstants::NarratorVoAudioMap) return &EnumInfo::Of<NarratorVo>();
  if (mapName == QuillfinchConstants::PhonemeAudioMap) return &EnumInfo::Of<PhonemeSoundKeys>();
  if (mapName == QuillfinchConstants::ChickadeeAudioMap) return &EnumInfo::Of<ChickadeeSoundKeys>();
  if (mapName == QuillfinchConstants::SoundEffectsAudioMap) return &EnumInfo::Of<SoundEffects>();
  if (mapName == QuillfinchConstants::TileWordAudioData) return &EnumInfo::Of<WordSoundKeys>();
  // Tells RegisterAudioMap to ignore a map that belongs to none of the five families.
  return nullptr;
}

void QuillfinchAudioMap::Describe(Description<QuillfinchAudioMap>& d) {
  d.Field("_audioKeys", &QuillfinchAudioMap::AudioKeys).Field("_audioValues", &QuillfinchAudioMap::AudioValues);
}

void QuillfinchAudioManager::Describe(Description<QuillfinchAudioManager>& d) {
  d.Mark(Injects<&QuillfinchAudioManager::_sounds, &QuillfinchAudioManager::_soundBankLocator>());
}

void QuillfinchAudioManager::RegisterAudioMap(const std::string& mapName, const QuillfinchAudioMap& map) {
  auto family = FamilyOf(mapName);
  if (!family) return;
  // Registering a map again replaces its table. If an entry below throws, those before it stay
  // registered.
  auto& table = _tables[mapName] = {};
  for (std::size_t i = 0; i < map.AudioKeys.size(); ++i) {
    auto& key = map.AudioKeys[i];
    auto number = family->Parse(key, LetterCase::Exact);
    if (!number) throw ArgumentException(Format("{0} lists the unknown key {1}", mapName, key));
    // Keys and values pair up by index. Too few values is an error, while surplus values are
    // ignored.
    if (i >= map.AudioValues.size()) throw OutOfRangeException(Format("{0} has no value for {1}", mapName, key));
    if (!table.emplace(family->NameOf(*number), map.AudioValues[i]).second)
      throw ArgumentException(Format("{0} lists {1} twice", mapName, key));
  }
}

std::string QuillfinchAudioManager::SoundName(const SoundKey& key, std::string variable) {
  bool isPhoneme = key.Map == QuillfinchConstants::PhonemeAudioMap;
  // Comes before the table lookup, so a word or phoneme key without its variable is silent even if
  // its map lacks it.
  if (variable.empty() && (isPhoneme || key.Map == QuillfinchConstants::TileWordAudioData)) return "";
  // A phoneme may come between slashes: "/sh/" becomes "sh".
  if (isPhoneme) variable = Replace(variable, "/", "");

  // An unregistered map yields an empty table here, and so ends in the same exception as a missing
  // key.
  auto& table = _tables[std::string(key.Map)];
  auto name = table.find(key.Name);
  if (name == table.end()) throw KeyNotFoundException(Format("{0} has no key {1}", key.Map, key.Name));
  // With "cat", a name such as "word_{0}" becomes "word_cat". Without a variable the name is
  // returned as it stands, unformatted.
  return variable.empty() ? name->second : Format(name->second, variable);
}

IPromise<> QuillfinchAudioManager::Play(const SoundKey& key, const std::string& variable) {
  return PlayWithDelays(key, variable, 0s, 0s);
}

IPromise<> QuillfinchAudioManager::PlayWithDelays(const SoundKey& key, const std::string& variable, Duration delay,
                                                  Duration waitAfter) {
  auto name = SoundName(key, variable);
  // Silence resolves at once, without either delay.
  return name.empty() ? Promise<>::Resolved() : _sounds->PlayWithDelays(name, delay, waitAfter);
}

void QuillfinchAudioManager::Stop(const SoundKey& key, const std::string& variable) {
  if (auto name = SoundName(key, variable); !name.empty()) _sounds->Stop(name);
}

Duration QuillfinchAudioManager::GetSoundClipDuration(const SoundKey& key, const std::string& variable) {
  return variable.empty() ? 0s : GetClip(key, variable)->Length();
}

Ref<AudioSource> QuillfinchAudioManager::GetAudioSource(const SoundKey& key, const std::string& variable) {
  auto name = SoundName(key, variable);
  auto bankKey = _soundBankLocator->GetBankWithSound(name);
  if (bankKey.empty()) throw KeyNotFoundException(Format("No sound bank has the sound \"{0}\"", name));
  return _soundBankLocator->GetLoadedBank(bankKey)->GetSound(name)->AudioSource();
}

Shared<AudioClip> QuillfinchAudioManager::GetClip(const SoundKey& key, const std::string& variable) {
  return GetAudioSource(key, variable)->Clip();
}

Ref<AudioSource> QuillfinchAudioManager::FindBackgroundMusic() {
  try {
    // Both a key missing from the map and a sound missing from the banks throw this exception, so
    // either gives null.
    return GetAudioSource(SoundEffects::BackgroundMusic);
  } catch (const KeyNotFoundException&) {
    return nullptr;
  }
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
