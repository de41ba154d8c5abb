/*
 * Gives one token its voice, its look and its pointer listeners. The type picks the clip, a shift
 * of the material's main map picks the plain or tapped look, and listeners sit on a ClickView that
 * is added when first needed.
 */
#include "word-layouts/word-parts/labeler/CVToken.h"

#include "word-layouts/core/views/ClickView.h"
#include "word-layouts/core/views/Motions.h"
#include "word-layouts/word-parts/common/TokenPoolsView.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {
using namespace Host;

// Where the two looks lie in the picture of its face.
constexpr float BaseYOffset = 1, TappedYOffset = 1.5f;

void CVToken::Describe(Description<CVToken>& d) {
  d.Field("_tokenRenderer", &CVToken::_tokenRenderer)
      .Field("_gleamRenderer", &CVToken::_gleamRenderer)
      .Field("_animator", &CVToken::_animator)
      .Field("Type", &CVToken::Type);
}

void CVToken::OnCreated() {
  // An animator that is already set is kept; otherwise the token's own object is searched.
  if (!_animator) _animator = Owner().Get<Animator>();
}

const char* CVToken::VoiceOver() const { return Type == SyllableType::Consonant ? ConsonantVOName : VowelVOName; }

void CVToken::PlayGleam(Duration playLength) { Gleam(*_gleamRenderer, playLength); }

void CVToken::SetTapped(bool tapped) {
  _tokenRenderer->OwnMaterial()->MainMap().Offset.y = tapped ? TappedYOffset : BaseYOffset;
}

void CVToken::AddPointerEnterListener(Listener listener) {
  // While the token is off the listener is dropped, not kept for later, so switch the token on
  // first.
  if (Owner().IsActive()) Owner().GetOrAdd<ClickView>()->onPointerEnterEvent.Add(std::move(listener));
}

void CVToken::AddPointerDownListener(Listener listener) {
  if (Owner().IsActive()) Owner().GetOrAdd<ClickView>()->onPointerDownEvent.Add(std::move(listener));
}

void CVToken::RemoveClickListeners() {
  // Get, unlike GetOrAdd, leaves a token without a view as it is. Clearing removes all listeners
  // of the three events, whoever added them.
  auto view = Owner().Get<ClickView>();
  if (!view || !Owner().IsActive()) return;
  view->onPointerEnterEvent.Clear();
  view->onPointerDownEvent.Clear();
  view->onPointerUpEvent.Clear();
}

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
