/*
 * Sets a spoken line into the narrated box on the same object and works out from the printed
 * characters where each word stands. The label gets its text first, because the words are read
 * back from its character boxes. Words and start times are then paired by position, each pair
 * making one highlight, and the finished list goes to the box as its narration. Buttons come last,
 * since each is given the highlight of its word. OverText places a single object in a similar way,
 * by searching for a text.
 */
#include "book-player/features/text/Typesetter.h"

#include "app/util/HighlightExtensions.h"
#include "host/text/Utf8.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using TextMeshExtensions::HighlightExtensions::PlaceRectTransformAtText;

namespace {

constexpr Vector2 WordPadding{14, -6}, ButtonPadding{24, 10};

// A word as it is printed. Its letters are without the signs around them.
struct PrintedWord {
  int First, Last;
  std::string Letters;
};

std::vector<PrintedWord> WordsOf(const Label& label) {
  std::vector<PrintedWord> words;
  bool isInWord = false;
  // Only spaces and line feeds part words. "Hi, Bo!" gives the ranges 0 to 2 and 4 to 6, signs
  // included, so a highlight covers the comma too, while the letters end up as "hi" and "bo".
  for (int index = 0; auto& character : label.Boxes().Characters()) {
    bool isBlank = character.Code == ' ' || character.Code == '\n';
    if (!isBlank && !isInWord) words.push_back({index, index});
    if (!isBlank) {
      words.back().Last = index;
      words.back().Letters += Utf8::Encode(std::u32string(1, character.Code));
    }
    isInWord = !isBlank;
    ++index;
  }
  for (auto& word : words) word.Letters = ToLower(Trim(word.Letters, ".,:;!?\"'"));
  return words;
}

void LayOver(const Label& label, const PrintedWord& word, SceneObject& object, Vector2 padding) {
  PlaceRectTransformAtText(label, *object.Get<RectTransform>(), word.First, word.Last, padding.x, padding.y);
}

}  // namespace

void SpokenLine::Describe(Description<SpokenLine>& d) {
  d.Field("clip", &SpokenLine::Clip).Field("text", &SpokenLine::Text).Field("starts", &SpokenLine::Starts);
}

void Typesetter::Describe(Description<Typesetter>& d) {
  d.Field("_line", &Typesetter::_line)
      .Field("_stretchWords", &Typesetter::_stretchWords)
      .Field("_highlightTemplate", &Typesetter::_highlightTemplate)
      .Field("_stretchWordTemplate", &Typesetter::_stretchWordTemplate);
}

void Typesetter::OnCreated() {
  auto box = Owner().Get<AutoHighlightTextBox>();
  auto label = box->Text();
  label->SetText(_line.Text);
  auto words = WordsOf(*label);
  if (words.size() != _line.Starts.size())
    Log::Error("The line \"{0}\" prints {1} words and speaks {2}", _line.Clip, words.size(), _line.Starts.size());

  TextBox::Highlights highlights;
  // When the counts differ, the shorter one decides: five words with four starts give four
  // highlights, and the fifth word stays without one.
  for (std::size_t i = 0; i < std::min(words.size(), _line.Starts.size()); ++i) {
    auto highlight = highlights.emplace_back(_highlightTemplate.Copy(box->HighlightContainer()));
    highlight->SetTimestamp(_line.Starts[i]);
    LayOver(*label, words[i], highlight->Owner(), WordPadding);
  }
  box->SetNarration(_line.Clip, highlights);

  // The bound is the number of highlights, so highlights[i] exists for each button, and a word
  // without a start time gets no button either.
  for (std::size_t i = 0; i < highlights.size(); ++i) {
    auto& word = words[i];
    // The letters are in lower case and trimmed by now, and the comparison is exact, so an entry
    // written "Cat" would match no word.
    if (std::find(_stretchWords.begin(), _stretchWords.end(), word.Letters) == _stretchWords.end()) continue;
    auto button = _stretchWordTemplate.Copy(box->StretchWordContainer());
    button->Owner().SetName("Word_" + word.Letters);
    button->SetWord(word.Letters, "WordSlow_" + word.Letters, highlights[i]);
    LayOver(*label, word, button->Owner(), ButtonPadding);
  }
}

void OverText::Describe(Description<OverText>& d) {
  d.Requires<RectTransform>()
      .Field("_textBox", &OverText::_textBox)
      .Field("_text", &OverText::_text)
      .Field("_padding", &OverText::_padding);
}

void OverText::OnStart() {
  // The index is noted before the placing and put back afterwards, so the object keeps its
  // position among its siblings, whether or not the text was found.
  int place = Owner().SiblingIndex();
  if (!PlaceRectTransformAtText(*_textBox->Text(), *Owner().Get<RectTransform>(), _text, _padding.x, _padding.y))
    Log::Error("{0} finds no \"{1}\" to lie over", Owner().Path(), _text);
  Owner().SetSiblingIndex(place);
}

}  // namespace Ombrel::TemplatesBookPlayer
