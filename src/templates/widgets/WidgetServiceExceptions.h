#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

struct WidgetServiceNullOrWhitespaceAddressableKeyException : Host::Exception {
  WidgetServiceNullOrWhitespaceAddressableKeyException()
      : Exception("WidgetService: Addressable Key is Null or Whitespace") {}
};

struct WidgetServiceAddressableKeyNotFoundException : Host::Exception {
  explicit WidgetServiceAddressableKeyNotFoundException(const std::string& key)
      : Exception(Host::Format("WidgetService: Addressable: {0} not found", key)) {}
};

struct WidgetServiceLayoutTypeNotFoundException : Host::Exception {
  explicit WidgetServiceLayoutTypeNotFoundException(const std::string& layoutType)
      : Exception(Host::Format("WidgetService: Layout Type: {0} not found", layoutType)) {}
};

struct WidgetServiceNullObjectTemplateException : Host::Exception {
  explicit WidgetServiceNullObjectTemplateException(const std::string& key)
      : Exception(Host::Format("WidgetService: Failed to Load Addressable: {0}", key)) {}
};

struct WidgetServiceDuplicateLayoutTypeException : Host::Exception {
  explicit WidgetServiceDuplicateLayoutTypeException(const std::string& layoutType)
      : Exception(Host::Format("WidgetService: Duplicated widget LayoutType: {0}", layoutType)) {}
};

struct WidgetServiceMissingWidgetControllerForAddressableException : Host::Exception {
  explicit WidgetServiceMissingWidgetControllerForAddressableException(const std::string& key)
      : Exception(Host::Format("WidgetService: Addressable: {0} is missing a widget or workspace controller "
                               "monobehavior. Make sure you attach a version of the script to your prefab",
                               key)) {}
};

struct WidgetServiceMissingWidgetControllerForLayoutTypeException : Host::Exception {
  explicit WidgetServiceMissingWidgetControllerForLayoutTypeException(const std::string& layoutType)
      : Exception(Host::Format("WidgetService: Layout Type: {0} is missing a widget or workspace controller "
                               "monobehavior. Make sure you attach a version of the script to your prefab",
                               layoutType)) {}
};

}  // namespace Ombrel::Templates
