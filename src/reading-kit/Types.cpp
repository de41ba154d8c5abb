/*
 * Hands the host's type registry the concrete classes of the reading kit, grouped by the namespace
 * they live in. There is one function and no state: it first lets the presentation types register
 * themselves through their own function, then adds the kit's in a series of calls. A class that is
 * missing from these lists is not registered here, so a new component or asset that must be found
 * through the registry has to be added to one of them.
 */
#include "reading-kit/Types.h"

#include "presentation/Types.h"
#include "reading-kit/drag-and-drop/BinDropZone.h"
#include "reading-kit/drag-and-drop/DefaultDropZone.h"
#include "reading-kit/manipulatives/ManipulativeInputColliderEventSystemInstaller.h"
#include "reading-kit/manipulatives/ManipulativeObject.h"
#include "reading-kit/phonemes/AnimatedTextureSceneComponent.h"
#include "reading-kit/pieces/BodyParts.h"
#include "reading-kit/pieces/EvenText.h"
#include "reading-kit/pieces/FigureBehaviours.h"
#include "reading-kit/pieces/PieceWidth.h"
#include "reading-kit/tiles/Tile.h"
#include "reading-kit/tokens/Token.h"
#include "reading-kit/tokens/Token2d.h"
#include "reading-kit/voxlings/Voxling.h"

void RegisterReadingKitTypes() {
  using namespace Ombrel::Reading;
  using Host::TypeRegistry;
  RegisterPresentationTypes();
  TypeRegistry::Add<DragAndDrop::DefaultDragItem, DragAndDrop::DefaultDropZone, DragAndDrop::BinDropZone>();
  TypeRegistry::Add<Manipulatives::ManipulativeObject, Manipulatives::ManipulativeInputColliderEventSystemInstaller>();
  TypeRegistry::Add<Phonemes::AnimatedTextureSceneComponent>();
  TypeRegistry::Add<Pieces::BodyParts, Pieces::PieceWidth, Pieces::EvenText, Pieces::Speak, Pieces::OutOfStep>();
  TypeRegistry::Add<TileService::Tile, TileService::TileColorMaterialsAsset>();
  TypeRegistry::Add<TokenService::Token, TokenService::Token2d, TokenService::TokenColorMaterialsAsset>();
  TypeRegistry::Add<VoxlingService::Voxling2d, VoxlingService::Voxling3d>();
  TypeRegistry::Add<VoxlingService::VoxlingShaderEffects, VoxlingService::VoxlingColorMaterialsAsset>();
}
