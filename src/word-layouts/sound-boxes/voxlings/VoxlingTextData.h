#pragma once
#include <optional>

#include "host/Host.h"
#include "reading-kit/phonemes/PhonemeData.h"

namespace Ombrel::WordLayouts {

// A Voxling as lessons write it.
struct VoxlingTextData : Host::Object {
  using PhonemeMouthShapeData = Reading::Phonemes::PhonemeData;
  static void Describe(Host::Description<VoxlingTextData>& d) {
    d.Field("Text", &VoxlingTextData::Text)
        .Field("Phoneme", &VoxlingTextData::Phoneme)
        .Field("PhonemeMouthShape", &VoxlingTextData::_phonemeMouthShapeMouthShape)
        .Field("AudioAddressableKey", &VoxlingTextData::AudioAddressableKey);
  }

  VoxlingTextData() = default;
  VoxlingTextData(std::string text, std::string audioAddressableKey, std::string phoneme = "")
      : Text(std::move(text)), Phoneme(std::move(phoneme)), AudioAddressableKey(std::move(audioAddressableKey)) {}

  std::string Text, Phoneme;
  std::string AudioAddressableKey;  // blank is silent

  PhonemeMouthShapeData PhonemeMouthShapeMouthShape() const {
    return _phonemeMouthShapeMouthShape.value_or(PhonemeMouthShapeData());
  }

 private:
  std::optional<PhonemeMouthShapeData> _phonemeMouthShapeMouthShape;
};

// A Voxling of the sound boxes. What it adds only code can set.
struct VoxlingElkoninData final : VoxlingTextData {
  VoxlingElkoninData() = default;
  VoxlingElkoninData(std::string text, std::string audioAddressableKey, std::string phoneme, int caPositionIndex,
                     bool isLocked = false)
      : VoxlingTextData(std::move(text), std::move(audioAddressableKey), std::move(phoneme)),
        IsLocked(isLocked),
        CAPositionIndex(caPositionIndex) {}

  const bool IsLocked = false;  // it can't leave its box
  const int CAPositionIndex = 0;
};

}  // namespace Ombrel::WordLayouts
