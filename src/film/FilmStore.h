#pragma once
#include "film/Film.h"

namespace Ombrel {

// Films that have been shot, kept by their digest, so that all checkouts and build folders of a machine share them.
// What nobody has asked for in a month goes.
class FilmStore {
 public:
  explicit FilmStore(Host::Files::Path folder) : _folder(std::move(folder)) {}

  Host::Files::Path Get(const Film& film) const;  // shoots it unless it is there, or waits for whoever is doing so

 private:
  void ForgetUnused() const;

  Host::Files::Path _folder;
};

}  // namespace Ombrel
