#pragma once
#include "host/core/Errors.h"
#include "host/types/TypeInfo.h"
#include "legacy/framework/ioc/Category.h"

namespace Ombrel::QuorrelIoc::Core::V1::Exceptions {

// A binding that could never give what it promises.
struct InvalidBindingException : Host::Exception {
  using Exception::Exception;
};

// Nothing is bound for a type, or not under that category.
struct MissingBindingException : Host::Exception {
  MissingBindingException(const Host::TypeInfo& bindingType, const Category& category);
  const Host::TypeInfo* BindingType;
};

// A type was inherited a second time.
struct TypeAlreadyBoundException : Host::Exception {
  explicit TypeAlreadyBoundException(const Host::TypeInfo& bindingType);
  const Host::TypeInfo* BindingType;

 protected:
  TypeAlreadyBoundException(const Host::TypeInfo& bindingType, const std::string& message);
};

// The same under a category, or a binding was given a second category.
struct TypeCategoryAlreadyBoundException : TypeAlreadyBoundException {
  TypeCategoryAlreadyBoundException(const Host::TypeInfo& bindingType, const V1::Category& category);
  V1::Category Category;
};

}  // namespace Ombrel::QuorrelIoc::Core::V1::Exceptions
