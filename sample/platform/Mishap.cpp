/*
 * Describes failures and decides which requests they hit. The static methods choose what goes
 * wrong; On, After and Times return changed copies, so they can be chained in any order. Strikes
 * counts down in the object itself, so it must be called once for each request.
 */
#include "sample/platform/Mishap.h"

namespace Sample {

Mishap Mishap::Slow(std::chrono::milliseconds delay) {
  Mishap mishap;
  mishap._delay = delay;
  return mishap;
}

Mishap Mishap::Refuse(int status) { return Answer(Reply::Failure(status, "The platform was told to refuse")); }

Mishap Mishap::Nonsense() {
  return Answer({.Body = "<html>Welcome to our network!</html>", .ContentType = "text/html"});
}

Mishap Mishap::CutOff() {
  Mishap mishap;
  mishap._cutsOff = true;
  return mishap;
}

Mishap Mishap::Answer(Reply reply) {
  Mishap mishap;
  mishap._substitute = std::move(reply);
  return mishap;
}

Mishap Mishap::On(std::string pathPrefix) const {
  Mishap mishap = *this;
  mishap._pathPrefix = std::move(pathPrefix);
  return mishap;
}

Mishap Mishap::After(int requests) const {
  Mishap mishap = *this;
  mishap._toSpare = requests;
  return mishap;
}

Mishap Mishap::Times(int requests) const {
  Mishap mishap = *this;
  mishap._toStrike = requests;
  return mishap;
}

bool Mishap::Strikes(const std::string& path) {
  // A path that does not match uses up neither count. With After(1) and Times(2), the second and
  // third matching requests are struck and later ones pass.
  if (!path.starts_with(_pathPrefix) || _toStrike <= 0) return false;
  if (_toSpare > 0) {
    --_toSpare;
    return false;
  }
  --_toStrike;
  return true;
}

}  // namespace Sample
