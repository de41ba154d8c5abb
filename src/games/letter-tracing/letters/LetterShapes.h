#pragma once
#include <vector>

#include "games/letter-tracing/letters/LetterForm.h"
#include "host/looks/Mesh.h"
#include "host/looks/SpriteRenderer.h"

// What is seen of a letter, all of it made from its strokes.
namespace Ombrel::Keldra::Reading::Scrivenpath::LetterShapes {

using Lines = std::vector<const PenLine*>;

// A texture lies on all meshes of a letter as one sheet.
Host::Shared<Host::Mesh> Body(const Lines& lines);
Host::Shared<Host::Mesh> Rim(const Lines& lines);

// As drawings they have smooth edges, and fade as one however their strokes overlap.
void DrawBody(const LetterForm& form, Host::SpriteRenderer& renderer);     // in white
void DrawOutline(const LetterForm& form, Host::SpriteRenderer& renderer);  // with the ruled lines that it stands on

// The drawn body cut from a texture that lies on it as on the meshes.
Host::Shared<Host::Texture> CutFrom(const Host::Texture& sheet, const Host::SpriteRenderer& body);

}  // namespace Ombrel::Keldra::Reading::Scrivenpath::LetterShapes
