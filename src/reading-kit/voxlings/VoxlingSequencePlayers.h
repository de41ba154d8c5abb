#pragma once
#include "reading-kit/pieces/SequencePlayer.h"
#include "reading-kit/voxlings/VoxlingSequenceData.h"

// The four ways in which Voxlings read a word aloud. A cancelled reading leaves colours and hands as they
// are at that moment, and its sound goes on until `DeInit`.
namespace Ombrel::Reading::VoxlingService {

class VoxlingSequenceFactory;

template <class T>
class BaseVoxlingSequencePlayer : public Pieces::SequencePlayer<T> {
 public:
  using Pieces::SequencePlayer<T>::SequencePlayer;
  virtual Host::Task<> PlaySequence(Host::CancelToken token = {}) = 0;
};

// Each creature in turn says its own sound.
class VoxlingSequencePlayerSeqmentedRead final : public BaseVoxlingSequencePlayer<VoxlingSequenceDataSegmentedRead> {
 public:
  using BaseVoxlingSequencePlayer::BaseVoxlingSequencePlayer;
  Host::Task<> PlaySequence(Host::CancelToken token = {}) override;

 private:
  void Validate() const override;
};

// Base of the readings hand in hand: link up, speak to the recording, pause, let go.
template <class T>
class LinkedVoxlingPlayer : public BaseVoxlingSequencePlayer<T> {
 public:
  using BaseVoxlingSequencePlayer<T>::BaseVoxlingSequencePlayer;
  Host::Task<> PlaySequence(Host::CancelToken token = {}) override;

 protected:
  virtual Host::Task<> Speak(Host::CancelToken token) = 0;  // until the last creature has spoken
  Host::Task<> Say(Host::Ref<Voxling> voxling, VoxlingAction action, Phonemes::PhonemeType phoneme,
                   Host::CancelToken token);
};

// Each creature says its sound when that is heard in the stretched word.
class VoxlingSequencePlayerElongatedRead final : public LinkedVoxlingPlayer<VoxlingSequenceDataElongatedRead> {
 public:
  using LinkedVoxlingPlayer::LinkedVoxlingPlayer;

 private:
  void Validate() const override;
  Host::Task<> Speak(Host::CancelToken token) override;
};

// All say the word together.
class VoxlingSequencePlayerNormalRead final : public LinkedVoxlingPlayer<VoxlingSequenceDataNormalRead> {
 public:
  using LinkedVoxlingPlayer::LinkedVoxlingPlayer;

 private:
  void Validate() const override;
  Host::Task<> Speak(Host::CancelToken token) override;
};

// The one, then the other, without letting go between them.
class VoxlingSequencePlayerElongatedAndNormalRead final
    : public BaseVoxlingSequencePlayer<VoxlingSequenceDataElongatedAndNormalRead> {
 public:
  using BaseVoxlingSequencePlayer::BaseVoxlingSequencePlayer;
  void AssignAdditionalDependiencies(Host::Ref<VoxlingSequenceFactory> factory) { _voxlingSequenceFactory = factory; }

  Host::Task<> PlaySequence(Host::CancelToken token = {}) override;
  void DeInit() override { _stopCurrentPart(); }

 private:
  void Validate() const override;
  template <class TPlayer>
  Host::Task<> PlayPart(Host::Shared<TPlayer> part, Host::CancelToken token);

  Host::Ref<VoxlingSequenceFactory> _voxlingSequenceFactory;
  Host::Callback<> _stopCurrentPart;
};

}  // namespace Ombrel::Reading::VoxlingService
