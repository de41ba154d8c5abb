#pragma once
#include "reading-kit/tiles/TileFactory.h"
#include "templates/hierarchy/CameraLayers.h"
#include "word-layouts/word-parts/breaker/BreakBursts.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {

using Reading::TileService::ITile;

// The stretch of the screen between the centres of two neighbouring characters of a tile.
struct TileBreakZoneData {
  float LeftBoundLimit, RightBoundLimit;
  int LeftCharIndex, RightCharIndex;

  bool IsXPositionWithinBreakZone(float x) const { return LeftBoundLimit <= x && x <= RightBoundLimit; }
  float Middle() const { return (LeftBoundLimit + RightBoundLimit) / 2; }
};

// A word that is shown either whole, on the question tile, or as two halves on both sides of a splitter. Every half
// that there can be is made beforehand. Each x is a screen x, in pixels.
class BreakableWord final : public Host::Component {
 public:
  static void Describe(Host::Description<BreakableWord>& d);

  Host::Task<> SetupMainTile(Host::Shared<Reading::TileService::TileData> tileData, Host::CancelToken token);
  Host::Task<> SetupTileSplitPool(Host::CancelToken token);

  Host::Ref<ITile> QuestionTile() const { return _questionTile; }
  Host::Ref<ITile> LeftTile() const { return _leftTile; }  // both are none while it is whole
  Host::Ref<ITile> RightTile() const { return _rightTile; }
  bool IsBroken() const { return _leftTile && _rightTile; }

  float MiddleOfGap() const;  // between the halves

  void FollowSplitter(float x);  // breaks it there, moves the break, or joins it
  void JoinAtTheStart();
  float MiddleOfGapAfter(const std::string& leftText) const;  // on the question tile
  void BreakInto(const std::string& leftText, const std::string& rightText, float x);

 private:
  // Where a tile is now.
  struct Spread {
    float Width() const { return Right - Left; }

    float Left = 0, Right = 0;
    std::vector<TileBreakZoneData> BreakZones;
  };

  Host::Task<Host::Ref<ITile>> CreateTile(Host::Shared<Reading::TileService::TileData> tileData,
                                          Host::Ref<Host::SceneObject> parent, Host::CancelToken token);
  Spread SpreadOf(const ITile& tile) const;
  float ScreenXOf(const Host::SceneObject& object) const;
  Host::Vector3 PlaceAt(float x) const;  // at the word's height

  void BreakTile(const ITile& tile, const std::string& textBefore, float x);
  void GetTilesFromPool(const std::string& leftText, const std::string& rightText, float x);
  void ShowHalf(const Host::Ref<ITile>& tile, float centre);
  void ReturnBrokenTilesToPool();
  void JoinBesideSplitter(float x);
  void ShowOriginalTile(Host::Vector3 worldPosition);

  Host::Ref<Host::SceneObject> _tileParent, _tilePoolParent;
  Host::Ref<Host::SceneObject> _questionTileLeftLimitTransform, _questionTileRightLimitTransform;  // of its centre
  Host::Ref<Host::SceneObject> _splitTileLeftLimitTransform, _splitTileRightLimitTransform;        // of the outer edges
  Host::Ref<BreakBursts> _bursts;

  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
  Host::Ref<Host::Camera> _activityCamera;

  Host::Ref<ITile> _questionTile, _leftTile, _rightTile;
  std::map<std::string, std::vector<Host::Ref<ITile>>> _tilePool;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
