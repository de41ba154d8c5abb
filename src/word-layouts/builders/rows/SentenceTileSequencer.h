#pragma once
#include "word-layouts/builders/rows/TileRow.h"

namespace Ombrel::WordLayouts::Builders {

// The sentence builder's row. Its tiles are whole words, which speak only when the row is read. It listens to drags
// from its creation on, and so hears of each before its workspace does.
class SentenceTileSequencer final : public TileRow {
 public:
  static void Describe(Host::Description<SentenceTileSequencer>& d);

  Host::Task<> Initialize(Texts availableResponses) { return SetUp(std::move(availableResponses)); }

  // Gives a tile that goes home its plain text back, and its place in the tray.
  void RestoreToTray(const ITileAnchor& anchor);

  Host::Task<> SegmentedPlayBack(Host::CancelToken token = {});  // word by word
  Host::Task<> AudioHighlight(Host::CancelToken token = {});     // the same, slowly, and each word stays lit
  // Reads the row, and marks the words that don't belong where they stand.
  Host::Task<> WrongAnswerPlayback(Texts correctAnswers, Host::CancelToken token = {});

 private:
  void InjectDependencies(DragService dragAndDropService) { ListenTo(std::move(dragAndDropService)); }
  bool SpeaksOnTap() const override { return false; }
  void OnDragItemReturned(Host::Ref<IDragItem> item) override;
  Host::Task<> PlaceTiles(Texts correctSequence) override;  // behind those that stand there

  Host::Ref<Host::RectTransform> _answerTrayTransform;
};

}  // namespace Ombrel::WordLayouts::Builders
