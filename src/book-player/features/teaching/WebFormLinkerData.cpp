/*
 * Keeps lists of scene objects under string keys and turns the authors' linker data to and from
 * stored fields. The free functions search a plain list, where the first match wins. The
 * dictionary works on Entries, but only its two parallel lists are described as fields, so each
 * read or copy must end in OnAfterDeserialize, which rebuilds the map from them. The form data
 * types at the end only describe their fields, apart from the highlight text, which is cleaned
 * each time it is asked for.
 */
#include "book-player/features/teaching/WebFormLinkerData.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void WebFormLinkerReferences::Describe(Description<WebFormLinkerReferences>& d) {
  using Self = WebFormLinkerReferences;
  d.Field("Key", &Self::Key).Field("Hash", &Self::Hash).Field("References", &Self::References);
}

const WebFormLinkerReferences* Extensions::GetLinkerReferences(const LinkerList& list, int hash) {
  auto found = std::find_if(list.begin(), list.end(), [&](auto& entry) { return entry.Hash == hash; });
  return found == list.end() ? nullptr : &*found;
}

const WebFormLinkerReferences* Extensions::GetLinkerReferences(const LinkerList& list, const std::string& key) {
  auto found = std::find_if(list.begin(), list.end(), [&](auto& entry) { return entry.Key == key; });
  return found == list.end() ? nullptr : &*found;
}

void Extensions::RemoveLinkerReferences(LinkerList& list, const std::string& key) {
  // The objects are destroyed first, while the entries still hold the references to them. Empty
  // references are skipped, and a key that no entry has leaves the list as it was.
  for (auto& entry : list)
    for (auto& reference : entry.References)
      if (entry.Key == key && reference) reference->Owner().DestroyNow();
  std::erase_if(list, [&](auto& entry) { return entry.Key == key; });
}

void WebFormLinkerDictionary::Describe(Description<WebFormLinkerDictionary>& d) {
  d.Field("keys", &WebFormLinkerDictionary::_keys).Field("values", &WebFormLinkerDictionary::_values);
}

void WebFormLinkerDictionary::OnBeforeSerialize() {
  _keys.clear();
  _values.clear();
  for (auto& [key, components] : Entries) {
    _keys.push_back(key);
    _values.push_back(components);
  }
}

void WebFormLinkerDictionary::OnAfterDeserialize() {
  Entries.clear();
  // Entries is already empty here, so two keys with one value throw and leave an empty map. A key
  // that comes twice throws later, with the pairs before it already entered.
  if (_keys.size() != _values.size())
    throw Exception(
        Format("there are {0} keys and {1} values after deserialization. Make sure that both key and value "
               "types are serializable.",
               _keys.size(), _values.size()));
  for (std::size_t i = 0; i < _keys.size(); ++i) {
    if (Entries.contains(_keys[i])) throw ArgumentException(Format("The key \"{0}\" comes twice", _keys[i]));
    Entries[_keys[i]] = _values[i];
  }
}

void WebFormLinkerData::Describe(Description<WebFormLinkerData>& d) { d.Field("Key", &WebFormLinkerData::Key); }

void PointerWebFormLinkerData::Describe(Description<PointerWebFormLinkerData>& d) {
  using Self = PointerWebFormLinkerData;
  d.Bases<WebFormLinkerData>().Field("Position", &Self::Position).Field("Rotation", &Self::Rotation);
}

void TextHighlightWebFormLinkerData::Describe(Description<TextHighlightWebFormLinkerData>& d) {
  using Self = TextHighlightWebFormLinkerData;
  d.Bases<WebFormLinkerData>().Field("TextBoxId", &Self::TextBoxId).Field("TextToHighlight", &Self::_textToHighlight);
}

std::string TextHighlightWebFormLinkerData::TextToHighlight() const {
  std::string plain;
  bool isInTag = false;
  // The line breaks are replaced first, since the loop would drop them like other tags.
  // "a<i>b</i><br>c" gives "ab", a line feed and "c". A "<" that is never closed swallows the rest
  // of the text, while a ">" outside a tag is kept.
  for (char each : Replace(_textToHighlight, "<br>", "\n")) {
    if (isInTag || each == '<')
      isInTag = each != '>';
    else
      plain += each;
  }
  return plain;
}

}  // namespace Ombrel::TemplatesBookPlayer

using Links = Host::Value<Ombrel::TemplatesBookPlayer::WebFormLinkerDictionary>;

void Links::Read(Dictionary& dictionary, const Json& json, JsonReader& reader) {
  reader.ReadFields(&dictionary, TypeInfo::Of<Dictionary>(), json);
  dictionary.OnAfterDeserialize();
}

void Links::Copy(Dictionary& dictionary, const Dictionary& original, const Copies& copies) {
  // The original is const and its two lists may lag behind its Entries, so they are filled on a
  // local copy, and the fields are then copied from that.
  auto stored = original;
  stored.OnBeforeSerialize();
  TypeInfo::Of<Dictionary>().CopyFields(&dictionary, &stored, copies);
  dictionary.OnAfterDeserialize();
}
