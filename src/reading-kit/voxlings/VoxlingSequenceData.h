/*
 * Holds the input of the sequence players, one record type for each kind of reading. The base
 * keeps the row of creatures, the linked base adds a clip and an optional colour, and the two
 * linked readings add what their speaking needs. The combined record stands beside these, because
 * its player builds one of each from it. The constructors check nothing; the record is validated
 * when its player is created.
 */
#pragma once
#include <vector>

#include "host/sound/AudioClip.h"
#include "reading-kit/voxlings/Voxling.h"

// What a row of Voxlings is read aloud from. Time stamps are seconds from the start of the clip, rising.
namespace Ombrel::Reading::VoxlingService {

enum class VoxlingSequenceType { SegmentedRead, ElongatedRead, NormalRead, ElongatedAndNormalRead };

using VoxlingList = std::vector<Host::Ref<Voxling>>;

struct BaseVoxlingSequenceData : Host::Object {
  BaseVoxlingSequenceData(VoxlingSequenceType type, VoxlingList voxlings)
      : SequenceType(type), Voxlings(std::move(voxlings)) {}

  const VoxlingSequenceType SequenceType;
  // An entry may be null. The players pass over it but keep its index, so clips and time stamps
  // still match the row.
  const VoxlingList Voxlings;  // in reading order
};

// A clip for each creature; a missing one leaves its step silent.
struct VoxlingSequenceDataSegmentedRead : BaseVoxlingSequenceData {
  VoxlingSequenceDataSegmentedRead(VoxlingList voxlings, std::vector<Host::Shared<Host::AudioClip>> audioClips)
      : BaseVoxlingSequenceData(VoxlingSequenceType::SegmentedRead, std::move(voxlings)),
        AudioClips(std::move(audioClips)) {}

  // Must be as long as the row: silence is a null entry, not a shorter list.
  const std::vector<Host::Shared<Host::AudioClip>> AudioClips;
};

// One clip, said hand in hand. With a new colour, each creature takes that while it reads.
struct VoxlingSequenceDataLinkedRead : BaseVoxlingSequenceData {
  // Splits the optional into two fields. No colour gives `UseColor` false, with `NewColor` as
  // `Random` to fill the place; a `Random` that was passed explicitly gives `UseColor` true.
  VoxlingSequenceDataLinkedRead(VoxlingSequenceType type, VoxlingList voxlings, Host::Shared<Host::AudioClip> audioClip,
                                std::optional<VoxlingColor> newColor)
      : BaseVoxlingSequenceData(type, std::move(voxlings)),
        AudioClip(std::move(audioClip)),
        NewColor(newColor.value_or(VoxlingColor::Random)),
        UseColor(newColor.has_value()) {}

  // `Random` is refused only if it was asked for, since no draw takes place in a reading.
  bool IsPlayable() const { return !Voxlings.empty() && AudioClip && !(UseColor && NewColor == VoxlingColor::Random); }

  const Host::Shared<Host::AudioClip> AudioClip;
  const VoxlingColor NewColor;
  const bool UseColor;
  // Set these before playing. The combined reading skips the outro of its first part and the intro
  // of its second; a skipped outro also leaves the hand linking uncleared.
  bool SkipHandsIntro = false, SkipHandsOutro = false;  // hands stay joined between two readings
};

struct VoxlingSequenceDataElongatedRead : VoxlingSequenceDataLinkedRead {
  VoxlingSequenceDataElongatedRead(VoxlingList voxlings, Host::Shared<Host::AudioClip> audioClip,
                                   std::vector<float> timeStamps, std::optional<VoxlingColor> newColor = {})
      : VoxlingSequenceDataLinkedRead(VoxlingSequenceType::ElongatedRead, std::move(voxlings), audioClip, newColor),
        TimeStamps(std::move(timeStamps)) {}

  // With 0.2, 0.9 and 1.6, the second creature starts 0.7 s after the first.
  const std::vector<float> TimeStamps;  // one a creature
};

struct VoxlingSequenceDataNormalRead : VoxlingSequenceDataLinkedRead {
  VoxlingSequenceDataNormalRead(VoxlingList voxlings, Host::Shared<Host::AudioClip> audioClip,
                                Phonemes::PhonemeType sharedPhoneme)
      : VoxlingSequenceDataNormalRead(std::move(voxlings), audioClip, std::nullopt, sharedPhoneme) {}
  // The shorter constructor passes no colour here, so the creatures keep their own.
  VoxlingSequenceDataNormalRead(VoxlingList voxlings, Host::Shared<Host::AudioClip> audioClip,
                                std::optional<VoxlingColor> newColor, Phonemes::PhonemeType sharedPhoneme)
      : VoxlingSequenceDataLinkedRead(VoxlingSequenceType::NormalRead, std::move(voxlings), audioClip, newColor),
        SharedPhoneme(sharedPhoneme) {}

  const Phonemes::PhonemeType SharedPhoneme;  // the mouth that all of them make
};

// Takes no colour, so neither part recolours the creatures. It has no `IsPlayable` either, and its
// player checks both clips itself.
struct VoxlingSequenceDataElongatedAndNormalRead : BaseVoxlingSequenceData {
  VoxlingSequenceDataElongatedAndNormalRead(VoxlingList voxlings, Host::Shared<Host::AudioClip> audioClipElongated,
                                            std::vector<float> timeStamps,
                                            Host::Shared<Host::AudioClip> audioClipNormal,
                                            Phonemes::PhonemeType normalReadSharedPhonemeType)
      : BaseVoxlingSequenceData(VoxlingSequenceType::ElongatedAndNormalRead, std::move(voxlings)),
        AudioClipElongated(std::move(audioClipElongated)),
        TimeStamps(std::move(timeStamps)),
        AudioClipNormal(std::move(audioClipNormal)),
        NormalReadSharedPhonemeType(normalReadSharedPhonemeType) {}

  const Host::Shared<Host::AudioClip> AudioClipElongated;
  const std::vector<float> TimeStamps;
  const Host::Shared<Host::AudioClip> AudioClipNormal;
  const Phonemes::PhonemeType NormalReadSharedPhonemeType;
};

}  // namespace Ombrel::Reading::VoxlingService
