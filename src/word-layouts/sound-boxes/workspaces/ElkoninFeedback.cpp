#include "word-layouts/sound-boxes/workspaces/ElkoninSubstitutionWorkspaceController.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace GlobalVONames;
using Templates::SoundEffect;

Task<> ElkoninSubstitutionWorkspaceController::PlayInitialVO() {
  if (IsBlank(_data.ElongatedInitialVOAddressableKey)) co_return;
  co_await SegmentedRead();
  co_await _voice->Say(_data.ElongatedInitialVOAddressableKey, SoundEffect);
}

Task<> ElkoninSubstitutionWorkspaceController::CorrectAnswerFeedback() {
  co_await CorrectAnswerNoSubmissionFeedback();
  co_await _voice->Say("SFXCorrectSubmit", SoundEffect);
}

Task<> ElkoninSubstitutionWorkspaceController::WrongAnswerFeedbackOne() {
  co_await WrongAnswerSegmentRead();
  co_await _stagingAreaView->PlayWrongAnswerAnimation();
  co_await _voice->Say(WAF_ThatDoesntSoundRightTryAgain);
  co_await _stagingAreaView->ResetAllVoxlingPositions();
  co_await PlayInitialVO();
}

Task<> ElkoninSubstitutionWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await WrongAnswerSegmentRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ThatDoesntSoundRight);
  co_await _voice->Say(WAF_ListenToTheSoundsInTheWord);
  co_await SayHighlightedTarget();
}

Task<> ElkoninSubstitutionWorkspaceController::WrongAnswerFeedbackThree() {
  co_await WrongAnswerSegmentRead();
  co_await ShakeHeadsAndGoBack();
  int box = BoxToChange(_correctAnswerVoxlingAnchor->Phoneme());
  co_await _voice->Say(WAF_ToMakeTheWord);
  co_await SayHighlightedTarget();
  co_await _voice->Say(WAF_ChangeThisSound);
  co_await _voice->Say(_data.HostPhonemeToRemoveVOAddressableKey, SoundEffect);
  co_await _stagingAreaView->ReturnVoxlingFromDropZoneToOrigin(box);
  co_await _voice->Say(WAF_ToThisSound);
  co_await _voice->Say(_data.HostCorrectPhonemeVOAddressableKey, SoundEffect);
  co_await _stagingAreaView->MoveVoxlingToDropZone(_correctAnswerVoxlingAnchor, box);
  co_await CorrectAnswerNoSubmissionFeedback();
}

// Their lines

// A child may hand in boxes that are all empty.
Task<> ElkoninSubstitutionWorkspaceController::SegmentedRead() {
  return _stagingAreaView->BoxedVoxlings().empty() ? Task<>() : _stagingAreaView->SegmentedRead();
}

Task<> ElkoninSubstitutionWorkspaceController::WrongAnswerSegmentRead() {
  co_await SegmentedRead();
  _voice->Start("SFXIncorrectSubmit", SoundEffect).Forget();
}

Task<> ElkoninSubstitutionWorkspaceController::ShakeHeadsAndGoBack() {
  co_await _stagingAreaView->PlayWrongAnswerAnimation();
  co_await _stagingAreaView->ResetAllVoxlingPositions();
}

Task<> ElkoninSubstitutionWorkspaceController::SayHighlightedTarget() {
  SetHighlightTargetWordImage(true);
  co_await _voice->Say(_data.ElongatedTargetVOAddressableKey);
  SetHighlightTargetWordImage(false);
}

Task<> ElkoninSubstitutionWorkspaceController::CorrectAnswerNoSubmissionFeedback() {
  co_await SegmentedRead();
  co_await ElongatedAndNormalRead();
}

Task<> ElkoninSubstitutionWorkspaceController::ElongatedAndNormalRead() {
  if (!_elongatedReadAudio || !_normalReadAudio) return {};
  return _stagingAreaView->ElongatedAndNormalRead(_elongatedReadAudio, GenerateTimeStamps(), _normalReadAudio,
                                                  Reading::Phonemes::PhonemeType::None);
}

std::vector<float> ElkoninSubstitutionWorkspaceController::GenerateTimeStamps() const {
  if (!_data.OverrideTimeStamps) return std::vector<float>(_stagingAreaView->BoxedVoxlings().size(), 0);
  std::vector<float> timeStamps;
  for (auto& text : _data.ElongatedReadTimeStamps) timeStamps.push_back(ParseNumber<float>(text).value_or(0));
  return timeStamps;
}

int ElkoninSubstitutionWorkspaceController::BoxToChange(const std::string& newPhoneme) const {
  auto voxlings = _stagingAreaView->BoxedVoxlings();
  for (auto& changed : voxlings) {
    std::string word;
    for (auto& each : voxlings) word += each == changed ? newPhoneme : each->Phoneme();
    if (word == _data.TargetPhoneme) return *_stagingAreaView->TryGetDropZoneIndex(changed->GetDragComponent());
  }
  return _stagingAreaView->CAPositionIndex();
}

}  // namespace Ombrel::WordLayouts
