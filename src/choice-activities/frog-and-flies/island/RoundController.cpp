/*
 * Spreads the current question's words over the island's prompts and flies, and finds them again
 * by their text. CheckPlayable states what the other methods rely on: enough parts for the words,
 * and texts that differ. Initialize must come first, as the words come from the model and the
 * pictures from the image loader, which has to have loaded them by then.
 */
#include "choice-activities/frog-and-flies/island/RoundController.h"

#include <set>

#include "host/frame/Chance.h"

namespace Ombrel::Toadsnack {
using namespace Host;

constexpr Duration LilyPadRippleDelay = 100ms;

// The first target word is the one that gets a fly; one target and two distractors make three
// words.
static std::vector<WordData> FlyWordsOf(const QuestionData& question) {
  std::vector words{question.TargetWords.at(0)};
  words.insert(words.end(), question.DistractorWords.begin(), question.DistractorWords.end());
  return words;
}

// The set drops repeats: "cat", "cat", "dog" leaves 2 texts for 3 words, so the result is false.
static bool AreDistinct(const std::vector<WordData>& words) {
  std::set<std::string> texts;
  for (auto& word : words) texts.insert(word.Word);
  return texts.size() == words.size();
}

template <class T>
static void ActivateFirst(const std::vector<Ref<T>>& parts, std::size_t count) {
  // Switches parts on as well as off, so one that a shorter question left out returns for a longer
  // one.
  for (std::size_t i = 0; i < parts.size(); ++i) parts[i]->Owner().SetActive(i < count);
}

void RoundController::Describe(Description<RoundController>& d) {
  d.Field("_flyControllers", &RoundController::_flyControllers)
      .Field("_promptControllers", &RoundController::_promptControllers)
      .Field("_lilyPadControllers", &RoundController::_lilyPadControllers)
      .Field("_islandAnimations", &RoundController::_islandAnimations)
      .Field("_frogMeshes", &RoundController::_frogMeshes);
}

void RoundController::Initialize(Shared<ToadsnackCoreModel> model, Shared<ImageLoader> imageLoader,
                                 Shared<Material> frogColor) {
  _model = std::move(model);
  _imageLoader = std::move(imageLoader);
  for (auto& part : _frogMeshes) part->SetMaterials({frogColor});
}

void RoundController::CheckPlayable(const RoundData& round) const {
  auto require = [&](bool holds, const std::string& what) {
    if (!holds)
      throw ArgumentException(Format("The frog can't play the round \"{0}\": it needs {1}", round.RoundId, what));
  };
  require(!round.Questions.empty(), "a question");
  for (auto& question : round.Questions) {
    require(question.PromptWords.size() == _promptControllers.size(),
            Format("{0} matching words in each question", _promptControllers.size()));
    // This has to stand before the checks that call FlyWordsOf, whose at(0) throws its own
    // exception on an empty list.
    require(!question.TargetWords.empty(), "a target word in each question");
    require(FlyWordsOf(question).size() <= _flyControllers.size(), "more flies than there are");
    // Lookups return the first part with a matching text, so a repeated word would leave its
    // second fly or prompt out of reach.
    require(AreDistinct(FlyWordsOf(question)) && AreDistinct(question.PromptWords), "words that differ");
  }
  require(round.LilyPadWords().size() <= _lilyPadControllers.size(), "more lily pads than there are");
}

// Prompts

void RoundController::SetupPromptWords() {
  for (int i = 0; auto& word : _model->CurrentQuestion().PromptWords) {
    auto& prompt = _promptControllers.at(i++);
    prompt->Text = word.Word;
    prompt->PromptVoAddress = word.VoAddress;
    prompt->SetImage(_imageLoader->GetLoadedImage(word.ImageAddress));
  }
}

Ref<PromptController> RoundController::GetPromptControllerByWord(const std::string& text) const {
  for (auto& prompt : _promptControllers)
    if (prompt->Text == text) return prompt;
  throw KeyNotFoundException(Format("No prompt shows \"{0}\"", text));
}

// Flies

void RoundController::AssignWordsToFlies() {
  auto words = FlyWordsOf(_model->CurrentQuestion());
  ActivateFirst(_flyControllers, words.size());
  // Lookups go through this list and not through all flies, because a fly that is switched off
  // still carries the word of an earlier question.
  _fliesInUse.assign(_flyControllers.begin(), _flyControllers.begin() + words.size());
  for (auto& fly : _fliesInUse) {
    // Each word is drawn from those that remain, so with three words the choice is among 3, then
    // 2, then 1, and none is used twice.
    auto word = words.begin() + The<Chance>().Int(0, std::ssize(words));
    fly->SetChoiceText(word->Word);
    fly->SetImage(_imageLoader->GetLoadedImage(word->ImageAddress));
    // Erased last, because the iterator is still read for the text and the picture.
    words.erase(word);
  }
}

std::vector<std::string> RoundController::GetFlyWords() const {
  std::vector<std::string> words;
  for (auto& fly : _fliesInUse) words.push_back(fly->ChoiceText());
  return words;
}

FlyPosition RoundController::GetPositionOfFlyFromText(const std::string& text) const {
  for (auto& fly : _fliesInUse)
    if (fly->ChoiceText() == text) return fly->Position();
  throw KeyNotFoundException(Format("No fly carries \"{0}\"", text));
}

void RoundController::SelectFly(FlyPosition position) {
  for (auto& fly : _flyControllers) fly->Position() == position ? fly->Select() : fly->Deselect();
}

void RoundController::ChangeSizeOfAllFlies(bool enlarge) {
  for (auto& fly : _flyControllers)
    enlarge ? _islandAnimations->GrowFly(fly->Position()) : _islandAnimations->ShrinkFly(fly->Position());
}

// Lily pads

void RoundController::SetupLilyPads(const std::vector<WordData>& lilyPadWords) {
  ActivateFirst(_lilyPadControllers, lilyPadWords.size());
  for (int i = 0; auto& word : lilyPadWords)
    _lilyPadControllers.at(i++)->SetImage(_imageLoader->GetLoadedImage(word.ImageAddress));
}

void RoundController::OpenLilyPad(int lilyPadIndex) {
  _islandAnimations->OnLilyPadOpen();
  _lilyPadControllers.at(lilyPadIndex)->OpenPad();
}

Task<> RoundController::CloseLilyPads() {
  // The loop runs over a copy, since it is suspended between pads and the member must not change
  // under it.
  for (auto& pad : std::vector(_lilyPadControllers)) {
    if (!pad->Owner().IsActive()) continue;
    _islandAnimations->OnLilyPadClose();
    pad->ClosePad();
    // Three active pads start to close at about 0, 100 and 200 ms. The delay also follows the last
    // one, so the task ends near 300 ms.
    co_await Delay(LilyPadRippleDelay, _lifetime);
  }
}

}  // namespace Ombrel::Toadsnack
