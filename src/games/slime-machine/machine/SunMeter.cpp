/*
 * Lights the rays of a meter one by one as they are earned, and plays timed shows on them. The
 * shows are routines that change some rays, yield for a step and go on. `_sunBeamCounter` is both
 * the number of earned rays and the index of the next one, and the running lights consult it at
 * each step. So an earning show should finish before anything else changes the count or the rays.
 */
#include "games/slime-machine/machine/SunMeter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

constexpr Duration ChaseStep{0.05}, FlashStep{0.175}, NoteStep{0.35}, SparkleStep{0.25};
constexpr int ChasePasses = 3, FlashSteps = 6, HighestNote = 6;
const Color HalfWhite(1, 1, 1, 0.5f);

void SunMeter::Setup(std::vector<Ray> rays, Shared<BasicGameplaySettings> settings) {
  _rays = std::move(rays);
  _settings = std::move(settings);
}

// Single rays. A light that runs off either end of the meter touches none.

void SunMeter::Switch(int index, bool on) {
  if (!Has(index)) return;
  _rays[index].Off->SetActive(!on);
  _rays[index].Glow->SetActive(on);
}

void SunMeter::LightExtraBright(int index, bool on) {
  if (Has(index)) _rays[index].OuterGlow->SetColor("_TintColor", on ? Color::White() : HalfWhite);
}

void SunMeter::SwitchFirst(int count, bool on) {
  for (int index = 0; index < count; ++index) Switch(index, on);
}

// Step 0 lights the odd indices, step 1 the even ones, and so on by turns.
void SunMeter::Alternate(int count, int step) {
  for (int index = 0; index < count; ++index) Switch(index, (index + step) % 2 == 1);
}

// A running light brightens the earned rays, and lights the others.
void SunMeter::Chase(int from, int to) {
  // The new place is lit before the old one is put out. Either index may lie outside the meter, as
  // at the start and end of a run, and is then ignored.
  for (auto [index, on] : {std::pair(to, true), std::pair(from, false)})
    index < _sunBeamCounter ? LightExtraBright(index, on) : Switch(index, on);
}

// Up the scale, and down again.
void SunMeter::PlayNoteOf(int index) {
  // With a highest note of 6, indices 4, 5, 6 and 7 give the notes 5, 6, 5 and 4. Index 10 is back
  // at note 1, and the formula goes below the scale after that.
  int note = index < HighestNote ? index + 1 : 2 * HighestNote - 1 - index;
  _sounds->PlaySound(Format(_settings->SfxKeys.Sunbeamformat, note));
}

// Earning

void SunMeter::JustAddSunRay() {
  if (Has(_sunBeamCounter)) Switch(_sunBeamCounter++, true);
}

Routine SunMeter::AddSunRay() {
  if (!Has(_sunBeamCounter)) co_return;
  if (_playerData->IsTutorialRound() && _playerData->CurrentRoundIndex() < 1) co_return JustAddSunRay();

  _sounds->PlaySound(_settings->SfxKeys.Blobtimechimelightshow);
  for (int pass = 1; pass <= ChasePasses; ++pass)
    for (int at = 0; at <= (pass < ChasePasses ? MaxLights() : _sunBeamCounter); ++at) {
      // Full passes run one place beyond the last ray, which puts that ray out again. The last
      // pass stops on the ray being earned and leaves it lit.
      Chase(at - 1, at);
      co_yield ChaseStep;
    }
  co_yield FlashStep;
  for (int step = 0; step < FlashSteps; ++step) {
    // Begins with off, so an even number of flashes ends with the rays on, the new one among them.
    SwitchFirst(_sunBeamCounter + 1, step % 2 == 1);
    co_yield FlashStep;
  }
  ++_sunBeamCounter;
}

// A light runs in from each end; in the last pass they stop side by side.
Routine SunMeter::AddSunRayBoss() {
  _sounds->PlaySound(_settings->SfxKeys.Blobtimechimelightshow);
  for (int pass = 1; pass <= ChasePasses; ++pass)
    for (int front = 0; front <= MaxLights(); ++front) {
      int back = MaxLights() - 1 - front;
      // The front light stops at the count and the back light one place above it. With 8 rays and
      // 2 earned, they come to rest on indices 2 and 3, the two rays being earned.
      if (pass < ChasePasses || front <= _sunBeamCounter) Chase(front - 1, front);
      if (pass < ChasePasses || back > _sunBeamCounter) Chase(back + 1, back);
      co_yield ChaseStep;
    }
  co_yield FlashStep;
  // With only one ray left to earn, this adds just that one.
  int earned = std::min(_sunBeamCounter + 2, MaxLights());
  for (int step = 0; step < FlashSteps; ++step) {
    SwitchFirst(earned, step % 2 == 1);
    co_yield FlashStep;
  }
  _sunBeamCounter = earned;
}

// Shows

Routine SunMeter::StartIntroLightShow() {
  _sounds->PlaySound(_settings->SfxKeys.Blobtimechimelightshow);
  for (int pass = 1; pass <= ChasePasses; ++pass)
    for (int at = 0; at <= MaxLights(); ++at) {
      Switch(at, true);
      // Pays no heed to the count, so an earned ray would be dark after the show.
      Switch(at - 1, false);
      co_yield ChaseStep;
    }
}

Routine SunMeter::TutorialLightShow() {
  for (int index = 1; index < MaxLights(); ++index) {
    Switch(index, true);
    PlayNoteOf(index);
    co_yield NoteStep;
  }
  co_yield 0.75s;
  co_yield Sparkle();
  co_yield 0.75s;
  // Goes down to index 1 only, so the first ray stays lit after the sparkle.
  for (int index = MaxLights() - 1; index >= 1; --index) {
    Switch(index, false);
    co_yield 0.1s;
  }
}

Routine SunMeter::OutroLightShow() {
  for (int index = 0; index < MaxLights(); ++index) {
    LightExtraBright(index, true);
    PlayNoteOf(index);
    co_yield NoteStep;
  }
  co_yield 0.75s;
  _sounds->PlaySound(_settings->SfxKeys.Allsunbeamsflash);
  co_yield Sparkle();
}

// By turns, and then all at once. It leaves them on.
Routine SunMeter::Sparkle() {
  for (int step = 0; step < 9; ++step) {
    Alternate(MaxLights(), step);
    co_yield SparkleStep;
  }
  for (int step = 0; step < 7; ++step) {
    // Begins with on, so the odd number of steps also ends with on.
    SwitchFirst(MaxLights(), step % 2 == 0);
    co_yield SparkleStep;
  }
}

Routine SunMeter::OutroFailedLightShow() {
  for (int step = 0; step < 31; ++step) {
    // Touches earned rays only. With none earned, the routine still runs its full 15.5 seconds.
    Alternate(_sunBeamCounter, step);
    co_yield 0.5s;
  }
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
