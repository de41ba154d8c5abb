#pragma once
#include "host/Host.h"

namespace Ombrel::TemplatesBookPlayer {

class LabelButton;
class PageContent;
class QuickNavButton;
class ReadingHighlight;

// Where on a page an answer stands. A negative id means that there is nothing of that kind to show.
struct AnswerPlace {
  static void Describe(Host::Description<AnswerPlace>& d);

  int LabelId = -1, TextBoxId = -1;
  int StartCharacterIndex = 0, EndCharacterIndex = 0;  // both are in the span
};

// Shows the child an answer in the book. It remembers what it has opened, pointed at and lit, so that `Close` can
// undo it after any step. A page, label or text box that isn't there is an error.
class LookBack final : public Host::Object {
 public:
  // It looks at the question's own page until another is opened.
  LookBack(Host::Ref<PageContent> ownPage, Host::Ref<QuickNavButton> quickNav, Host::CancelToken token);

  Host::Task<> OpenPage(int pageId);  // by way of its thumbnail; it stays silent
  void PointAtLabel(const AnswerPlace& place);
  void LightWords(const AnswerPlace& place);
  Host::Task<> Unmark();
  Host::Task<> Close();  // unmarks, and puts the page and the panel away

 private:
  Host::Ref<PageContent> _page;
  Host::Ref<QuickNavButton> _quickNav;
  Host::CancelToken _token;

  bool _isPanelOpen = false;
  Host::Ref<LabelButton> _label;
  std::vector<Host::Ref<ReadingHighlight>> _highlights;
};

}  // namespace Ombrel::TemplatesBookPlayer
