#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// One layer of a layered image, as the content tools export it: where it lies, and its picture.
struct PSDLayerData {
  static void Describe(Host::Description<PSDLayerData>& d) {
    d.Field("name", &PSDLayerData::name)
        .Field("x", &PSDLayerData::x)
        .Field("y", &PSDLayerData::y)
        .Field("width", &PSDLayerData::width)
        .Field("height", &PSDLayerData::height)
        .Field("ImageAddressableKey", &PSDLayerData::ImageAddressableKey);
  }

  std::string name;
  float x = 0, y = 0, width = 0, height = 0;
  std::string ImageAddressableKey;
};

}  // namespace Ombrel::Templates
