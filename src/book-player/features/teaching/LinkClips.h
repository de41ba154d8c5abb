#pragma once
#include "book-player/features/teaching/TeachingMomentContent.h"
#include "host/timelines/ClipContent.h"

namespace Ombrel::TemplatesBookPlayer {

// A clip that drives the objects which its teaching moment lists under a key. They are looked up for each play; an
// unknown key does nothing.
class WebFormLinker : public Host::ClipContent {
 public:
  static void Describe(Host::Description<WebFormLinker>& d);
  ~WebFormLinker() override;  // its objects go with it

  const std::string& Key() const { return _key; }

 protected:
  template <class T>
  std::vector<Host::Ref<T>> Linked(const Host::TimelinePlayer& player) {
    _content = player.Owner().GetAbove<TeachingMomentContent>();
    return _content ? _content->GetReferencedComponents<T>(_key) : std::vector<Host::Ref<T>>();
  }

 private:
  std::string _key;
  Host::Ref<TeachingMomentContent> _content;
};

// Shows a floating pointer for its length.
class PointerWebFormLinker final : public WebFormLinker {
 public:
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;
};

// Fades highlights in at its beginning, and out at its end.
class TextHighlightWebFormLinker final : public WebFormLinker {
 public:
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;
};

}  // namespace Ombrel::TemplatesBookPlayer
