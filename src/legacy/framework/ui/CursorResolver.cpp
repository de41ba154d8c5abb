/*
 * Keeps two separate maps, one from names to pictures and one from mouse states to names; nothing
 * here checks that a default name has a picture.
 */
#include "legacy/framework/ui/CursorResolver.h"

namespace Ombrel::UIServices::V1::Core {

void CursorResolver::AddCursorData(const std::string& cursorName, CursorData cursorData) {
  // Adding a name again replaces its picture.
  if (!cursorName.empty()) _dataMap[cursorName] = std::move(cursorData);
}

std::optional<CursorData> CursorResolver::GetCursorData(const std::string& cursorName) const {
  auto found = _dataMap.find(cursorName);
  return found == _dataMap.end() ? std::nullopt : std::optional(found->second);
}

std::optional<CursorData> CursorResolver::RemoveCursorData(const std::string& cursorName) {
  // The copy is taken before the erasure, which would otherwise leave nothing to return. An
  // unknown name gives an empty result.
  auto removed = GetCursorData(cursorName);
  _dataMap.erase(cursorName);
  return removed;
}

std::string CursorResolver::GetDefaultCursor(CursorBindingType cursorBindingType) const {
  auto found = _defaultCursorMap.find(cursorBindingType);
  return found == _defaultCursorMap.end() ? "" : found->second;
}

void CursorResolver::SetDefaultCursor(std::string cursorName, CursorBindingType cursorBindingType) {
  _defaultCursorMap[cursorBindingType] = std::move(cursorName);
}

}  // namespace Ombrel::UIServices::V1::Core
