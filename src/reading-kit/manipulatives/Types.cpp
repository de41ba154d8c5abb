/*
 * Registers the manipulative component and its installer, so that scene data can name them as
 * component types.
 */
#include "reading-kit/manipulatives/Types.h"

#include "host/Types.h"
#include "reading-kit/manipulatives/ManipulativeInputColliderEventSystemInstaller.h"
#include "reading-kit/manipulatives/ManipulativeObject.h"

void RegisterManipulativesTypes() {
  using namespace Ombrel::Reading::Manipulatives;
  RegisterHostTypes();
  Host::TypeRegistry::Add<ManipulativeObject, ManipulativeInputColliderEventSystemInstaller>();
}
