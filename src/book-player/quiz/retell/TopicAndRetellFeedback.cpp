// What follows once a card lies in its slot. A topic gets a second try; a detail gets a look into the book instead.

#include "book-player/quiz/retell/TopicAndRetellQuestion.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

Task<> TopicAndRetellQuestion::CorrectSequence() {
  co_await Say(_sharedReferences->CorrectAnswerSFX());
  co_await Say(The<Chance>().Int(0, 2) == 1 ? _sharedReferences->YouDidIt() : _sharedReferences->GreatJobAudio());
  co_await _selectedOption->LockIn(false);
  // Set last, once the card is locked in. Each path that finishes a sub-question sets this;
  // RetryTopic does not, so the topic stays open.
  _shouldGoToEndSubQuestion = true;
}

Task<> TopicAndRetellQuestion::WAF1Sequence() {
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  // The cast below relies on this flag: a sub-question that is not a topic has to be a
  // DetailSubQuestion here, although a plain SubQuestion also has the flag false.
  if (_currentSubQuestion->IsTopic)
    co_await RetryTopic();
  else
    co_await LookBackAtDetail(static_cast<DetailSubQuestion*>(_currentSubQuestion)->WAF);
}

Task<> TopicAndRetellQuestion::WAF2Sequence() {
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  co_await Say(_topicSubQuestion.WAF2MostlyAboutAudioClip);
  co_await Wait(250ms);
  // Without a right card among the options there is nothing to lock in, but the answer is still
  // said.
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
  co_await OrganizeRemainingOptions();
  // Answering reopens only after the wrong card has gone and the others have closed up.
  ToggleAnswering(true);
}

// The data is taken by value, so the coroutine keeps its own copy across all its waits.
Task<> TopicAndRetellQuestion::LookBackAtDetail(DetailWAF waf) {
  co_await Say(waf.WAFAudioClip);
  auto lookBack = BeginLookBack();
  co_await lookBack->OpenPage(waf.PageId);
  lookBack->PointAtLabel(waf);
  lookBack->LightWords(waf);
  co_await SayIfAny(waf.AnswerContextAudioClip, 500ms);
  co_await lookBack->Close();

  // Not awaited, unlike in WAF2Sequence: the card locks in while the pause and the answer line go
  // on.
  if (co_await ReplaceWithRightCard()) _selectedOption->LockIn(false).Forget();
  co_await Wait(250ms);
  co_await Say(waf.AnswerAudioClip);
  _shouldGoToEndSubQuestion = true;
}

// The wrong card leaves before the right one is placed. _selectedOption must be changed before
// PlaceSelectedCard, which works on it. If no card is right, the result is false and
// _selectedOption is still the card that was turned off.
Task<bool> TopicAndRetellQuestion::ReplaceWithRightCard() {
  co_await _selectedOption->TurnOff();
  auto right = std::find_if(Cards().begin(), Cards().end(), [](auto& card) { return card->IsCorrect(); });
  if (right == Cards().end()) co_return false;
  _selectedOption = *right;
  co_await PlaceSelectedCard(false);
  co_return true;
}

Task<> TopicAndRetellQuestion::OrganizeRemainingOptions() {
  return CloseUp({Cards().begin(), Cards().end()}, [self = Ref(this)] { self->LayOutAnswerBank(); }, _lifetime);
}

}  // namespace Ombrel::TemplatesBookPlayer
