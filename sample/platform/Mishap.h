#pragma once

#include <chrono>
#include <limits>
#include <optional>
#include <string>

#include "sample/platform/Reply.h"

namespace Sample {

// Something that goes wrong on purpose, and the requests that it strikes.
//
//     platform.Suffer(Mishap::Refuse().On("/Activity/End/").After(1).Times(2));
class Mishap {
 public:
  // The usual answer, late.
  static Mishap Slow(std::chrono::milliseconds delay);
  // A well-formed failure.
  static Mishap Refuse(int status = 503);
  // A web page with status 200, as a hotel's network would send.
  static Mishap Nonsense();
  // The first half of the usual answer, though the platform has done what was asked.
  static Mishap CutOff();
  // This reply instead of the platform's own.
  static Mishap Answer(Reply reply);

  // Only requests whose path begins like this.
  Mishap On(std::string pathPrefix) const;
  // Spares that many of them first.
  Mishap After(int requests) const;
  // Strikes that many and is over.
  Mishap Times(int requests) const;

  // Counts a request and tells whether it is struck.
  bool Strikes(const std::string& path);

  std::chrono::milliseconds Delay() const { return _delay; }
  const std::optional<Reply>& Substitute() const { return _substitute; }
  bool CutsOff() const { return _cutsOff; }

 private:
  Mishap() = default;

  std::chrono::milliseconds _delay{0};
  std::optional<Reply> _substitute;
  bool _cutsOff = false;
  std::string _pathPrefix;
  int _toSpare = 0;
  int _toStrike = std::numeric_limits<int>::max();
};

}  // namespace Sample
