#pragma once
#include <functional>
#include <map>

#include "games/winter-word-house/Pieces.h"
#include "games/winter-word-house/data/QuillfinchConstants.h"
#include "legacy/game-kit/timelines/TimelineSetupReference.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Tells a timeline which objects of the running game its keys mean. Which tile a key means depends on the timeline.
// A key that it does not know, or whose object does not exist now, gives none.
class QuillfinchTimelineDecoder final : public Host::Object, public virtual ITimelineSetupDecoder {
 public:
  static void Describe(Host::Description<QuillfinchTimelineDecoder>& d);
  static bool IsKey(const std::string& key) { return Sources().contains(key); }

  Host::Ref<Host::Object> GetObject(const TimelineLookupReference& lookupReference) override;
  void SetTimelineKey(const std::string& timelineKey) override;

 private:
  using Source = std::function<Host::Ref<Host::Object>(QuillfinchTimelineDecoder& decoder)>;
  using SourceTable = std::map<std::string, Source>;

  static const SourceTable& Sources();
  static SourceTable SingleObjects();
  static void AddAnchors(SourceTable& sources);
  static void AddTiles(SourceTable& sources);

  LetterTile NumberedTile(int number);  // from 1
  LetterTile RoundsTile() const;        // the one that goes to the tree
  LetterTile BlankTile(int number);

  Host::Injected<IQuillfinchWorldController> _worldController;
  Host::Injected<IBirdHouseController> _birdHouseController;
  Host::Injected<ICuckooController> _cuckooController;
  Host::Injected<IChickadeeController> _chickadeeController;
  Host::Injected<ITimelineDynamicTileManager> _dynamicTileManager;
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  Host::Injected<IElkoninBoxController> _elkoninBoxController;
  Host::Injected<IScoreTreeController> _scoreTreeController;
  Host::Injected<IScoreTreeSwingController> _swingController;
  Host::Injected<IQuillfinchAudioManager> _audioManager;
  TimelineKeys _timelineEnumState = TimelineKeys::Intro;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
