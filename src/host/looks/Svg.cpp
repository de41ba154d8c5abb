#include "host/looks/Svg.h"

#include <librsvg/rsvg.h>

#include <mutex>
#include <optional>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/looks/PictureFile.h"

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

// One walk over the elements, for what librsvg doesn't tell and what it would not survive: it decodes embedded
// pictures of any size, and follows nested elements until the stack ends.
class Survey {
 public:
  explicit Survey(std::string_view text) {
    static constexpr GMarkupParser parser{.start_element = OnElement};
    Owned<GMarkupParseContext, g_markup_parse_context_free> walk(
        g_markup_parse_context_new(&parser, {}, this, nullptr));
    Complaint complaint;
    bool isSound = g_markup_parse_context_parse(walk.get(), text.data(), text.size(), &complaint.Error);
    if (_root != "svg") throw FormatException("The picture is no PNG, JPEG or SVG");
    if (!_objection.empty()) throw FormatException(_objection);
    if (!isSound) complaint.Throw();
    if (!g_markup_parse_context_end_parse(walk.get(), nullptr)) PictureFile::FailAsCutOff();
  }

  std::string Border;

 private:
  static constexpr unsigned Deepest = 40;

  static void OnElement(GMarkupParseContext* walk, const char* name, const char** attributes, const char** values,
                        void* survey, GError**) {
    auto& self = *static_cast<Survey*>(survey);
    if (!self._objection.empty()) return;
    auto depth = g_slist_length(const_cast<GSList*>(g_markup_parse_context_get_element_stack(walk)));
    if (depth == 1) self._root = name;
    if (depth > Deepest) self._objection = Format("The drawing is nested more than {0} deep", Deepest);
    for (; *attributes; ++attributes, ++values) self.Note(name, *attributes, *values);
  }

  void Note(std::string_view element, std::string_view attribute, std::string_view value) {
    if (element == "svg" && attribute == "data-border" && Border.empty()) Border = value;
    if (attribute.ends_with("href") && !value.starts_with('#') && element != "a")
      _objection = Format("The drawing's <{0}> refers to something outside of it", element);
  }

  std::string _root, _objection;
};

Vector2 StatedSize(RsvgHandle& handle) {
  gboolean hasWidth, hasHeight, hasBox;
  RsvgLength width, height;
  RsvgRectangle box;
  rsvg_handle_get_intrinsic_dimensions(&handle, &hasWidth, &width, &hasHeight, &height, &hasBox, &box);
  if (hasWidth && hasHeight && width.unit == RSVG_UNIT_PX && height.unit == RSVG_UNIT_PX)
    return {width.length, height.length};
  if (hasBox) return {box.width, box.height};
  throw FormatException("The picture states no size");
}

}  // namespace

struct Svg::Document {
  ~Document() { g_clear_object(&Handle); }
  RsvgHandle* Handle = nullptr;
  std::mutex InUse;
};

Svg::Svg(std::string_view text) : _document(std::make_shared<Document>()) {
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
  for (auto& word : Split(Replace(Survey(text).Border, ",", " "), ' '))
    if (auto number = ParseNumber<float>(word)) _border.push_back(*number);

  Complaint complaint;
  auto bytes = reinterpret_cast<const guint8*>(text.data());
  _document->Handle = rsvg_handle_new_from_data(bytes, text.size(), &complaint.Error);  // without a base address
  if (!_document->Handle) complaint.Throw();
  _size = StatedSize(*_document->Handle);
  PictureFile::CheckSize(_size);
}

Bitmap Svg::Draw(PixelSize size) const {
  Bitmap bitmap(size);
  if (bitmap.Pixels.empty() || _size.x * _size.y == 0) return bitmap;
  Owned<cairo_surface_t, cairo_surface_destroy> surface(cairo_image_surface_create_for_data(
      reinterpret_cast<unsigned char*>(bitmap.Pixels.data()), CAIRO_FORMAT_ARGB32, size.x, size.y, bitmap.Pitch()));
  Owned<cairo_t, cairo_destroy> pen(cairo_create(surface.get()));
  cairo_scale(pen.get(), double(size.x) / _size.x, double(size.y) / _size.y);

  const RsvgRectangle whole{0, 0, _size.x, _size.y};
  Complaint complaint;
  std::lock_guard lock(_document->InUse);
  if (!rsvg_handle_render_document(_document->Handle, pen.get(), &whole, &complaint.Error)) complaint.Throw();
  cairo_surface_flush(surface.get());
  return bitmap;
}

}  // namespace Host
