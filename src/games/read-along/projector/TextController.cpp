/*
 * Runs one word of the sentence: it keeps the trigger box and the layout width in step with the
 * text, and colours the highlight. The slider's handle reaches it through the trigger methods,
 * which report to the projector and the slider script; a finger reaches it through OnPointerDown,
 * which starts the spoken word. Both paths share the one highlight, and _pointerInBounds remembers
 * whether the slider still claims it once the voice is done.
 */
#include "games/read-along/projector/TextController.h"

#include "games/read-along/data/SliderEvents.h"
#include "games/read-along/projector/DragAndDrop.h"
#include "games/read-along/projector/ProjectorController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

void TextController::Describe(Description<TextController>& d) {
  using Self = TextController;
  d.Mark(Injects<&Self::_sounds, &Self::_gameAudioService, &Self::_inactivityService, &Self::_analyticsService,
                 &Self::_routineService>())
      .Field("_tmpComponent", &Self::_tmpComponent)
      .Field("_boxCollider", &Self::_boxCollider)
      .Field("_layoutElement", &Self::_layoutElement)
      .Field("_highlight", &Self::_highlight)
      .Field("_projectorController", &Self::_projectorController)
      .Field("_wordIndex", &Self::_wordIndex);
}

// Its size

void TextController::SetWord(const std::string& text) {
  Owner().SetActive(!text.empty());
  _tmpComponent->SetText(text);
  FitLayout();
}

void TextController::OnUpdate() {
  FitCollider();
  FitLayout();
}

// Runs each update but writes only when width or horizontal centre differ. A rectangle without
// width leaves the box as it was.
void TextController::FitCollider() {
  auto& rect = _tmpComponent->Rectangle().LocalRect();
  bool fits = _boxCollider->Size().x == rect.Size.x && _boxCollider->Center().x == rect.Center().x;
  if (fits || rect.Size.x <= 0) return;
  _boxCollider->SetSize(Vector3(rect.Size, 0));
  _boxCollider->SetCenter(Vector3(rect.Center(), 0));
}

void TextController::FitLayout() {
  if (_layoutElement->Along(Axis::Horizontal).Preferred != TextWidth())
    _layoutElement->SetPreferred(Axis::Horizontal, TextWidth());
}

// Its light

void TextController::TurnHighlightOn() { Highlight({0, 1, 0, 1}); }

void TextController::TurnVOHighlightOn() { Highlight({1, 0.92156863f, 0.015686275f, 1}); }

void TextController::Highlight(Color color) {
  // The sprite counts in hundredths of the word's units, hence the factor: a text 1.5 wide gets a
  // highlight of 150.25, the 0.25 being a small margin.
  _highlight->Owner().Get<RectTransform>()->SetSizeDelta({TextWidth(), 0.01f});
  _highlight->Size = Vector2(TextWidth() * 100 + 0.25f, 1.2f);
  _highlight->Color = color;
  _highlight->SetEnabled(true);
}

void TextController::TurnHighlightOff() {
  // Forgetting the slider here also keeps PlayWordVO from going back to green when it ends.
  _pointerInBounds = false;
  _highlight->SetEnabled(false);
}

// Under the slider

bool TextController::FollowsSlider() const {
  return _projectorController->EchoMode && !_projectorController->Resetting;
}

void TextController::OnTriggerEnter(Collider&) {
  auto& slider = *_projectorController->SliderScript;
  // The index is noted in both modes and without a drag; the light and the analytics need echo
  // mode and a dragged slider.
  _projectorController->SliderIndex = _wordIndex;
  if (FollowsSlider() && slider.SliderDragging()) {
    _pointerInBounds = true;
    TurnHighlightOn();
    auto read = Make<Analytics::Slider_Read>();
    read->Word = CurrentText();
    read->WordIdx = _wordIndex;
    read->TimeElapsed = MillisecondsSince(slider.SliderStartTime());
    _analyticsService->AddAnalyticsEvent(read);
  }
  if (LastWord) slider.LastWordReached = true;
}

// Past the last word the sentence has been read, too: only on its way back does the slider leave that word behind.
void TextController::OnTriggerExit(Collider&) {
  auto& slider = *_projectorController->SliderScript;
  if (LastWord && slider.ReverseSlider) slider.LastWordReached = false;
  if (FollowsSlider()) TurnHighlightOff();
}

// Under a finger

void TextController::OnPointerDown(Pointer& pointer) {
  if (!_analyticsService) return;
  bool isInteractable = _projectorController->AllowTaps && _projectorController->SentenceNumber() > 0;
  // Taps are logged even when they are not taken, with that fact beside them.
  _analyticsService->LogTap(pointer.Position, isInteractable, Format("word_{0}", _wordIndex));
  if (!isInteractable) return;

  _inactivityService->RestartTimer();
  _gameAudioService->StopAllInLayer(VoiceLayer);
  // Old voices and lights are ended before the routine starts, because it lights this word at
  // once.
  _projectorController->TurnOffAllHighlights();
  _routineService->Run(PlayWordVO(CurrentText()));
}

// Takes the word by value, as the routine outlives the call and the label may change meanwhile. In
// echo mode "Hello!" asks for "pimm_word_echo_hello"; other marks, such as commas, stay in the
// name.
Routine TextController::PlayWordVO(std::string word) {
  std::erase_if(word, [](char letter) { return letter == '.' || letter == '?' || letter == '!'; });
  TurnVOHighlightOn();
  co_yield _sounds->Say((_projectorController->EchoMode ? "pimm_word_echo_" : "pimm_word_choral_") + ToLower(word));
  // Read after the voice has ended, so a slider that came or left during the word decides the
  // colour.
  _pointerInBounds ? TurnHighlightOn() : TurnHighlightOff();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
