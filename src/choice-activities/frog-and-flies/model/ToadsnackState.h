#pragma once
#include "choice-activities/frog-and-flies/model/ToadsnackPayload.h"

namespace Ombrel::Toadsnack {

// Where the child is in the lesson.
class ToadsnackState {
 public:
  // The island, and the tracker's step. During a video it is that of the round before, or -1.
  int CurrentDefaultRoundIndex() const { return CurrentRoundIndex - _videoRoundsPassed; }

  void SetRound(int roundIndex, bool isVideoRound) {
    _videoRoundsPassed += isVideoRound;
    CurrentRoundIndex = roundIndex;
    SetQuestion(0);
  }
  void IncrementRound(bool isVideoRound) { SetRound(CurrentRoundIndex + 1, isVideoRound); }
  void IncrementQuestion() { SetQuestion(CurrentQuestionIndex + 1); }
  void AttemptQuestion() { ++CurrentQuestionAttempt; }

  int CurrentRoundIndex = 0;  // videos count too
  int CurrentQuestionIndex = 0;
  int CurrentQuestionAttempt = 0;               // how many choices were confirmed
  const WordData* CurrentChoiceWord = nullptr;  // one of the question's own records
  bool HasGivenInactiveFeedback = false;

 private:
  void SetQuestion(int questionIndex) {
    CurrentQuestionIndex = questionIndex;
    CurrentQuestionAttempt = 0;
    CurrentChoiceWord = nullptr;
    HasGivenInactiveFeedback = false;
  }

  int _videoRoundsPassed = 0;
};

}  // namespace Ombrel::Toadsnack
