/*
 * Registers the tap-it controller and workspace with the host's type registry, after the shared
 * word-layouts types.
 */
#include "word-layouts/tap-it/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/tap-it/TapItRoundController.h"
#include "word-layouts/tap-it/TapItWorkspace.h"

void RegisterTapItTypes() {
  RegisterWordLayoutsTypes();
  Host::TypeRegistry::Add<Ombrel::WordLayouts::TapItRoundController, Ombrel::WordLayouts::TapItWorkspace>();
}
