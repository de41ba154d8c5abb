#pragma once
#include "book-player/features/buttons/SpokenButtons.h"
#include "book-player/features/text/AutoHighlightTextBox.h"

namespace Ombrel::TemplatesBookPlayer {

// A line as the voice has made it; content writes "@line(KEY)".
struct SpokenLine {
  static void Describe(Host::Description<SpokenLine>& d);

  std::string Clip, Text;
  std::vector<Host::Duration> Starts;  // one for each word
};

// Fills the narrated box beside it from a spoken line: the text, a timed highlight behind each word, and a button over
// each word that a child may have stretched. So a book names neither a time nor a place of any word.
class Typesetter final : public Host::Component {
 public:
  static void Describe(Host::Description<Typesetter>& d);

 private:
  void OnCreated() override;

  SpokenLine _line;
  std::vector<std::string> _stretchWords;  // of the word bank; each gets a button wherever it stands
  Host::TemplateOf<ReadingHighlight> _highlightTemplate;
  Host::TemplateOf<StretchWordButton> _stretchWordTemplate;
};

// Lays its rectangle over the first place where a box prints that text: for a word's button, highlight or pointer.
class OverText final : public Host::Component {
 public:
  static void Describe(Host::Description<OverText>& d);

 private:
  void OnStart() override;

  Host::Ref<TextBox> _textBox;
  std::string _text;
  Host::Vector2 _padding{0};
};

}  // namespace Ombrel::TemplatesBookPlayer
