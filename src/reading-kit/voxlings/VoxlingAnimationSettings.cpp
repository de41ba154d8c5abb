/*
 * Lists the animator trigger of each creature action and the seconds that PlayAnimation waits for
 * it.
 */
#include "reading-kit/voxlings/VoxlingAnimationSettings.h"

namespace Ombrel::Reading::VoxlingService {

using enum VoxlingAction;

// PlayAnimation looks actions up with at(), so one that can be played needs an entry. Leaving out
// the duration makes it hold until cancelled.
const std::map<VoxlingAction, VoxlingAnimationInfo> VoxlingAnimationSettings::VoxlingAnimationData = {
    {Tap, {"Tap", 0.933f}},
    {Drag, {"Drag"}},
    {Drop, {"Drop"}},
    {Land, {"Land", 0.233f}},
    {FailedDragAttempt, {"FailedDragAttempt", 1.067f}},
    {CorrectAnswer, {"CorrectAnswer", 1.1f}},
    {WrongAnswer, {"WrongAnswer", 4.1f}},
    {Attract, {"Attract", 1.233f}},
    {LinkUp, {"LinkUp", 1.567f}},
    {Unlink, {"Unlink", 1.567f}},
    {SayWordLinkedSequential, {"SayWordLinkedSequential", 0.833f}},
    {SayWordLinkedUnison, {"SayWordLinkedUnison", 1.467f}},
};

}  // namespace Ombrel::Reading::VoxlingService
