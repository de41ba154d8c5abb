#pragma once
#include "choice-activities/frog-and-flies/media/Preloaded.h"
#include "host/looks/Sprite.h"

namespace Ombrel::Toadsnack {

// The words' pictures. Each is its own sprite of a whole texture, centred, with 256 pixels to the unit.
class ImageLoader final : public Preloaded<Host::Sprite> {
 public:
  using Preloaded::Preloaded;

  Host::Task<> LoadImages(std::vector<std::string> imageAddresses) { return Load(std::move(imageAddresses)); }

  Host::Shared<Host::Sprite> GetLoadedImage(const std::string& imageAddress) const {
    auto picture = Find(imageAddress);
    if (!picture) Host::Log::Error("Image with address {0} has not been loaded. Returning null", imageAddress);
    return picture;
  }

 private:
  Host::Shared<Host::Sprite> Prepare(Host::Shared<Host::Sprite> loaded) const override {
    auto picture = Host::Make<Host::Sprite>(loaded->Texture);
    picture->PixelsPerUnit = 256;
    return picture;
  }
};

}  // namespace Ombrel::Toadsnack
