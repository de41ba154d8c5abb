#include "templates/widgets/WidgetController.h"

#include "templates/widgets/WidgetService.h"

namespace Ombrel::Templates {
using namespace Host;

void WidgetControllerBase::Describe(Description<WidgetControllerBase>& d) {
  d.Bases<IWidgetController>().Inject(&WidgetControllerBase::_container).Mark(Reads<WidgetDataStructure>());
}

Task<> WidgetControllerBase::Init(Json widgetData) {
  _rawData = std::move(widgetData);
  try {
    ReadData(_rawData);
  } catch (const std::exception& error) {
    Log::Error("<color=white>Deserialization of WidgetData string failed. Exception was</color> {0}", error.what());
  }
  co_await OnInit();
}

}  // namespace Ombrel::Templates
