#pragma once
#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "host/core/Mapping.h"

namespace Host {

// One moment of sound. A recording with one channel gives the same on both sides.
struct StereoSample {
  float Left = 0, Right = 0;
};

// A sound file, decoded piece by piece as it is listened to. Only the latest pieces are kept, and those only until
// its end is reached: a lesson has hundreds of voices, most of them silent. Any thread may read.
class Recording {
 public:
  // What is no sound, is cut off or is too long is a FormatException that begins with the name.
  explicit Recording(const Files::Path& file);
  Recording(std::string bytes, const std::string& name);
  ~Recording();

  int Rate() const { return _rate; }
  std::int64_t Count() const { return _count; }
  const std::string& Speaker() const { return _speaker; }  // the file's artist; nobody in most effects and music

  // Beyond its ends lies silence, or itself again if it loops.
  void Read(std::int64_t first, bool loops, std::span<StereoSample> samples) const;

 private:
  class Decoder;
  struct Piece {
    std::int64_t First;
    std::vector<StereoSample> Samples;
  };
  void Survey(const std::string& name);
  const Piece& PieceAt(std::int64_t position) const;
  void Rest() const;  // until it is listened to again

  const std::optional<Files::Mapping> _file;
  const std::string _own;
  const std::string_view _bytes;  // of either
  std::string _speaker;
  int _rate = 0;
  std::int64_t _count = 0;

  mutable std::mutex _mutex;
  mutable std::unique_ptr<Decoder> _decoder;
  mutable std::deque<Piece> _pieces;  // the latest first
};

}  // namespace Host
