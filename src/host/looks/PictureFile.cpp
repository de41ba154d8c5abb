#include "host/looks/PictureFile.h"

#include <cstdint>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host::PictureFile {

static constexpr std::string_view PngStart = "\x89PNG", JpegStart = "\xFF\xD8", JpegEnd = "\xFF\xD9";

// With its highest byte first.
static std::uint32_t NumberAt(std::string_view bytes, std::size_t at, std::size_t length) {
  if (at + length > bytes.size()) FailAsCutOff();
  std::uint32_t number = 0;
  for (unsigned char byte : bytes.substr(at, length)) number = number << 8 | byte;
  return number;
}

// A PNG is a row of chunks, each a length, a name, that many bytes and a checksum. In one that is longer than its file
// the decoder would read for ever.
static void CheckPng(std::string_view bytes) {
  constexpr std::size_t FirstChunkAt = 8, WidthAt = 16, HeightAt = 20, LengthNameAndChecksum = 12;
  CheckSize({NumberAt(bytes, WidthAt, 4), NumberAt(bytes, HeightAt, 4)});
  if (!bytes.substr(FirstChunkAt + 4).starts_with("IHDR")) throw FormatException("The picture is damaged");
  std::string_view name;
  for (std::size_t at = FirstChunkAt; name != "IEND";) {
    auto length = NumberAt(bytes, at, 4);
    name = bytes.substr(at + 4, 4);
    at += LengthNameAndChecksum + length;
    if (at > bytes.size()) FailAsCutOff();
  }
}

// Any other makes the decoder look for the next marker in what this walk would skip.
static bool HasLength(std::uint32_t marker) { return marker >= 0xFFC0 && (marker < 0xFFD0 || marker > 0xFFD9); }

static bool BeginsFrame(std::uint32_t marker) {
  constexpr std::uint32_t HuffmanTables = 0xFFC4, ArithmeticTables = 0xFFCC;
  return marker >= 0xFFC0 && marker <= 0xFFCF && marker != HuffmanTables && marker != ArithmeticTables;
}

// Up to its pixels a JPEG is a row of segments, each a marker and a length. One of them may hold a small
// JPEG with an end of its own.
static void CheckJpeg(std::string_view bytes) {
  constexpr std::uint32_t Padding = 0xFFFF, Pixels = 0xFFDA;
  constexpr std::size_t HeightAt = 5, WidthAt = 7;
  std::size_t at = JpegStart.size();
  for (std::uint32_t marker; (marker = NumberAt(bytes, at, 2)) != Pixels;) {
    if (marker != Padding && !HasLength(marker)) throw FormatException("The picture is damaged");
    if (BeginsFrame(marker)) CheckSize({NumberAt(bytes, at + WidthAt, 2), NumberAt(bytes, at + HeightAt, 2)});
    at += marker == Padding ? 1 : 2 + NumberAt(bytes, at + 2, 2);
  }
  if (bytes.find(JpegEnd, at) == bytes.npos) FailAsCutOff();
}

bool HoldsPixels(std::string_view bytes) { return bytes.starts_with(PngStart) || bytes.starts_with(JpegStart); }

void CheckPixels(std::string_view bytes) { bytes.starts_with(PngStart) ? CheckPng(bytes) : CheckJpeg(bytes); }

void CheckSize(Vector2 size) {
  if (!(size.x >= 0 && size.y >= 0 && size.x <= LongestSide && size.y <= LongestSide))
    throw FormatException(
        Format("The picture is {0} x {1} pixels; a side can have up to {2}", size.x, size.y, LongestSide));
}

void FailAsCutOff() { throw FormatException("The picture is cut off"); }

}  // namespace Host::PictureFile
