#pragma once
#include "book-player/page/PageFeature.h"

namespace Ombrel::TemplatesBookPlayer {

// The page's picture, which lies behind all its other features.
class BackgroundImage final : public PageFeature {
 public:
  Host::Task<> Initialize() override {
    Owner().SetSiblingIndex(0);
    return {};
  }
};

// A picture that is placed by its top left corner.
class FloatingImage final : public PageFeature {
 public:
  Host::Task<> Initialize() override {
    Owner().Get<Host::RectTransform>()->SetPivot({0, 1});
    return {};
  }
};

// The book's character, listening to the child. A page that is opened again has none.
class ZelviListeningIcon final : public PageFeature {
 public:
  Host::Task<> Initialize() override { return {}; }
};

}  // namespace Ombrel::TemplatesBookPlayer
