/*
 * Keeps the number of the open page, reads its sentence aloud word by word, and reports words and
 * rounds. The number picks both the sentence and the prefix of its clips. On the end page it
 * equals the count of sentences, so there is no sentence to fetch there, and `Words`, `ReadAloud`
 * and `StartRound` must not be called.
 */
#include "games/read-along/gameplay/StoryPages.h"

#include "games/read-along/data/SliderEvents.h"
#include "games/read-along/projector/TextController.h"
#include "host/frame/Chance.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// From the seventh word on, nothing is lit, voiced or reported.
constexpr int MostVoicedWords = 6;

// From 100 to 300, an x of 150 gives 0.25 and one of 350 gives 1. An empty span gives 0 instead of
// dividing by zero.
static float PartOfSpan(float x, float from, float to) {
  return from == to ? 0 : std::clamp((x - from) / (to - from), 0.f, 1.f);
}

void StoryPages::Describe(Description<StoryPages>& d) {
  d.Mark(Injects<&StoryPages::_pimm, &StoryPages::_analytics, &StoryPages::_session>());
}

std::vector<std::string> StoryPages::Words() const { return Split(Replace(Sentence(), ".", ""), ' '); }

IPromise<> StoryPages::TurnTo(int number) {
  _number = number;
  WasAskedFor = false;
  auto turned = Make<Promise<>>();
  _pimm->Projector().SetNextMaterial(number)->Then(this, [this, number, turned] {
    // After `TurnTo(3)` and then `TurnTo(4)`, a late picture for 3 finds 4 here and stops. Its
    // promise is never resolved, so a routine waiting for it goes no further.
    if (_session->Outcome() || _number != number) return;
    Turn();
    turned->Resolve();
  });
  return turned;
}

void StoryPages::Turn() {
  _pimm->PlaySound("Projector_Slide_Change_SFX");
  _pimm->Projector().TurnStoryPage();
}

// Each word has a clip. A page without audio keys stays silent.
Routine StoryPages::ReadAloud(bool isAlongWithChild) {
  _pimm->Projector().AllowTaps = false;
  auto words = Words();
  auto prefixes = _pimm->Settings->StoryVoKeys.BySlide();
  auto prefix = _number < std::ssize(prefixes) ? prefixes[_number] : "";
  auto start = Now();
  _pimm->RestartTimer();

  for (int index = 0; index < std::ssize(words) && index < MostVoicedWords; ++index) {
    auto shown = _pimm->Projector().WordAt(index);
    if (shown) shown->TurnVOHighlightOn();
    // Clips are numbered from 1: the word at index 0 plays the prefix followed by "1".
    if (!prefix.empty()) co_yield _pimm->Say(prefix + std::to_string(index + 1));
    if (shown) shown->TurnHighlightOff();
    if (isAlongWithChild) ReportSpokenWord(words[index], index);
  }

  _readingTime = MillisecondsSince(start);
  _pimm->RestartTimer();
  _pimm->Projector().AllowTaps = true;
}

// Reports

void StoryPages::ReportSpokenWord(const std::string& word, int index) {
  auto& slider = _pimm->Slider();
  auto spoken = Make<Analytics::Speak_Word>();
  spoken->Word = word;
  spoken->WordIdx = index;
  spoken->SliderWordIdx = _pimm->Projector().SliderIndex;
  spoken->SliderTotalPct = PartOfSpan(slider.X(), slider.MinX(), slider.MaxX());
  if (auto shown = _pimm->Projector().WordAt(index))
    spoken->SliderWordPct = PartOfSpan(slider.X(), shown->LeftTextBounds(), shown->RightTextBounds());
  _analytics->AddAnalyticsEvent(spoken);
}

void StoryPages::StartRound() {
  auto start = Make<LearningEvents::RoundStartEvent>("gameplay_round", The<Chance>().Guid(), _roundCount);
  start->AddField("sentence", Sentence());
  _analytics->AddAnalyticsEvent(start);
  _roundStart = Now();
}

// It counts whole seconds, and shares only the index with its start.
void StoryPages::EndRound() {
  if (!_roundStart) return;
  // Integer division drops the rest: 12740 ms become 12000. The exchange empties the start, so a
  // second call reports nothing.
  auto duration = MillisecondsSince(*std::exchange(_roundStart, {})) / 1000 * 1000;
  _analytics->AddAnalyticsEvent(Make<LearningEvents::RoundEndEvent>(duration, /*score=*/std::nullopt, "gameplay_round",
                                                                    The<Chance>().Guid(), _roundCount++));
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
