/*
 * Leads the child to an answer elsewhere in the book and back: the panel opens, the thumbnail is
 * framed, the page opens, and a label or words on it are marked. Marks go on the page opened last,
 * or on the question's own, so `OpenPage` must finish before them. Closing takes the marks off
 * before the page and the panel go.
 */
#include "book-player/quiz/LookBack.h"

#include "book-player/features/buttons/SpokenButtons.h"
#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/features/text/TextBox.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

template <class Feature>
static Ref<Feature> FindFeature(const PageContent& page, int (Feature::*idOf)() const, int id, const char* kind) {
  for (auto& feature : page.GetFeatures<Feature>())
    if ((*feature.*idOf)() == id) return feature;
  throw InvalidOperationException(Format("The page has no {0} with id {1}", kind, id));
}

void AnswerPlace::Describe(Description<AnswerPlace>& d) {
  d.Field("LabelId", &AnswerPlace::LabelId)
      .Field("TextBoxId", &AnswerPlace::TextBoxId)
      .Field("StartCharacterIndex", &AnswerPlace::StartCharacterIndex)
      .Field("EndCharacterIndex", &AnswerPlace::EndCharacterIndex);
}

LookBack::LookBack(Ref<PageContent> ownPage, Ref<QuickNavButton> quickNav, CancelToken token)
    : _page(std::move(ownPage)), _quickNav(std::move(quickNav)), _token(std::move(token)) {}

Task<> LookBack::OpenPage(int pageId) {
  co_await Delay(250ms, _token);
  co_await _quickNav->OpenQuickNavPanel(false);
  // Noted before the steps that can still throw, so that `Close` puts the panel away even if the
  // page couldn't be opened.
  _isPanelOpen = true;
  co_await Delay(500ms, _token);
  co_await _quickNav->HighlightThumbnail(pageId, 1s);
  auto page = co_await _quickNav->OpenPage(pageId, false);
  if (!page) throw InvalidOperationException(Format("Page {0} can't be looked back at", pageId));
  _page = page->Content();
}

void LookBack::PointAtLabel(const AnswerPlace& place) {
  if (place.LabelId < 0) return;
  _label = FindFeature(*_page, &LabelButton::LabelId, place.LabelId, "label");
  _label->TogglePointer(true);
}

void LookBack::LightWords(const AnswerPlace& place) {
  if (place.TextBoxId < 0) return;
  auto box = FindFeature(*_page, &TextBox::TextBoxId, place.TextBoxId, "text box");
  _highlights = box->CreateHighlight(place.StartCharacterIndex, place.EndCharacterIndex);
}

Task<> LookBack::Unmark() {
  // Emptying the members first leaves a second call nothing to undo.
  if (auto label = std::exchange(_label, nullptr)) label->TogglePointer(false);
  auto highlights = std::exchange(_highlights, {});
  std::vector<Task<>> fades;
  for (auto& highlight : highlights) fades.push_back(highlight->FadeOff());
  co_await WaitFor(WhenAll(fades), _token);
  // A highlight may have gone with its page during the fade, so each is tested again.
  for (auto& highlight : highlights)
    if (highlight) highlight->Owner().Destroy();
}

Task<> LookBack::Close() {
  co_await Unmark();
  // Without a panel only the marks had to go. The swap also keeps a second `Close` from putting
  // things away twice.
  if (!std::exchange(_isPanelOpen, false)) co_return;
  co_await _quickNav->ClosePage(false);
  co_await Delay(250ms, _token);
  co_await _quickNav->CloseQuickNavPanel(false);
  co_await Delay(250ms, _token);
}

}  // namespace Ombrel::TemplatesBookPlayer
