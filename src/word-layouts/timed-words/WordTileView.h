#pragma once
#include "host/tweens/Tween.h"
#include "presentation/themes/toy-vehicle/ZoomcartDirector.h"
#include "reading-kit/manipulatives/IManipulativeRegistrationService.h"
#include "reading-kit/tiles/TileFactory.h"
#include "templates/hierarchy/CameraLayers.h"
#include "word-layouts/timed-words/TimedWordIDWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {

using ReadingZoomcartTheme::ZoomcartDirector;

// What has happened to a tile since its last reset.
struct WordTileState {
  bool Launched = false;  // until the end of its ride
  bool Flipped = false;   // from the start of the turn that shows its word to the start of the turn back
  bool Clicked = false, Speeding = false;
};

// The points of a ride, in the space of the tile's parent.
struct RidePath {
  Host::Vector3 Flip, DownHill, Hide, End;
};

// A letter tile in a frame, on a car of the toy. It rides, turns over and speeds up when it is told to, and reports
// the points that it passes and the taps that it gets. It decides nothing.
class WordTileView final : public Host::Component {
 public:
  using Event = Host::UniqueEvent<Host::Ref<WordTileView>>;
  static void Describe(Host::Description<WordTileView>& d);

  Host::Task<> Init(Host::Ref<ZoomcartDirector> toy, int lane, Host::CancelToken token);  // leaves it hidden
  Host::Task<> Deinit();

  // A ride is these three in a row.
  Host::Task<> Reset(Host::CancelToken token);        // hides it, but does not turn it back
  Host::Task<> MoveToStart(Host::CancelToken token);  // the toy's lift sets it down
  Host::Task<> MoveAndFlip(RidePath path, Host::Duration duration, Host::CancelToken token);

  Host::Task<> Move(Host::Vector3 endPoint, Host::Duration duration, Host::CancelToken token);
  Host::Task<> FlipTile();
  void GoDownHill();
  Host::Task<> DropInGutter();  // it is gone at once, wherever it is
  void SpeedupMove();           // the rest of this ride, or all of the next; once until the next reset
  void CancelMove() { SpeedupMove(); }
  void PauseMove() { _moveAndFlipTween.Pause(); }
  void ResumeMove(Host::Duration delay) { ResumeAfter(delay, _currentResumeAfterDelay.Renew()).Forget(); }

  void ToggleInteractivity(bool isOn) { _manipulativeObject->SetInteractable(isOn); }
  void ToggleVisibility(bool isOn) { Owner().SetActive(isOn); }
  void SetText(std::string_view text);

  Host::Task<> PlayTapped() { return Play(Animation::TappedNoJump); }
  Host::Task<> PlayCA() { return Play(Animation::CorrectAnswer); }
  Host::Task<> PlayWA() { return Play(Animation::WrongAnswer); }
  Host::Task<> ResetAnimation() { return Play(Animation::None); }

  const WordTileState& State() const { return _state; }
  bool IsInteractive() const { return _manipulativeObject && _manipulativeObject->Interactable(); }
  Host::Ref<Reading::TileService::ITile> Tile() const { return _tile; }

  Host::Shared<WordTileData> Data;  // shown from the next ride on
  Event OnClicked, OnFlipPointReached, OnDownHillPointReached, OnHidePointReached, OnEndPointReached;

 private:
  using Animation = Reading::TileService::TilesAnimationType;
  using Node = Host::Ref<Host::SceneObject>;
  static constexpr float MoveAndFlipTimeScaleAtStart = 4, MoveAndFlipTimeScaleWhileMoving = 3;

  Host::Task<> LoadTile(Host::CancelToken token);
  void LoadTaxiBuick();
  void OnWaypoint(int index);
  void OnWayResizePointReached();
  void OnWayEndPointReached();
  void TileLookAtCamera();
  Host::Task<> ResumeAfter(Host::Duration delay, Host::CancelToken token);
  Host::Task<> Play(Animation animation) { return _tile ? _tile->PlayAnimation(animation) : Host::Task<>(); }
  void OnClick(Node);

  Node _meshRoot;       // holds the car
  Node _handle;         // grows at the start, and stays on the car's roof
  Node _rotateNode;     // holds the letter tile, and turns it over
  Node _tileFrameRoot;  // goes to the letter tile's body
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;
  Host::Injected<Reading::Manipulatives::IManipulativeRegistrationService> _manipulativeRegistrationService;
  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;

  Host::Ref<ZoomcartDirector> _toy;
  int _lane = 0;
  Host::Ref<Host::Camera> _camera;
  Host::Ref<Reading::TileService::ITile> _tile;
  Host::Ref<Reading::Manipulatives::IManipulativeObject> _manipulativeObject;
  Node _car, _pivot;

  WordTileState _state;
  float _moveAndFlipTimeScale = 1;
  Host::Tween _moveAndFlipTween;
  Host::CancelSource _currentResumeAfterDelay;
  bool _initialized = false;
};

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
