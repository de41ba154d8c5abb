/*
 * Declares the base of the solid and the flat token. It keeps the TokenData record and answers
 * size and colour from it, while the derived classes supply the text and its label. Init must come
 * before Size() or Color(), since both read that record.
 */
#pragma once
#include "host/text/WorldLabel.h"
#include "reading-kit/pieces/AnimatedPiece.h"
#include "reading-kit/tokens/TokenData.h"

namespace Ombrel::Reading::TokenService {

// clang-format off
enum class TokenAnimationType {
  None, Idle, Tapped, Dragging, Dropped, CorrectAnswer, PersistentCorrectAnswer, WrongAnswer, PersistentSelect, Wiggle
};
// clang-format on

using TokenAnimationInfo = Pieces::PieceAnimationInfo;

struct TokenAnimationSettings {
  static const std::map<TokenAnimationType, TokenAnimationInfo> TokenAnimationData;
};

// A piece that shows a short text and has no voice: what both kinds of token have in common.
class IToken : public Pieces::AnimatedPiece<TokenAnimationType> {
 public:
  static void Describe(Host::Description<IToken>& d) { d.Bases<AnimatedPiece>(); }

  virtual void Init(Host::Shared<TokenData> tokenData);

  virtual const std::string& Text() const = 0;
  virtual void SetText(std::string text) = 0;
  virtual Host::Ref<Host::WorldLabel> TextRenderer() const = 0;
  TokenSize Size() const { return _tokenData->TokenSize; }
  TokenMaterialColor Color() const { return _tokenData->TokenMaterialColor; }
  void SetColor(TokenMaterialColor color);
  void SetScaleRoot(Host::Vector3 newScale, Host::Duration duration);

 protected:
  IToken() : AnimatedPiece(TokenAnimationSettings::TokenAnimationData) {}
  // Does nothing here, so a kind without colours can still take SetColor: the new colour is then
  // recorded and nothing is painted.
  virtual void SetTokenColor() {}

  // Shared with whoever called Init, so a change made through the setters is seen there too.
  Host::Shared<TokenData> _tokenData;
};

}  // namespace Ombrel::Reading::TokenService
