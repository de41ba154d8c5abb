#include "host/web/DownloadedAssets.h"

#include "host/assets/BundleCache.h"
#include "host/assets/Catalogue.h"
#include "host/looks/Texture.h"
#include "host/sound/AudioClip.h"

namespace Host::DownloadedAssets {

static Shared<Catalogue> Unpack(const WebRequest& request) {
  Bundle bundle{.Address = request.Url(),
                .Name = Format("{0:08x}", Bundle::Checksum(request.Url())),
                .Crc = Bundle::Checksum(request.Body())};
  auto& cache = The<BundleCache>();
  if (!cache.Has(bundle)) cache.Store(bundle, request.Body());
  cache.ClearOtherVersions(bundle);
  return Catalogue::OfFolders({cache.FolderOf(bundle)});
}

bool Include(const std::type_info& type) {
  return type == typeid(Shared<Texture>) || type == typeid(Shared<AudioClip>) || type == typeid(Shared<Catalogue>);
}

void ReadInto(void* value, const std::type_info& type, const WebRequest& request) {
  if (type == typeid(Shared<Texture>))
    *static_cast<Shared<Texture>*>(value) = Make<Texture>(request.Body());
  else if (type == typeid(Shared<AudioClip>))
    *static_cast<Shared<AudioClip>*>(value) = AudioClip::Decode(request.Body(), request.Url());
  else if (type == typeid(Shared<Catalogue>))
    *static_cast<Shared<Catalogue>*>(value) = Unpack(request);
  else
    throw ArgumentException("No download becomes that type");
}

}  // namespace Host::DownloadedAssets
