#pragma once
#include "choice-activities/multiple-choice/items/BaseMultipleChoiceItemController.h"
#include "reading-kit/tiles/TileFactory.h"
#include "reading-kit/voxlings/VoxlingFactory.h"

namespace Ombrel::MultipleChoice {

// Picture cards. The selected one and the answer wear their highlight.
class ImageMultipleChoiceItemController final : public BaseMultipleChoiceItemController {
 private:
  Host::Task<> DoCorrectAnswerAction(Item item) override;
  Host::Task<> DoWrongAnswerAction(Item item) override;
  Host::Task<> DoShowCorrectAnswerAction(Item item) override;
};

// Voxlings, each of another skin and colour, which mouth their option's sound.
class VoxlingMultipleChoiceItemController final : public BaseMultipleChoiceItemController {
 public:
  static void Describe(Host::Description<VoxlingMultipleChoiceItemController>& d);

 private:
  void AdditionalInit() override { _voxlingFactory->ResetRandomlyExhaustiveVoxlingList(); }
  Host::Task<Piece> SpawnAdditionalChildObject(MultipleChoiceOption option, Host::Vector3 scale) override;
  Host::Task<> DoSelectionAction(Item item) override;
  Host::Task<> DoUnselectAction(Item item) override;
  Host::Task<> DoCorrectAnswerAction(Item item) override;
  Host::Task<> DoWrongAnswerAction(Item item) override;
  Host::Task<> DoShowCorrectAnswerAction(Item item) override;

  Host::Injected<Reading::VoxlingService::IVoxlingFactory> _voxlingFactory;
};

// Tiles, each of another colour, which show their option's text.
class TilesMultipleChoiceItemController final : public BaseMultipleChoiceItemController {
 public:
  static void Describe(Host::Description<TilesMultipleChoiceItemController>& d);

 private:
  void AdditionalInit() override { _tileFactory->ResetRandomlyExhaustiveColorList(); }
  Host::Task<Piece> SpawnAdditionalChildObject(MultipleChoiceOption option, Host::Vector3 scale) override;
  Host::Task<> DoSelectionAction(Item item) override;
  Host::Task<> DoUnselectAction(Item item) override;
  Host::Task<> DoCorrectAnswerAction(Item item) override;
  Host::Task<> DoWrongAnswerAction(Item item) override;
  Host::Task<> DoShowCorrectAnswerAction(Item item) override;

  // Goes through `Idle` from one animation to another. One that is playing does not begin again, and `Idle` never cuts
  // that of an answer short.
  Host::Task<> PlayAnimation(Item item, Reading::TileService::TilesAnimationType type);

  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
};

}  // namespace Ombrel::MultipleChoice
