#pragma once
#include "app/asset-loader/SceneObjectFactory.h"
#include "reading-kit/tiles/TileFactory.h"
#include "reading-kit/tokens/TokensFactory.h"
#include "reading-kit/voxlings/VoxlingFactory.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/letter-sound/LetterSoundCorrespondenceWorkspaceData.h"
#include "word-layouts/letter-sound/LetterSoundCorrespondenceWorkspaceView.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {

// A shuttle with a letter on each seat, and a Voxling that the child drags to the letter of its sound. There the two
// become a tile, which turns round and shows a picture to remember them by. The scripts are in LetterSoundFeedback.cpp.
class LetterSoundCorrespondenceWorkspaceController final
    : public Templates::FeedbackWorkspace<LetterSoundCorrespondenceWorkspaceData> {
 public:
  static void Describe(Host::Description<LetterSoundCorrespondenceWorkspaceController>& d);

  bool IsInputValid() override { return TakenSeat() != nullptr; }
  bool IsCorrect() override;
  Host::Task<> OnHighlightCorrectAnswer() override;
  Host::Task<> OnHighlightWrongAnswer() override;
  Host::Task<> OnReset() override;

  static void SetLayerRecursively(Host::SceneObject& object, Host::Layer layer) { object.SetLayerOfTree(layer); }

 private:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using Zone = Host::Ref<Reading::DragAndDrop::IDropZone>;

  struct Seat {
    Host::Ref<SceneObject> Container;  // takes the Voxling
    Zone DropZone;
    Host::Ref<Reading::TokenService::IToken> Token;
    Host::Ref<Host::Renderer> Mesh;  // pink, or blue under the Voxling

    const std::string& Letters() const;
    void Light(bool isLit) const;
  };

  // Setting up.
  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;
  Host::Task<> SetupDropZones();
  void ShuffleChoices();
  Host::Task<> AddSeat(std::string letters);
  Host::Task<> SetupDragItems();
  void OnTapOf(Host::Ref<SceneObject> piece, Reading::Manipulatives::ManipulativeListener listener);
  Host::Task<Host::Ref<SceneObject>> Create(std::string key, Host::Ref<SceneObject> parent);

  // Playing.
  void SetInteractable(bool isInteractable) override;
  void OnDragItemDragBegin(Item, Host::Ref<Host::Pointer>);
  void OnDragItemDragEnd(Item item, Host::Ref<Host::Pointer>);
  void OnHoverBegin(Zone zone, Host::Ref<Host::Pointer>);
  void OnHoverEnd(Zone zone, Host::Ref<Host::Pointer>);
  void OnViewInputChange(Item, Zone) { InvokeOnInputChange(); }
  void OnClick(Host::Ref<SceneObject> token);
  void OnDraggableVoxlingClick(Host::Ref<SceneObject>);
  const Seat* TakenSeat() const;
  const Seat* RightSeat() const;
  void LightOnly(Zone zone);  // or none
  void SendVoxlingHome();

  // Feedback.
  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
  Host::Task<> ReturnWrongAnswers();
  Host::Task<> CorrectAnswerAnimation();
  Host::Task<> MergeVoxlingAndToken();
  Host::Task<Host::Ref<Reading::TileService::ITile>> CreateMergedTile();

  Host::Ref<LetterSoundCorrespondenceWorkspaceView> _containerView;
  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
  Host::Injected<Reading::VoxlingService::IVoxlingFactory> _voxlingFactory;
  Host::Injected<Reading::TokenService::ITokensFactory> _tokensFactory;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;

  Host::Ref<SceneObject> _shuttle, _stars;  // the stars burst whenever they are switched on
  std::vector<Seat> _seats;
  Host::Ref<Reading::VoxlingService::Voxling3d> _voxling;
  Host::Ref<SceneObject> _activeDropZoneBaseObject;  // the seat that the feedback is about
  bool _isDragging = false;
};

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
