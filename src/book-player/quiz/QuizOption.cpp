#include "book-player/quiz/QuizOption.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr float DragScaleMultiplier = 1.1f;

void QuizOption::Describe(Description<QuizOption>& d) {
  d.Field("_audioClip", &QuizOption::_audioClip).Field("_button", &QuizOption::_button);
}

Task<> QuizOption::Narrate() {
  _audioCancellationSource = {};
  return _audioClip.IsKeyValid() ? Say(_audioClip, _audioCancellationSource) : Task<>();
}

Tween QuizOption::SetImage(Ref<Image> selectedImage, Duration fadeTime) {
  if (std::exchange(_currentImage, selectedImage) != selectedImage) selectedImage->SetAlpha(0);
  MoveToFront(selectedImage->Owner());
  return Tweens::Fade(selectedImage, 1, fadeTime);
}

void QuizOption::Enlarge(bool isEnlarged) {
  Tweens::Scale(Owner(), isEnlarged ? DragScaleMultiplier : 1, 0.25s).With(Ease::OutBack);
}

void QuizOption::MoveUnder(const Pointer& pointer) {
  if (auto point = Owner().Get<RectTransform>()->ScreenToWorld(pointer.Position, pointer.PressCamera))
    Owner().SetPosition(*point);
}

// AnswerOption

void AnswerOption::Describe(Description<AnswerOption>& d) {
  d.Bases<QuizOption>()
      .Field("_isCorrectAnswer", &AnswerOption::_isCorrectAnswer)
      .Field("_wafAudioClip", &AnswerOption::_wafAudioClip)
      .Field("_canvasGroup", &AnswerOption::_canvasGroup);
}

// A button and a group that it was not given are those of its own object.
void AnswerOption::Wire(Shared<ITemplatesAudioService> audioService, OnSelectedDelegate onSelectedDelegate) {
  _audioService = std::move(audioService);
  _onSelected = std::move(onSelectedDelegate);
  if (!_canvasGroup) _canvasGroup = Owner().Get<CanvasGroup>();
  if (!_button) _button = Owner().Get<Button>();
  _button->SetInteractable(true);
  _button->Clicked.Clear();
  _button->Clicked.Add({this, &AnswerOption::OnButtonClick});
}

// AnswerCard

void AnswerCard::Describe(Description<AnswerCard>& d) {
  d.Bases<AnswerOption>()
      .Field("_text", &AnswerCard::_text)
      .Field("_defaultImage", &AnswerCard::_defaultImage)
      .Field("_selectedImage", &AnswerCard::_selectedImage)
      .Field("_incorrectImage", &AnswerCard::_incorrectImage)
      .Field("_correctImage", &AnswerCard::_correctImage);
}

void AnswerCard::BringIntoPlay() {
  _isInPlay = true;
  _text->SetWraps(true);
  for (auto& hidden : {_selectedImage, _correctImage, _incorrectImage}) hidden->SetColor(Clear);
  _defaultImage->SetColor(Color::White());
  _currentImage = _defaultImage;
  SetImage(_defaultImage, 0s);
}

Task<> AnswerCard::Present(CancelToken cancellationToken) {
  Select();
  Enlarge(true);
  co_await Say(_audioClip, cancellationToken);
  Enlarge(false);
  Deselect();
}

void AnswerCard::ShowHiddenColor(Duration fadeTime) {
  SetImage(_isCorrectAnswer ? _correctImage : _incorrectImage, fadeTime);
}

Task<> CloseUp(std::vector<Ref<AnswerCard>> cards, std::function<void()> layOut, CancelToken token) {
  std::erase_if(cards, [](auto& card) { return !card->IsInPlay(); });
  std::vector<Vector3> before, after;
  for (auto& card : cards) before.push_back(card->Owner().Position());
  layOut();
  for (std::size_t i = 0; i < cards.size(); ++i) {
    after.push_back(cards[i]->Owner().LocalPosition());
    cards[i]->Owner().SetPosition(before[i]);
  }
  co_await EndOfFrame(token);

  std::vector<Task<>> glides;
  for (std::size_t i = 0; i < cards.size(); ++i)
    glides.push_back(Tweens::MoveLocal(cards[i]->Owner(), after[i], 0.65s).With(Ease::OutExpo).Done());
  co_await WaitFor(WhenAll(glides), token);
}

}  // namespace Ombrel::TemplatesBookPlayer
