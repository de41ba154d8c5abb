/*
 * Refits a label when its text or size has changed since the last late update, then gives the
 * smallest fitting size to the whole row, which Row finds by climbing the ancestors.
 */
#include "reading-kit/pieces/EvenText.h"

#include <algorithm>

namespace Ombrel::Reading::Pieces {

using namespace Host;

void EvenText::OnLateUpdate() {
  auto& label = Label();
  if (_text == label.Text() && _givenSize == label.FontSize()) return;
  _text = label.Text();
  // A size other than the one given last was set from outside and becomes the new full size.
  if (_givenSize != label.FontSize()) _fullSize = label.FontSize();
  label.SetFontSize(_fullSize);
  _givenSize = _fittingSize = label.Boxes().FontSize();
  label.SetFontSize(_givenSize);

  auto row = Row();
  float size = _fittingSize;
  for (auto& text : row) size = std::min(size, text->_fittingSize);
  // Noting the size in _givenSize keeps the neighbours from taking it for a change from outside
  // and refitting.
  for (auto& text : row) text->Label().SetFontSize(text->_givenSize = size);
}

std::vector<Ref<EvenText>> EvenText::Row() const {
  for (auto parent = Owner().Parent(); parent; parent = parent->Parent()) {
    std::vector<Ref<EvenText>> row;
    for (auto& branch : parent->Children()) {
      auto texts = branch->GetAllBelow<EvenText>();
      std::erase_if(
          texts, [this](auto& text) { return !text->_text || text->_text->empty() || text->_fullSize != _fullSize; });
      // Two texts on one branch end the search, and the text keeps its own fitting size.
      if (texts.size() > 1) return {};
      row.insert(row.end(), texts.begin(), texts.end());
    }
    if (row.size() > 1) return row;
  }
  return {};
}

}  // namespace Ombrel::Reading::Pieces
