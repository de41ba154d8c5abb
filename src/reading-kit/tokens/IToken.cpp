/*
 * Holds the table that gives each token animation its animator key, its end rule and its length in
 * seconds, and the setters that the kinds of token share. Init must run first, because the setters
 * write into the record it stores.
 */
#include "reading-kit/tokens/IToken.h"

namespace Ombrel::Reading::TokenService {

using namespace Host;
using enum TokenAnimationType;
using enum Pieces::SequenceEndOptions;

const std::map<TokenAnimationType, TokenAnimationInfo> TokenAnimationSettings::TokenAnimationData = {
    {None, {"", Loop}},
    {Idle, {"Idle", Loop}},
    {Tapped, {"Tapped", ResetToIdleOnComplete, 1.633f}},
    {Dragging, {"Drag", Loop}},
    {Dropped, {"Drop", ResetToIdleOnComplete, 0.5f}},
    {CorrectAnswer, {"CorrectAnswer", ResetToIdleOnComplete, 1.933f}},
    {PersistentCorrectAnswer, {"PersistentCorrectAnswer", Loop}},
    {WrongAnswer, {"WrongAnswer", ResetToIdleOnComplete, 3.6f}},
    {PersistentSelect, {"PersistentSelect", Loop}},
    {Wiggle, {"Wiggle", ResetToIdleOnComplete, 0}},
};

void IToken::Init(Shared<TokenData> tokenData) {
  _tokenData = std::move(tokenData);
  SetScaleRoot(_tokenData->Scale, 0s);
}

void IToken::SetColor(TokenMaterialColor color) {
  // The exchange stores the new colour before comparing, so SetTokenColor already finds it through
  // Color(). Setting the same colour again repaints nothing.
  if (std::exchange(_tokenData->TokenMaterialColor, color) != color) SetTokenColor();
}

void IToken::SetScaleRoot(Vector3 newScale, Duration duration) {
  _tokenData->Scale = newScale;
  Pieces::ScaleOver(_scaleRoot, newScale, duration);
}

}  // namespace Ombrel::Reading::TokenService
