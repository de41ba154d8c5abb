#include "word-layouts/word-parts/breaker/BreakableWord.h"

#include "host/physics/BoxCollider.h"
#include "host/text/Utf8.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {
using namespace Host;
using Reading::TileService::TileData;
using Reading::TileService::TilesAnimationType;
using Templates::CameraLayers::Activity3DPerspective;

constexpr float BreakSpace = 20;  // pixels between the halves; the splitter is in its middle

static int LengthOf(const std::string& text) { return std::ssize(Utf8::Decode(text)); }

static std::array<std::string, 2> Cut(const std::string& word, int leftLength) {
  auto characters = Utf8::Decode(word);
  return {Utf8::Encode(characters.substr(0, leftLength)), Utf8::Encode(characters.substr(leftLength))};
}

void BreakableWord::Describe(Description<BreakableWord>& d) {
  using Self = BreakableWord;
  d.Field("_tileParent", &Self::_tileParent)
      .Field("_tilePoolParent", &Self::_tilePoolParent)
      .Field("_questionTileLeftLimitTransform", &Self::_questionTileLeftLimitTransform)
      .Field("_questionTileRightLimitTransform", &Self::_questionTileRightLimitTransform)
      .Field("_splitTileLeftLimitTransform", &Self::_splitTileLeftLimitTransform)
      .Field("_splitTileRightLimitTransform", &Self::_splitTileRightLimitTransform)
      .Field("_bursts", &Self::_bursts)
      .Inject(&Self::_tileFactory, &Self::_templateCameraUtilitiesProvider);
}

// Making the tiles

Task<> BreakableWord::SetupMainTile(Shared<TileData> tileData, CancelToken token) {
  _activityCamera = _templateCameraUtilitiesProvider->GetStackOverlayCameraForCameraLayer(Activity3DPerspective);
  _bursts->SetupParticlePool();
  _questionTile.Tile = co_await CreateTile(tileData, _tileParent, token);
}

Task<> BreakableWord::SetupTileSplitPool(CancelToken token) {
  std::string word = QuestionTile()->Text();
  for (int leftLength = 1; leftLength < LengthOf(word); ++leftLength) {
    for (std::string half : Cut(word, leftLength)) {
      auto data = Make<TileData>(half);
      data->TileMaterialColor = QuestionTile()->Color();
      auto tile = co_await CreateTile(data, _tilePoolParent, token);
      tile->SceneObject()->SetLocalPosition(Vector3(0));
      _tilePool[half].push_back(tile);
    }
  }
  co_await EndOfFrame(token);
  _tilePoolParent->SetActive(false);
}

Task<Ref<ITile>> BreakableWord::CreateTile(Shared<TileData> tileData, Ref<SceneObject> parent, CancelToken token) {
  auto tile = co_await WaitFor(_tileFactory->CreateLargeFontTile(tileData, parent), token);
  _templateCameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(Activity3DPerspective, tile->SceneObject());
  co_return tile;
}

// Measuring

void BreakableWord::Measure() {
  _questionTileLimits = {ScreenPositionOf(*_questionTileLeftLimitTransform),
                         ScreenPositionOf(*_questionTileRightLimitTransform)};
  _splitTileLimits = {ScreenPositionOf(*_splitTileLeftLimitTransform),
                      ScreenPositionOf(*_splitTileRightLimitTransform)};
  for (Shown* shown : {&_questionTile, &_leftTile, &_rightTile})
    if (shown->Tile) *shown = Survey(shown->Tile);
  _questionTileReferenceScreenPos = ScreenPositionOf(QuestionTile()->Owner());
  _questionTileMeshWidthInScreenCoords = WidthOf(QuestionTile());
}

Vector3 BreakableWord::ScreenPositionOf(const SceneObject& object) const {
  return _activityCamera->WorldToScreen(object.Position());
}

// It is measured from the object with its box, which stays still while body and letters hop and wobble.
BreakableWord::Shown BreakableWord::Survey(Ref<ITile> tile) const {
  auto box = tile->Owner().GetBelow<BoxCollider>(Inactive::Included);
  auto onScreen = [&](float x) { return _activityCamera->WorldToScreen(box->Owner().ToWorld({x, 0, 0})).x; };

  Shown shown{.Tile = tile, .Left = onScreen(-box->Size().x / 2), .Right = onScreen(box->Size().x / 2)};
  auto& characters = tile->TextRenderer()->Boxes().Characters();
  auto centreOf = [&](int i) { return onScreen(characters[i].Box.Center().x); };
  for (int i = 1; i < std::ssize(characters); ++i) shown.BreakZones.push_back({centreOf(i - 1), centreOf(i), i - 1, i});
  return shown;
}

float BreakableWord::WidthOf(Ref<ITile> tile) const {
  Shown shown = Survey(tile);
  return shown.Right - shown.Left;
}

float BreakableWord::MiddleOfGapAfter(const std::string& leftText) const {
  return _questionTile.BreakZones.at(LengthOf(leftText) - 1).Middle();
}

// Breaking

void BreakableWord::FollowSplitter(float x) {
  if (!IsBroken()) return BreakTile(_questionTile, "", x);
  if (x < _leftTile.Left || x > _rightTile.Right) return JoinBesideSplitter(x);
  BreakTile(_leftTile, "", x);
  BreakTile(_rightTile, LeftTile()->Text(), x);
}

// Only if x lies in one of the tile's zones.
void BreakableWord::BreakTile(const Shown& tile, const std::string& textBefore, float x) {
  auto zone = std::find_if(tile.BreakZones.begin(), tile.BreakZones.end(),
                           [x](auto& each) { return each.IsXPositionWithinBreakZone(x); });
  if (zone == tile.BreakZones.end()) return;
  auto [leftText, rightText] = Cut(QuestionTile()->Text(), LengthOf(textBefore) + zone->RightCharIndex);
  BreakInto(leftText, rightText, x);
}

void BreakableWord::BreakInto(const std::string& leftText, const std::string& rightText, float x) {
  _bursts->TriggerTileParticleEffect(*_activityCamera, x, _tileParent);
  QuestionTile()->Owner().SetActive(false);
  ReturnBrokenTilesToPool();
  GetTilesFromPool(leftText, rightText, x);
  for (auto& half : {LeftTile(), RightTile()}) half->PlayAnimation(TilesAnimationType::Dropped).Forget();  // it tickles
}

void BreakableWord::GetTilesFromPool(const std::string& leftText, const std::string& rightText, float x) {
  auto left = _tilePool.at(leftText).front();
  float half = WidthOf(left) / 2;
  _leftTile = ShowHalf(left, std::max(x - BreakSpace / 2 - half, _splitTileLimits.Left.x + half));

  auto right = _tilePool.at(rightText).at(rightText == leftText ? 1 : 0);
  half = WidthOf(right) / 2;
  _rightTile = ShowHalf(right, std::min(x + BreakSpace / 2 + half, _splitTileLimits.Right.x - half));
}

BreakableWord::Shown BreakableWord::ShowHalf(Ref<ITile> tile, float centre) {
  Vector3 place{centre, _questionTileReferenceScreenPos.y, _questionTileReferenceScreenPos.z};
  tile->Owner().SetParent(_tileParent);
  tile->Owner().SetPosition(_activityCamera->ScreenToWorld(place));
  return Survey(tile);
}

void BreakableWord::ReturnBrokenTilesToPool() {
  for (Shown* half : {&_leftTile, &_rightTile})
    if (auto tile = std::exchange(*half, {}).Tile) tile->Owner().SetParent(_tilePoolParent);
}

// Joining

// On the side from which the splitter has come.
void BreakableWord::JoinBesideSplitter(float x) {
  float distance = (BreakSpace + _questionTileMeshWidthInScreenCoords) / 2;
  Vector3 place = _questionTileReferenceScreenPos;
  place.x = x < _leftTile.Left ? x + distance : x - distance;
  if (place.x < _questionTileLimits.Left.x) place = _questionTileLimits.Left;
  if (place.x > _questionTileLimits.Right.x) place = _questionTileLimits.Right;
  ShowOriginalTile(_activityCamera->ScreenToWorld(place));
}

void BreakableWord::JoinAtTheStart() { ShowOriginalTile(_tileParent->Position()); }

void BreakableWord::ShowOriginalTile(Vector3 worldPosition) {
  QuestionTile()->Owner().SetPosition(worldPosition);
  QuestionTile()->Owner().SetActive(true);
  ReturnBrokenTilesToPool();
  _questionTile = Survey(QuestionTile());
  _bursts->TriggerTileParticleEffect(*_activityCamera, _activityCamera->WorldToScreen(worldPosition).x, _tileParent);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
