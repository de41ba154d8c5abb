/*
 * Shows one picture and passes its taps on with the card itself. Appear sets it up, then Celebrate
 * or StepBack shows how the answer turned out.
 */
#include "sample/activity/PictureCard.h"

#include "host/tweens/LookTweens.h"
#include "host/tweens/Tweens.h"

namespace Sample {

using namespace Host;

void PictureCard::Describe(Description<PictureCard>& d) {
  d.Field("_button", &PictureCard::_button)
      .Field("_frame", &PictureCard::_frame)
      .Field("_picture", &PictureCard::_picture)
      .Field("_tick", &PictureCard::_tick);
}

void PictureCard::OnCreated() { _button->Clicked.Add({this, &PictureCard::OnClicked}); }

void PictureCard::Appear(std::string word, Shared<Sprite> picture, Duration delay) {
  Owner().SetName(std::move(word));
  _picture->SetSprite(std::move(picture));
  // Nothing is seen of the card until its delay is over and it grows.
  Owner().SetLocalScale(Vector3(0));
  Tweens::Scale(Owner(), 1, 0.35s).After(delay).With(Ease::OutBack);
}

void PictureCard::Celebrate() {
  // The frame takes the tick's colour, so the two match without a second setting.
  _frame->SetColor(_tick->Get<Image>()->Color());
  _tick->SetActive(true);
  Tweens::Scale(Owner(), 1.1f, 0.35s).With(Ease::OutBack);
}

void PictureCard::StepBack() {
  _button->SetInteractable(false);
  _frame->SetColor(Color::White());
  Tweens::Fade(_picture, 0.35f, 0.3s);
  Tweens::Scale(Owner(), 0.85f, 0.3s);
}

}  // namespace Sample
