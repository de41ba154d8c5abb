#include "word-layouts/core/views/Motions.h"
#include "word-layouts/letter-sound/LetterSoundCorrespondenceWorkspaceController.h"
#include "word-layouts/letter-sound/PhonemeToMnemonicMapping.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {
using namespace Host;
using namespace Reading::TileService;
using Reading::VoxlingService::VoxlingAction;

static constexpr auto Waf1VoName = "LetterSoundCorrespondence_WAF1_Global",
                      Waf2VoName = "LetterSoundCorrespondence_WAF2_Global",
                      Waf3VoName = "LetterSoundCorrespondence_WAF3_Global";
static constexpr Vector3 ShowPlace{-0.015f, 0.13f, -0.41f};  // in the world

Task<> LetterSoundCorrespondenceWorkspaceController::OnHighlightCorrectAnswer() {
  BlockInput(true);
  co_return;
}

Task<> LetterSoundCorrespondenceWorkspaceController::CorrectAnswerFeedback() {
  co_await _voice->Replace("SFXCorrectSubmit");
  co_await Await(_voxling->PlayAnimation(VoxlingAction::CorrectAnswer));
  co_await MergeVoxlingAndToken();
}

Task<> LetterSoundCorrespondenceWorkspaceController::OnHighlightWrongAnswer() {
  BlockInput(true);
  co_await _voice->Replace("SFXIncorrectSubmit");
  _voxling->PlayAnimation(VoxlingAction::WrongAnswer).Forget();
  co_await Wiggle(_activeDropZoneBaseObject).Done(RoundToken());
  SendVoxlingHome();
}

Task<> LetterSoundCorrespondenceWorkspaceController::WrongAnswerFeedbackOne() {
  co_await _voice->Say(Waf1VoName);
  co_await ReturnWrongAnswers();
}

Task<> LetterSoundCorrespondenceWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await ReturnWrongAnswers();
  co_await _voice->Say(Waf2VoName);
  co_await _voice->Say(_data.Waf2DatasetVo);
}

Task<> LetterSoundCorrespondenceWorkspaceController::WrongAnswerFeedbackThree() {
  co_await _voice->Say(Waf3VoName);
  co_await _voice->Say(_data.Waf3DatasetVo1);
  co_await _voice->Say(_data.Waf3DatasetVo2);
  co_await _voice->Say(_data.Waf3DatasetVo3);
  co_await _voice->Say(_data.Waf3DatasetVo4);
  co_await ReturnWrongAnswers();
  co_await CorrectAnswerAnimation();
}

Task<> LetterSoundCorrespondenceWorkspaceController::ReturnWrongAnswers() {
  LightOnly(nullptr);
  _dragAndDropService->ReturnPlacedDragItemsToOrigin();
  co_await Wait(1s);
  _dragAndDropService->CancelActiveDrags();
}

Task<> LetterSoundCorrespondenceWorkspaceController::CorrectAnswerAnimation() {
  Seat seat = RightSeat() ? *RightSeat() : _seats.at(0);
  _activeDropZoneBaseObject = seat.Container;
  Tweens::Move(_voxling->Owner(), seat.Container->Position(), 1s);
  seat.Light(true);
  co_await Wait(1s);
  co_await MergeVoxlingAndToken();
}

Task<> LetterSoundCorrespondenceWorkspaceController::MergeVoxlingAndToken() {
  auto tile = co_await CreateMergedTile();
  if (RightSeat()) RightSeat()->Token->SceneObject()->SetActive(false);
  _voxling->Owner().SetActive(false);
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(Templates::CameraLayers::Activity3DPerspective,
                                                            tile->SceneObject());
  tile->SceneObject()->SetPosition(_activeDropZoneBaseObject->Position());
  _stars->SetPosition(_activeDropZoneBaseObject->Position());
  _stars->SetActive(true);
  co_await Await(tile->PlayAnimation(TilesAnimationType::Morph));
  Tweens::Move(tile->SceneObject(), ShowPlace, 1s);
  co_await Await(tile->PlayAnimation(TilesAnimationType::Flip));
  co_await _voice->Say(_data.MnemonicChant);
}

// In the Voxling's colour, with the picture of its sound on the back. No camera sees it yet.
Task<Ref<ITile>> LetterSoundCorrespondenceWorkspaceController::CreateMergedTile() {
  auto tile = co_await WaitFor(_tileFactory->CreateTile(Make<TileData>(_data.CorrectAnswer), Owner()), RoundToken());
  if (auto color = ParseEnum<TileMaterialColor>(NameOf(_voxling->Color()), LetterCase::Ignored))
    tile->SetColor(*color);
  else
    Log::Warning("Could not find matching color from voxling to tile");

  auto mnemonic = PhonemeToMnemonicMapping::GetMnemonicsAddressableFromPhonemeType(_voxling->Phoneme());
  if (!mnemonic.empty()) co_await Create(mnemonic, tile->BackAttachPoint());
  co_return tile;
}

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
