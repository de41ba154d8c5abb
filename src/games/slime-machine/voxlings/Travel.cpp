/*
 * Moves a creature's rig along hops to a goal while an animator state plays. Entering the state
 * fixes start, goal and hop height once; each posed frame then derives the position from the
 * state's progress alone, so no frame depends on the one before.
 */
#include "games/slime-machine/voxlings/Travel.h"

#include "host/scene/Scenes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

void Travel::Describe(Description<Travel>& d) {
  d.Bases<StateBehaviour>()
      .Field("to", &Travel::_to)
      .Field("spacing", &Travel::_spacing)
      .Field("height", &Travel::_height)
      .Field("hops", &Travel::_hops)
      .Field("isCentred", &Travel::_isCentred)
      .Field("ease", &Travel::_ease);
}

void Travel::OnEnter(Animator& animator, const StateInfo&) {
  auto& rig = animator.Owner();
  // Set before the lookup can throw, so no goal from an earlier play remains.
  _start = _goal = rig.Position();
  int position = animator.Int("VoxlingPosition");
  auto place = _to.empty() ? rig.Parent() : The<Host::Scenes>().Find(Format(_to, position), Inactive::Included);
  if (!place) throw KeyNotFoundException(Format("A creature finds no \"{0}\" to travel to", _to));

  // Centred, three creatures stand at -1, 0 and 1 steps, and two at -0.5 and 0.5.
  float steps = position - (_isCentred ? (animator.Int("VoxlingCount") - 1) / 2.f : 0);
  _goal = place->Position() + steps * _spacing * place->Scale();
  _lift = _height * place->Scale().y;
}

void Travel::OnPosed(Animator& animator, const StateInfo& state) {
  float progress = std::min(state.Progress, 1.f);
  float hop = std::fmod(progress * _hops, 1.f);
  // A parabola that is zero at both ends of a hop and reaches `_lift` halfway. With two hops the
  // first peak is at progress 0.25. At progress 1 the remainder is 0, so the rig lands exactly on
  // the goal.
  Vector3 arc(0, 4 * _lift * hop * (1 - hop), 0);
  animator.Owner().SetPosition(Lerp(_start, _goal, Eased(_ease, progress)) + arc);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
