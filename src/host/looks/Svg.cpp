/*
 * Draws an SVG through librsvg and cairo into bitmaps of any size. The constructor only surveys
 * the text, takes size and border from it and keeps it; the first Draw has Document::Read parse it
 * into a handle, which later calls reuse. Copies share the document, so its mutex guards both
 * parsing and rendering.
 */
#include "host/looks/Svg.h"

#include <librsvg/rsvg.h>

#include <mutex>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/looks/PictureFile.h"
#include "host/looks/SvgSurvey.h"

namespace Host {

namespace {

template <class T, auto Free>
using Owned = std::unique_ptr<T, decltype([](T* owned) { Free(owned); })>;

// Where a call into GLib leaves its complaint.
struct Complaint {
  ~Complaint() { g_clear_error(&Error); }
  [[noreturn]] void Throw() const {
    throw FormatException(Format("The drawing can't be read: {0}", Error ? Trim(Error->message) : ""));
  }
  GError* Error = nullptr;
};

}  // namespace

// librsvg takes milliseconds to read a drawing. It does so when that is first drawn, mostly on another thread than the
// frame's.
struct Svg::Document {
  ~Document() { g_clear_object(&Handle); }
  RsvgHandle& Read();

  std::mutex InUse;
  std::string Text;
  RsvgHandle* Handle = nullptr;
};

// The caller must hold InUse, as this moves Text out and sets Handle.
RsvgHandle& Svg::Document::Read() {
  if (Handle) return *Handle;
  const auto text = std::move(Text);
  auto bytes = reinterpret_cast<const guint8*>(text.data());
  Complaint complaint;
  Handle = rsvg_handle_new_from_data(bytes, text.size(), &complaint.Error);  // without a base address
  if (!Handle) complaint.Throw();
  return *Handle;
}

Svg::Svg(std::string_view text) : _document(std::make_shared<Document>()) {
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
  // Goes first, as it throws for drawings that librsvg must not get.
  SvgSurvey survey(text);
  if (!survey.StatedSize()) throw FormatException("The picture states no size");
  _size = *survey.StatedSize();
  PictureFile::CheckSize(_size);
  _border = survey.Border;
  _document->Text = text;
}

Bitmap Svg::Draw(PixelSize size, const PixelArea& part) const {
  Bitmap bitmap(part.Size());
  // A drawing without width or height stays blank, which also keeps the scale below from dividing
  // by zero.
  if (bitmap.Pixels.empty() || _size.x * _size.y == 0) return bitmap;
  auto [width, height] = std::pair(bitmap.Size.x, bitmap.Size.y);
  Owned<cairo_surface_t, cairo_surface_destroy> surface(cairo_image_surface_create_for_data(
      reinterpret_cast<unsigned char*>(bitmap.Pixels.data()), CAIRO_FORMAT_ARGB32, width, height, bitmap.Pitch()));
  Owned<cairo_t, cairo_destroy> pen(cairo_create(surface.get()));
  // Cairo counts y from the top, the part from the bottom: of 100 rows, a part from 20 to 50 has
  // its top 50 rows down, so the drawing moves by 50 - 100 = -50. Coming before the scale, the
  // shift is in pixels of the bitmap.
  cairo_translate(pen.get(), -part.Min.x, part.Max.y - size.y);
  cairo_scale(pen.get(), double(size.x) / _size.x, double(size.y) / _size.y);

  const RsvgRectangle whole{0, 0, _size.x, _size.y};
  Complaint complaint;
  std::lock_guard lock(_document->InUse);
  if (!rsvg_handle_render_document(&_document->Read(), pen.get(), &whole, &complaint.Error)) complaint.Throw();
  cairo_surface_flush(surface.get());
  return bitmap;
}

}  // namespace Host
