#pragma once
#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

namespace Host {

// One moment of sound. A recording with one channel gives the same on both sides.
struct StereoSample {
  float Left = 0, Right = 0;
};

// The bytes of a sound file, decoded piece by piece as they are listened to. Only the latest pieces are
// kept, so long music costs little more than its file. Any thread may read.
class Recording {
 public:
  // What is no sound, is cut off or is too long is a FormatException that begins with `name`.
  Recording(std::string bytes, const std::string& name);
  ~Recording();

  int Rate() const { return _rate; }
  std::int64_t Count() const { return _count; }

  // Beyond its ends lies silence, or itself again if it loops.
  void Read(std::int64_t first, bool loops, std::span<StereoSample> samples) const;

 private:
  class Decoder;
  struct Piece {
    std::int64_t First;
    std::vector<StereoSample> Samples;
  };
  const Piece& PieceAt(std::int64_t position) const;

  const std::string _bytes;
  int _rate = 0;
  std::int64_t _count = 0;

  mutable std::mutex _mutex;
  mutable std::unique_ptr<Decoder> _decoder;
  mutable std::deque<Piece> _pieces;  // the latest first
};

}  // namespace Host
