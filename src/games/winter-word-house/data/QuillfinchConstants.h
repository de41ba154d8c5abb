/*
 * Holds the strings by which code finds content items, audio maps and timeline clips, the keys of
 * the timelines, and the tags used in analytics. A constant's value has to match the content
 * exactly, whatever the constant itself is called. TimelineKeys and the short alias Tags are
 * lifted into the game's namespace, while the other names are reached through QuillfinchConstants.
 */
#pragma once
#include <array>

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The names that code and content share. Those of the timelines' tracks stand in CutScenes.cpp.
namespace QuillfinchConstants {

// Content items
constexpr auto TileSetupInfo = "TileSetupInfo";
constexpr auto CuckooData = "CuckooData";
constexpr auto QuillfinchTimelineMap = "QuillfinchTimelineMap";
constexpr auto AnimalLettersContainer = "AnimalLettersContainer";
// The constant says Colors and its value says Color; the value is the name that gets looked up.
constexpr auto BirdHouseSpecificTileColorsData = "BirdHouseSpecificTileColorData";
constexpr auto QuillfinchBirdHouseObjectTemplate = "BirdHousePrefab";
constexpr auto QuillfinchBirdHouseObjectTemplateWinter = "BirdHousePrefabWinter";
constexpr auto CuckooObjectTemplate = "CuckooPrefab";
constexpr auto ChickadeeObjectTemplate = "ChickadeePrefab";
constexpr auto ScoreTreeObjectTemplate = "ScoreTreePrefab";
constexpr auto SwingObjectTemplate = "Swing_Prefab";

constexpr auto NarratorVoAudioMap = "NarratorVoAudioMap";
constexpr auto PhonemeAudioMap = "PhonemeAudioMap";
constexpr auto ChickadeeAudioMap = "ChickadeeAudioMap";
constexpr auto SoundEffectsAudioMap = "SoundEffectsAudioMap";
constexpr auto TileWordAudioData = "TileWordAudioData";
// Gathers the five maps above so that they can be handled in one loop. The array takes its size
// from this list, so a new audio map has to be added here by hand.
constexpr std::array AudioMaps{NarratorVoAudioMap, PhonemeAudioMap, ChickadeeAudioMap, SoundEffectsAudioMap,
                               TileWordAudioData};

// The clips of timelines that get their sounds from the game
constexpr auto SettableChickadeeSequenceClipName = "Chick Speaks Words";
constexpr auto SettableNarratorWordsClipName = "Narrator Say Word Count";
constexpr auto SettableTileFailClipName = "Tile Fail Aww";
constexpr auto SettableTileLaughClipName = "Tile Laugh";

// Values count up from Intro at 0 in the order written, so a key inserted in the middle shifts the
// number of each one after it.
enum class TimelineKeys {
  Intro,
  BonusTileArrival,
  BonusTileDeliveryToScoreScreen,
  BonusTilePresentedToScreen,
  RoundIntroBase,
  RoundIntroBossTilesEnter,
  RoundIntroFrontTilesEnter,
  RoundIntroIsolationTilesEnter,
  RoundIntroBaseTutorial,
  RoundOutroPresentedToScreen,
  ScoreTreeDropBase,
  ScoreTreeDropPos1,
  ScoreTreeDropPos2,
  ScoreTreeDropPos3,
  ScoreTreeDropPos4,
  ScoreTreeDropPos5,
  ScoreTreeDropPos6,
  GameOutro_PerfectBase,
  GameOutro_Perfect,
  GameOutro_NonPerfect
};

}  // namespace QuillfinchConstants

using QuillfinchConstants::TimelineKeys;

// What touched things are called in learning analytics.
namespace QuillfinchLearningAnalyticsTags {

constexpr auto Pendulum = "pendulum";
constexpr auto Submit = "done_button";
constexpr auto Ground = "ground";
constexpr auto Slider = "slider";
// A pattern, not a finished tag: {0} is to be replaced, so that 2 would give letter_tile_2.
// TraySlotX works the same way.
constexpr auto AnswerTileX = "letter_tile_{0}";
constexpr auto Tray = "answer_box";
constexpr auto TraySlotX = "answer_box_{0}";
constexpr auto Quillfinch = "quill_finch";

}  // namespace QuillfinchLearningAnalyticsTags

namespace Tags = QuillfinchLearningAnalyticsTags;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
