#pragma once
#include "host/core/Geometry.h"
#include "host/core/Object.h"
#include "reading-kit/phonemes/PhonemeType.h"

namespace Ombrel::Reading::VoxlingService {

// In all three, `Random` asks the factory to choose.
enum class VoxlingColor { Random, Blue, Cyan, Green, Orange, Pink, Purple, Red, Yellow };
enum class VoxlingType2d { Random, Blue, Green, LightBlue, Orange, Pink, Red };
enum class VoxlingType3d { Random, Bear, Bunny, Beetle, Sprout, Kitten, Puppy, Unicorn, Chick, Dragon };

// What a Voxling is made from. The factory writes what it chose into the record.
struct VoxlingData : Host::Object {
  Phonemes::PhonemeType PhonemeType = Phonemes::PhonemeType::None;
  Host::Vector3 Scale{1};
  VoxlingColor Color = VoxlingColor::Random;

 protected:
  VoxlingData() = default;
};

template <class TType>
struct VoxlingDataOf : VoxlingData {
  explicit VoxlingDataOf(TType voxlingType = TType::Random) : VoxlingType(voxlingType) {}
  TType VoxlingType;
};

using VoxlingData2D = VoxlingDataOf<VoxlingType2d>;
using VoxlingData3D = VoxlingDataOf<VoxlingType3d>;

}  // namespace Ombrel::Reading::VoxlingService
