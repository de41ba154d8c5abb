#pragma once

#include "host/ui/Image.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/completers/tiles/WCTileDropzone.h"
#include "word-layouts/completers/workspaces/WordCompleterWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

using TileComponents::WordCompleter::WCTileAnchor;
using TileComponents::WordCompleter::WCTileDropzone;

// What both completers are made of: a word in two parts, each either given or an open slot; a bank of tiles for the
// slots; and the tile into which the parts merge. A subclass describes its word, and has the prompt and the feedback.
class CompleterWorkspace : public Templates::FeedbackWorkspaceBase {
 public:
  static void Describe(Host::Description<CompleterWorkspace>& d);

  // At its end the child gets the input. If it is cancelled, it only falls silent.
  Host::Task<> PlayPrompt(Host::CancelToken token = {});

  bool IsInputValid() final;
  bool IsCorrect() override;
  Host::Task<> OnHighlightWrongAnswer() final;
  Host::Task<> ShowCorrectAnswer() final;

 protected:
  struct Part {
    TileTextData Tile;  // of an open part only the text counts
    bool IsGiven = false;
  };
  struct Word {
    Part Prefix, Suffix;
    TileTextData Whole;
    std::vector<Choice> Choices;
    std::vector<std::string> Prompts;
  };
  enum class Side { Prefix, Suffix };
  enum class Grip { AtTheMiddle, WhereTouched };

  Host::Task<> SetUp(Word word, Grip grip);

  // The text that the tile was made with, even if it shows another form of it by now. Empty for an empty slot.
  std::string TextAt(Side side) const;
  Host::Ref<WCTileDropzone> SlotAt(Side side) const { return side == Side::Prefix ? _prefixDropZone : _suffixDropZone; }

  // Lines for scripts. They skip a part that is missing.
  void ChangePlayAudioOnClick(bool playAudioOnClick);  // of all tiles but the merged one
  Host::Task<> PlayCurrentTiles();
  void AnimateWrongAnswerCurrentTiles();
  void SendTilesHome() { _dragAndDropService->ReturnPlacedDragItemsToOrigin(); }
  Host::Task<> ShowCorrectPart(Side side);
  Host::Task<> MergeAnswerTiles();
  Host::Task<> SayWholeWord() { return Say(_mergedTileAnchor); }
  void CheerWholeWord() { _mergedTileAnchor->Animate(TilesAnimationType::CorrectAnswer); }
  void PlayEffect(std::string key) { _voice->Start(std::move(key), Templates::SoundEffect).Forget(); }

  static constexpr auto SFXCorrect = "SFXCorrectSubmit", SFXIncorrect = "SFXIncorrectSubmit";

 private:
  static constexpr Side Sides[] = {Side::Prefix, Side::Suffix};

  Host::Task<> OnDeinit() final;
  void SetInteractable(bool isInteractable) final;

  const Part& PartAt(Side side) const { return side == Side::Prefix ? _word.Prefix : _word.Suffix; }
  Host::Ref<WCTileAnchor> GivenAnchorAt(Side side) const;
  Host::Ref<Host::Image> FrameAt(Side side) const;
  Host::Ref<WCTileAnchor> TileAt(Side side) const;

  Host::Task<> SetupNonInteractiveTiles();
  Host::Task<> SetupDragItems();
  std::vector<Choice> DealChoices() const;
  Host::Task<> CreateTile(Host::Ref<WCTileAnchor> anchor, TileTextData text, bool playAudioOnClick);
  Host::Task<> Say(Host::Ref<WCTileAnchor> anchor);

  void OnViewInputChange(Host::Ref<IDragItem>, Host::Ref<IDropZone>) { InvokeOnInputChange(); }
  void OnDragItemDragBegin(Host::Ref<IDragItem> item, Host::Ref<Host::Pointer>);
  void OnDragItemDragEnd(Host::Ref<IDragItem> item, Host::Ref<Host::Pointer>);
  void LetGo(TilesAnimationType animation);
  void TintFrames(Host::Color color);

  Host::Ref<Host::RectTransform> _horizontalLayoutGroup;       // the bank
  std::vector<Host::Ref<WCTileAnchor>> _availableTileAnchors;  // each in a home of its own there
  Host::Ref<WCTileDropzone> _prefixDropZone, _suffixDropZone;
  Host::Ref<Host::Image> _prefixDropzoneImage, _suffixDropzoneImage;
  Host::Ref<WCTileAnchor> _prefixTileAnchor, _suffixTileAnchor, _mergedTileAnchor;
  Host::Ref<Host::SceneObject> _mergeFX;
  float _tileSizeMultiplier = 50;

  Word _word;
  TileMaterialColor _tileColor = TileMaterialColor::Random;
  Host::Ref<WCTileAnchor> _heldTile;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
