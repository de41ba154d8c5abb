/*
 * Turns a data record into a Voxling in the scene. The public calls replace a `Random` type with a
 * drawn one; `Create` then forms the asset key, settles the colour, loads the template, copies it
 * and initialises the copy from the record. The three pickers belong to the factory, so successive
 * calls draw from the same remaining choices.
 */
#include "reading-kit/voxlings/VoxlingFactory.h"

namespace Ombrel::Reading::VoxlingService {

using namespace Host;

static constexpr auto Voxling2dWarningMessage =
    "2d voxlings are obsolete and do not have support right now.  You should used 3d ones.";

template <class TType>
static std::string GetAddressableForVoxlingType(TType type) {
  // `Random` is 0, so it and anything below are refused, as is a value cast from beyond the last
  // member.
  if (type <= TType::Random || type > MembersOf<TType>().back())
    throw VoxlingServiceAddressableNotFoundException(NameOf(type));
  // `Bear` gives "VoxlingShared_Bear", while the 2d `Blue` gives "2D_Voxling_Blue_Prefab".
  return Format(std::is_same_v<TType, VoxlingType3d> ? "VoxlingShared_{0}" : "2D_Voxling_{0}_Prefab", NameOf(type));
}

Task<Ref<Voxling3d>> VoxlingFactory::CreateVoxling3d(Ref<SceneObject> parent, Shared<VoxlingData3D> data,
                                                     CancelToken token) {
  if (data->VoxlingType == VoxlingType3d::Random) data->VoxlingType = _skins.ResolveRandomItem();
  return Create<Voxling3d>(parent, data, token);
}

Task<Ref<Voxling2d>> VoxlingFactory::CreateVoxling2d(Ref<SceneObject> parent, Shared<VoxlingData2D> data,
                                                     CancelToken token) {
  Log::Warning(Voxling2dWarningMessage);
  if (data->VoxlingType == VoxlingType2d::Random) data->VoxlingType = _models.ResolveRandomItem();
  return Create<Voxling2d>(parent, data, token);
}

void VoxlingFactory::ResetRandomlyExhaustiveVoxlingList() {
  _models.ResetRandomlyExhaustiveList();
  _skins.ResetRandomlyExhaustiveList();
  _colors.ResetRandomlyExhaustiveList();
}

template <class TVoxling, class TType>
Task<Ref<TVoxling>> VoxlingFactory::Create(Ref<SceneObject> parent, Shared<VoxlingDataOf<TType>> data,
                                           CancelToken token) {
  auto key = GetAddressableForVoxlingType(data->VoxlingType);
  // Stays ahead of the first `co_await`, so the caller can read the drawn colour while the
  // template is still loading.
  if (data->Color == VoxlingColor::Random) data->Color = _colors.ResolveRandomItem();

  Shared<Template> objectTemplate = co_await DownloadObjectTemplate(key);
  // Checked before the copy is made, so that a cancelled call leaves nothing in the scene.
  token.ThrowIfCancelled();
  if (!objectTemplate) throw VoxlingServiceAddressableFailedToLoadException(key);

  auto voxling = CopyUnder(parent, *objectTemplate)->template Get<TVoxling>();
  if (!voxling) throw VoxlingServiceVoxlingFailedToInstantiateException(key);
  voxling->Init(*data);
  co_return voxling;
}

}  // namespace Ombrel::Reading::VoxlingService
