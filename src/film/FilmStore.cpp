/*
 * Finds a film by its digest and shoots it only if no file of that name exists. A lock file for
 * each digest makes a second process wait and then find the film finished.
 */
#include "film/FilmStore.h"

#include <sys/file.h>

#include <cstdio>

#include "film/Shooting.h"

namespace Ombrel {

using namespace Host;
namespace fs = std::filesystem;

constexpr std::chrono::days Kept{30};

Files::Path FilmStore::Get(const Film& film) const {
  auto file = _folder / (film.Digest() + ".mp4"), lockFile = Files::Path(file).replace_extension(".lock");
  Files::MakeFolder(_folder);
  // The "e" keeps the ffmpeg processes from inheriting the lock. Closing the file frees it, even
  // when shooting throws.
  std::unique_ptr<std::FILE, decltype(&std::fclose)> lock(std::fopen(lockFile.c_str(), "we"), std::fclose);
  if (!lock || flock(fileno(lock.get()), LOCK_EX) != 0)
    throw IOException(Format("{0} can't be locked", lockFile.string()));

  if (Files::Exists(file)) {
    fs::last_write_time(file, fs::file_time_type::clock::now());
  } else {
    Shoot(film, file);
    ForgetUnused();
  }
  return file;
}

void FilmStore::ForgetUnused() const {
  for (auto& each : fs::directory_iterator(_folder)) {
    std::error_code gone;  // another build may be quicker
    auto used = each.last_write_time(gone);
    // Shoots that broke off leave whole folders here, hence `remove_all`.
    if (!gone && used < fs::file_time_type::clock::now() - Kept) fs::remove_all(each, gone);
  }
}

}  // namespace Ombrel
