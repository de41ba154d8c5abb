/*
 * Gives tiles their own exception types, most of them over the shared piece exceptions, so that a
 * handler can catch the tile's failure by itself or through its base.
 */
#pragma once
#include "reading-kit/pieces/PieceExceptions.h"

namespace Ombrel::Reading::TileService {

struct TileServiceInvalidTileSizeAddressableKeyException : Pieces::InvalidAddressableKeyException {
  using InvalidAddressableKeyException::InvalidAddressableKeyException;
};

struct TileServiceEmptyColorMaterialsListException : Pieces::EmptyColorMaterialsListException {};

struct TileServiceNullMaterialException : Pieces::NullMaterialException {
  using NullMaterialException::NullMaterialException;
};

struct TileServiceInvalidDataOnSequencePlayer : Host::Exception {
  // The detail replaces {0} and is shown in lime by the rich text tag around it.
  explicit TileServiceInvalidDataOnSequencePlayer(const std::string& detail)
      : Exception(Host::Format("The data on the sequence player was not correct: <color=lime>{0}</color>", detail)) {}
};

}  // namespace Ombrel::Reading::TileService
