#pragma once
#include <functional>

#include "games/sound-sleds/board/TonesledTile.h"
#include "host/cameras/Camera.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/tiles/TileFactory.h"
#include "legacy/game-kit/voxlings/Voxling.h"

namespace Ombrel::Keldra::Reading::Tonesled {

using OnFlickDelegate = Host::Event<Host::Ref<TonesledToken>>;
using GetClosestTokenDelegate = std::function<Host::Ref<TonesledToken>(Host::Vector3 worldPosition)>;

// The creature of one round. It waits in the queue, says its sound when it is pressed, and slides down the lane that
// it is dropped on. At its own letter it turns into its tile; past any other it walks along the gutter and comes back.
class TonesledVoxling final : public Voxling {
 public:
  using Token = Host::Ref<TonesledToken>;
  using Place = Host::Ref<Host::SceneObject>;
  static void Describe(Host::Description<TonesledVoxling>& d);

  void Init(Parsed<VoxlingSetupData> data, Parsed<Sdk::PhonemeToTextData> phonemeToTextData,
            Parsed<Sdk::BlendData> phonemeBlendData, const std::string& voxlingGameData) override;
  // Give it its material first, which its tile takes. Both are hidden then.
  void Setup(const LetterData& letterData, Host::Ref<Host::Camera> camera, std::string colorName);
  void SetParent(Place parent, bool zeroLocalPosition);
  void SetAnchors(Place firstSlot, Place boardCenterAnchor, Place gutterAnchor);

  void DropIn(int index, Host::Duration delay);
  IPromise<> ShiftToSlot(Host::Vector3 position, Host::Duration delay);
  void SetAsPlayableVoxling(Host::Ref<Host::ParticleEffect> trailParticle);
  IPromise<> PlayPhoneme(Host::Duration waitAfter);
  void ToggleFrontLayer(bool renderInFront);

  Host::Ref<TonesledTile> TurnIntoTile();
  void TravelGutterToReturnShoot();
  void ReturnSlideToStart(bool unlocks = true);  // once its walk has ended

  IPromise<> ForceTap();                 // it wiggles until it is pressed, and has said its sound
  void ForceCorrectAnswer(Token token);  // the hand shows the only lane that it takes

  std::string Letter;
  bool AllowInteractions = false;
  Host::Ref<TonesledTile> Tile;
  OnFlickDelegate OnSlide;  // a slide has ended, at this token or past it
  GetClosestTokenDelegate GetClosestToken;

 private:
  void Appear(int index);
  void BecomePlayable();
  void PlayReturnSlide(bool unlocks);
  Host::Routine SettleAfterReturn(bool unlocks);

  // From the press to the end of the slide, in TonesledVoxlingCarrying.cpp
  void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args) override;
  void Press(Host::Vector2 position, bool isDown);
  void Drag(Host::Vector2 position);
  void PickUp(Host::Vector2 position);
  void FreeDrag(Host::Vector2 position);
  Host::Routine Follow();
  void UpdateFocus();
  void Focus(Token token);
  void Release(const DraggableEventArgs& args);
  void DropOnBoard();
  void Launch(const Token& token);
  Host::Routine Slide(Token token);
  std::string ReportedName() const { return "voxling_" + Letter; }

  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<TonesledAudio> _audioKeys;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<IDiscoLightUpdateService> _discoService;
  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<ITonesledInactivityService> _inactivityService;
  Host::Injected<ITonesledLearningAnalyticsReporter> _analyticsService;

  std::string _colorName;  // in which its lane lights up
  Host::Ref<Host::Camera> _camera;
  Place _firstSlot, _boardCenterAnchor, _gutterAnchor, _skinnedMeshTransform;
  Host::Ref<Host::ParticleEffect> _trailParticle;
  bool _isDroppingIn = false, _toSetAsPlayableVoxling = false;

  Host::Vector2 _startPos{0};
  bool _dragging = false, _toRecordTap = false;
  Host::Vector3 _boardRaycastPos{0};  // where the finger aims on the board
  Host::Vector3 _targetPos{0};        // where the creature floats to
  Host::RoutineHandle _lerpRoutine, _returnRoutine;
  Token _focusedToken, _forcedToken;
  IPromise<> _forceTapPromise, _walkingPromise;
};

using ITonesledVoxling = TonesledVoxling;

}  // namespace Ombrel::Keldra::Reading::Tonesled
