/*
 * Loads templates by key and copies them under a parent, turning an unknown key into a null
 * template and a vanished parent into a cancellation.
 */
#include "reading-kit/pieces/PieceFactory.h"

#include "host/assets/AssetLocation.h"

namespace Ombrel::Reading::Pieces {

using namespace Host;

Task<Shared<Template>> PieceFactory::DownloadObjectTemplate(std::string key) {
  try {
    co_return co_await _addressableLoader->LoadAssetAsync<Template>(key);
  } catch (const UnknownKeyException&) {
    // Only an unknown key becomes null; other errors of the loader reach the caller.
    co_return nullptr;
  }
}

Ref<SceneObject> PieceFactory::CopyUnder(Ref<SceneObject> parent, const Template& objectTemplate,
                                         const CopyOptions& options) {
  // A reference that was set but no longer holds has lost its object; one that was never set
  // passes this check.
  if (parent.IsSet() && !parent) throw OperationCancelledException();
  return objectTemplate.Copy(parent, options);
}

}  // namespace Ombrel::Reading::Pieces
