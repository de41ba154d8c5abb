#include "shell/wrap-up/WrapUpScreenService.h"

namespace Ombrel::Shell {

using namespace Host;

void WrapUpScreenData::Describe(Description<WrapUpScreenData>& d) {
  d.Field("Stars", &WrapUpScreenData::Stars).Named("stars_earned");
}

WrapUpScreenData WrapUpScreenService::GetWrapUpScreenData() const {
  auto configuration = _stateContainer->Configuration();
  if (!configuration || IsBlank(configuration->Data())) throw GetWrapUpScreenDataException();
  try {
    return Read<WrapUpScreenData>(ParseJson(configuration->Data()));
  } catch (const JsonError&) {
    throw GetWrapUpScreenDataException();
  }
}

}  // namespace Ombrel::Shell
