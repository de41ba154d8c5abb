/*
 * Shows a word whole or as two halves and switches between them as a splitter's screen x changes.
 * SetupMainTile makes the whole tile and must finish first, because SetupTileSplitPool reads its
 * text and colour to build the halves of every cut. FollowSplitter measures the shown tiles, turns
 * x into a cut between two characters and hands it to BreakInto, or joins the word when x is
 * beyond the halves. The two half references hold the state: both set means broken, and returning
 * the tiles to the pool clears them.
 */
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
  // Counts decoded characters, not bytes, so a cut can't fall inside a multi-byte letter.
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
  _questionTile = co_await CreateTile(tileData, _tileParent, token);
}

Task<> BreakableWord::SetupTileSplitPool(CancelToken token) {
  std::string word = _questionTile->Text();
  // For "sunset" leftLength runs from 1 to 5, which gives ten tiles, from "s" and "unset" to
  // "sunse" and "t". A word of one character gets none.
  for (int leftLength = 1; leftLength < LengthOf(word); ++leftLength) {
    for (std::string half : Cut(word, leftLength)) {
      auto data = Make<TileData>(half);
      data->TileMaterialColor = _questionTile->Color();
      auto tile = co_await CreateTile(data, _tilePoolParent, token);
      tile->SceneObject()->SetLocalPosition(Vector3(0));
      // A list for each text, since equal halves, such as the two "go" of "gogo", need two tiles
      // on screen at once.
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

float BreakableWord::ScreenXOf(const SceneObject& object) const {
  return _activityCamera->WorldToScreen(object.Position()).x;
}

// From the object with its box, which stays still while body and letters hop and wobble.
BreakableWord::Spread BreakableWord::SpreadOf(const ITile& tile) const {
  // Inactive ones count too: a half is measured while still under the switched-off pool parent,
  // and the question tile while it is hidden.
  auto box = tile.Owner().GetBelow<BoxCollider>(Inactive::Included);
  auto onScreen = [&](float x) { return _activityCamera->WorldToScreen(box->Owner().ToWorld({x, 0, 0})).x; };

  Spread spread{.Left = onScreen(-box->Size().x / 2), .Right = onScreen(box->Size().x / 2)};
  auto& characters = tile.TextRenderer()->Boxes().Characters();
  auto centreOf = [&](int i) { return onScreen(characters[i].Box.Center().x); };
  // Zone i - 1 lies between characters i - 1 and i, so n characters give n - 1 zones and a
  // one-letter half can't be broken further.
  for (int i = 1; i < std::ssize(characters); ++i)
    spread.BreakZones.push_back({centreOf(i - 1), centreOf(i), i - 1, i});
  return spread;
}

float BreakableWord::MiddleOfGap() const { return (SpreadOf(*_leftTile).Right + SpreadOf(*_rightTile).Left) / 2; }

float BreakableWord::MiddleOfGapAfter(const std::string& leftText) const {
  // For "sun" in "sunset" this is zone 2, between characters 2 and 3. An empty text or the whole
  // word has no such zone, and at() throws.
  return SpreadOf(*_questionTile).BreakZones.at(LengthOf(leftText) - 1).Middle();
}

// Breaking

void BreakableWord::FollowSplitter(float x) {
  if (!IsBroken()) return BreakTile(*_questionTile, "", x);
  if (x < SpreadOf(*_leftTile).Left || x > SpreadOf(*_rightTile).Right) return JoinBesideSplitter(x);
  BreakTile(*_leftTile, "", x);
  BreakTile(*_rightTile, _leftTile->Text(), x);
}

// Only if x lies in one of the tile's zones.
void BreakableWord::BreakTile(const ITile& tile, const std::string& textBefore, float x) {
  auto zones = SpreadOf(tile).BreakZones;
  auto zone = std::find_if(zones.begin(), zones.end(), [x](auto& each) { return each.IsXPositionWithinBreakZone(x); });
  if (zone == zones.end()) return;
  // Zone indexes count from the tile's own first character, so the length of the text before it is
  // added: with "sun" before and RightCharIndex 1, the cut comes after 4 characters and gives
  // "suns" and "et".
  auto [leftText, rightText] = Cut(_questionTile->Text(), LengthOf(textBefore) + zone->RightCharIndex);
  BreakInto(leftText, rightText, x);
}

void BreakableWord::BreakInto(const std::string& leftText, const std::string& rightText, float x) {
  _bursts->TriggerTileParticleEffect(*_activityCamera, x, _tileParent);
  _questionTile->Owner().SetActive(false);
  // This must come before the new halves are taken; afterwards it would put those away instead.
  ReturnBrokenTilesToPool();
  GetTilesFromPool(leftText, rightText, x);
  for (auto& half : {_leftTile, _rightTile}) half->PlayAnimation(TilesAnimationType::Dropped).Forget();  // it tickles
}

void BreakableWord::GetTilesFromPool(const std::string& leftText, const std::string& rightText, float x) {
  _leftTile = _tilePool.at(leftText).front();
  float half = SpreadOf(*_leftTile).Width() / 2;
  // The centre is half the gap and half the width away from x, unless the outer edge would cross
  // the limit. With x 500, half 60 and the limit at 375, it is max(430, 435) = 435, so the inner
  // edge ends at 495 instead of 490.
  ShowHalf(_leftTile, std::max(x - BreakSpace / 2 - half, ScreenXOf(*_splitTileLeftLimitTransform) + half));

  _rightTile = _tilePool.at(rightText).at(rightText == leftText ? 1 : 0);
  half = SpreadOf(*_rightTile).Width() / 2;
  ShowHalf(_rightTile, std::min(x + BreakSpace / 2 + half, ScreenXOf(*_splitTileRightLimitTransform) - half));
}

void BreakableWord::ShowHalf(const Ref<ITile>& tile, float centre) {
  tile->Owner().SetParent(_tileParent);
  tile->Owner().SetPosition(PlaceAt(centre));
}

Vector3 BreakableWord::PlaceAt(float x) const {
  // The question tile keeps its position while hidden, so it gives the halves their height and
  // depth too.
  Vector3 onScreen = _activityCamera->WorldToScreen(_questionTile->Owner().Position());
  return _activityCamera->ScreenToWorld({x, onScreen.y, onScreen.z});
}

void BreakableWord::ReturnBrokenTilesToPool() {
  // The tiles stay listed in _tilePool all along. Only their parent changes, and the inactive pool
  // parent hides them.
  for (auto* half : {&_leftTile, &_rightTile})
    if (auto tile = std::exchange(*half, nullptr)) tile->Owner().SetParent(_tilePoolParent);
}

// Joining

// On the side from which the splitter has come.
void BreakableWord::JoinBesideSplitter(float x) {
  // For a word 200 wide this is 110, so its near edge lands 10 pixels from x unless the clamp
  // below moves it.
  float distance = (BreakSpace + SpreadOf(*_questionTile).Width()) / 2;
  float centre = x < SpreadOf(*_leftTile).Left ? x + distance : x - distance;
  ShowOriginalTile(PlaceAt(
      std::clamp(centre, ScreenXOf(*_questionTileLeftLimitTransform), ScreenXOf(*_questionTileRightLimitTransform))));
}

void BreakableWord::JoinAtTheStart() { ShowOriginalTile(_tileParent->Position()); }

void BreakableWord::ShowOriginalTile(Vector3 worldPosition) {
  _questionTile->Owner().SetPosition(worldPosition);
  _questionTile->Owner().SetActive(true);
  ReturnBrokenTilesToPool();
  _bursts->TriggerTileParticleEffect(*_activityCamera, _activityCamera->WorldToScreen(worldPosition).x, _tileParent);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
