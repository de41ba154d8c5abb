#pragma once

// The camera layers of a template activity. Each is also a render layer of the host.
namespace Ombrel::CameraUtilities::API::Defaults::DefaultTemplateCameraHandlerLayerNames {

inline constexpr auto ActivityCanvasOrthographic = "ActivityCanvasOrthographic";
inline constexpr auto Activity3DPerspective = "Activity3DPerspective";
inline constexpr auto DragCanvasOrthographic = "DragCanvasOrthographic";
inline constexpr auto Drag3DPerspective = "Drag3DPerspective";
inline constexpr auto Activity2DOrthographic = "Activity2DOrthographic";
inline constexpr auto Drag2DOrthographic = "Drag2DOrthographic";
inline constexpr auto HUD = "HUD";
inline constexpr auto Popup = "Popup";
inline constexpr auto Cutscene = "Cutscene";
inline constexpr auto Transition = "Transition";
inline constexpr auto Menu = "Menu";
inline constexpr auto Background = "Background";

}  // namespace Ombrel::CameraUtilities::API::Defaults::DefaultTemplateCameraHandlerLayerNames
