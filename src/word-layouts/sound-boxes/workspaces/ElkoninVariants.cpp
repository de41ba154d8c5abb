#include "word-layouts/sound-boxes/workspaces/ElkoninVariants.h"

#include "host/frame/Chance.h"
#include "reading-kit/pieces/ShuffleByKey.h"
#include "word-layouts/sound-boxes/workspaces/Seating.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace GlobalVONames;

// Blending and segmenting

Task<> ElkoninBlendingSegmentingWorkspaceController::SetupVoxlings() {
  const auto authored = _data.AnswerOptionVoxlings;
  bool canDiffer = std::adjacent_find(authored.begin(), authored.end(), std::not_equal_to()) != authored.end();
  while (canDiffer && _data.AnswerOptionVoxlings == authored)
    _data.AnswerOptionVoxlings = Reading::Pieces::ShuffleByKey(authored, The<Chance>().Int(0, 1 << 30));
  return ElkoninSubstitutionWorkspaceController::SetupVoxlings();
}

Task<> ElkoninBlendingSegmentingWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ThatDoesntSoundRight);
  co_await _voice->Say(WAF_ListenToTheSoundsInTheWord);
  co_await _voice->Say(_data.ElongatedTargetVOAddressableKey);
}

Task<> ElkoninBlendingSegmentingWorkspaceController::WrongAnswerFeedbackThree() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ThisIsTheCorrectAnswer);
  co_await PlaceVoxlingsCorrectly();
  co_await CorrectAnswerNoSubmissionFeedback();
}

Task<> ElkoninBlendingSegmentingWorkspaceController::PlaceVoxlingsCorrectly() {
  std::vector<std::string> sounds;
  for (auto& anchor : _offered) sounds.push_back(anchor->Phoneme());
  auto seating = SeatingFor(_data.TargetPhoneme, sounds, _stagingAreaView->DropZones().size());
  for (std::size_t box = 0; box < seating.size(); ++box) {
    if (!seating[box]) continue;
    Anchor anchor = _offered[*seating[box]];
    co_await Await(anchor->PlayAudioClip(VoxlingAction::Tap));
    co_await _stagingAreaView->MoveVoxlingToDropZone(anchor, box);
  }
}

// Deletion

Task<> ElkoninDeletionWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ThatDoesntSoundRight);
  co_await _voice->Say(WAF_WhichSoundDoWeTakeAwayFromTheWord);
  if (!IsBlank(_data.ElongatedInitialVOAddressableKey)) co_await _voice->Say(_data.ElongatedInitialVOAddressableKey);
  co_await _voice->Say(WAF_ToMakeTheWord);
  co_await SayHighlightedTarget();
}

Task<> ElkoninDeletionWorkspaceController::WrongAnswerFeedbackThree() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ToMakeTheWord);
  co_await SayHighlightedTarget();
  co_await _voice->Say(WAF_TakeAwayThisSound);
  co_await _voice->Say(_data.HostPhonemeToRemoveVOAddressableKey, Templates::SoundEffect);
  co_await _stagingAreaView->ReturnVoxlingFromDropZoneToOrigin(BoxToChange(""));
  co_await _stagingAreaView->LeftJustify();
  co_await CorrectAnswerNoSubmissionFeedback();
}

}  // namespace Ombrel::WordLayouts
