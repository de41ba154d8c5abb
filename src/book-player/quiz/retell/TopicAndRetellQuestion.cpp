/*
 * Plays the topic sub-question and then the details in turn, each through RunSubQuestion, which
 * deals the cards, reads them out and waits for _shouldGoToEndSubQuestion. A drop on the panel
 * reaches HandleSubmitAnswer, which works beside that waiting task: it locks the cards, slots the
 * chosen one and starts the feedback, and the path that finishes the sub-question raises the flag.
 * _currentSubQuestion decides which cards, clip and slot the methods use, so it must be set before
 * them. _selectedOption is the card that stays when the others are turned off.
 */
#include "book-player/quiz/retell/TopicAndRetellQuestion.h"

#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/util/OwnCanvas.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

// Anchored offsets: the side panel slides in along x, the drop panel along y.
constexpr Vector2 LeftPanelOffScreenPos{-900, 0}, LeftPanelOnScreenPos{0, 0};
constexpr Vector2 RightPanelOffScreenPos{0, 900}, RightPanelOnScreenPos{0, 0};
constexpr float MaxQuestionTextWidth = 600;

void TopicAndRetellQuestion::Describe(Description<TopicAndRetellQuestion>& d) {
  using Self = TopicAndRetellQuestion;
  d.Bases<QuizQuestion>()
      .Field("_sidePanel", &Self::_sidePanel)
      .Field("_zelviAndQuestionButton", &Self::_zelviAndQuestionButton)
      .Field("_questionBubble", &Self::_questionBubble)
      .Field("_questionTextMesh", &Self::_questionTextMesh)
      .Field("_answerOptionsContainer", &Self::_answerOptionsContainer)
      .Field("_dropzonePanel", &Self::_dropzonePanel)
      .Field("_celebratoryZelvi", &Self::_celebratoryZelvi)
      .Field("_topicSubQuestion", &Self::_topicSubQuestion)
      .Field("_detailSubQuestions", &Self::_detailSubQuestions)
      .Field("_shouldRemindUserAboutQuickNav", &Self::_shouldRemindUserAboutQuickNav);
}

// The whole

void TopicAndRetellQuestion::Setup() {
  _questionTextMesh->SetWraps(true);
  GiveOwnCanvas(_questionTextMesh->Owner());
  _sidePanel->Owner().SetActive(false);
  _sidePanel->SetAnchoredPosition(LeftPanelOffScreenPos);
  _dropzonePanel->Owner().SetActive(false);
  _dropzonePanel->SetAnchoredPosition(RightPanelOffScreenPos);
  _celebratoryZelvi->SetAlpha(0);
  _zelviAndQuestionButton->Clicked.Add({this, &TopicAndRetellQuestion::OnQuestionTextClick});
}

Task<> TopicAndRetellQuestion::StartQuestion() {
  auto quickNav = _sharedReferences->QuickNavButton();
  co_await _stage->SetBare();
  quickNav->ToggleMainButton(false, true);
  quickNav->OnTapToOpen.Add({this, &TopicAndRetellQuestion::InterruptVO});
  // Off until the first ToggleAnswering(true), since its click handler reads _currentSubQuestion,
  // which is null until a sub-question runs.
  _zelviAndQuestionButton->SetInteractable(false);
  _rectTransform->SetAnchoredPosition({0, 0});
  co_await AnimateOnScreen();

  co_await RunSubQuestion(&_topicSubQuestion);
  for (std::size_t i = 0; i < _detailSubQuestions.size(); ++i) co_await RunSubQuestion(&_detailSubQuestions[i]);

  quickNav->OnTapToOpen.Remove({this, &TopicAndRetellQuestion::InterruptVO});
  quickNav->ToggleMainButton(false, true);
  _phase = Phase::Over;
}

Task<> TopicAndRetellQuestion::AnimateOnScreen() {
  Play(_sharedReferences->OpenSFX());
  _sidePanel->Owner().SetActive(true);
  co_await Watch(Tweens::MoveRect(_sidePanel, LeftPanelOnScreenPos, DurationHalfSecond).With(Ease::OutBack));
  _dropzonePanel->Owner().SetActive(true);
  co_await Watch(Tweens::MoveRect(_dropzonePanel, RightPanelOnScreenPos, DurationHalfSecond).With(Ease::OutBack));
}

Task<> TopicAndRetellQuestion::EndQuestion() {
  co_await _updateProgressBar();
  if (_isLastOfBook) co_await Celebrate();
  Play(_sharedReferences->CloseSFX());
  // Not awaited: it starts just before the other panel's move and lasts as long, so both have left
  // before they are switched off.
  Tweens::MoveRect(_sidePanel, LeftPanelOffScreenPos, DurationHalfSecond).With(Ease::InBack);
  co_await Watch(Tweens::MoveRect(_dropzonePanel, RightPanelOffScreenPos, DurationHalfSecond).With(Ease::InBack));
  _sidePanel->Owner().SetActive(false);
  _dropzonePanel->Owner().SetActive(false);
  co_await Wait(250ms);
}

Task<> TopicAndRetellQuestion::Celebrate() {
  Ref<SceneObject> zelvi = _celebratoryZelvi->Owner();
  Tweens::Fade(_zelviAndQuestionButton->Owner().Get<CanvasGroup>(), 0, DurationHalfSecond);
  co_await Watch(Tweens::Fade(_answerOptionsContainer->Owner().Get<CanvasGroup>(), 0, DurationHalfSecond));
  zelvi->SetLocalScale(Vector3(0.8f));
  Tweens::Scale(zelvi, 1, DurationHalfSecond).With(Ease::OutBack);
  Tweens::Fade(_celebratoryZelvi, 1, DurationHalfSecond);
  co_await PraiseReader();
  Tweens::Scale(zelvi, 0.8f, DurationHalfSecond);
  co_await Watch(Tweens::Fade(_celebratoryZelvi, 0, DurationHalfSecond));
}

// One sub-question

Task<> TopicAndRetellQuestion::RunSubQuestion(SubQuestion* subQuestion) {
  StartQuizAnalytics();
  _startSequence = {};
  _wafCount = 0;
  _shouldGoToEndSubQuestion = false;
  // Cards() reads this, so it is set before the deal.
  _currentSubQuestion = subQuestion;

  DealCards();
  UpdateQuestionText(subQuestion->QuestionText).Forget();
  co_await Wait(250ms);
  co_await Say(subQuestion->QuestionAudioClip, _startSequence);
  // Answers are open before the cards are read out, so a drop can come during PresentCards.
  ToggleAnswering(true);
  co_await Wait(250ms);
  co_await PresentCards();

  co_await Until([this] { return _shouldGoToEndSubQuestion; }, _lifetime);
  co_await TurnOffOtherCards();
  EndQuizAnalytics();
}

void TopicAndRetellQuestion::DealCards() {
  auto didDrop = [self = Ref(this)](const Pointer& pointer) { return self->DidDropOnTargetDropzone(pointer); };
  // Shuffles the sub-question's own list, so the cards are also laid out and read aloud in this
  // order.
  The<Chance>().Shuffle(Cards());
  for (auto& card : Cards()) {
    card->Owner().SetParent(_answerOptionsContainer->Owner());
    card->Initialize(_audioService, {this, &TopicAndRetellQuestion::HandleAnswerSelectionClicked}, didDrop,
                     {this, &TopicAndRetellQuestion::HandleSubmitAnswer});
  }
  LayOutAnswerBank();
}

void TopicAndRetellQuestion::LayOutAnswerBank() {
  // A drag moves its card to the front among its siblings, so the list's order is restored before
  // the layout is rebuilt.
  for (auto& card : Cards()) MoveToFront(card->Owner());
  _answerOptionsContainer->SetEnabled(true);
  The<Layout>().RebuildNow(_answerOptionsContainer->Rectangle());
  // Off again, or the layout could pull a dragged card back into place. The positions are saved
  // only once the rebuild has placed the cards.
  _answerOptionsContainer->SetEnabled(false);
  for (auto& card : Cards()) card->SaveListingPosition();
}

// The old question fades out only now, and so quickly that the bubble never looks empty.
Task<> TopicAndRetellQuestion::UpdateQuestionText(std::string newText) {
  co_await Watch(Tweens::Fade(_questionTextMesh, 0, 0.1s));
  // The full 600 is set first so that the text wraps at the limit and can be measured; the label
  // then shrinks to its widest line. A line of 412.3 gives 413, rounded up so that it doesn't wrap
  // again.
  _questionTextMesh->Rectangle().SetSize(Axis::Horizontal, MaxQuestionTextWidth);
  _questionTextMesh->SetText(newText);
  float width = std::ceil(_questionTextMesh->Boxes().Bounds().Size.x);
  _questionTextMesh->Rectangle().SetSize(Axis::Horizontal, width);
  Tweens::Fade(_questionTextMesh, 1, 0.1s);
  co_await Watch(FitBubble(_questionBubble, width));
}

// Any touch ends it. Only a child who has heard it out is told, once, of the way back into the book.
Task<> TopicAndRetellQuestion::PresentCards() {
  CancelToken touch = _startSequence;
  for (std::size_t i = 0; i < Cards().size() && !touch.IsCancelled(); ++i) {
    co_await Cards()[i]->Present(touch);
    co_await Wait(250ms);
  }
  // After a submit the reminder is kept for a later sub-question. Past this line exchange clears
  // it first, so a touch spends it too, with nothing said.
  if (_hasSubmittedAnswer) co_return;
  if (std::exchange(_shouldRemindUserAboutQuickNav, false) && !touch.IsCancelled())
    co_await _sharedReferences->QuickNavButton()->RemindUserOfButton();
}

Task<> TopicAndRetellQuestion::TurnOffOtherCards() {
  std::vector<Task<>> fades;
  for (auto& card : Cards())
    if (card != _selectedOption) fades.push_back(card->TurnOff());
  co_await WaitFor(WhenAll(fades), _lifetime);
}

// Answering

void TopicAndRetellQuestion::ToggleAnswering(bool isOn) {
  _zelviAndQuestionButton->SetInteractable(isOn);
  _sharedReferences->QuickNavButton()->ToggleMainButton(isOn, true);
  // After a retry the wrong card is out of play, so this skips it.
  for (auto& card : Cards()) card->ToggleInteractivityIfInPlay(isOn, true);
}

Task<> TopicAndRetellQuestion::OnQuestionTextClick() {
  Task<> question = RepeatQuestion(_currentSubQuestion->QuestionAudioClip);
  _zelviAndQuestionButton->SetInteractable(false);
  co_await question;
  _zelviAndQuestionButton->SetInteractable(true);
}

bool TopicAndRetellQuestion::DidDropOnTargetDropzone(const Pointer& eventData) const {
  // Only a hit on the panel's own object counts; a hit on a child of it sends the card back to the
  // bank.
  return eventData.Hit.Target.Get() == &_dropzonePanel->Owner();
}

Task<> TopicAndRetellQuestion::HandleSubmitAnswer(Option answerOption) {
  // Raised before the interruption, so that PresentCards sees it when its reading breaks off.
  _hasSubmittedAnswer = true;
  InterruptVO();
  _selectedOption = answerOption;
  Play(_sharedReferences->SelectionSFX());
  // A second card held by another finger goes back to the bank here.
  ToggleAnswering(false);
  co_await PlaceSelectedCard(true);

  if (IsAssessment()) {
    TurnOffOtherCards().Forget();
    co_await answerOption->LockIn(true);
    _shouldGoToEndSubQuestion = true;
  } else {
    answerOption->ShowHiddenColor(DurationQuarterSecond);
    bool wentWell = co_await GiveFeedback(answerOption->IsCorrect());
    // The feedback sequences raise the flag themselves, save for a topic's retry. A false result
    // raises it here, so that RunSubQuestion doesn't go on waiting.
    if (!wentWell) _shouldGoToEndSubQuestion = true;
  }
  _hasSubmittedAnswer = false;
}

Task<> TopicAndRetellQuestion::PlaceSelectedCard(bool wasDragging) {
  co_await _selectedOption->MoveToDropzoneSlot(_currentSubQuestion->AnswerDropZone->Owner(), wasDragging);
  Play(_sharedReferences->SlotInSFX());
}

// Feedback. A topic gets a second try; a detail gets a look into the book instead.

Task<> TopicAndRetellQuestion::CorrectSequence() {
  co_await Say(_sharedReferences->CorrectAnswerSFX());
  co_await Say(The<Chance>().Int(0, 2) == 1 ? _sharedReferences->YouDidIt() : _sharedReferences->GreatJobAudio());
  co_await _selectedOption->LockIn(false);
  _shouldGoToEndSubQuestion = true;
}

Task<> TopicAndRetellQuestion::WAF1Sequence() {
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  // IsTopic must be right: the cast below is valid only for a DetailSubQuestion.
  if (_currentSubQuestion->IsTopic)
    co_await RetryTopic();
  else
    co_await LookBackAtDetail(static_cast<DetailSubQuestion*>(_currentSubQuestion)->WAF);
}

Task<> TopicAndRetellQuestion::WAF2Sequence() {
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  // It reads _topicSubQuestion directly, so it suits a topic alone; a wrong detail has ended its
  // sub-question in WAF1Sequence.
  co_await Say(_topicSubQuestion.WAF2MostlyAboutAudioClip);
  co_await Wait(250ms);
  if (co_await ReplaceWithRightCard()) {
    co_await _selectedOption->LockIn(false);
    co_await Wait(250ms);
  }
  co_await Say(_topicSubQuestion.WAF2AnswerAudioClip);
  co_await Wait(250ms);
  _shouldGoToEndSubQuestion = true;
}

Task<> TopicAndRetellQuestion::RetryTopic() {
  co_await _selectedOption->PlayWAF();
  co_await _selectedOption->TurnOff();
  // The wrong card is inactive by now, so the others can close the gap. The flag stays down, and
  // RunSubQuestion waits for the second drop.
  co_await OrganizeRemainingOptions();
  ToggleAnswering(true);
}

Task<> TopicAndRetellQuestion::LookBackAtDetail(DetailWAF waf) {
  // waf is the task's own copy, so it outlives these waits.
  co_await Say(waf.WAFAudioClip);
  auto lookBack = BeginLookBack();
  co_await lookBack->OpenPage(waf.PageId);
  lookBack->PointAtLabel(waf);
  lookBack->LightWords(waf);
  co_await SayIfAny(waf.AnswerContextAudioClip, 500ms);
  co_await lookBack->Close();

  // A detail card's LockIn changes only its look, so the answer needn't wait for it.
  if (co_await ReplaceWithRightCard()) _selectedOption->LockIn(false).Forget();
  co_await Wait(250ms);
  co_await Say(waf.AnswerAudioClip);
  _shouldGoToEndSubQuestion = true;
}

Task<bool> TopicAndRetellQuestion::ReplaceWithRightCard() {
  co_await _selectedOption->TurnOff();
  auto right = std::find_if(Cards().begin(), Cards().end(), [](auto& card) { return card->IsCorrect(); });
  // Without a right card _selectedOption stays the wrong one, already off, and the callers skip
  // the lock but still say the answer.
  if (right == Cards().end()) co_return false;
  _selectedOption = *right;
  co_await PlaceSelectedCard(false);
  co_return true;
}

Task<> TopicAndRetellQuestion::OrganizeRemainingOptions() {
  return CloseUp({Cards().begin(), Cards().end()}, [self = Ref(this)] { self->LayOutAnswerBank(); }, _lifetime);
}

}  // namespace Ombrel::TemplatesBookPlayer
