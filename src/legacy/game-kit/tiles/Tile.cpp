/*
 * Gives a letter tile its data, its walk and its two kinds of spoken expression. `Init` has to
 * come first: it stores the data that the other methods read and assembles the character. The
 * expressions and walks report their end through the promise they return.
 */
#include "legacy/game-kit/tiles/Tile.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tiles {

void Tile::Describe(Description<Tile>& d) { d.Bases<CharacterComponent>().Mark(FactoriesOf("Tile")); }

void Tile::Init(Parsed<TileSetupData> data, const std::string&, Parsed<Sdk::PhonemeToTextData> phonemeToTextData,
                Parsed<Sdk::BlendData> phonemeBlendData, Parsed<Sdk::BlendData> wordBlendData,
                const PathFinding::WalkStyles& walkStyles) {
  Data = data;
  PhonemeTextData = phonemeToTextData;
  PhonemeBlendData = phonemeBlendData;
  WordBlendData = wordBlendData;
  // Order matters: the left style comes first, the right one second, and both must be there.
  LeftWalkStyle = walkStyles.at(0);
  RightWalkStyle = walkStyles.at(1);
  Assemble(data, false, LeftWalkStyle);
}

IPromise<> Tile::WalkToTarget(Vector3 target, bool shouldUseSafePhysicsSurface, bool shouldWalkLeft) {
  // The old walk ends before the style changes, so it never goes on in the new walk's style.
  Walker->Stop();
  Walker->Model()->SetWalkStyle(shouldWalkLeft ? LeftWalkStyle : RightWalkStyle);
  return Walk(target, shouldUseSafePhysicsSurface);
}

IPromise<> Tile::PlayPhonemeAnimation(const std::string& phoneme) {
  // The blend is chosen before the trigger fires, so the expression starts with this phoneme's
  // shape and not the last one's.
  SetBlend(Data->BlendParam, PhonemeBlendData, phoneme);
  return PlayExpression(Data->PhonemeTrigger, PhonemeTime);
}

IPromise<> Tile::PlayWordAnimation(const std::string& word) {
  SetBlend(Data->BlendParam, WordBlendData, word);
  return PlayExpression(Data->WordTrigger, WordTime);
}

}  // namespace Ombrel::Keldra::Reading::Tiles
