/*
 * Plays the readings as coroutines that keep the creatures' animations in step with recorded
 * sound. The linked readings share one `PlaySequence` for hands, recording, pause and restoring,
 * and supply their own `Speak`. The combined reading animates nothing itself but runs an elongated
 * and a normal player in turn. The token goes into the waits and animations, so a cancelled
 * reading throws from the current one and skips the steps after it, restoring included.
 */
#include "reading-kit/voxlings/VoxlingSequencePlayers.h"

#include "reading-kit/voxlings/VoxlingSequenceFactory.h"

namespace Ombrel::Reading::VoxlingService {

using namespace Host;
using Phonemes::PhonemeType;

static constexpr Duration HandLinkingPauseAtEnd = 1100ms;

static void Require(bool isValid, const char* detail) {
  if (!isValid) throw VoxlingServiceInvalidDataOnSequencePlayer(detail);
}

static Task<> Wait(Duration time, CancelToken token) { co_await Delay(Pieces::WholeMilliseconds(time.count()), token); }

// Starts all the animations before any is awaited, so the row moves together and the task lasts as
// long as the longest.
static Task<> PlayOnAll(const VoxlingList& voxlings, VoxlingAction action, CancelToken token) {
  std::vector<Task<>> animations;
  for (auto& voxling : voxlings)
    if (voxling) animations.push_back(voxling->PlayAnimation(action, PhonemeType::None, token));
  return WhenAll(animations);
}

// Left and right mean the place in the row, not the arm: the first creature is set as left and
// reaches out with its right arm. A row of one takes the first branch.
static void LinkHands(const VoxlingList& voxlings) {
  for (std::size_t i = 0; i < voxlings.size(); ++i) {
    if (!voxlings[i]) continue;
    if (i == 0)
      voxlings[i]->SetHandLinkingLeft();
    else if (i + 1 == voxlings.size())
      voxlings[i]->SetHandLinkingRight();
    else
      voxlings[i]->SetHandLinkingCenter();
  }
}

void VoxlingSequencePlayerSeqmentedRead::Validate() const {
  Require(!_data->Voxlings.empty() && _data->Voxlings.size() == _data->AudioClips.size(),
          "AudioClips.Count and Voxlings.Count must be the same size and > 0.");
}

Task<> VoxlingSequencePlayerSeqmentedRead::PlaySequence(CancelToken token) {
  for (std::size_t i = 0; i < _data->Voxlings.size(); ++i) {
    // The clip is not awaited, so the step lasts as long as the Tap animation even if the sound is
    // longer. A null creature's clip is still started, and the loop moves on at once.
    StartAudioIfAny(_data->AudioClips, i);
    if (auto voxling = _data->Voxlings[i])
      co_await voxling->PlayAnimation(VoxlingAction::Tap, PhonemeType::None, token);
  }
}

template <class T>
Task<> LinkedVoxlingPlayer<T>::PlaySequence(CancelToken token) {
  Shared<VoxlingSequenceDataLinkedRead> data = this->_data;
  std::vector<VoxlingColor> startColors;
  // Read before `Speak` can change the colours. A null creature gets a filler, so that the indexes
  // still fit the row when the colours are put back.
  for (auto& voxling : data->Voxlings) startColors.push_back(voxling ? voxling->Color() : data->NewColor);

  if (!data->SkipHandsIntro) {
    LinkHands(data->Voxlings);
    co_await PlayOnAll(data->Voxlings, VoxlingAction::LinkUp, token);
  }
  // Started before `Speak`, so that time stamps count from the start of the clip, and awaited
  // after it, so that the pause begins when both are over. A 1 s clip with a 1.467 s animation
  // takes 1.467 s.
  auto recording = Wait(this->StartAudio(data->AudioClip), token);
  co_await Speak(token);
  co_await recording;
  co_await Delay(HandLinkingPauseAtEnd, token);
  if (!data->SkipHandsOutro) co_await PlayOnAll(data->Voxlings, VoxlingAction::Unlink, token);

  for (std::size_t i = 0; i < startColors.size(); ++i) {
    auto voxling = data->Voxlings[i];
    // Colours and hands are restored independently: a part that keeps hands joined still gives its
    // colours back.
    if (voxling && data->UseColor) voxling->SetColor(startColors[i]);
    if (voxling && !data->SkipHandsOutro) voxling->ClearHandLinking();
  }
}

template <class T>
Task<> LinkedVoxlingPlayer<T>::Say(Ref<Voxling> voxling, VoxlingAction action, PhonemeType phoneme, CancelToken token) {
  if (!voxling) return {};
  if (this->_data->UseColor) voxling->SetColor(this->_data->NewColor);
  return voxling->PlayAnimation(action, phoneme, token);
}

// The template bodies are defined here, so each record type needs its own instantiation; another
// linked reading would not link without one.
template class LinkedVoxlingPlayer<VoxlingSequenceDataElongatedRead>;
template class LinkedVoxlingPlayer<VoxlingSequenceDataNormalRead>;

void VoxlingSequencePlayerElongatedRead::Validate() const {
  Require(_data->IsPlayable() && _data->Voxlings.size() == _data->TimeStamps.size(),
          "TimeStamps.Count and Voxlings.Count must be the same.  Both must be > 0.  NewColor cannot be "
          "VoxlingColor.Random.  AudioClip cannot be null.");
}

Task<> VoxlingSequencePlayerElongatedRead::Speak(CancelToken token) {
  std::vector<Task<>> speaking;
  for (std::size_t i = 0; i < _data->Voxlings.size(); ++i) {
    // Waits for the gap since the previous stamp: 0.2, 0.7 and 0.7 s for stamps of 0.2, 0.9 and
    // 1.6. The animations are collected and not awaited here, so they may overlap without delaying
    // the next creature.
    co_await Delay(WaitBefore(_data->TimeStamps, i), token);
    speaking.push_back(Say(_data->Voxlings[i], VoxlingAction::SayWordLinkedSequential, PhonemeType::None, token));
  }
  co_await WhenAll(speaking);
}

void VoxlingSequencePlayerNormalRead::Validate() const { Require(_data->IsPlayable(), "Voxlings.Count must be > 0."); }

Task<> VoxlingSequencePlayerNormalRead::Speak(CancelToken token) {
  std::vector<Task<>> speaking;
  for (auto& voxling : _data->Voxlings)
    speaking.push_back(Say(voxling, VoxlingAction::SayWordLinkedUnison, _data->SharedPhoneme, token));
  return WhenAll(speaking);
}

void VoxlingSequencePlayerElongatedAndNormalRead::Validate() const {
  bool hasClips = _data->AudioClipElongated && _data->AudioClipNormal;
  Require(hasClips && !_data->Voxlings.empty() && _data->Voxlings.size() == _data->TimeStamps.size(),
          "TimeStamps.Count and Voxlings.Count must be the same.  Both must be > 0.  NewColor cannot be "
          "VoxlingColor.Random.  AudioClipElongated and AudioClipNormal cannot be null.");
}

Task<> VoxlingSequencePlayerElongatedAndNormalRead::PlaySequence(CancelToken token) {
  auto slowly = Make<VoxlingSequenceDataElongatedRead>(_data->Voxlings, _data->AudioClipElongated, _data->TimeStamps);
  slowly->SkipHandsOutro = true;
  co_await PlayPart(_voxlingSequenceFactory->CreateVoxlingSequencePlayerElongatedRead(slowly), token);

  auto atOnce =
      Make<VoxlingSequenceDataNormalRead>(_data->Voxlings, _data->AudioClipNormal, _data->NormalReadSharedPhonemeType);
  atOnce->SkipHandsIntro = true;
  co_await PlayPart(_voxlingSequenceFactory->CreateVoxlingSequencePlayerNormalRead(atOnce), token);
}

template <class TPlayer>
Task<> VoxlingSequencePlayerElongatedAndNormalRead::PlayPart(Shared<TPlayer> part, CancelToken token) {
  // Set before playing, so that `DeInit` on this player can reach the part whose sound is running.
  // The capture also keeps that part alive.
  _stopCurrentPart = [part] { part->DeInit(); };
  co_await part->PlaySequence(token);
  part->DeInit();
}

}  // namespace Ombrel::Reading::VoxlingService
