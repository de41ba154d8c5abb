#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// One layer of a layered image, as the content tools export it: where it lies, and its picture.
struct PSDLayerData {
  static void Describe(Host::Description<PSDLayerData>& d) {
    d.Field("name", &PSDLayerData::Name)
        .Field("x", &PSDLayerData::X)
        .Field("y", &PSDLayerData::Y)
        .Field("width", &PSDLayerData::Width)
        .Field("height", &PSDLayerData::Height)
        .Field("ImageAddressableKey", &PSDLayerData::ImageAddressableKey);
  }

  std::string Name;
  float X = 0, Y = 0, Width = 0, Height = 0;
  std::string ImageAddressableKey;
};

}  // namespace Ombrel::Templates
