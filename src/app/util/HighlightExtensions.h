#pragma once
#include <string>
#include <string_view>

#include "app/util/Highlight.h"
#include "host/text/Label.h"

// Puts rectangles behind the text of a label. Indexes count the characters (not the bytes) of its plain text, and a
// range includes its end. An invalid range is logged, and gets no rectangle. Nor does a text that is not found.
namespace Ombrel::TextMeshExtensions::HighlightExtensions {

inline constexpr float DefaultPaddingX = 15, DefaultPaddingY = 15;
inline constexpr float DefaultOverlapX = 11, DefaultOverlapY = 11;
inline constexpr float DefaultPercentOfGapFilledByFirstHighlightX = 0.3f;
inline constexpr float DefaultPercentOfGapFilledByFirstHighlightY = 0.3f;

std::string GetNonRichText(const Host::Label& textMesh);  // without tags; "<br>" is a line feed
bool CheckForCharacterIndexErrors(const Host::Label& textMesh, int startCharacterIndex, int endCharacterIndex);

// A copy of the template below `parentContainer` for each line on which there is more to cover than blanks: of all
// the text, of a range, or of the first place where `searchText` stands.
Highlights CreateHighlights(const Host::Label& textMesh, const Host::RectTransform& highlightTemplate,
                            Host::Ref<Host::SceneObject> parentContainer);
Highlights CreateHighlights(const Host::Label& textMesh, const Host::RectTransform& highlightTemplate,
                            Host::Ref<Host::SceneObject> parentContainer, int startCharacterIndex,
                            int endCharacterIndex);
Highlights CreateHighlights(const Host::Label& textMesh, const Host::RectTransform& highlightTemplate,
                            Host::Ref<Host::SceneObject> parentContainer, std::string_view searchText);

// Where gaps are filled, neighbours grow until they overlap and only the outer edges get the padding, all of it each.
// Elsewhere every rectangle gets half of it on either side.
Highlights& SetPadding(Highlights& highlights, float paddingX = DefaultPaddingX, float paddingY = DefaultPaddingY,
                       bool fillXGaps = true, bool fillYGaps = true, float overlapX = DefaultOverlapX,
                       float overlapY = DefaultOverlapY,
                       float percentOfGapFilledByFirstHighlightX = DefaultPercentOfGapFilledByFirstHighlightX,
                       float percentOfGapFilledByFirstHighlightY = DefaultPercentOfGapFilledByFirstHighlightY);

// Lays one rectangle over the text, on the line where that begins. It keeps its parent, anchors and pivot.
bool PlaceRectTransformAtText(const Host::Label& textMesh, Host::RectTransform& rectTransform, int startCharacterIndex,
                              int endCharacterIndex, float paddingX = 0, float paddingY = 0);
bool PlaceRectTransformAtText(const Host::Label& textMesh, Host::RectTransform& rectTransform,
                              std::string_view searchText, float paddingX = 0, float paddingY = 0);

}  // namespace Ombrel::TextMeshExtensions::HighlightExtensions
