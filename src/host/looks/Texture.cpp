/*
 * Keeps a picture as file bytes, a drawing or pixels, and decodes it when Pixels first needs to.
 * An edit makes the pixels the only source.
 */
#include "host/looks/Texture.h"

#include "host/looks/PictureFile.h"

namespace Host {

Texture::Texture(std::string fileBytes) {
  if (PictureFile::HoldsPixels(fileBytes)) {
    PictureFile::CheckPixels(fileBytes);
    _fileBytes = std::move(fileBytes);
  } else {
    _svg.emplace(fileBytes);
  }
}

Texture::Texture(Bitmap pixels) : _pixels(std::move(pixels)) {}

PixelSize Texture::Size() const { return _svg ? _svg->Size() : Pixels().Size; }

const Bitmap& Texture::Pixels() const {
  if (_pixels) return *_pixels;
  _pixels.emplace(PixelSize(1));  // what stays if the file is damaged, so that it fails once
  _pixels = _svg ? _svg->Draw(_svg->Size()) : Bitmap::Decode(_fileBytes);
  // Cairo draws colours multiplied by opacity, but Pixels gives them plain.
  if (_svg) _pixels->DivideByOpacity();
  return *_pixels;
}

void Texture::SetPixels(Bitmap pixels) {
  _pixels = std::move(pixels);
  EditPixels();
}

Bitmap& Texture::EditPixels() {
  // Decodes first, as the lines below drop what it would decode from.
  Pixels();
  _svg.reset();
  _fileBytes.clear();
  ++_version;
  return *_pixels;
}

}  // namespace Host
