#pragma once
#include "film/Film.h"

namespace Ombrel {

// Plays the film's scene, without the app's code, until its longest timeline ends, and has ffmpeg encode what is seen
// and heard as an MP4 file. Whatever the scene logs as a warning or worse fails it. No `Game` may exist: it runs its
// own.
void Shoot(const Film& film, const Host::Files::Path& file);

}  // namespace Ombrel
