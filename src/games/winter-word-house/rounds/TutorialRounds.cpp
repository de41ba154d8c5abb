/*
 * Leads the child through a word by script: a tile at a time until the tray is full, then the
 * slider, then the check mark. Guide opens with the TutorialIntroPrompt of the concrete tutorial
 * and ends by offering the slider, and the child's touch on it starts the second script in
 * OnSliderTouched. The idle timer is let go at the points where the child has to act, so that
 * reminders come there.
 */
#include "games/winter-word-house/rounds/TutorialRounds.h"

#include "games/winter-word-house/rounds/RoundServices.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void TutorialRound::RoundGameplay() {
  _birdHouseController->SetupSliderClickCallback({this, &TutorialRound::OnSliderTouched});
  StartIdleBreaks(AllTiles());
  RunBeside({Await([this] { return Guide(); })});
}

IPromise<> TutorialRound::Guide() {
  return Run({
      InTurn(TutorialIntroPrompt()),
      Say(NarratorVo::NowYouHave),
      SoundAllTiles(/*mayBeElongated=*/false),
      Say(NarratorVo::LetsCheckOurAnswer),
      Say(NarratorVo::DragSliderAndBlendLettersOutLoud),
      Do([this] { OfferSlider(); }),
  });
}

// The script rests on the last step until WordRound::PlaceGuidedTile settles its promise. That
// method also holds the idle timer, so without the release in the middle the child would get no
// reminder from the second tile on.
auto TutorialRound::ChildPlacesTile(int slot) -> Step {
  return InTurn({LeadToBox(slot), Do([this] { _inactivityService->PauseTimer(false); }), UntilPlaced()});
}

// The reminder follows how far the child has got: a tile to place while a box is empty, then the
// slider, and the check mark once that button is active.
IPromise<> TutorialRound::Remind() {
  if (!_elkoninBoxController->IsTrayFull()) return RemindOfGuidedTile();
  return RemindWith(_birdHouseController->IsSubmitButtonActive()
                        ? NarratorVo::TapTheCheckmark
                        : NarratorVo::DragSliderUnderLettersAndBlendSoundsAsYouGo);
}

// The slider

void TutorialRound::OfferSlider() {
  auto house = _birdHouseController->View();
  _helpingHandService->TweenFromTo(house->SliderLeftExtremePos->Position(), house->SliderRightExtremePos->Position(),
                                   1s,
                                   /*isLooping=*/true);
  _worldController->ToggleReadAloudUi(true);
  _birdHouseController->SetSliderInteractivityState(SliderState::Clickable);
  _inactivityService->PauseTimer(false);
}

void TutorialRound::OnSliderTouched() {
  _helpingHandService->Hide();
  _inactivityService->PauseTimer(true);
  // Switched off before the script starts, so that a second touch can't set off another
  // demonstration beside this one.
  _birdHouseController->SetSliderInteractivityState(SliderState::NoInteraction);
  RunBeside({
      Do([this] { _birdHouseController->ToggleSliderGlow(true); }),
      Await([this] { return DemonstrateSlider(); }),
      Do([this] { _worldController->ToggleReadAloudUi(false); }),
      Do([this] { _birdHouseController->ToggleSliderGlow(false); }),
      Do([this] { _birdHouseController->ResetSliderPosition(); }),
      Do([this] { _elkoninBoxController->TweenTilesToTrayPositions(TileRepositionDuration, 0s); }),
      Say(NarratorVo::WeGotIt),
      Wait(0.5s),
      Say(NarratorVo::TapTheCheckmark),
      Do([this] { OfferCheckMark(); }),
      Do([this] { _inactivityService->PauseTimer(false); }),
  });
}

IPromise<> TutorialRound::DemonstrateSlider() {
  auto& row = _elkoninBoxController->Row();
  int last = row.Count() - 1;
  // The sweep lasts as long as the stretched word, so the slider reaches the right edge of the
  // last box as the sound ends. With three boxes, the tracked range is 0 to 2.
  auto duration = _audioManager->GetSoundClipDuration(NarratorVo::NarrWordElongatedFormat, Word());
  auto sweep = Tweens::Move(_birdHouseController->Slider(), Tweens::Along::X, row.RightEdgeOf(last), duration);
  _elkoninBoxController->TrackSliderPosition(duration, 0, last);
  // The tween is stopped however the sound ends, because the script resets the slider soon after
  // and a live tween would pull it away again.
  return _audioManager->Play(NarratorVo::NarrWordElongatedFormat, Word())->Finally([sweep] { sweep.Kill(); });
}

// What each explains

auto QuillfinchRoundIsolateTutorial::TutorialIntroPrompt() -> Script {
  // Slot and tile are looked up once, while the script is being built, so all its steps speak of
  // the same box. When Guide runs again after a wrong answer, they are looked up afresh.
  int slot = EmptySlot();
  auto tile = AnswerTile(slot);
  return {
      Light(slot, true),
      Say(NarratorVo::ALetterIsMissingShocked),
      Light(slot, false),
      Say(SentenceAbout(slot, Sentence::WhatsTheXLetter)),
      ChickadeeSays(ChickadeeSoundKeys::Word),
      Do([this, tile] { _helpingHandService->Show(HandOn(HomeOf(tile))); }),
      Wait(0.75s),
      Do([this, tile] { SetTilesLookAt(RootOf(tile)); }),
      SoundTile(slot, /*mayBeElongated=*/false),
      Do([this] { SetTilesLookAt(nullptr); }),
      Do([this] { _helpingHandService->Hide(); }),
      Say(SentenceAbout(slot, Sentence::ThatsTheXSound)),
      ChickadeeSays(ChickadeeSoundKeys::Word),
      SayDragTheLetter(slot),
      Say(NarratorVo::ToTheBox),
      ChildPlacesTile(slot),
  };
}

auto QuillfinchRoundBuildAWordTutorial::TutorialIntroPrompt() -> Script {
  Script script{Say(NarratorVo::YouCanBuildTheWholeWord)};
  // Each box that can be filled adds three steps, the last of which waits for the child. Three
  // such boxes make 1 + 3 × 3 + 2 = 12 steps in all.
  for (int slot : _elkoninBoxController->Row().FillableSlots())
    script.insert(script.end(),
                  {IntroduceTile(slot), Say(SentenceAbout(slot, Sentence::DragItToTheXSlot)), ChildPlacesTile(slot)});
  script.push_back(Wait(0.5s));
  script.push_back(Do([this] { _elkoninBoxController->ToggleAllTrayLights(true); }));
  return script;
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
