/*
 * Finds the parts of the results scene by their paths and changes how they look when the
 * controller asks. The box takes two calls: ShowActivityBox chooses one and keeps it hidden, then
 * SetBoxTexture shows it with its picture and lets it drop. Stars and confetti depend just on the
 * star count they are given.
 */
#include "legacy/host/results/ResultsSceneView.h"

#include "host/tweens/Tweens.h"
#include "legacy/framework/mvc/InjectReference.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Results {

using Activities::ActivityType;

// The local height from which the box starts, not a distance added to its resting height.
constexpr float BoxDropHeight = 0.25f;
constexpr Duration BoxDropTime = 1.25s;

void ResultsSceneView::Describe(Description<ResultsSceneView>& d) {
  using Self = ResultsSceneView;
  // The paths name objects in the scene template, so renaming one there means changing it here
  // too.
  d.Bases<View>()
      .Mark(InjectReference(&Self::ResultsSceneObjectTemplate))
      .Mark(InjectReference(&Self::StarsParent, "Camera_ResultsScene/Stars"))
      .Mark(InjectReference(&Self::VoxlingLocatorParent, "Voxlings"))
      .Mark(InjectReference(&Self::TilesLocatorParent, "Tiles"))
      .Mark(InjectReference(&Self::TicketValue, "TicketCanvas/Ticket_SidePanel/TicketScaler/Ticket/TicketValue"))
      .Mark(InjectReference(&Self::ContinueButton, "TicketCanvas/Ticket_SidePanel/ContinueButton"))
      .Mark(InjectReference(&Self::Confetti, "Camera_ResultsScene/Particles/Confetti_VFX/Confetti"))
      .Mark(InjectReference(&Self::BoxFallSFX, "BoxFall"))
      .Mark(InjectReference(&Self::DrumRollSFX, "DrumRoll"))
      .Mark(InjectReference(&Self::CrashSFX, "Crash"))
      .Mark(InjectReference(&Self::VoxlingLookUpSFX, "VoxlingLookUp"))
      .Mark(InjectReference(&Self::VoxlingCheer1StarSFX, "VoxlingReaction_1Star"))
      .Mark(InjectReference(&Self::VoxlingCheer2StarSFX, "VoxlingReaction_2Stars"))
      .Mark(InjectReference(&Self::VoxlingCheer3StarSFX, "VoxlingReaction_3Stars"))
      .Mark(InjectReference(&Self::_gameBox, "ToySlots/GameBox"))
      .Mark(InjectReference(&Self::_bookBox, "ToySlots/BookBox"));
}

void ResultsSceneView::OnReady() { TicketValue->SetText("0"); }

void ResultsSceneView::ShowActivityBox(ActivityType activityType) {
  if (activityType == ActivityType::Book) ActiveActivityBox = _bookBox;
  if (activityType == ActivityType::Game) ActiveActivityBox = _gameBox;
  // Hides both boxes, the chosen one too, until its picture arrives.
  HideActivityBox();
}

void ResultsSceneView::HideActivityBox() {
  for (auto& box : {_gameBox, _bookBox})
    if (box) box->SetActive(false);
}

void ResultsSceneView::SetBoxTexture(Shared<Texture> texture) {
  auto box = ActiveActivityBox;
  if (!box) return;
  box->SetActive(true);
  box->Get<Renderer>()->OwnMaterial()->MapOf("_MainTex").Texture = std::move(texture);

  // The resting height has to be read before the box is lifted. The box then bounces from 0.25
  // back down to it, with x and z unchanged.
  auto rest = box->LocalPosition();
  box->SetLocalPosition({rest.x, BoxDropHeight, rest.z});
  Tweens::MoveLocal(box, Tweens::Along::Y, rest.y, BoxDropTime).With(Ease::OutBounce);
}

void ResultsSceneView::FillStars(int starCount) {
  for (auto& place : StarsParent->Children()) {
    StarView star(place->Child(0), place->Child(1));
    // The StarView has just shown the star as empty, so places from starCount on stay empty. With
    // two stars, the places 0 and 1 fill.
    if (place->SiblingIndex() < starCount) star.SetFill();
  }
}

void ResultsSceneView::PlayConfetti(int starCount) {
  // A count other than 3 or 2 gets the smallest confetti. Three stars give a burst of 150 and a
  // rate between 0 and 100.
  auto [rate, burst] = starCount == 3   ? std::pair(100.f, 150)
                       : starCount == 2 ? std::pair(50.f, 75)
                                        : std::pair(25.f, 50);
  Confetti->Rate = Varying<float>::Between(0, rate);
  Confetti->Burst = burst;
  Confetti->Play();
}

}  // namespace Ombrel::Keldra::Reading::Results
