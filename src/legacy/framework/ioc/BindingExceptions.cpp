/*
 * Words the messages of the container's exceptions and keeps the type concerned, so that a catcher
 * needn't read it from the text.
 */
#include "legacy/framework/ioc/BindingExceptions.h"

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::QuorrelIoc::Core::V1::Exceptions {

// For the category "Tile" the text ends its first sentence with "and category Tile."; for the
// default binding that place is empty.
MissingBindingException::MissingBindingException(const TypeInfo& bindingType, const Category& category)
    : Exception(Format("No binding found for type {0} and category {1}. Did you forget to bind the type?",
                       bindingType.Name, category.Text())),
      BindingType(&bindingType) {}

TypeAlreadyBoundException::TypeAlreadyBoundException(const TypeInfo& bindingType)
    : TypeAlreadyBoundException(bindingType, Format("Type {0} was already bound by the container!", bindingType.Name)) {
}

// Lets the category variant bring its own message. Only the address of the type's description is
// kept, so that must outlive the exception.
TypeAlreadyBoundException::TypeAlreadyBoundException(const TypeInfo& bindingType, const std::string& message)
    : Exception(message), BindingType(&bindingType) {}

TypeCategoryAlreadyBoundException::TypeCategoryAlreadyBoundException(const TypeInfo& bindingType,
                                                                     const V1::Category& category)
    : TypeAlreadyBoundException(bindingType, Format("Type {0} was already bound with category {1} by the container!",
                                                    bindingType.Name, category.Text())),
      Category(category) {}

}  // namespace Ombrel::QuorrelIoc::Core::V1::Exceptions
