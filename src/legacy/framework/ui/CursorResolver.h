#pragma once
#include <map>
#include <optional>
#include <string>

#include "host/window/Screen.h"

namespace Ombrel::UIServices::V1 {
namespace Core {

enum class CursorBindingType { Hover, Click, Drag };

using CursorData = Host::Screen::Cursor;

// The pictures of the mouse pointer by name, and the usual one for each thing that the mouse does.
class CursorResolver final : public Host::Object {
 public:
  void AddCursorData(const std::string& cursorName, CursorData cursorData);  // an empty name is ignored
  std::optional<CursorData> GetCursorData(const std::string& cursorName) const;
  std::optional<CursorData> RemoveCursorData(const std::string& cursorName);

  std::string GetDefaultCursor(CursorBindingType cursorBindingType) const;  // empty if there is none
  void SetDefaultCursor(std::string cursorName, CursorBindingType cursorBindingType);

 private:
  std::map<std::string, CursorData> _dataMap;
  std::map<CursorBindingType, std::string> _defaultCursorMap;
};

}  // namespace Core

namespace Interfaces {
using ICursorData = Core::CursorData;
using ICursorResolver = Core::CursorResolver;
}  // namespace Interfaces

}  // namespace Ombrel::UIServices::V1
