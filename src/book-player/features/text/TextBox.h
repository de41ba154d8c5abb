#pragma once
#include "book-player/features/text/ReadingHighlight.h"
#include "book-player/page/PageFeature.h"
#include "host/text/Label.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::TemplatesBookPlayer {

// A block of a page's printed text, with places for the highlights behind it and the buttons over it.
class TextBox : public PageFeature {
 public:
  using Highlights = std::vector<Host::Ref<ReadingHighlight>>;

  static void Describe(Host::Description<TextBox>& d);

  int TextBoxId() const { return _textBoxId; }
  void SetId(int id) { _textBoxId = id; }
  Host::Ref<Host::Label> Text() const { return _text; }
  Host::Ref<Host::SceneObject> HighlightContainer() const { return _highlightContainer; }
  Host::Ref<Host::SceneObject> StretchWordContainer() const { return _stretchWordContainer; }

  // Lit rectangles, one for each line, which the caller fades and destroys. Both ends of the range are in it, counted
  // without tags; a range or a text that the box does not have is logged and gives none.
  Highlights CreateHighlight(int startCharIndex, int endCharIndex);
  Highlights CreateHighlight(const std::string& text);

 private:
  void OnCreated() override;

  Host::Ref<Host::Label> _text;
  int _textBoxId = 0;
  Host::Ref<Host::SceneObject> _highlightContainer, _stretchWordContainer, _vocabPopOverContainer;
  Host::TemplateOf<ReadingHighlight> _highlightObjectTemplate;
  Host::Color _highlightColor = Host::Color::White();
};

// A box that a timeline on its object reads. It raises none of a feature's events, and does not start that timeline.
class ManualTextBox final : public TextBox {
 public:
  Host::Task<> Initialize() override;
  Host::Task<> StartTask() override;  // ends once the timeline has stopped
  Host::Task<> Cancel() override { return {}; }
  Host::Task<> EndTask() override { return {}; }

 private:
  void OnPlayableDirectorStopped(Host::Ref<Host::TimelinePlayer>) { _isComplete = true; }

  bool _isComplete = false;
};

// A box that nobody reads aloud.
class ManualHighlightTextBox final : public TextBox {
 public:
  static void Describe(Host::Description<ManualHighlightTextBox>& d) {
    d.Bases<TextBox>().Field("_cursorZoneContainer", &ManualHighlightTextBox::_cursorZoneContainer);
  }

  Host::Task<> Initialize() override { return {}; }

 private:
  Host::Ref<Host::SceneObject> _cursorZoneContainer;
};

}  // namespace Ombrel::TemplatesBookPlayer
