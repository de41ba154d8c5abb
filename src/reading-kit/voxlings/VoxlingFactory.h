#pragma once
#include "reading-kit/pieces/ExhaustivePicker.h"
#include "reading-kit/pieces/PieceFactory.h"
#include "reading-kit/voxlings/Voxling.h"

namespace Ombrel::Reading::VoxlingService {

template <class T>
using RandomExhaustivePicker = Pieces::ExhaustivePicker<T, T::Random>;
using VoxlingColorRandomExhaustivePicker = RandomExhaustivePicker<VoxlingColor>;
using Voxling2dRandomExhaustivePicker = RandomExhaustivePicker<VoxlingType2d>;
using Voxling3dRandomExhaustivePicker = RandomExhaustivePicker<VoxlingType3d>;

// Makes an activity's Voxlings. A random skin and colour are drawn in the call and written into the data;
// neither repeats until all have been seen. A cancelled token takes effect when the template has loaded.
class VoxlingFactory final : public Pieces::PieceFactory {
 public:
  using PieceFactory::PieceFactory;

  Host::Task<Host::Ref<Voxling3d>> CreateVoxling3d(Host::Ref<Host::SceneObject> parent,
                                                   Host::Shared<VoxlingData3D> data, Host::CancelToken token = {});
  Host::Task<Host::Ref<Voxling3d>> CreateVoxling3d(Host::Shared<VoxlingData3D> data, Host::CancelToken token = {}) {
    return CreateVoxling3d(nullptr, data, token);
  }
  // Obsolete, and warns of that.
  Host::Task<Host::Ref<Voxling2d>> CreateVoxling2d(Host::Ref<Host::SceneObject> parent,
                                                   Host::Shared<VoxlingData2D> data, Host::CancelToken token = {});

  void ResetRandomlyExhaustiveVoxlingList();

 private:
  template <class TVoxling, class TType>
  Host::Task<Host::Ref<TVoxling>> Create(Host::Ref<Host::SceneObject> parent, Host::Shared<VoxlingDataOf<TType>> data,
                                         Host::CancelToken token);

  Voxling2dRandomExhaustivePicker _models;
  Voxling3dRandomExhaustivePicker _skins;
  VoxlingColorRandomExhaustivePicker _colors;
};

using IVoxlingFactory = VoxlingFactory;

}  // namespace Ombrel::Reading::VoxlingService
