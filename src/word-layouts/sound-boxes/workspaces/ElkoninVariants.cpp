#include "word-layouts/sound-boxes/workspaces/ElkoninVariants.h"

#include "host/frame/Chance.h"
#include "reading-kit/pieces/ShuffleByKey.h"
#include "word-layouts/sound-boxes/workspaces/Seating.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace GlobalVONames;

// Blending and segmenting

Task<> ElkoninBlendingSegmentingWorkspaceController::SetupVoxlings() {
  const auto authored = Data.AnswerOptionVoxlings;
  bool canDiffer = std::adjacent_find(authored.begin(), authored.end(), std::not_equal_to()) != authored.end();
  while (canDiffer && Data.AnswerOptionVoxlings == authored)
    Data.AnswerOptionVoxlings = Reading::Pieces::ShuffleByKey(authored, The<Chance>().Int(0, 1 << 30));
  return ElkoninSubstitutionWorkspaceController::SetupVoxlings();
}

Task<> ElkoninBlendingSegmentingWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ThatDoesntSoundRight);
  co_await _voice->Say(WAF_ListenToTheSoundsInTheWord);
  co_await _voice->Say(Data.ElongatedTargetVOAddressableKey);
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
  auto seating = SeatingFor(Data.TargetPhoneme, sounds, StagingAreaView->DropZones().size());
  for (std::size_t box = 0; box < seating.size(); ++box) {
    if (!seating[box]) continue;
    Anchor anchor = _offered[*seating[box]];
    co_await Await(anchor->PlayAudioClip(VoxlingAction::Tap));
    co_await StagingAreaView->MoveVoxlingToDropZone(anchor, box);
  }
}

// Deletion

Task<> ElkoninDeletionWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ThatDoesntSoundRight);
  co_await _voice->Say(WAF_WhichSoundDoWeTakeAwayFromTheWord);
  if (!IsBlank(Data.ElongatedInitialVOAddressableKey)) co_await _voice->Say(Data.ElongatedInitialVOAddressableKey);
  co_await _voice->Say(WAF_ToMakeTheWord);
  co_await SayHighlightedTarget();
}

Task<> ElkoninDeletionWorkspaceController::WrongAnswerFeedbackThree() {
  co_await SegmentedRead();
  co_await ShakeHeadsAndGoBack();
  co_await _voice->Say(WAF_ToMakeTheWord);
  co_await SayHighlightedTarget();
  co_await _voice->Say(WAF_TakeAwayThisSound);
  co_await _voice->Say(Data.HostPhonemeToRemoveVOAddressableKey, Templates::SoundEffect);
  co_await StagingAreaView->ReturnVoxlingFromDropZoneToOrigin(BoxToChange(""));
  co_await StagingAreaView->LeftJustify();
  co_await CorrectAnswerNoSubmissionFeedback();
}

}  // namespace Ombrel::WordLayouts
