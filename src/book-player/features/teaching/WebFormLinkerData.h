#pragma once
#include "host/Host.h"

// How a teaching moment's timeline finds the pointers and highlights of its page: by a key.
namespace Ombrel::TemplatesBookPlayer {

// The objects that stand under one key.
struct WebFormLinkerReferences {
  static void Describe(Host::Description<WebFormLinkerReferences>& d);

  std::string Key;
  int Hash = 0;
  std::vector<Host::Ref<Host::Component>> References;
};

namespace Extensions {

using LinkerList = std::vector<WebFormLinkerReferences>;

const WebFormLinkerReferences* GetLinkerReferences(const LinkerList& list, int hash);  // the first, or none
const WebFormLinkerReferences* GetLinkerReferences(const LinkerList& list, const std::string& key);
void RemoveLinkerReferences(LinkerList& list, const std::string& key);  // all of that key, with their objects

}  // namespace Extensions

// The same as a map, which content stores as two lists. Reading and copying one keeps both in step.
class WebFormLinkerDictionary {
 public:
  using Components = std::vector<Host::Ref<Host::Component>>;

  static void Describe(Host::Description<WebFormLinkerDictionary>& d);

  void OnBeforeSerialize();
  void OnAfterDeserialize();  // fails for lists of two lengths, and for a key that comes twice

  Host::OrderedMap<std::string, Components> Entries;

 private:
  std::vector<std::string> _keys;
  std::vector<Components> _values;
};

// What the authors' form says about a link.
struct WebFormLinkerData {
  static void Describe(Host::Description<WebFormLinkerData>& d);

  std::string Key;
};

struct PointerWebFormLinkerData : WebFormLinkerData {
  static void Describe(Host::Description<PointerWebFormLinkerData>& d);

  Host::Vector2 Position{0};
  float Rotation = 0;
};

// Names the text that a teaching moment lights up.
class TextHighlightWebFormLinkerData : public WebFormLinkerData {
 public:
  static void Describe(Host::Description<TextHighlightWebFormLinkerData>& d);

  std::string TextToHighlight() const;  // without tags; "<br>" is a line feed
  void SetTextToHighlight(std::string text) { _textToHighlight = std::move(text); }

  int TextBoxId = 0;

 private:
  std::string _textToHighlight;
};

}  // namespace Ombrel::TemplatesBookPlayer

template <>
struct Host::Value<Ombrel::TemplatesBookPlayer::WebFormLinkerDictionary> {
  using Dictionary = Ombrel::TemplatesBookPlayer::WebFormLinkerDictionary;

  static void Read(Dictionary& dictionary, const Json& json, JsonReader& reader);
  static void Copy(Dictionary& dictionary, const Dictionary& original, const Copies& copies);
};
