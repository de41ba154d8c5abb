#pragma once
#include "reading-kit/drag-and-drop/DragAndDropService.h"
#include "reading-kit/voxlings/VoxlingSequenceFactory.h"
#include "word-layouts/sound-boxes/boxes/ElkoninDropZone.h"

namespace Ombrel::WordLayouts {

// The row of sound boxes. It moves Voxlings in, out and along, and lets those in the boxes read aloud. It knows nothing
// of right and wrong. Its tasks end as cancelled when it is destroyed.
class ElkoninStagingAreaView final : public Host::Component {
 public:
  using Anchor = Host::Ref<ElkoninVoxlingAnchor>;
  using Clip = Host::Shared<Host::AudioClip>;
  static void Describe(Host::Description<ElkoninStagingAreaView>& d);

  void Init();  // registers the boxes
  // Puts anchor i into box i, if it has a drag item.
  void PopulateStagingArea(const std::vector<Anchor>& anchors, const std::string& targetPhoneme);

  const std::vector<Host::Ref<ElkoninDropZone>>& DropZones() const { return _dropZones; }
  int CAPositionIndex() const { return _caPositionIndex; }  // of the last pre-placed sound that the target lacks
  std::optional<int> TryGetDropZoneIndex(Host::Ref<IDragItem> item) const;
  Anchor GetVoxlingAt(int index) const { return Box(index).CurrentVoxlingAnchor(); }
  std::vector<Anchor> BoxedVoxlings() const;  // from the left
  bool CheckIfFull() const;
  std::string GetPhonemeWord() const;

  // Each tells whether there was anything to move. None asks whether its goal is free.
  Host::Task<bool> ReturnVoxlingFromDropZoneToOrigin(int index);
  Host::Task<bool> ReturnVoxlingFromDropZoneToStartPosition(int index);
  Host::Task<bool> MoveVoxlingBetweenDropZones(int from, int to);
  Host::Task<bool> MoveVoxlingToDropZone(Anchor anchor, int to);

  // One move after the other.
  Host::Task<> LeftJustify();
  Host::Task<> ResetAllVoxlingPositions();

  Host::Task<> PlayWrongAnswerAnimation();
  Host::Task<> SegmentedRead();
  Host::Task<> NormalRead(Clip clip);
  Host::Task<> ElongatedRead(Clip clip, std::vector<float> timeStamps);
  Host::Task<> ElongatedAndNormalRead(Clip elongatedClip, std::vector<float> timeStamps, Clip normalClip,
                                      Reading::Phonemes::PhonemeType sharedPhoneme);

 private:
  static constexpr Host::Duration TweenTime{0.75};

  int BoxCount() const { return static_cast<int>(_dropZones.size()); }
  ElkoninDropZone& Box(int index) const;
  void Preplace(ElkoninVoxlingAnchor& anchor, int index);
  Host::Task<> Move(Host::Ref<IDragItem> item, Host::Ref<Host::SceneObject> place, Host::Vector3 offset);
  Reading::VoxlingService::VoxlingList Readers() const;
  template <class TPlayer>
  Host::Task<> Play(Host::Shared<TPlayer> player);

  std::vector<Host::Ref<Host::SceneObject>> _dropZoneTransforms;
  Host::Injected<Reading::DragAndDrop::IDragAndDropService> _dragAndDropService;
  Host::Injected<Reading::VoxlingService::IVoxlingSequenceFactory> _voxlingSequenceFactory;
  std::vector<Host::Ref<ElkoninDropZone>> _dropZones;
  std::vector<Anchor> _preplacedVoxlingAnchors;
  int _caPositionIndex = 0;
};

}  // namespace Ombrel::WordLayouts
