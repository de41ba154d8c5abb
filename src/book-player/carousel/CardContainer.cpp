/*
 * Fades a card's place and its cover, and sets the background's size and opacity by its distance
 * from the middle of the scroll view. UpdateScale has to be called again whenever the row moves.
 */
#include "book-player/carousel/CardContainer.h"

#include "host/tweens/LookTweens.h"
#include "host/ui/ScrollView.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr float CardExpandedScale = 1, CardContractedScale = 0.8f;
constexpr Duration CardFadeTime = 0.3s, CoverFadeTime = 0.5s;
constexpr Vector2 CardSize{1920, 1080};
constexpr float ShareOfFading = 0.12f;  // of a card's way to the middle; a wide screen shows a strip of its neighbours

void CardContainer::Describe(Description<CardContainer>& d) {
  d.Requires<RectTransform, CanvasGroup>()
      .Field("_background", &CardContainer::_background)
      .Field("_cover", &CardContainer::_cover);
}

void CardContainer::OnStart() { Owner().Get<RectTransform>()->SetSize(CardSize); }

void CardContainer::ShowCover() { Tweens::Fade(_cover, 1, CoverFadeTime); }
void CardContainer::HideCover() { Tweens::Fade(_cover, 0, CoverFadeTime); }
void CardContainer::Show() { Tweens::Fade(Owner().Get<CanvasGroup>(), 1, CardFadeTime); }
void CardContainer::Hide() { Tweens::Fade(Owner().Get<CanvasGroup>(), 0, CardFadeTime); }

void CardContainer::UpdateScale(float scrollSnapChildSize) {
  auto view = Owner().GetAbove<ScrollView>();
  if (!view) return;
  float distance = std::abs(view->Owner().ToLocal(_background->Position()).x);
  // Capped at one place, so cards further off keep the smallest scale.
  float away = std::min(distance / scrollSnapChildSize, 1.f);
  _background->SetLocalScale(Vector3(Lerp(CardExpandedScale, CardContractedScale, away)));
  // Half a place away the scale is 0.9 and the opacity still 1; at 0.94 of a place the opacity is
  // 0.06 / 0.12 = 0.5. This group is separate from the one that Show and Hide fade.
  _background->GetOrAdd<CanvasGroup>()->SetAlpha(std::min((1 - away) / ShareOfFading, 1.f));
}

}  // namespace Ombrel::TemplatesBookPlayer
