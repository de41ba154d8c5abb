#pragma once
#include <string>
#include <vector>

#include "host/assets/CatalogueEntry.h"
#include "host/looks/Bitmap.h"

namespace Ombrel {

// A scene that is to be filmed, with all the files that it stands on.
struct Film {
  using Entries = std::vector<Host::CatalogueEntry>;

  // Takes from the contents, of which the later lie on top, the scene and whatever it names, and so on.
  Film(std::string scene, Host::PixelSize size, const std::vector<Entries>& contents);

  std::string Digest() const;  // the same on every checkout for as long as its files stay the same

  std::string Scene;
  Host::PixelSize Size;
  std::vector<Entries> Sources;  // what it needs of each content
};

}  // namespace Ombrel
