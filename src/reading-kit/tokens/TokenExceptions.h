/*
 * Gives the token service its own exception types, each derived from the general one for pieces,
 * so a handler can catch either.
 */
#pragma once
#include "reading-kit/pieces/PieceExceptions.h"

namespace Ombrel::Reading::TokenService {

// Thrown by CreateToken with the key that led to no token.
struct TokenServiceInvalidTokenSizeAddressableKeyException : Pieces::InvalidAddressableKeyException {
  using InvalidAddressableKeyException::InvalidAddressableKeyException;
};

struct TokenServiceEmptyColorMaterialsListException : Pieces::EmptyColorMaterialsListException {};

struct TokenServiceNullMaterialException : Pieces::NullMaterialException {
  using NullMaterialException::NullMaterialException;
};

}  // namespace Ombrel::Reading::TokenService
