#pragma once

#include "reading-kit/drag-and-drop/DragAndDropService.h"
#include "templates/hierarchy/CameraLayers.h"
#include "word-layouts/word-family/tiles/WordFamilyTiles.h"
#include "word-layouts/word-family/views/WordFamilyWorkspaceView.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

// Makes the tiles and the drop zone of a family in the places of its view.
class WordFamilyViewSetup final : public Host::Object {
 public:
  using Onsets = std::vector<Host::Ref<Tile::WordFamilyDragTile>>;
  using Words = std::vector<Host::Ref<Tile::WordFamilyCATileInfo>>;

  // Cuts as many letters off the end of each word as the rime has, whichever they are. What is left is the onset.
  static void SetupAnswers(WordFamilyWorkspaceData& data);

  WordFamilyViewSetup(Host::Injected<Templates::ITemplateCameraUtilitiesProvider> cameraUtilities,
                      Host::Injected<Reading::DragAndDrop::IDragAndDropService> dragAndDropService,
                      Host::Ref<WordFamilyWorkspaceView> view, Host::CancelToken token);

  // Each list is shuffled by itself: the onsets as they stand in the row, the words as they are asked for.
  Host::Task<Onsets> SetupDraggables(WordFamilyWorkspaceData data);
  Host::Task<Words> SetupCATiles(WordFamilyWorkspaceData data);
  Host::Ref<Reading::DragAndDrop::IDropZone> SetupDropZone();
  Host::Task<Host::Ref<Tile::WordFamilyRimeTile>> SetupRimeTile(WordFamilyWorkspaceData data);

 private:
  template <class TRecord>
  Host::Task<Host::Ref<TRecord>> MakeTile(std::string letters, std::string voiceOver,
                                          Reading::TileService::TileSize size, Place parent);

  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _cameraUtilities;
  Host::Injected<Reading::DragAndDrop::IDragAndDropService> _dragAndDropService;
  Host::Ref<WordFamilyWorkspaceView> _view;
  Host::CancelToken _token;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
