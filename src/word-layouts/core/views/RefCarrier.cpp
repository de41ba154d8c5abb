#include "word-layouts/core/views/RefCarrier.h"

namespace Ombrel::WordLayouts {
using namespace Host;

void RefCarrier::Describe(Description<RefCarrier>& d) {
  d.Field("_text", &RefCarrier::Text)
      .Field("_image", &RefCarrier::_image)
      .Field("_highlight", &RefCarrier::_highlight)
      .Field("_dragRootObject", &RefCarrier::_dragRootObject)
      .Field("_bucketLabelText", &RefCarrier::BucketLabelText)
      .Field("DisplayedImage", &RefCarrier::DisplayedImage)
      .Field("_cvTokenAnimation", &RefCarrier::_cvTokenAnimation)
      .Field("ToeknType", &RefCarrier::ToeknType)
      .Field("StringValue", &RefCarrier::StringValue);
}

void RefCarrier::SetText(std::string_view text) {
  if (Text) Text->SetText(std::string(Trim(text)));
}

}  // namespace Ombrel::WordLayouts
