#include "host/assets/CatalogueEntry.h"

namespace Host {

void CatalogueEntry::Describe(Description<CatalogueEntry>& d) {
  d.Field("path", &CatalogueEntry::Path)
      .Required()
      .Field("labels", &CatalogueEntry::Labels)
      .Field("bundles", &CatalogueEntry::Bundles)
      .Field("type", &CatalogueEntry::Type)
      .OmittedWhenNull();
}

static std::string TypeNamedIn(const Files::Path& file) {
  if (file.extension() != ".json") return "";
  auto document = ParseJson(Files::Read(file), file.string());
  auto type = document.find("type");
  return type != document.end() && type->is_string() ? type->get<std::string>() : "";
}

const std::string& CatalogueEntry::NamedType() const {
  if (!Type) Type = Folder.empty() ? "" : TypeNamedIn(Folder / Path);
  return *Type;
}

}  // namespace Host
