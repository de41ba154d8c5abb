#pragma once
#include "legacy/framework/ioc/Contracts.h"

// What a game's own bootstrap binds for its characters. Tiles and Voxlings need the first three.
namespace Ombrel::Keldra::Reading {

void BindShadows(IContainer& container);
void BindWalkers(IContainer& container);
void BindAnimatedTextures(IContainer& container);
void BindFacesAndIdleBreaks(IContainer& container);  // every game has these already
void BindTiles(IContainer& container);
void BindVoxlings(IContainer& container);

}  // namespace Ombrel::Keldra::Reading
